using System.Buffers.Binary;
using System.Numerics;

namespace Ferrowick.Engine;

/// <summary>
/// A sound in 16 bits, left and right in turn, packed without loss to about a third. Each sample is guessed from the two before it,
/// and only the error is written, as an exponential Golomb code. Blocks stand alone, so that playing can begin anywhere.
/// </summary>
sealed class PackedSamples
{
    public const int BlockFrames = 1024;
    const int Channels = 2;
    const int BlockSamples = BlockFrames * Channels;

    /// <summary>Codes are read and written in words of so many bits. None is longer than a word less a byte.</summary>
    const int WordBits = 64;

    /// <summary>Each begins with a byte that says how many bits of an error are written plainly.</summary>
    readonly byte[][] blocks;

    /// <param name="samples">from -1 to 1</param>
    public PackedSamples(ReadOnlySpan<float> samples)
    {
        Frames = samples.Length / Channels;
        blocks = new byte[(Frames + BlockFrames - 1) / BlockFrames][];
        for (var block = 0; block < blocks.Length; block++)
            blocks[block] = Pack(samples.Slice(block * BlockSamples, LengthOf(block)));
    }

    /// <summary>Pairs of a left and a right sample.</summary>
    public int Frames { get; }

    int LengthOf(int block) => Channels * Math.Min(BlockFrames, Frames - block * BlockFrames);

    static byte[] Pack(ReadOnlySpan<float> block)
    {
        Span<short> samples = stackalloc short[block.Length];
        Span<uint> errors = stackalloc uint[block.Length];
        var sumOfBits = 0;
        for (var i = 0; i < block.Length; i++)
        {
            samples[i] = (short)(block[i] * short.MaxValue);
            errors[i] = Fold(samples[i] - Guess(samples, i));
            sumOfBits += BitOperations.Log2(errors[i]);
        }

        var plainBits = (sumOfBits + block.Length - 1) / block.Length;
        Span<byte> packed = stackalloc byte[(block.Length + 2) * sizeof(ulong)];
        packed.Clear();
        packed[0] = (byte)plainBits;
        var bit = 8;
        foreach (var error in errors)
        {
            ulong code = error + (1u << plainBits);
            var length = 2 * BitOperations.Log2(code) + 1 - plainBits;
            var word = packed[(bit / 8)..];
            BinaryPrimitives.WriteUInt64BigEndian(
                word,
                BinaryPrimitives.ReadUInt64BigEndian(word) | (code << (WordBits - bit % 8 - length))
            );
            bit += length;
        }
        return packed[..(bit / 8 + sizeof(ulong))].ToArray();
    }

    public void Unpack(int block, Span<short> samples)
    {
        ReadOnlySpan<byte> packed = blocks[block];
        int plainBits = packed[0];
        var count = LengthOf(block);
        var bit = 8;
        for (var i = 0; i < count; i++)
        {
            var word = BinaryPrimitives.ReadUInt64BigEndian(packed[(bit / 8)..]) << (bit % 8);
            var length = 2 * BitOperations.LeadingZeroCount(word) + 1 + plainBits;
            var error = (uint)(word >> (WordBits - length)) - (1u << plainBits);
            samples[i] = (short)(Guess(samples, i) + Unfold(error));
            bit += length;
        }
    }

    /// <summary>The wave goes on in a straight line.</summary>
    static int Guess(ReadOnlySpan<short> samples, int i) => i < 2 * Channels ? 0 : 2 * samples[i - Channels] - samples[i - 2 * Channels];

    /// <summary>0, -1, 1, -2 … become 0, 1, 2, 3 …</summary>
    static uint Fold(int error) => (uint)((error << 1) ^ (error >> 31));

    static int Unfold(uint folded) => (int)(folded >> 1) ^ -(int)(folded & 1);
}
