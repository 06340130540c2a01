using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Ferrowick.Engine;

/// <summary>One layer of a sound. Every value may come from the named timbre and be changed by the voice itself.</summary>
sealed record Voice
{
    public string Timbre { get; set; } = "";
    public string Wave { get; set; } = "sine"; // sine triangle square saw noise pluck bell
    public string Notes { get; set; } = "A4"; // "C5 E5", chord "C5+E5", hertz "220", noise "x", rest "."; ! louder, ? softer
    public float At { get; set; } // seconds before the first note
    public float Step { get; set; } = 0.08f; // seconds from note to note
    public float Fade { get; set; } = 1; // level of each note against the one before
    public float Level { get; set; } = 1;
    public float Pan { get; set; } // -1 left, 1 right
    public float Wide { get; set; } // milliseconds by which the right ear hears it later
    public float Attack { get; set; } = 0.002f; // seconds
    public float Decay { get; set; } = 0.3f; // seconds until 60 dB down: it sounds about a third of this
    public float Sustain { get; set; } // level that stays during Hold
    public float Hold { get; set; }
    public float Release { get; set; } = 0.1f;
    public float Slide { get; set; } // semitones off the note at the start; it arrives on the note
    public float SlideTime { get; set; } // seconds; 0 = the whole note
    public float Vibrato { get; set; } // semitones
    public float VibratoRate { get; set; } = 5.5f;
    public float Ratio { get; set; } = 3; // bell: overtone against the note
    public float Index { get; set; } = 1.5f; // bell: how much of it at the strike
    public float Bright { get; set; } = 0.4f; // pluck: 0 wool, 1 wire
    public float Drive { get; set; } // growl
    public Glide? Low { get; set; } // filters: one number in hertz, or [from, to]
    public Glide? High { get; set; }
    public Glide? Band { get; set; }
    public float Q { get; set; } = 1; // sharpness of band and high
    public Voice? With { get; set; } // a second layer on the same notes, such as the breath of a pipe

    [JsonIgnore]
    public int Count => Notes.Count(c => c == ' ');

    /// <summary>How long one note lasts. Struck timbres (no sustain) end with their decay, held ones with the release.</summary>
    public float Length(float hold) =>
        Math.Max(
            With?.Length(hold) ?? 0,
            Attack
                + (
                    Sustain > 0 ? hold + Release
                    : hold > 0 ? Math.Min(Decay, hold + Release)
                    : Decay
                )
        );

    /// <summary>The same voice a little different, for another take.</summary>
    public Voice Changed(float colour, float size) =>
        this with
        {
            Low = Low * colour,
            High = High * colour,
            Band = Band * colour,
            Decay = Decay * size,
            Slide = Slide * colour,
            Level = Level * size,
        };
}

/// <summary>A sound effect: a group, which sets loudness and rules, and a few voices.</summary>
sealed record Patch
{
    public string Group { get; set; } = "";
    public float Room { get; set; } // 0 dry to 1; adds up to 0.9 s
    public int Takes { get; set; } = 1; // versions of which one is picked at random
    public float Vary { get; set; } = 0.06f; // how far takes differ in colour, length and level
    public float Loud { get; set; } // decibels against the group
    public Voice[] Voices { get; set; } = [];

    [JsonIgnore]
    public float Loudness { get; set; }

    /// <summary>Long enough for every take; the silent end is cut off when it is made.</summary>
    [JsonIgnore]
    public float Seconds => Voices.Max(v => v.At + v.Count * v.Step + v.Length(v.Hold) * (1 + Vary)) + 0.02f + (Room > 0 ? 0.9f : 0);
}

/// <summary>The rules of a group of sounds.</summary>
sealed class Group
{
    public float Loudness { get; set; } // LUFS of the loudest 0.4 s
    public float Longest { get; set; } // seconds
    public float Shrill { get; set; } // greatest share of energy above 6 kHz
    public float Pitch { get; set; } // random playing pitch, 1 - this to 1 + this
    public int Most { get; set; } // how many may sound at once
    public bool Drops { get; set; } // when it is full, the new sound is left out; else the oldest ends
    public float Lowers { get; set; } // decibels by which the music makes way

    /// <summary>Its sounds are not made at the start, but when somebody calls <see cref="SoundClip.Want"/>.</summary>
    public bool OnDemand { get; set; }
}

/// <summary>A value that stays, or glides from one number to another during the note.</summary>
[JsonConverter(typeof(GlideReader))]
readonly record struct Glide(float From, float To)
{
    public float At(float part) => From == To ? From : From * MathF.Pow(To / From, part);

    public static Glide operator *(Glide g, float factor) => new(g.From * factor, g.To * factor);
}

sealed class GlideReader : JsonConverter<Glide>
{
    public override Glide Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        if (reader.TokenType == JsonTokenType.Number)
            return new(reader.GetSingle(), reader.GetSingle());
        reader.Read();
        float from = reader.GetSingle();
        reader.Read();
        float to = reader.GetSingle();
        reader.Read();
        return new(from, to);
    }

    public override void Write(Utf8JsonWriter writer, Glide value, JsonSerializerOptions options) => throw new NotSupportedException();
}

static class Pitch
{
    /// <summary>Reads one token of a note list: "C5", "F#3", "C4+E4", "220", "." with ! (louder) or ? (softer).</summary>
    public static IEnumerable<(float Hertz, float Accent)> Read(string token)
    {
        float accent =
            token.EndsWith('!') ? 1.35f
            : token.EndsWith('?') ? 0.6f
            : 1;
        foreach (var note in token.TrimEnd('!', '?').Split('+'))
            if (note != ".")
                yield return (
                    note == "x" ? 440
                    : char.IsDigit(note[0]) ? float.Parse(note, CultureInfo.InvariantCulture)
                    : Hertz(Key(note)),
                    accent
                );
    }

    /// <summary>The key number of a note name (A4 = 69).</summary>
    public static int Key(string note)
    {
        int tone = "C D EF G A B".IndexOf(note[0]),
            at = 1;
        if (tone < 0)
            throw new FormatException($"'{note}' is not a note");
        if (note.Length > 1 && note[1] is '#' or 'b')
            tone += note[at++] == '#' ? 1 : -1;
        return tone + 12 * (int.Parse(note[at..]) + 1);
    }

    public static float Hertz(int key) => 440 * MathF.Pow(2, (key - 69) / 12f);
}

/// <summary>The palette (timbres and groups) and the effects, read from the folder of patches.</summary>
sealed class SoundBank
{
    readonly JsonObject timbres;
    public Dictionary<string, Group> Groups { get; }
    public SortedDictionary<string, Patch> Effects { get; } = new(StringComparer.Ordinal);

    public SoundBank(string folder)
    {
        var palette = Parse(Path.Combine(folder, "palette.json"));
        timbres = palette["timbres"]!.AsObject();
        Groups = palette["groups"].Deserialize(SoundJson.Default.DictionaryStringGroup)!;
        foreach (var file in Directory.GetFiles(folder, "*.json").Where(f => !f.EndsWith("palette.json")))
        foreach (var (id, written) in Parse(file))
            Effects.Add(id, Read(id, written!.AsObject()));
    }

    /// <summary>A voice from written values laid over those of its timbre.</summary>
    public Voice Voice(JsonObject written)
    {
        var whole = new JsonObject();
        if (written["timbre"] is { } name)
            foreach (var (key, value) in (timbres[(string)name!] ?? throw new FormatException($"no timbre '{name}'")).AsObject())
                whole[key] = value!.DeepClone();
        foreach (var (key, value) in written)
            whole[key] = value!.DeepClone();
        return whole.Deserialize(SoundJson.Default.Voice)!;
    }

    Patch Read(string id, JsonObject written)
    {
        try
        {
            var voices = written["voices"]!.AsArray().Select(v => Voice(v!.AsObject())).ToArray();
            written.Remove("voices");
            var patch = written.Deserialize(SoundJson.Default.Patch)!;
            return patch with { Voices = voices, Loudness = Groups[patch.Group].Loudness + patch.Loud };
        }
        catch (Exception e) when (e is JsonException or FormatException or KeyNotFoundException or NullReferenceException)
        {
            throw new FormatException($"Sound '{id}': {e.Message}", e);
        }
    }

    static JsonObject Parse(string file) =>
        JsonNode
            .Parse(File.ReadAllText(file), null, new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true })!
            .AsObject();
}

[JsonSourceGenerationOptions(
    PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase,
    UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow
)]
[JsonSerializable(typeof(Voice))]
[JsonSerializable(typeof(Patch))]
[JsonSerializable(typeof(Dictionary<string, Group>))]
sealed partial class SoundJson : JsonSerializerContext;
