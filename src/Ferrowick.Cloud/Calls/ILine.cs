namespace Ferrowick.Cloud;

/// <summary>A place where the cloud runs: inside the program, or on a server.</summary>
public interface ICloud
{
    /// <summary>Returns at once; the line comes up beside the caller.</summary>
    /// <param name="trouble">hears on any thread what went wrong</param>
    ILine Connect(Task<Identity> player, Action<Exception> trouble);
}

/// <summary>One player's line to the cloud. It does his calls in order, never makes him wait, and calls back on any thread.</summary>
public interface ILine : IDisposable
{
    /// <summary>False while the cloud is known not to answer.</summary>
    bool IsUp { get; }

    bool Busy { get; }

    /// <summary>The cloud's clock in universal time, as well as it is known here.</summary>
    DateTime Now { get; }

    /// <param name="givenUp">a call that is given up before it begins never happens</param>
    void Ask(Call call, CancellationToken givenUp, Action<Answer> answer);

    /// <returns>what ends the listening when it is disposed</returns>
    IDisposable Listen(Topic topic, Action<News> hear);

    /// <summary>Does what is due without anybody asking.</summary>
    void Refresh();
}

/// <summary>Does something when it is disposed.</summary>
public sealed class Ending(Action end) : IDisposable
{
    public void Dispose() => end();
}
