using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Ferrowick.Cloud;

/// <summary>Records as JSON, which is how the first records are kept and how an operator reads and writes.</summary>
public static class RecordJson
{
    /// <summary>The value that a JSON text stands for. A list becomes children with the keys 1, 2, 3 and so on.</summary>
    /// <exception cref="JsonException">The text is no JSON.</exception>
    public static object? Parse(string json)
    {
        using var document = JsonDocument.Parse(json);
        return ValueOf(document.RootElement);
    }

    /// <summary>A file is shown by its size alone, and a number that JSON cannot hold as a text.</summary>
    public static JsonNode? From(Node node) =>
        node.Value switch
        {
            bool truth => truth,
            long whole => whole,
            double number when double.IsFinite(number) => number,
            double => node.ToString(),
            string text => text,
            byte[] bytes => string.Create(CultureInfo.InvariantCulture, $"({bytes.Length} bytes)"),
            _ when node.Exists => new JsonObject(node.Children.Select(child => KeyValuePair.Create(child.Key, From(child)))),
            _ => null,
        };

    /// <summary>The members of a file that holds one object or one list.</summary>
    internal static Dictionary<string, object?> Read(string folder, string file) =>
        Parse(File.ReadAllText(Path.Combine(folder, file))) as Dictionary<string, object?>
        ?? throw new InvalidDataException($"{file} holds no records.");

    static object? ValueOf(JsonElement json) =>
        json.ValueKind switch
        {
            JsonValueKind.Object => json.EnumerateObject().ToDictionary(member => member.Name, member => ValueOf(member.Value)),
            JsonValueKind.Array => json.EnumerateArray()
                .Index()
                .ToDictionary(entry => (entry.Index + 1).ToString(CultureInfo.InvariantCulture), entry => ValueOf(entry.Item)),
            JsonValueKind.String => json.GetString(),
            JsonValueKind.Number when json.TryGetInt64(out var whole) => whole,
            JsonValueKind.Number => json.GetDouble(),
            JsonValueKind.True or JsonValueKind.False => json.GetBoolean(),
            _ => null,
        };
}
