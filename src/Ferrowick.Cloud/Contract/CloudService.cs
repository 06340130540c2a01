namespace Ferrowick.Cloud;

/// <summary>
/// A player's way into the cloud, wherever that runs. Whatever is asked is answered later on the caller's own thread:
/// once, and never inside the call.
/// </summary>
public sealed class CloudService
{
    public static readonly TimeSpan UsualPatience = TimeSpan.FromSeconds(10);

    static readonly TimeSpan PauseAfterTooOften = TimeSpan.FromSeconds(1);

    readonly ILine line;
    readonly Action<Action> post;
    readonly PushKeys keys = new();

    /// <param name="player">the caller's identity, which may still be loading while the first calls are made</param>
    /// <param name="post">does work on the caller's thread</param>
    public CloudService(ICloud cloud, Task<Identity> player, Action<Action> post)
    {
        this.post = post;
        Patience = cloud.Patience;
        line = cloud.Connect(player, error => post(() => Trouble?.Invoke(error)));
    }

    /// <summary>A call that has had no answer for so long is given up, and its caller is told so.</summary>
    public TimeSpan Patience { get; set; }

    /// <summary>Is called on the caller's thread with each error: of a disk, of a server, or a <see cref="RefusedException"/>.</summary>
    public Action<Exception>? Trouble { get; set; }

    /// <summary>Whether there is a network, as far as the game cares. The cloud inside the program always answers.</summary>
    public bool Answers => line.IsUp;

    /// <summary>Whether something that was asked is still under way.</summary>
    public bool Busy => line.Busy;

    internal DateTime Now => line.Now;

    internal string NextKey() => keys.Next(Now);

    /// <param name="name">one of the <see cref="Databases"/></param>
    public Database Open(string name) => new(this, name);

    /// <summary>
    /// Answers whether the code is the console's, or null if there was no answer. The right code gives this line the console's rights.
    /// </summary>
    public void ShowConsoleCode(string code, Action<bool?> answer) =>
        Ask(new(Step.ShowCode) { Code = code }, reply => answer(reply.Outcome is Outcome.Done or Outcome.WrongCode ? reply.IsDone : null));

    /// <summary>
    /// Lets the cloud inside the program run its keepers and notice what other windows wrote. Call it about every second.
    /// </summary>
    public void Refresh() => line.Refresh();

    /// <summary>Waits a limited time for the calls that are under way, and closes the line.</summary>
    public void Close() => line.Dispose();

    internal void Ask(Call call, Action<Answer> answer)
    {
        var answered = 0;
        var patience = new CancellationTokenSource(Patience);
        var givenUp = patience.Token;
        givenUp.Register(() => Tell(Answer.None));
        line.Ask(
            call,
            givenUp,
            reply =>
            {
                Tell(reply);
                patience.Dispose();
            }
        );

        void Tell(Answer reply)
        {
            if (Interlocked.Exchange(ref answered, 1) == 1)
                return;
            if (reply.Outcome == Outcome.Refused)
                post(() => Trouble?.Invoke(new RefusedException(call.ToString())));
            post(() => answer(reply));
        }
    }

    /// <summary>Asks again after a while if the cloud says that this was too much at once.</summary>
    internal void AskInTurn(Call call, Action<Answer> answer) =>
        Ask(
            call,
            reply =>
            {
                if (reply.Outcome == Outcome.TooOften)
                    Task.Delay(PauseAfterTooOften).ContinueWith(_ => post(() => AskInTurn(call, answer)), TaskScheduler.Default);
                else
                    answer(reply);
            }
        );

    internal void Listen(Listener listener, Topic topic, Action<News> hear) =>
        listener.Subscription = line.Listen(
            topic,
            news =>
                post(() =>
                {
                    if (!listener.Stopped)
                        hear(news);
                })
        );
}

/// <summary>The cloud did not let a player do something: it was malformed, too large, or not his to do.</summary>
public sealed class RefusedException(string what) : Exception($"The cloud refused: {what}");
