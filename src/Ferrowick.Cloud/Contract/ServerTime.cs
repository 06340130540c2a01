namespace Ferrowick.Cloud;

/// <summary>A placeholder in a written value. The cloud replaces it with its own time, in milliseconds since 1970.</summary>
public sealed class ServerTime
{
    ServerTime() { }

    public static readonly ServerTime Stamp = new();
}
