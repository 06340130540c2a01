namespace Ferrowick.Tests;

public class PackingTests
{
    [Theory]
    [InlineData("silence", 1)]
    [InlineData("tone", 3 * PackedSamples.BlockFrames)]
    [InlineData("noise", 2500)]
    [InlineData("extremes", 1030)]
    [InlineData("click", 2000)]
    public void A_packed_sound_has_every_sample_as_it_was(string kind, int frames)
    {
        var random = new Random(1);
        var samples = new float[2 * frames];
        for (var i = 0; i < samples.Length; i++)
            samples[i] = kind switch
            {
                "tone" => 0.8f * MathF.Sin(i / 2 * (i % 2 == 0 ? 0.05f : 0.3f)),
                "noise" => 2 * random.NextSingle() - 1,
                "extremes" => i / 2 % 2 == 0 ? 1 : -1,
                "click" when i is 700 or 702 => i - 701,
                _ => 0,
            };

        Assert.Equal(samples.Select(sample => (short)(sample * short.MaxValue)), Unpacked(new(samples)));
    }

    internal static short[] Unpacked(PackedSamples packed)
    {
        var all = new short[2 * packed.Frames];
        for (var block = 0; block * PackedSamples.BlockFrames < packed.Frames; block++)
            packed.Unpack(block, all.AsSpan(2 * block * PackedSamples.BlockFrames));
        return all;
    }
}
