namespace Ferrowick.Cloud;

/// <summary>A subscription to the changes at a path. It goes on when a dropped line comes back.</summary>
public sealed class Listener
{
    internal Listener() { }

    internal IDisposable? Subscription { get; set; }

    internal bool Stopped { get; private set; }

    /// <summary>Ends the subscription. Even news that is already on its way is not delivered.</summary>
    public void Stop()
    {
        Stopped = true;
        Subscription?.Dispose();
        Subscription = null;
    }
}
