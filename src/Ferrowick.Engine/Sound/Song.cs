using System.Globalization;
using System.Text.Json.Nodes;

namespace Ferrowick.Engine;

/// <summary>A piece of looping music, read from the compact text.</summary>
sealed class Song
{
    /// <summary>One sounding note; times in steps from the start of the piece.</summary>
    public readonly record struct Event(string Player, int Key, float Start, float Steps, float Accent, string Chord);

    sealed record Player(Voice Voice, int From, int Fixed);

    readonly Dictionary<string, Player> players = [];
    readonly Dictionary<string, Dictionary<string, List<string[]>>> sections = [];
    public List<Event> Events { get; } = [];
    public List<(string Section, int Bar)> Order { get; } = [];
    public int Bars { get; private set; }
    public int Steps { get; private set; } = 8; // in a bar
    public float Volume { get; private set; } = 1; // at which the game plays it: there it has its loudness
    float beats = 4,
        tempo = 100,
        swing,
        loudness = -24,
        room = 0.2f;

    public bool IsDrum(string player) => players[player].Fixed > 0;

    public double Seconds => Bars * beats * 60.0 / tempo;

    public Song(string text, SoundBank bank)
    {
        Dictionary<string, List<string[]>>? section = null;
        foreach (var (line, number) in text.Split('\n').Select((l, i) => (l.Split("//")[0].Trim(), i + 1)))
        {
            if (line == "")
                continue;
            var words = line.Split(' ', 2, StringSplitOptions.TrimEntries);
            try
            {
                if (line[0] == '[')
                    sections.Add(line.Trim('[', ']'), section = []);
                else if (section != null && words[0] != "play")
                {
                    if (!section.TryGetValue(words[0], out var bars))
                        section[words[0]] = bars = [];
                    bars.AddRange(words[1].Trim('|').Split('|').Select(b => b.Split(' ', StringSplitOptions.RemoveEmptyEntries)));
                }
                else if (words[0] == "player")
                    AddPlayer(words[1], bank);
                else if (words[0] == "play")
                    foreach (var name in words[1].Split(' '))
                        AddSection(name);
                else
                    Set(words[0], float.Parse(words[1], CultureInfo.InvariantCulture));
            }
            catch (Exception e)
            {
                throw new FormatException($"Line {number}: {e.Message}", e);
            }
        }
    }

    void Set(string name, float value) =>
        _ = name switch
        {
            "tempo" => tempo = value,
            "beats" => beats = value,
            "steps" => Steps = (int)value,
            "swing" => swing = value,
            "loudness" => loudness = value,
            "room" => room = value,
            "volume" => Volume = value,
            _ => throw new FormatException($"unknown setting '{name}'"),
        };

    /// <summary>"pipe whistle from=G4 level=0.8": a name, a timbre, and any value of a voice.</summary>
    void AddPlayer(string text, SoundBank bank)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var written = new JsonObject { ["timbre"] = words[1] };
        string from = "C4",
            note = "";
        foreach (var pair in words[2..].Select(w => w.Split('=')))
            if (pair[0] == "from")
                from = pair[1];
            else if (pair[0] == "note")
                note = pair[1];
            else
                written[pair[0]] = float.Parse(pair[1], CultureInfo.InvariantCulture);
        players.Add(words[0], new(bank.Voice(written), Pitch.Key(from), note == "" ? 0 : Pitch.Key(note)));
    }

    void AddSection(string name)
    {
        var rows = sections[name];
        var chords = rows["chords"];
        foreach (var (player, bars) in rows.Where(r => r.Key != "chords"))
        {
            if (chords.Count % bars.Count != 0)
                throw new FormatException($"[{name}] {player}: {bars.Count} bars do not fit into {chords.Count}");
            int last = -1;
            for (int bar = 0; bar < chords.Count; bar++)
            {
                var tokens = bars[bar % bars.Count];
                if (Steps % tokens.Length != 0 && tokens.Length % Steps != 0)
                    throw new FormatException($"[{name}] {player}, bar {bar + 1}: {tokens.Length} steps");
                float step = (float)Steps / tokens.Length;
                for (int i = 0; i < tokens.Length; i++)
                {
                    if (tokens[i] == "-")
                    {
                        for (int e = last; e >= 0 && e < Events.Count; e++)
                            Events[e] = Events[e] with { Steps = Events[e].Steps + step };
                        continue;
                    }
                    last = Events.Count;
                    if (tokens[i] == ".")
                    {
                        last = -1;
                        continue;
                    }
                    float accent = tokens[i][^1] switch
                    {
                        '!' => 1.35f,
                        '?' => 0.6f,
                        _ => 1,
                    };
                    string chord = chords[bar][i * chords[bar].Length / tokens.Length];
                    foreach (var note in tokens[i].TrimEnd('!', '?').Split('+'))
                        Events.Add(new(player, KeyOf(players[player], note, chord), (Bars + bar) * Steps + i * step, step, accent, chord));
                }
            }
        }
        for (int bar = 0; bar < chords.Count; bar++)
            Order.Add((name, bar + 1));
        Bars += chords.Count;
    }

    /// <summary>A note by name, x for a drum, or a tone of the chord, all within the octave above the player's lowest key:
    /// 1 3 5 7 is the degree (8 the root an octave higher), a b c d counts the tones from the lowest.</summary>
    static int KeyOf(Player player, string note, string chord)
    {
        if (note == "x")
            return player.Fixed;
        if (char.IsUpper(note[0]))
            return Pitch.Key(note);
        var tones = ChordTones(chord).Select(t => player.From + ((t - player.From) % 12 + 12) % 12).ToArray();
        if (char.IsDigit(note[0]))
            return note == "8"
                ? tones[0] + 12
                : tones["1357".IndexOf(note[0]) is >= 0 and var i ? i : throw new FormatException($"no degree {note}")];
        var rising = tones.Distinct().Order().ToArray();
        return rising[(note[0] - 'a') % rising.Length] + 12 * ((note[0] - 'a') / rising.Length);
    }

    /// <summary>Root, third, fifth and seventh as semitones from C. Names: G Em D7 Bbmaj7 Asus Bdim.</summary>
    public static int[] ChordTones(string chord)
    {
        int length = chord.Length > 1 && chord[1] is '#' or 'b' ? 2 : 1,
            root = Pitch.Key(chord[..length] + "-1");
        var (third, fifth, seventh) = chord[length..] switch
        {
            "" => (4, 7, 12),
            "m" => (3, 7, 12),
            "7" => (4, 7, 10),
            "m7" => (3, 7, 10),
            "maj7" => (4, 7, 11),
            "sus" => (5, 7, 12),
            "dim" => (3, 6, 9),
            var kind => throw new FormatException($"unknown chord '{kind}'"),
        };
        return [root, root + third, root + fifth, root + seventh];
    }

    /// <summary>The finished loop. What rings on past the end is folded into the start, so the seam cannot be heard.</summary>
    public Samples Render()
    {
        var mix = Mix();
        Synth.SetLoudness(mix.Span, loudness, Synth.LoudnessOfAll(mix.Span));
        return mix;
    }

    /// <summary>All notes, before the loudness is set.</summary>
    Samples Mix()
    {
        float step = (float)(beats * 60 / tempo / Steps);
        var mix = new Samples(2 * (int)(Seconds * Synth.Rate));
        var random = new Noise(5);
        var notes = Events.ConvertAll(e => (Event: e, Late: random.Next(), Louder: random.Next()));
        // All notes of one tone together, so that only one tone is in memory at a time.
        foreach (var same in notes.GroupBy(note => (note.Event.Player, note.Event.Key, note.Event.Steps)))
        {
            var (player, key, steps) = same.Key;
            var voice = players[player].Voice;
            using var tone = Synth.Tone(voice, Pitch.Hertz(key), steps * step * 0.92f, (uint)key);
            foreach (var (e, later, louder) in same)
            {
                float late = e.Start % 2 == 1 ? swing * step : 0,
                    human = 0.004f + 0.004f * later;
                float beat = e.Start * beats % Steps == 0 ? 1 : 0.87f,
                    level = voice.Level * e.Accent * beat * (1 + 0.08f * louder);
                Synth.Place(mix.Span, voice, tone.Span, e.Start * step + late + human, level, voice.Pan, wrap: true);
            }
        }
        if (room > 0)
            Synth.AddRoom(mix.Span, room, wrap: true);
        return mix;
    }
}
