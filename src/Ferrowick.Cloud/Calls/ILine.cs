namespace Ferrowick.Cloud;

/// <summary>A place where the cloud runs: inside the program, or on a server.</summary>
public interface ICloud
{
    /// <summary>A call that has had no answer for so long is given up.</summary>
    TimeSpan Patience => CloudService.UsualPatience;

    /// <summary>Returns at once; the connection is made in the background.</summary>
    /// <param name="trouble">is called with each error, on any thread</param>
    ILine Connect(Task<Identity> player, Action<Exception> trouble);
}

/// <summary>
/// A line is one player's connection to the cloud. It does his calls in order, never blocks, and calls back on any thread.
/// </summary>
public interface ILine : IDisposable
{
    /// <summary>False while the cloud is known not to answer.</summary>
    bool IsUp { get; }

    bool Busy { get; }

    /// <summary>The cloud's clock in universal time, as well as it is known here.</summary>
    DateTime Now { get; }

    /// <param name="givenUp">cancels the call if it has not begun yet</param>
    void Ask(Call call, CancellationToken givenUp, Action<Answer> answer);

    /// <returns>an object that stops the listening when it is disposed</returns>
    IDisposable Listen(Topic topic, Action<News> hear);

    /// <summary>Lets the cloud do its periodic work, unless a server does that.</summary>
    void Refresh();
}

/// <summary>Does something when it is disposed.</summary>
public sealed class Ending(Action end) : IDisposable
{
    public void Dispose() => end();
}
