using NVorbis;

namespace Ferrowick.Engine;

/// <summary>Music that comes as an Ogg Vorbis file, and not from the synthesiser.</summary>
static class OggFile
{
    /// <summary>A small file can hold hours of silence. What lies beyond so many seconds is not played.</summary>
    const int LongestSeconds = 300;
    const int HighestRate = 96_000;

    /// <summary>Reads only the head of the file, and decodes the rest when the clip is wanted. Null if it is no such file.</summary>
    public static SoundClip? Open(string name, byte[] bytes, Action<SoundClip> want)
    {
        try
        {
            using var reader = new VorbisReader(new MemoryStream(bytes));
            if (reader.Channels is not (1 or 2) || reader.SampleRate is <= 0 or > HighestRate)
                return null;
            var seconds = (float)Math.Min(reader.TotalTime.TotalSeconds, LongestSeconds);
            return new(name, seconds, () => [Decode(bytes)], want) { Rate = reader.SampleRate };
        }
        // The decoder has no exception of its own for a damaged file.
        catch (Exception)
        {
            return null;
        }
    }

    /// <summary>The mixer wants left and right in turn, also of a file with one channel.</summary>
    static Samples Decode(byte[] bytes)
    {
        using var reader = new VorbisReader(new MemoryStream(bytes));
        var frames = (int)Math.Min(reader.TotalSamples, (long)LongestSeconds * reader.SampleRate);
        var whole = new Samples(2 * frames);
        try
        {
            var samples = whole.Span;
            reader.ReadSamples(samples[..(frames * reader.Channels)]);
            if (reader.Channels == 1)
                for (var frame = frames - 1; frame >= 0; frame--)
                    samples[2 * frame] = samples[2 * frame + 1] = samples[frame];
            return whole;
        }
        catch
        {
            whole.Dispose();
            throw;
        }
    }
}
