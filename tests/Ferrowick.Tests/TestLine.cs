using Ferrowick.Cloud;

namespace Ferrowick.Tests;

/// <summary>One player's line to a cloud, on which a test can cause network faults. They last across restarts of his game.</summary>
public sealed class TestLine(ICloud cloud) : ICloud
{
    List<Action>? held;
    readonly List<Listening> listeners = [];

    public bool IsDropped { get; private set; }

    /// <summary>The line seems to be up, but calls are never answered.</summary>
    public bool Silent { get; set; }

    /// <summary>Chooses single calls that get "no answer" while the line is up.</summary>
    public Func<Call, bool> Fails { get; set; } = _ => false;

    /// <summary>There is no network: calls have no answer, and listeners hear nothing.</summary>
    public void Drop()
    {
        IsDropped = true;
        listeners.ForEach(listener => listener.Suspend());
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
            if (switches.IsDropped || switches.Fails(call))
                answer(Answer.None);
            else if (switches.held is { } held)
                held.Add(() => line.Ask(call, givenUp, answer));
            else if (!switches.Silent)
                line.Ask(call, givenUp, answer);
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
            line.Dispose();
        }
    }
}
