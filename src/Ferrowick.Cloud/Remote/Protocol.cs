namespace Ferrowick.Cloud;

/// <summary>
/// What a game and a server have agreed on. Calls and listeners have numbers, which the game gives them, and travel as <see cref="Wire"/>
/// packs them. All but <see cref="TimePath"/> and <see cref="HealthPath"/> need a <see cref="Proof"/>.
/// </summary>
public static class Protocol
{
    public const string HealthPath = "health";

    /// <summary>Answers the server's clock in milliseconds since 1970.</summary>
    public const string TimePath = "time";

    /// <summary>A file is read with GET and written with PUT. The query string names it.</summary>
    public const string FilePath = "file";
    public const string HubPath = "line";

    /// <summary>The server drops the line on a larger message, so the game refuses such a call without sending it.</summary>
    public const int MostBytesInCall = 128 * 1024;

    /// <summary>
    /// A game takes no larger message from a server. It is far above the usual limit of an answer, for operators who raise that.
    /// </summary>
    public const int MostBytesInAnswer = 8 * 1024 * 1024;

    // From the game: (number, call), (number, topic) and (number)
    public const string Ask = "Ask";
    public const string Listen = "Listen";
    public const string Stop = "Stop";

    // From the server: (number, answer) for each call and for a listener that is turned away, and (number, news)
    public const string Answer = "Answer";
    public const string News = "News";
}
