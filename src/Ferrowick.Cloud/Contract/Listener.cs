namespace Ferrowick.Cloud;

/// <summary>Somebody who wants to know what happens at a place. He goes on listening when a dropped line comes back.</summary>
public sealed class Listener
{
    internal Listener() { }

    internal IDisposable? Subscription { get; set; }

    internal bool Stopped { get; private set; }

    /// <summary>He hears no more, not even what is already on its way.</summary>
    public void Stop()
    {
        Stopped = true;
        Subscription?.Dispose();
        Subscription = null;
    }
}
