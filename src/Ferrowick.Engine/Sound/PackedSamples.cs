using System.Buffers.Binary;
using System.Numerics;

namespace Ferrowick.Engine;

/// <summary>
/// A sound in 16 bits, left and right in turn, packed without loss to about a third. Each sample is guessed from the two before it,
/// and only the error is written, as an exponential Golomb code. Blocks stand alone, so that playing can begin anywhere.
/// </summary>
sealed unsafe class PackedSamples
{
    public const int BlockFrames = 1024;
    const int Channels = 2;
    const int BlockSamples = BlockFrames * Channels;

    /// <summary>Codes are read and written in words of so many bits. None is longer than a word less a byte.</summary>
    const int WordBits = 64;

    /// <summary>Where each block begins in the memory, and where the last one ends.</summary>
    readonly int[] starts;

    /// <summary>
    /// Each block begins with a byte that says how many bits of an error are written plainly.
    /// They lie outside the garbage collector's heap, which keeps spare room in proportion to what it holds.
    /// </summary>
    readonly byte* memory;

    /// <param name="samples">from -1 to 1</param>
    public PackedSamples(ReadOnlySpan<float> samples)
    {
        Frames = samples.Length / Channels;
        var blocks = (Frames + BlockFrames - 1) / BlockFrames;
        starts = new int[blocks + 1];
        Span<byte> packed = stackalloc byte[(BlockSamples + 2) * sizeof(ulong)];

        // The first round only measures.
        for (var block = 0; block < blocks; block++)
            starts[block + 1] = starts[block] + Pack(samples.Slice(block * BlockSamples, LengthOf(block)), packed);
        memory = (byte*)NativeHeap.Allocate(starts[^1]);
        for (var block = 0; block < blocks; block++)
            packed[..Pack(samples.Slice(block * BlockSamples, LengthOf(block)), packed)].CopyTo(BytesOf(block));
    }

    /// <summary>Nobody can tell when the sound device has played the last of it, so it is not disposed of.</summary>
    ~PackedSamples() => NativeHeap.Free(memory, starts[^1]);

    /// <summary>Pairs of a left and a right sample.</summary>
    public int Frames { get; }

    int LengthOf(int block) => Channels * Math.Min(BlockFrames, Frames - block * BlockFrames);

    Span<byte> BytesOf(int block) => new(memory + starts[block], starts[block + 1] - starts[block]);

    /// <summary>Answers how many bytes it has filled.</summary>
    static int Pack(ReadOnlySpan<float> block, Span<byte> packed)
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
        return bit / 8 + sizeof(ulong);
    }

    public void Unpack(int block, Span<short> samples)
    {
        ReadOnlySpan<byte> packed = BytesOf(block);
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
        GC.KeepAlive(this);
    }

    /// <summary>The wave goes on in a straight line.</summary>
    static int Guess(ReadOnlySpan<short> samples, int i) => i < 2 * Channels ? 0 : 2 * samples[i - Channels] - samples[i - 2 * Channels];

    /// <summary>0, -1, 1, -2 … become 0, 1, 2, 3 …</summary>
    static uint Fold(int error) => (uint)((error << 1) ^ (error >> 31));

    static int Unfold(uint folded) => (int)(folded >> 1) ^ -(int)(folded & 1);
}
