using System.Buffers;
using System.Diagnostics.CodeAnalysis;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.SignalR;
using Microsoft.AspNetCore.SignalR.Protocol;

namespace Ferrowick.Cloud;

/// <summary>
/// What a game takes from a server. It would gather a message of any size in memory before it reads it, so one that is larger than any
/// sound answer is thrown away while it comes in. The line stays, and the call ends without an answer.
/// </summary>
sealed class BoundedProtocol(int mostBytes) : IHubProtocol
{
    /// <summary>A message begins with its length: seven bits in each byte, the lowest first, and a mark in all bytes but the last.</summary>
    const int LongestPrefix = 5;
    const int BitsInByte = 7;
    const byte Continues = 0x80;

    readonly MessagePackHubProtocol inner = new();
    long leftToSkip;

    public string Name => inner.Name;
    public int Version => inner.Version;
    public TransferFormat TransferFormat => inner.TransferFormat;

    public bool TryParseMessage(ref ReadOnlySequence<byte> input, IInvocationBinder binder, [NotNullWhen(true)] out HubMessage? message)
    {
        Skip(ref input);
        while (leftToSkip == 0 && LengthOfNext(input) is { } length && length > mostBytes)
        {
            leftToSkip = length;
            Skip(ref input);
        }
        message = null;
        return leftToSkip == 0 && inner.TryParseMessage(ref input, binder, out message);
    }

    public void WriteMessage(HubMessage message, IBufferWriter<byte> output) => inner.WriteMessage(message, output);

    public ReadOnlyMemory<byte> GetMessageBytes(HubMessage message) => inner.GetMessageBytes(message);

    public bool IsVersionSupported(int version) => inner.IsVersionSupported(version);

    void Skip(ref ReadOnlySequence<byte> input)
    {
        var skipped = Math.Min(leftToSkip, input.Length);
        input = input.Slice(skipped);
        leftToSkip -= skipped;
    }

    /// <summary>The size of the next message with its prefix; null while not even that has come.</summary>
    static long? LengthOfNext(ReadOnlySequence<byte> input)
    {
        Span<byte> prefix = stackalloc byte[(int)Math.Min(LongestPrefix, input.Length)];
        input.Slice(0, prefix.Length).CopyTo(prefix);
        var length = 0L;
        for (var i = 0; i < prefix.Length; i++)
        {
            length |= (long)(prefix[i] & ~Continues) << (BitsInByte * i);
            if ((prefix[i] & Continues) == 0)
                return length + i + 1;
        }
        return null;
    }
}
