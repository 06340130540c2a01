namespace Ferrowick.Tests.Sound;

/// <summary>What an ear would find fault with, for whoever changes a sound or writes a new one.</summary>
public class MakingTests
{
    static readonly string assets = Path.Combine(AppContext.BaseDirectory, "assets");
    static readonly SoundBank bank = new(Path.Combine(assets, "Sounds"));

    [Fact]
    public void Effects_keep_the_rules_of_their_group()
    {
        var faults =
            from effect in bank.Effects.AsParallel()
            from take in Enumerable.Range(0, effect.Value.Takes)
            let mix = ArrayOf(Synth.Render(effect.Value, take))
            let rules = bank.Groups[effect.Value.Group]
            from fault in Faults(effect.Value, rules, mix).Concat(take == 0 ? Colour(rules, mix) : [])
            select $"{effect.Key}, take {take}: {fault}";
        Assert.Empty(faults);
        Assert.Equal(79 + 5, bank.Effects.Values.Count(patch => !bank.Groups[patch.Group].OnDemand));
    }

    static float[] ArrayOf(Samples samples)
    {
        using (samples)
            return samples.Span.ToArray();
    }

    static IEnumerable<string> Faults(Patch patch, Group group, float[] mix)
    {
        float seconds = mix.Length / 2f / Synth.Rate,
            peak = mix.Max(MathF.Abs),
            loudness = Synth.LoudestMoment(mix);
        var start = Array.FindIndex(mix, x => MathF.Abs(x) > peak * 0.05f) / 2f / Synth.Rate;
        var edge = MathF.Max(MathF.Abs(mix[0]) + MathF.Abs(mix[1]), MathF.Abs(mix[^1]) + MathF.Abs(mix[^2]));
        if (seconds > group.Longest)
            yield return $"{seconds:0.00} s is too long";
        if (MathF.Abs(loudness - patch.Loudness) > 1)
            yield return $"{loudness:0} LUFS in place of {patch.Loudness}";
        if (peak > Synth.Ceiling)
            yield return "it is cut off at the top";
        if (edge > 0.02f * peak)
            yield return "it clicks at an edge";
        if (start > 0.04f && seconds < 0.7f)
            yield return "it starts late";
    }

    static IEnumerable<string> Colour(Group group, float[] mix)
    {
        var (body, shrill) = Spectrum(mix);
        if (shrill > group.Shrill)
            yield return "it is shrill";
        if (body < 0.2f)
            yield return "small speakers lose it";
    }

    /// <summary>The shares of energy above 300 and above 6,000 Hz.</summary>
    static (double Body, double Shrill) Spectrum(float[] mix)
    {
        const int Size = 4096;
        var power = new double[Size / 2];
        var part = new Complex[Size];
        for (var start = 0; start < mix.Length / 2; start += Size / 2)
        {
            for (var i = 0; i < Size; i++)
            {
                var at = 2 * (start + i);
                part[i] =
                    at < mix.Length
                        ? (mix[at] + mix[at + 1])
                            * (0.5 + (start == 0 ? 0.5 : -0.5) * Math.Cos((start == 0 ? Math.PI : Math.Tau) * i / Size))
                        : 0;
            }
            Fourier(part);
            for (var i = 0; i < power.Length; i++)
                power[i] += part[i].Magnitude * part[i].Magnitude;
        }
        double Above(int hertz) => power.Skip(hertz * Size / Synth.Rate).Sum() / power.Sum();
        return (Above(300), Above(6000));
    }

    static void Fourier(Span<Complex> x)
    {
        if (x.Length == 1)
            return;
        Span<Complex> even = new Complex[x.Length / 2],
            odd = new Complex[x.Length / 2];
        for (var i = 0; i < even.Length; i++)
            (even[i], odd[i]) = (x[2 * i], x[2 * i + 1]);
        Fourier(even);
        Fourier(odd);
        for (var i = 0; i < even.Length; i++)
        {
            var turned = odd[i] * Complex.FromPolarCoordinates(1, -Math.Tau * i / x.Length);
            (x[i], x[i + even.Length]) = (even[i] + turned, even[i] - turned);
        }
    }

    [Fact]
    public void Music_loops_without_a_seam_and_its_notes_get_along()
    {
        foreach (var file in Directory.GetFiles(Path.Combine(assets, "Music"), "*.txt"))
        {
            var (name, song) = (Path.GetFileName(file), new Song(File.ReadAllText(file), bank));
            var mix = ArrayOf(song.Render());
            var steepest = Enumerable.Range(1, mix.Length / 2 - 1).Max(i => MathF.Abs(mix[2 * i] - mix[2 * i - 2]));
            Assert.True(MathF.Abs(mix[0] - mix[^2]) <= steepest / 2, $"{name} clicks where it begins anew");
            Assert.Empty(Rubs(song).Select(rub => $"{name}, {rub}"));
        }
    }

    /// <summary>Notes a semitone apart that sound together, and long ones on a beat that are not in the chord.</summary>
    static IEnumerable<string> Rubs(Song song)
    {
        var tuned = song.Events.Where(e => !song.IsDrum(e.Player)).ToList();
        foreach (var e in tuned)
        {
            var place = $"{song.Order[(int)(e.Start / song.Steps)]} step {e.Start % song.Steps + 1}: {e.Player}";
            var onBeat = e.Steps >= song.Steps / 2 || (e.Steps >= 2 && e.Start % (song.Steps / 2) == 0);
            if (onBeat && !Song.ChordTones(e.Chord).Any(t => (e.Key - t) % 12 == 0))
                yield return $"{place} is not in {e.Chord}";
            foreach (var other in tuned.Where(o => o.Key > e.Key && o.Start < e.Start + e.Steps && e.Start < o.Start + o.Steps))
            {
                var together = Math.Min(e.Start + e.Steps, other.Start + other.Steps) - Math.Max(e.Start, other.Start);
                if (
                    (other.Key - e.Key) switch
                    {
                        1 => together >= 1,
                        11 or 13 => together >= 2,
                        _ => false,
                    }
                )
                    yield return $"{place} rubs against {other.Player}";
            }
        }
    }
}
