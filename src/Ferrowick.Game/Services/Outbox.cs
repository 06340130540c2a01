using System.Text.Json;
using System.Text.Json.Nodes;
using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>
/// Writes that the cloud must get, however bad the line is. They wait in the player's folder, also over a restart, and are sent when the
/// line allows it. An answer can get lost, so a write may be sent twice: only what does no harm then belongs here.
/// </summary>
/// <param name="key">names the preference in which they wait. It is asked for when the first one is needed</param>
/// <param name="mayCall">whether the cloud can be reached now</param>
public sealed class Outbox(Preferences preferences, Func<string> key, Database database, Func<bool> mayCall)
{
    /// <summary>By path, in the order in which they are tried.</summary>
    OrderedDictionary<string, Parcel> Waiting => field ??= Read(preferences.Get(key(), "{}"));
    bool isSending;

    /// <param name="Value">a text, a whole number, or null to remove what is there</param>
    /// <param name="Adds">whether the number is added to the one in the cloud</param>
    /// <param name="MadeFrom">
    /// for a text that changes the one in the cloud: that one, and all that have been sent in its place and may have arrived. Any other that
    /// is there has come from another machine
    /// </param>
    sealed record Parcel(object? Value, bool Adds, string[]? MadeFrom = null);

    /// <summary>
    /// Makes a change again on a text that has become another one meanwhile, as when a second machine of the player has written. It gets the
    /// text from which the change was made, the changed one, and the one that is there now.
    /// </summary>
    public required Func<string, string, string, string> MakeAnew { private get; init; }

    /// <summary>Sets a text, or removes what is there with null. A later call for the same path takes the place of one that still waits.</summary>
    public void Set(string path, string? text) => Put(path, new(text, Adds: false));

    /// <summary>Changes a text that was read from the cloud, or the one that still waits for it.</summary>
    public void Change(string path, string from, string to)
    {
        if (Waiting.GetValueOrDefault(path) is { Value: string waiting } parcel)
            Put(path, new(MakeAnew(from, to, waiting), Adds: false, parcel.MadeFrom));
        else
            Put(path, new(to, Adds: false, MadeFrom: [from]));
    }

    /// <summary>Adds a line to a list.</summary>
    public void Push(string path, string line) => Set($"{path}/{database.NewKey()}", line);

    /// <summary>Adds one to a count. The cloud itself sees to it that a player is counted only once.</summary>
    public void CountOnce(string path) => Put(path, new(1L, Adds: true));

    public bool Holds(string path) => Waiting.ContainsKey(path);

    /// <summary>The text that still has to reach the cloud. Until then it counts, and not the one that the cloud has.</summary>
    public string? this[string path] => Waiting.GetValueOrDefault(path)?.Value as string;

    /// <summary>Sends what waits, one after the other. It is called about once a second, which is also the pause after a failure.</summary>
    public void Send()
    {
        if (isSending || !mayCall() || Waiting.Count == 0)
            return;
        isSending = true;
        var (path, parcel) = Waiting.GetAt(0);
        if (parcel.MadeFrom is null)
            Deliver();
        else
            database.Get(path, Compare);

        void Compare(Node? present)
        {
            if (present is null || Waiting.GetValueOrDefault(path) != parcel)
            {
                Finish(settled: false);
                return;
            }
            var (text, madeFrom, there) = ((string)parcel.Value!, parcel.MadeFrom, present.ToString());
            if (present.Exists && !madeFrom.Contains(there))
                (text, madeFrom) = (MakeAnew(madeFrom[0], text, there), [there]);
            parcel = new(text, Adds: false, [.. madeFrom.Union([text])]);
            Waiting[path] = parcel;

            // No crash may undo what led to a change that has left, or it would be made twice.
            Keep();
            preferences.Save();
            Deliver();
        }

        void Deliver() => database.Settle(parcel.Adds ? Step.Add : Step.Write, path, parcel.Value, Finish);

        void Finish(bool settled)
        {
            isSending = false;
            // A newer value for the same path may have come meanwhile, and has to be sent too.
            var isNewest = Waiting.GetValueOrDefault(path) == parcel;
            if (isNewest)
                Waiting.Remove(path);
            if (settled)
            {
                Keep();
                Send();
            }
            // What the cloud does not take yet, as when there was too much in an hour, must not hold up the others.
            else if (isNewest)
                Waiting[path] = parcel;
        }
    }

    void Put(string path, Parcel parcel)
    {
        Waiting.Remove(path);
        Waiting[path] = parcel;
        Keep();
        Send();
    }

    void Keep()
    {
        if (Waiting.Count == 0)
        {
            preferences.Delete(key());
            return;
        }
        var list = new JsonObject();
        foreach (var (path, parcel) in Waiting)
        {
            JsonNode? value = parcel.Value is string text ? text : (long?)parcel.Value;
            var entry = new JsonObject { [nameof(Parcel.Value)] = value, [nameof(Parcel.Adds)] = parcel.Adds };
            if (parcel.MadeFrom is { } texts)
                entry[nameof(Parcel.MadeFrom)] = new JsonArray([.. texts.Select(one => (JsonNode)one)]);
            list[path] = entry;
        }
        preferences.Set(key(), list.ToJsonString());
    }

    /// <summary>What cannot be read is left out, and never keeps the game from starting.</summary>
    static OrderedDictionary<string, Parcel> Read(string list)
    {
        OrderedDictionary<string, Parcel> parcels = [];
        try
        {
            using var stored = JsonDocument.Parse(list);
            foreach (var entry in stored.RootElement.EnumerateObject())
            {
                var value = entry.Value.GetProperty(nameof(Parcel.Value));
                parcels[entry.Name] = new(
                    value.ValueKind == JsonValueKind.Number ? value.GetInt64() : value.GetString(),
                    entry.Value.GetProperty(nameof(Parcel.Adds)).GetBoolean(),
                    entry.Value.TryGetProperty(nameof(Parcel.MadeFrom), out var texts)
                        ? [.. texts.EnumerateArray().Select(text => text.GetString()!)]
                        : null
                );
            }
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or KeyNotFoundException or FormatException) { }
        return parcels;
    }
}
