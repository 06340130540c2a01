using Microsoft.AspNetCore.SignalR;

namespace Ferrowick.Server;

/// <summary>
/// The news that waits for one line. It goes out one by one, so a line that takes it slowly fills only its own box. When too much waits,
/// the line is closed; the game dials again and then hears the present state.
/// </summary>
sealed class Outbox(IClientProxy player, int mostBytes, Action close)
{
    readonly Lock gate = new();
    readonly Queue<(int Listener, News News)> waiting = [];
    long bytes;
    bool hasTurn;
    bool isClosed;

    /// <summary>Returns whether this box now needs a turn, because it was empty before.</summary>
    public bool Add(int listener, News news)
    {
        lock (gate)
        {
            if (isClosed)
                return false;

            // A single piece may be as large as an answer.
            if (waiting.Count > 0 && bytes + news.Bytes.Length > mostBytes)
            {
                isClosed = true;
                waiting.Clear();
                close();
                return false;
            }
            waiting.Enqueue((listener, news));
            bytes += news.Bytes.Length;
            var needsTurn = !hasTurn;
            hasTurn = true;
            return needsTurn;
        }
    }

    /// <summary>Returns whether there is more to send.</summary>
    public async Task<bool> SendNext()
    {
        (int Listener, News News) next;
        lock (gate)
        {
            if (!waiting.TryPeek(out next))
                return hasTurn = false;
        }
        await player.SendAsync(Protocol.News, next.Listener, next.News.Bytes);
        lock (gate)
        {
            if (waiting.TryDequeue(out _))
                bytes -= next.News.Bytes.Length;
            return hasTurn = waiting.Count > 0;
        }
    }
}
