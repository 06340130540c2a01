namespace Ferrowick.Engine;

/// <summary>Turns patches into stereo float samples (interleaved left, right) at 48 kHz.</summary>
/// <remarks>Everything is deterministic: the same patch and take always give the same samples.</remarks>
static class Synth
{
    public const int Rate = 48000;
    public const float Ceiling = 0.8f; // no sample is ever louder (-1.9 dB)
    const int TableSize = 2048,
        Block = 16; // pitch and filters are updated every Block samples
    const float Minus60dB = 6.9078f; // exp(-this) is 60 dB down

    /// <summary>The periodic waves, each a sum of few harmonics, so that nothing is shrill and nothing aliases.</summary>
    static readonly Dictionary<string, float[]> Waves = new()
    {
        ["sine"] = Harmonics(1, k => 1),
        ["triangle"] = Harmonics(9, k => k % 2 == 0 ? 0 : (k % 4 == 1 ? 1.0 : -1.0) / (k * k)),
        ["square"] = Harmonics(11, k => k % 2 == 0 ? 0 : Math.Pow(Math.Cos(k * 0.13), 2) / k),
        ["saw"] = Harmonics(14, k => Math.Pow(Math.Cos(k * 0.105), 2) / k),
    };

    /// <summary>Renders an effect. Takes above 0 are slightly different versions of the same sound.</summary>
    public static Samples Render(Patch patch, int take = 0)
    {
        var random = new Noise((uint)take * 7919 + 17);
        float Jitter() => 1 + patch.Vary * random.Next();
        var whole = new Samples(2 * (int)(Rate * patch.Seconds));
        var mix = whole.Span;
        foreach (var written in patch.Voices)
        {
            var voice = take == 0 ? written : written.Changed(Jitter(), Jitter());
            float time = voice.At,
                level = voice.Level;
            foreach (var token in voice.Notes.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            {
                foreach (var (hertz, accent) in Pitch.Read(token))
                {
                    using var tone = Tone(voice, hertz, voice.Hold, random.Seed());
                    Place(mix, voice, tone.Span, time, level * accent, voice.Pan, wrap: false);
                }
                time += voice.Step;
                level *= voice.Fade;
            }
        }
        if (patch.Room > 0)
            AddRoom(mix, patch.Room, wrap: false);
        whole.Shorten(Trim(mix));
        SetLoudness(whole.Span, patch.Loudness, LoudestMoment(whole.Span));
        return whole;
    }

    /// <summary>One note of one voice, mono.</summary>
    public static Samples Tone(Voice v, float hertz, float hold, uint seed)
    {
        var whole = new Samples((int)(Rate * v.Length(hold)));
        var tone = whole.Span;
        if (v.Wave == "noise")
            new Noise(seed).Fill(tone);
        else if (v.Wave == "pluck")
            Pluck(tone, v, hertz);
        else
            Oscillate(tone, v, hertz);
        if (v.Drive > 0)
            for (int i = 0; i < tone.Length; i++)
                tone[i] = MathF.Tanh(tone[i] * (1 + v.Drive));
        if (v.High is { } high)
            Filter(tone, high, v.Q, 2);
        if (v.Band is { } band)
            Filter(tone, band, v.Q, 1);
        if (v.Low is { } low)
            Filter(tone, low, 0.7f, 0);
        if (v.Wave == "noise" || v.Band != null)
            Even(tone);
        Shape(tone, v, hold);
        if (v.With is { } with)
        {
            using var layer = Tone(with, hertz, hold, seed + 1);
            var second = layer.Span;
            for (int i = 0; i < second.Length; i++)
                tone[i] += with.Level * second[i];
        }
        return whole;
    }

    /// <summary>Brings filtered noise back to the power of a plain tone, so that "level" means the same everywhere.</summary>
    static void Even(Span<float> s)
    {
        float power = 1e-9f;
        foreach (float x in s)
            power += x * x / s.Length;
        float gain = 0.6f / MathF.Sqrt(power);
        for (int i = 0; i < s.Length; i++)
            s[i] *= gain;
    }

    /// <summary>Adds a mono tone to a stereo mix; with wrap, what passes the end comes in again at the start.</summary>
    public static void Place(Span<float> mix, Voice voice, Span<float> tone, float time, float level, float pan, bool wrap)
    {
        float left = level * MathF.Min(1, 1 - pan),
            right = level * MathF.Min(1, 1 + pan);
        int at = 2 * (int)(time * Rate),
            delay = 2 * (int)(voice.Wide * 0.001f * Rate);
        for (int side = 0; side < 2; side++)
        {
            float gain = side == 0 ? left : right;
            int position = at + side + side * delay;
            for (int i = 0; i < tone.Length; i++, position += 2)
            {
                if (position >= mix.Length)
                {
                    if (!wrap)
                        break;
                    position -= mix.Length;
                }
                mix[position] += tone[i] * gain;
            }
        }
    }

    static void Oscillate(Span<float> tone, Voice v, float hertz)
    {
        bool bell = v.Wave == "bell";
        var table = Waves[bell ? "sine" : v.Wave];
        float phase = 0,
            modulator = 0,
            seconds = (float)tone.Length / Rate,
            glide = v.SlideTime > 0 ? v.SlideTime : seconds;
        for (int i = 0; i < tone.Length; )
        {
            float t = (float)i / Rate,
                rest = 1 - MathF.Min(1, t / glide);
            float semitones = v.Slide * rest * rest + v.Vibrato * MathF.Sin(MathF.Tau * v.VibratoRate * t) * MathF.Min(1, t * 5);
            float step = hertz * MathF.Pow(2, semitones / 12) * TableSize / Rate;
            float index = bell ? v.Index * MathF.Exp(-Minus60dB * t / v.Decay) * TableSize / MathF.Tau : 0;
            for (int end = Math.Min(i + Block, tone.Length); i < end; i++)
            {
                tone[i] = Read(table, bell ? phase + index * Read(table, modulator) : phase);
                phase += step;
                modulator += step * v.Ratio;
            }
            phase %= TableSize;
            modulator %= TableSize;
        }
    }

    static float Read(float[] table, float phase)
    {
        int whole = (int)MathF.Floor(phase);
        float from = table[whole & (TableSize - 1)];
        return from + (table[(whole + 1) & (TableSize - 1)] - from) * (phase - whole);
    }

    /// <summary>A plucked string: a pulse runs round a delay line and loses its edge at every turn.</summary>
    static void Pluck(Span<float> tone, Voice v, float hertz)
    {
        float damping = 0.5f * (1 - v.Bright),
            period = Rate / hertz - damping;
        int length = (int)(period - 0.2f);
        float fraction = period - length,
            allpass = (1 - fraction) / (1 + fraction),
            loss = MathF.Exp(-Minus60dB / (hertz * v.Decay));
        var line = new float[length];
        for (int i = 0; i < length; i++)
            line[i] = i < length * 0.22f ? 0.78f : -0.22f;
        int blur = 1 + (int)(length * 0.12f * (1 - v.Bright));
        for (int pass = 0; pass < 2; pass++)
        {
            var sharp = (float[])line.Clone();
            float sum = 0;
            for (int i = 0; i < blur; i++)
                sum += sharp[i];
            for (int i = 0; i < length; i++)
            {
                line[i] = sum / blur;
                sum += sharp[(i + blur) % length] - sharp[i];
            }
        }
        float last = 0,
            lastIn = 0,
            lastOut = 0;
        for (int i = 0, at = 0; i < tone.Length; i++, at = at + 1 == length ? 0 : at + 1)
        {
            float now = line[at],
                soft = loss * ((1 - damping) * now + damping * last);
            last = now;
            lastOut = allpass * (soft - lastOut) + lastIn;
            lastIn = soft;
            line[at] = lastOut;
            tone[i] = now * 1.4f;
        }
    }

    /// <summary>A state-variable filter; kind 0 low-pass, 1 band-pass, 2 high-pass.</summary>
    static void Filter(Span<float> s, Glide cut, float q, int kind)
    {
        float one = 0,
            two = 0,
            damp = 1 / q;
        for (int i = 0; i < s.Length; )
        {
            float g = MathF.Tan(MathF.PI * Math.Clamp(cut.At((float)i / s.Length), 20, 20000) / Rate),
                a = 1 / (1 + g * (g + damp));
            for (int end = Math.Min(i + Block, s.Length); i < end; i++)
            {
                float x = s[i],
                    band = a * (one + g * (x - two)),
                    low = two + g * band;
                one = 2 * band - one;
                two = 2 * low - two;
                s[i] =
                    kind == 0 ? low
                    : kind == 1 ? band * damp
                    : x - damp * band - low;
            }
        }
    }

    /// <summary>The envelope: attack, decay towards sustain, and after the hold time the release.</summary>
    static void Shape(Span<float> s, Voice v, float hold)
    {
        int attack = Math.Max(1, (int)(v.Attack * Rate)),
            release = attack + (int)(hold * Rate),
            fade = Math.Min(s.Length, Rate / 250);
        float fall = MathF.Exp(-Minus60dB / (v.Decay * Rate)),
            drop = MathF.Exp(-Minus60dB / (v.Release * Rate)),
            decay = 1,
            end = 1;
        for (int i = 0; i < s.Length; i++)
        {
            if (i < attack)
                s[i] *= 0.5f - 0.5f * MathF.Cos(MathF.PI * i / attack);
            else
                decay *= fall;
            if (hold > 0 && i > release)
                end *= drop;
            s[i] *= (v.Sustain + (1 - v.Sustain) * decay) * end;
            if (s.Length - i <= fade)
                s[i] *= (s.Length - 1f - i) / fade;
        }
    }

    /// <summary>A small stone room: four echoes with soft edges a side, spread by two all-pass stages.</summary>
    public static void AddRoom(Span<float> mix, float amount, bool wrap)
    {
        int frames = mix.Length / 2,
            total = wrap ? frames + Rate : frames;
        ReadOnlySpan<int> echoes = [1427, 1601, 1867, 2053],
            spreads = [241, 83];
        Span<float> soft = stackalloc float[echoes.Length];
        for (int side = 0; side < 2; side++)
        {
            var echoLines = DelayLine.For(echoes, longer: side * 23);
            var spreadLines = DelayLine.For(spreads, longer: side * 7);
            soft.Clear();
            // Sample by sample, so that a piece of music needs no second copy of itself.
            for (int i = 0; i < total; i++)
            {
                float dry = i < frames ? mix[2 * i + side] : 0;
                float wet = 0;
                for (int echo = 0; echo < echoLines.Length; echo++)
                {
                    float old = echoLines[echo].Oldest;
                    wet += old;
                    soft[echo] += 0.55f * (old - soft[echo]);
                    echoLines[echo].Push(dry + soft[echo] * 0.72f);
                }
                foreach (var line in spreadLines)
                {
                    float old = line.Oldest;
                    float sum = wet + 0.5f * old;
                    line.Push(sum);
                    wet = old - 0.5f * sum;
                }
                mix[2 * (i % frames) + side] += wet * amount * 0.4f;
            }
        }
    }

    /// <summary>Gives back each sample so many samples later.</summary>
    sealed class DelayLine(int length)
    {
        readonly float[] samples = new float[length];
        int at;

        public float Oldest => samples[at];

        public static DelayLine[] For(ReadOnlySpan<int> lengths, int longer) =>
            Array.ConvertAll(lengths.ToArray(), n => new DelayLine(n + longer));

        public void Push(float sample)
        {
            samples[at] = sample;
            at = at + 1 == samples.Length ? 0 : at + 1;
        }
    }

    /// <summary>Answers the length without the silent end, and fades the last 5 ms, so that a clip never ends with a click.</summary>
    static int Trim(Span<float> mix)
    {
        var peak = 0f;
        foreach (var sample in mix)
            peak = MathF.Max(peak, MathF.Abs(sample));
        var floor = peak * 0.002f;
        int end = mix.Length - 1,
            fade = Rate / 100;
        while (end > 0 && MathF.Abs(mix[end]) < floor)
            end--;
        var cut = mix[..Math.Min(mix.Length, (end / 2 + 1) * 2)];
        for (int i = 1; i <= Math.Min(fade, cut.Length); i++)
            cut[^i] *= (i - 1f) / fade;
        return cut.Length;
    }

    /// <summary>Brings a mix from its measured loudness to the wanted one, then bends what would pass the ceiling.</summary>
    public static void SetLoudness(Span<float> mix, float wanted, float measured)
    {
        float gain = MathF.Pow(10, (wanted - measured) / 20);
        for (int i = 0; i < mix.Length; i++)
            mix[i] = Bend(mix[i] * gain, Ceiling);
    }

    /// <summary>Leaves what is below 0.6 of the ceiling alone and bends the rest, so that nothing passes it.</summary>
    public static float Bend(float x, float ceiling)
    {
        float knee = ceiling * 0.6f,
            rest = ceiling - knee,
            size = MathF.Abs(x);
        return size <= knee ? x : MathF.CopySign(knee + rest * MathF.Tanh((size - knee) / rest), x);
    }

    /// <summary>Loudness (LUFS) of the loudest 0.4 s; a shorter sound counts as followed by silence.</summary>
    public static float LoudestMoment(Span<float> mix) => Decibels(Energies(mix), 8);

    /// <summary>Loudness (LUFS) of the whole, for music.</summary>
    public static float LoudnessOfAll(Span<float> mix)
    {
        var e = Energies(mix);
        return Decibels(e, e.Length);
    }

    static float Decibels(double[] energies, int window)
    {
        double sum = 0,
            most = 1e-12;
        for (int i = 0; i < energies.Length; i++)
        {
            sum += energies[i] - (i >= window ? energies[i - window] : 0);
            most = Math.Max(most, sum);
        }
        return (float)(-0.691 + 10 * Math.Log10(most / window));
    }

    /// <summary>Mean power of every 50 ms as the ear weighs it (the two filters of ITU-R BS.1770).</summary>
    static double[] Energies(Span<float> mix)
    {
        const int frames = Rate / 20;
        var energies = new double[(mix.Length / 2 + frames - 1) / frames];
        for (int side = 0; side < 2; side++)
        {
            double a1 = 0,
                a2 = 0,
                b1 = 0,
                b2 = 0;
            for (int i = 0; i < mix.Length / 2; i++)
            {
                double a = mix[2 * i + side] + 1.69065929318241 * a1 - 0.73248077421585 * a2;
                double shelf = 1.53512485958697 * a - 2.69169618940638 * a1 + 1.19839281085285 * a2;
                double b = shelf + 1.99004745483398 * b1 - 0.99007225036621 * b2,
                    heard = b - 2 * b1 + b2;
                (a2, a1, b2, b1) = (a1, a, b1, b);
                energies[i / frames] += heard * heard / frames;
            }
        }
        return energies;
    }

    static float[] Harmonics(int count, Func<int, double> weight)
    {
        var table = new float[TableSize];
        for (int i = 0; i < TableSize; i++)
        for (int k = 1; k <= count; k++)
            table[i] += (float)(weight(k) * Math.Sin(Math.Tau * k * i / TableSize));
        float peak = table.Max();
        return Array.ConvertAll(table, x => x / peak);
    }
}

/// <summary>A small repeatable source of random numbers between -1 and 1.</summary>
struct Noise(uint seed)
{
    uint state = seed * 2654435761 + 88172645;

    public uint Seed()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return state;
    }

    public float Next() => (int)Seed() * (1f / 2147483648f);

    public void Fill(Span<float> samples)
    {
        for (int i = 0; i < samples.Length; i++)
            samples[i] = Next();
    }
}
