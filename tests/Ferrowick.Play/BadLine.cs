using System.Net;
using System.Net.Sockets;
using System.Threading.Channels;

namespace Ferrowick.Play;

/// <summary>An address on the loopback that leads to a server over a line which can be made slow, stalled or cut.</summary>
sealed class BadLine : IDisposable
{
    const int Chunk = 16 * 1024;
    static readonly TimeSpan Glance = TimeSpan.FromMilliseconds(20);

    readonly IPEndPoint server;
    readonly TcpListener door = new(IPAddress.Loopback, 0);
    readonly CancellationTokenSource ended = new();
    CancellationTokenSource cut = new();
    volatile bool isCut;
    volatile bool stalls;

    public BadLine(string server)
    {
        this.server = new(IPAddress.Loopback, new Uri(server).Port);
        door.Start();
        _ = Task.Run(Accept);
    }

    public string Address => $"http://127.0.0.1:{((IPEndPoint)door.LocalEndpoint).Port}";

    /// <summary>How long everything takes each way.</summary>
    public TimeSpan Delay { get; set; }

    /// <summary>The line seems to be up, but nothing comes through until it stops stalling.</summary>
    public bool Stalls
    {
        set => stalls = value;
    }

    /// <summary>All connections break, and new ones are refused, until <see cref="Mend"/>.</summary>
    public void Cut()
    {
        isCut = true;
        cut.Cancel();
    }

    public void Mend()
    {
        cut = new();
        isCut = false;
    }

    public void Dispose()
    {
        ended.Cancel();
        cut.Cancel();
        door.Dispose();
    }

    async Task Accept()
    {
        while (!ended.IsCancellationRequested)
        {
            var player = await door.AcceptTcpClientAsync(ended.Token);
            if (isCut)
                player.Dispose();
            else
                _ = Task.Run(() => Connect(player, cut.Token));
        }
    }

    async Task Connect(TcpClient player, CancellationToken untilCut)
    {
        using var there = player;
        using var here = new TcpClient();
        try
        {
            await here.ConnectAsync(server, untilCut);
            await Task.WhenAny(Carry(there, here, untilCut), Carry(here, there, untilCut));
        }
        catch (Exception error) when (error is IOException or SocketException or OperationCanceledException) { }
    }

    /// <summary>Reading goes on while earlier bytes are on their way, so a delay costs time and no throughput.</summary>
    async Task Carry(TcpClient from, TcpClient to, CancellationToken untilCut)
    {
        var onTheWay = Channel.CreateUnbounded<(byte[] Bytes, long Sent)>();
        var arriving = Task.Run(Arrive, CancellationToken.None);
        var buffer = new byte[Chunk];
        while (await from.GetStream().ReadAsync(buffer, untilCut) is > 0 and var read)
            onTheWay.Writer.TryWrite((buffer[..read], Stopwatch.GetTimestamp()));
        onTheWay.Writer.Complete();
        await arriving;

        async Task Arrive()
        {
            await foreach (var (bytes, sent) in onTheWay.Reader.ReadAllAsync(untilCut))
            {
                while (stalls || Stopwatch.GetElapsedTime(sent) < Delay)
                    await Task.Delay(Glance, untilCut);
                await to.GetStream().WriteAsync(bytes, untilCut);
            }
        }
    }
}
