using Ferrowick.Cloud;

namespace Ferrowick.Tests;

/// <summary>
/// One player's line to a cloud, on which a test can cause network faults. They last across restarts of his game.
/// Its time is the game's: <see cref="GameFixture"/> lets it pass with each frame.
/// </summary>
public sealed class TestLine(ICloud cloud) : ICloud
{
    List<Action>? held;
    readonly List<Question> onTheirWay = [];
    readonly List<Listening> listeners = [];

    /// <summary>Calls would time out by the machine's clock, and a busy machine must not be taken for a cloud that does not answer.</summary>
    public TimeSpan Patience => Timeout.InfiniteTimeSpan;

    public bool IsDropped { get; private set; }

    /// <summary>The line seems to be up, but calls are never answered. The game gives each of them up after its usual patience.</summary>
    public bool Silent { get; set; }

    /// <summary>The seconds that each call takes on its way to the cloud.</summary>
    public double Delay { get; set; }

    /// <summary>Chooses single calls that never reach the cloud while the line is up. They get "no answer".</summary>
    public Func<Call, bool> Fails { get; set; } = _ => false;

    /// <summary>Chooses single calls that the cloud does, but whose answer is lost on its way back.</summary>
    public Func<Call, bool> LosesAnswer { get; set; } = _ => false;

    /// <summary>Whether answers take game time, so that a game that waits for one has to be played on.</summary>
    public bool IsSlow => Silent || Delay > 0;

    /// <summary>The game plays for so many seconds. Calls arrive meanwhile, or are given up.</summary>
    public void Pass(double seconds)
    {
        onTheirWay.ForEach(question => question.Left -= seconds);
        foreach (var question in onTheirWay.FindAll(question => question.Left <= 0))
        {
            onTheirWay.Remove(question);
            question.End();
        }
    }

    /// <summary>There is no network: calls have no answer, not even those on their way, and listeners hear nothing.</summary>
    public void Drop()
    {
        IsDropped = true;
        listeners.ForEach(listener => listener.Suspend());
        var lost = onTheirWay.ToList();
        onTheirWay.Clear();
        lost.ForEach(question => question.Lose());
    }

    /// <summary>The network is back, and the listeners catch up.</summary>
    public void Restore()
    {
        IsDropped = false;
        listeners.ForEach(listener => listener.Resume());
    }

    /// <summary>A slow line: questions stay on their way until the returned action is called.</summary>
    public Action HoldBack()
    {
        var questions = held = [];
        return () =>
        {
            held = null;
            questions.ForEach(ask => ask());
        };
    }

    public ILine Connect(Task<Identity> player, Action<Exception> trouble) => new Switched(this, cloud.Connect(player, trouble));

    /// <param name="End">what happens after the seconds that are left</param>
    /// <param name="Lose">tells the game that there is no answer</param>
    sealed record Question(Action End, Action Lose)
    {
        public required double Left { get; set; }
    }

    sealed class Listening(ILine line, Topic topic, Action<News> hear)
    {
        IDisposable? subscription;

        public void Begin() => subscription = line.Listen(topic, hear);

        public void Resume() => subscription ??= line.Listen(topic.CatchingUp, hear);

        public void Suspend()
        {
            subscription?.Dispose();
            subscription = null;
        }
    }

    sealed class Switched(TestLine switches, ILine line) : ILine
    {
        public bool IsUp => !switches.IsDropped && line.IsUp;
        public bool Busy => line.Busy;
        public DateTime Now => line.Now;

        public void Ask(Call call, CancellationToken givenUp, Action<Answer> answer)
        {
            var patience = CloudService.UsualPatience.TotalSeconds;
            if (switches.IsDropped || switches.Fails(call))
                Lose();
            else if (switches.held is { } held)
                held.Add(Send);
            else if (switches.Silent || switches.Delay >= patience)
                switches.onTheirWay.Add(new(Lose, Lose) { Left = patience });
            else if (switches.Delay > 0)
                switches.onTheirWay.Add(new(Send, Lose) { Left = switches.Delay });
            else
                Send();

            void Send() => line.Ask(call, givenUp, switches.LosesAnswer(call) ? _ => Lose() : answer);
            void Lose() => answer(Answer.None);
        }

        public IDisposable Listen(Topic topic, Action<News> hear)
        {
            var listener = new Listening(line, topic, hear);
            switches.listeners.Add(listener);
            if (!switches.IsDropped)
                listener.Begin();
            return new Ending(() =>
            {
                listener.Suspend();
                switches.listeners.Remove(listener);
            });
        }

        public void Refresh() => line.Refresh();

        public void Dispose()
        {
            switches.listeners.Clear();
            switches.onTheirWay.Clear();
            line.Dispose();
        }
    }
}
