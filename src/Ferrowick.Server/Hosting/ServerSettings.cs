using System.Net;
using Microsoft.Extensions.Configuration;

namespace Ferrowick.Server;

/// <summary>What an operator can set, under these names.</summary>
public sealed record ServerSettings
{
    public const string UsualUrl = "http://127.0.0.1:5080";

    public string Urls { get; init; } = UsualUrl;

    /// <summary>
    /// The host name that players dial.
    /// Without it, whoever runs another server could pass on a proof that was shown to him.
    /// </summary>
    public string? Name { get; init; }

    /// <summary>The addresses of the proxies whose X-Forwarded-For header is believed.</summary>
    public string[] TrustedProxies { get; init; } = [];

    /// <summary>How many calls may use the store at once. On PostgreSQL each of them takes a connection.</summary>
    public int Workers { get; init; } = 16;

    /// <summary>The pace at which news goes out when much of it is due at once.</summary>
    public int NewsPerSecond { get; init; } = 15_000;

    public ServerLimits Limits { get; init; } = new();
    public KeeperSettings Keepers { get; init; } = new();

    public static ServerSettings From(IConfiguration configuration)
    {
        ServerSettings settings;
        try
        {
            settings = configuration.Get<ServerSettings>() ?? new();
        }
        catch (InvalidOperationException error)
        {
            throw new UsageException(InPlainWords(error.Message));
        }
        if (settings.TrustedProxies.FirstOrDefault(proxy => !IPAddress.TryParse(proxy, out _)) is { } wrong)
            throw new UsageException($"The trusted proxy \"{wrong}\" is no IP address.");
        if (settings.Name != null && Uri.CheckHostName(settings.Name) == UriHostNameType.Unknown)
            throw new UsageException($"\"{settings.Name}\" is no host name. Give it without a scheme or a port.");
        if (settings.Urls.Split(';').FirstOrDefault(url => !IsListenable(url)) is { } url)
            throw new UsageException($"\"{url}\" is no address to listen at, such as {UsualUrl}.");
        if (settings is not { Workers: > 0, NewsPerSecond: > 0, Limits.AreAllPositive: true })
            throw new UsageException("Workers, NewsPerSecond and the limits must be greater than 0.");
        if (settings.Keepers.Fault is { } fault)
            throw new UsageException(fault);
        return settings;
    }

    /// <summary>The library's message says which value is wrong, but names what is expected as only a programmer knows it.</summary>
    static string InPlainWords(string message) =>
        message
            .Replace("type 'System.Int32'", "a whole number")
            .Replace("type 'System.Boolean'", "true or false")
            .Replace("type 'System.TimeSpan'", "a time such as 06:00:00");

    /// <summary>Kestrel would take a mistyped port for a part of the host name, and listen at port 80 of every network.</summary>
    static bool IsListenable(string url) =>
        Uri.TryCreate(url.Replace("://*", "://any").Replace("://+", "://any"), UriKind.Absolute, out var uri)
        && uri.Scheme is "http" or "https";
}

/// <summary>Adds limits for each line and each address to the size limits of a single call.</summary>
public sealed record ServerLimits : CallLimits
{
    /// <summary>The sustained rate of calls that one line may make.</summary>
    public int CallsPerSecond { get; init; } = 50;

    /// <summary>The burst of calls that one line may make after a pause, as when a screen opens and asks for all its rows.</summary>
    public int CallsAtOnce { get; init; } = 500;

    public int LinesPerAddress { get; init; } = 64;

    /// <summary>A file is held in memory while it travels. Those beyond this number wait for their turn.</summary>
    public int FilesPerAddress { get; init; } = 4;

    /// <summary>Files, new lines and questions for the time, for each address.</summary>
    public int RequestsPerSecond { get; init; } = 50;

    /// <summary>A line for which more news waits is closed. The game dials again by itself.</summary>
    public int NewsBytesWaiting { get; init; } = 1024 * 1024;

    internal bool AreAllPositive =>
        typeof(ServerLimits).GetProperties().Where(limit => limit.PropertyType == typeof(int)).All(limit => (int)limit.GetValue(this)! > 0);
}
