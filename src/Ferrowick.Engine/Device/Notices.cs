using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Ferrowick.Engine;

/// <summary>A reminder for the player.</summary>
/// <param name="Icon">the name of a picture file, such as "Icons/coin"</param>
/// <param name="Intent">tells the game what it was about</param>
public sealed record Notice(string Title, string Text, string Icon, string Intent, DateTimeOffset Time);

/// <summary>The notices that have been sent and not yet taken. They are kept in the preferences, so they outlast the program.</summary>
public sealed class Notices(Preferences preferences)
{
    const string ListKey = "Notices";
    const string LastIdKey = "LastNoticeId";

    readonly Dictionary<int, Notice> pending = Read(preferences.Get(ListKey, "{}"));
    DateTimeOffset? lastRing;

    public IReadOnlyCollection<Notice> Pending => pending.Values;

    /// <summary>
    /// Answers the id by which it can be cancelled. Of the earlier ones with its intent only the first stays, or they would pile up while
    /// nobody takes them.
    /// </summary>
    public int Send(Notice notice)
    {
        foreach (var (old, _) in pending.Where(entry => entry.Value.Intent == notice.Intent).Skip(1).ToArray())
            pending.Remove(old);
        var id = preferences.Get(LastIdKey, 0) + 1;
        preferences.Set(LastIdKey, id);
        pending[id] = notice;
        Keep();
        return id;
    }

    /// <summary>Cancels a notice that is still to come. One that has fallen due stays until it is taken.</summary>
    public void Cancel(int id, DateTimeOffset now)
    {
        if (pending.TryGetValue(id, out var notice) && notice.Time > now && pending.Remove(id))
            Keep();
    }

    /// <summary>
    /// Answers the notices that have fallen due since the last call. The first call answers none, because what is due by then fell due
    /// while the program was closed.
    /// </summary>
    public Notice[] Ring(DateTimeOffset now)
    {
        var since = lastRing ?? now;
        lastRing = now;
        return [.. pending.Values.Where(notice => notice.Time > since && notice.Time <= now)];
    }

    /// <summary>Removes all that are due, shown or not, and answers them.</summary>
    public Notice[] TakeDue(DateTimeOffset now)
    {
        var due = pending.Where(entry => entry.Value.Time <= now).ToArray();
        foreach (var (id, _) in due)
            pending.Remove(id);
        if (due.Length > 0)
            Keep();
        return Array.ConvertAll(due, entry => entry.Value);
    }

    /// <summary>The list is written and read by hand, because the serializer's first use would delay the first frame.</summary>
    void Keep()
    {
        var list = new JsonObject();
        foreach (var (id, notice) in pending)
            list[id.ToString(CultureInfo.InvariantCulture)] = new JsonObject
            {
                [nameof(Notice.Title)] = notice.Title,
                [nameof(Notice.Text)] = notice.Text,
                [nameof(Notice.Icon)] = notice.Icon,
                [nameof(Notice.Intent)] = notice.Intent,
                [nameof(Notice.Time)] = notice.Time.ToString("O"),
            };
        preferences.Set(ListKey, list.ToJsonString());
    }

    /// <summary>A list that cannot be read costs the reminders, never the game.</summary>
    static Dictionary<int, Notice> Read(string list)
    {
        try
        {
            using var stored = JsonDocument.Parse(list);
            var notices = new Dictionary<int, Notice>();
            foreach (var entry in stored.RootElement.EnumerateObject())
                if (int.TryParse(entry.Name, out var id) && ReadNotice(entry.Value) is { } notice)
                    notices[id] = notice;
            return notices;
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            return [];
        }
    }

    static Notice? ReadNotice(JsonElement stored) =>
        stored.ValueKind == JsonValueKind.Object
        && Member(stored, nameof(Notice.Title)) is { } title
        && Member(stored, nameof(Notice.Text)) is { } text
        && Member(stored, nameof(Notice.Icon)) is { } icon
        && DateTimeOffset.TryParse(Member(stored, nameof(Notice.Time)), CultureInfo.InvariantCulture, out var time)
            ? new(title, text, icon, Member(stored, nameof(Notice.Intent)) ?? "", time)
            : null;

    static string? Member(JsonElement stored, string name) => stored.TryGetProperty(name, out var member) ? member.GetString() : null;
}
