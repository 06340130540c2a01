using System.Globalization;
using System.Text.Json;

namespace Ferrowick.Engine;

public enum Language
{
    En,
    Pt,
    Es,
    Ko,
}

/// <summary>Builds the text of a key that no file holds from those that the files hold. Null if there is no rule for the key.</summary>
public delegate string? Compose(string key, IReadOnlyDictionary<string, string> written);

/// <summary>The texts of the player's language by key. There is a folder for each language, and in it a file for each subject.</summary>
public sealed class Texts
{
    static readonly CultureInfo[] cultures =
    [
        .. Enum.GetNames<Language>().Select(name => CultureInfo.GetCultureInfo(name.ToLowerInvariant())),
    ];

    readonly string? folder;
    readonly Compose? compose;
    Dictionary<string, string> texts;

    public Texts(string? folder = null, Compose? compose = null)
    {
        this.folder = folder;
        this.compose = compose;
        texts = Load();
    }

    /// <summary>Grows with each switch of the language, so that a kept text can tell that it is stale.</summary>
    public int Version { get; private set; }
    public event Action? Changed;

    public CultureInfo Culture => cultures[(int)Language];

    public Language Language
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            texts = Load();
            Version++;
            Changed?.Invoke();
        }
    }

    /// <summary>The text of a key, or the key itself if there is none, because callers also pass what is translated already.</summary>
    public string this[string key]
    {
        get
        {
            if (texts.TryGetValue(key, out var text))
                return text;
            if (key == "" || key.Contains(' '))
                return key;
            text = compose?.Invoke(key, texts);
            if (text == null && folder != null)
                Missing.Note("text", key);
            return texts[key] = text ?? key;
        }
    }

    /// <summary>The text of a key that may well have none, such as one that came from outside. It is not noted as missing.</summary>
    public string? Find(string key) => texts.TryGetValue(key, out var text) && text != key ? text : null;

    Dictionary<string, string> Load()
    {
        var loaded = new Dictionary<string, string>(4096);
        if (folder == null)
            return loaded;
        foreach (var file in Directory.GetFiles(Path.Combine(folder, Culture.Name), "*.json"))
            Read(file, loaded);
        return loaded;
    }

    static void Read(string file, Dictionary<string, string> texts)
    {
        var json = new Utf8JsonReader(File.ReadAllBytes(file));
        json.Read();
        while (json.Read() && json.TokenType == JsonTokenType.PropertyName)
        {
            var key = json.GetString()!;
            json.Read();
            texts[key] = json.GetString()!;
        }
    }
}
