using System.Diagnostics;
using System.Threading.Channels;
using Microsoft.AspNetCore.SignalR.Client;

namespace Ferrowick.Cloud;

/// <summary>
/// The line to a server. It connects in the background, and reconnects with growing pauses when it drops.
/// While it is down, calls fail at once and are not sent later. Only the listeners are registered again.
/// </summary>
sealed class RemoteLine : ILine
{
    /// <summary>At the start calls wait this long for the line, so that they do not fail just before the server answers.</summary>
    static readonly TimeSpan FirstWait = TimeSpan.FromSeconds(2);
    static readonly TimeSpan LongestDialling = TimeSpan.FromSeconds(15);
    static readonly TimeSpan FirstPause = TimeSpan.FromSeconds(0.5);
    static readonly TimeSpan LongestPause = TimeSpan.FromSeconds(30);
    static readonly TimeSpan PauseAfterTooOften = TimeSpan.FromSeconds(1);
    static readonly TimeSpan LongestClosing = TimeSpan.FromSeconds(2);

    readonly ServerClient server;
    readonly Action<Exception> trouble;
    readonly CancellationTokenSource closed = new();

    readonly Lock gate = new();
    readonly Dictionary<int, Action<Answer>> unanswered = [];
    readonly SortedDictionary<int, (Topic Topic, Action<News> Hear)> listeners = [];
    int lastNumber;
    int filesUnderWay;

    /// <summary>What waits to be sent, in order. It is null while the line is down.</summary>
    Channel<Message>? outbox = NewOutbox();
    bool isConnected;

    /// <summary>The console's call that was accepted, to be made again on a new line.</summary>
    Call? shownCode;

    public RemoteLine(ServerClient server, Action<Exception> trouble)
    {
        this.server = server;
        this.trouble = trouble;
        Task.Run(KeepUp);
        Task.Delay(FirstWait).ContinueWith(_ => GiveUpWaiting(), TaskScheduler.Default);
    }

    public bool IsUp => Volatile.Read(ref outbox) != null;

    public bool Busy
    {
        get
        {
            lock (gate)
                return unanswered.Count > 0 || filesUnderWay > 0;
        }
    }

    public DateTime Now => server.Now;

    public void Ask(Call call, CancellationToken givenUp, Action<Answer> answer)
    {
        if (ServerClient.FileOf(call) is { } file && IsUp)
        {
            Interlocked.Increment(ref filesUnderWay);
            Task.Run(() => MoveFile(file, call, answer, givenUp), CancellationToken.None);
            return;
        }
        var bytes = Wire.Pack(call);
        lock (gate)
        {
            if (outbox == null)
                answer(Answer.None);
            else if (bytes.Length > Protocol.MostBytesInCall)
                answer(Answer.Refused);
            else
            {
                unanswered[++lastNumber] = call.Step == Step.ShowCode ? RememberCode : answer;
                outbox.Writer.TryWrite(new(Protocol.Ask, lastNumber, bytes, givenUp));
            }
        }

        void RememberCode(Answer reply)
        {
            shownCode = reply.IsDone ? call : null;
            answer(reply);
        }
    }

    public IDisposable Listen(Topic topic, Action<News> hear)
    {
        lock (gate)
        {
            var number = ++lastNumber;
            listeners[number] = (topic, hear);
            Send(Protocol.Listen, number, Wire.Pack(topic));
            return new Ending(() =>
            {
                lock (gate)
                {
                    if (listeners.Remove(number))
                        Send(Protocol.Stop, number, null);
                }
            });
        }
    }

    /// <summary>Does nothing, because a server runs its keepers itself.</summary>
    public void Refresh() { }

    public void Dispose()
    {
        SpinWait.SpinUntil(() => !Busy || !Volatile.Read(ref isConnected), LongestClosing);
        closed.Cancel();
        GoDown();
    }

    static Channel<Message> NewOutbox() => Channel.CreateUnbounded<Message>(new() { SingleReader = true });

    void Send(string method, int number, byte[]? bytes) => outbox?.Writer.TryWrite(new(method, number, bytes, CancellationToken.None));

    async Task KeepUp()
    {
        var pause = FirstPause;
        while (!closed.IsCancellationRequested)
        {
            var began = Stopwatch.GetTimestamp();
            try
            {
                await DialAndSend();
            }
            catch (Exception error)
            {
                Complain(error);
            }
            GoDown();
            if (Stopwatch.GetElapsedTime(began) > LongestPause)
                pause = FirstPause;

            // The pause is random, so that not all games reconnect at the same moment after a server's restart.
            await Task.Delay(pause * (0.5 + Random.Shared.NextDouble()), closed.Token)
                .ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            pause = pause * 2 < LongestPause ? pause * 2 : LongestPause;
        }
    }

    /// <summary>Connects, and sends the outbox until the connection drops.</summary>
    async Task DialAndSend()
    {
        using var dialling = CancellationTokenSource.CreateLinkedTokenSource(closed.Token);
        dialling.CancelAfter(LongestDialling);
        await using var hub = await server.PrepareLine(dialling.Token);
        hub.On<int, byte[]>(Protocol.Answer, (number, bytes) => HearAnswer(number, Wire.UnpackAnswer(bytes)));
        hub.On<int, byte[]>(Protocol.News, (number, bytes) => HearNews(number, new(bytes)));
        var dropped = new CancellationTokenSource();
        hub.Closed += _ => dropped.CancelAsync();
        await hub.StartAsync(dialling.Token);

        await foreach (var message in GoUp().ReadAllAsync(dropped.Token))
        {
            if (message.GivenUp.IsCancellationRequested)
                HearAnswer(message.Number, Answer.None);
            else
                await hub.SendCoreAsync(
                    message.Method,
                    message.Bytes == null ? [message.Number] : [message.Number, message.Bytes],
                    closed.Token
                );
        }
    }

    ChannelReader<Message> GoUp()
    {
        lock (gate)
        {
            closed.Token.ThrowIfCancellationRequested();
            isConnected = true;
            if (outbox != null)
                return outbox.Reader;
            outbox = NewOutbox();
            if (shownCode != null)
                Send(Protocol.Ask, ++lastNumber, Wire.Pack(shownCode));
            foreach (var (number, listener) in listeners)
                Send(Protocol.Listen, number, Wire.Pack(listener.Topic.CatchingUp));
            return outbox.Reader;
        }
    }

    void GoDown()
    {
        lock (gate)
        {
            isConnected = false;
            outbox?.Writer.Complete();
            outbox = null;
            foreach (var answer in unanswered.Values)
                answer(Answer.None);
            unanswered.Clear();
        }
    }

    void GiveUpWaiting()
    {
        lock (gate)
        {
            if (!isConnected)
                GoDown();
        }
    }

    void HearAnswer(int number, Answer reply)
    {
        lock (gate)
        {
            if (unanswered.Remove(number, out var answer))
                answer(reply);
            else if (reply.Outcome == Outcome.TooOften)
                Task.Delay(PauseAfterTooOften).ContinueWith(_ => ListenAgain(number), TaskScheduler.Default);
            else if (listeners.Remove(number, out var listener))
                trouble(new RefusedException($"Listen {listener.Topic.Query.Path}"));
        }
    }

    void ListenAgain(int number)
    {
        lock (gate)
        {
            if (!listeners.TryGetValue(number, out var listener))
                return;

            // A reconnect may have registered this listener again meanwhile, so it is stopped first.
            Send(Protocol.Stop, number, null);
            Send(Protocol.Listen, number, Wire.Pack(listener.Topic.CatchingUp));
        }
    }

    void HearNews(int number, News news)
    {
        lock (gate)
        {
            if (listeners.TryGetValue(number, out var listener))
                listener.Hear(news);
        }
    }

    async Task MoveFile(string file, Call call, Action<Answer> answer, CancellationToken givenUp)
    {
        var reply = Answer.None;
        try
        {
            reply = await server.MoveFile(file, call, givenUp);
        }
        catch (Exception error)
        {
            Complain(error);
        }
        answer(reply);
        Interlocked.Decrement(ref filesUnderWay);
    }

    /// <summary>A network fails in many ways. The game gets the same error for all of them.</summary>
    void Complain(Exception error)
    {
        if (!closed.IsCancellationRequested)
            trouble(new IOException("The server does not answer.", error));
    }

    readonly record struct Message(string Method, int Number, byte[]? Bytes, CancellationToken GivenUp);
}
