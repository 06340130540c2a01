namespace Ferrowick.Cloud;

/// <summary>Stands in a written value for the moment at which the cloud takes it: milliseconds since 1970.</summary>
public sealed class ServerTime
{
    ServerTime() { }

    public static readonly ServerTime Stamp = new();
}
