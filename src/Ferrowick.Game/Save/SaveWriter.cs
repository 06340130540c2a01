namespace Ferrowick;

/// <summary>Writes saves on another thread, one after the other, so that no frame waits for the disk.</summary>
/// <param name="makeRoom">Deletes caches. A write that failed is tried again after it, for a second.</param>
/// <param name="ended">Called on that thread with the error of a write, or with null after a success.</param>
sealed class SaveWriter(SaveStore store, Action makeRoom, Action<Exception?> ended)
{
    /// <summary>A disk that needs longer than this for a few kilobytes counts as hung.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(20);

    Task<bool> last = Task.FromResult(true);
    volatile byte[]? newest;

    /// <summary>A save that is overtaken by a newer one while it waits is left out.</summary>
    public void Write(byte[] bytes)
    {
        newest = bytes;
        last = last.ContinueWith(_ => bytes == newest && Attempt(() => store.Write(bytes)), TaskScheduler.Default);
    }

    /// <summary>Finds out whether the disk would take a save.</summary>
    public void Probe() => last = last.ContinueWith(_ => Attempt(store.Probe), TaskScheduler.Default);

    /// <summary>Waits for the disk, and returns whether the last save was written.</summary>
    public bool Wait() => last.Wait(Patience) && last.Result;

    bool Attempt(Action write)
    {
        var failure = FailureOf(write);
        if (failure is not null)
        {
            makeRoom();
            failure = FailureOf(() => Disk.Insist(write));
        }
        ended(failure);
        return failure is null;
    }

    static Exception? FailureOf(Action write)
    {
        try
        {
            write();
            return null;
        }
        catch (Exception error)
        {
            return error;
        }
    }
}
