namespace Ferrowick.Cloud;

/// <summary>A listener whose right to read depends on another record, the guard. He hears news only while he has that right.</summary>
sealed class GuardedListener : IDisposable
{
    readonly Lock gate = new();
    readonly IDisposable onGuard;
    IDisposable? onTopic;
    bool hasEnded;

    public GuardedListener(Watches watches, Topic topic, Action<News> hear, string guard, Func<bool> mayRead, string address)
    {
        onGuard = watches.Add(new(new(guard), ForNew: false), _ => Reconsider(), address);

        void Reconsider()
        {
            var mayHear = mayRead();
            lock (gate)
            {
                if (mayHear && !hasEnded)
                    onTopic ??= watches.Add(topic, hear, address);
                else
                    StopHearing();
            }
        }
    }

    public void Dispose()
    {
        onGuard.Dispose();
        lock (gate)
        {
            hasEnded = true;
            StopHearing();
        }
    }

    void StopHearing()
    {
        onTopic?.Dispose();
        onTopic = null;
    }
}
