using System.CommandLine;
using System.Net.Sockets;
using System.Text.Json;
using Microsoft.Extensions.Configuration;
using Microsoft.Extensions.Hosting;

namespace Ferrowick.Server;

/// <summary>The command line's root: it serves until it is asked to end.</summary>
static class ServeCommand
{
    static readonly Option<string> urls = new("--urls")
    {
        Description = $"Listen at these addresses, with \";\" between them [default: {ServerSettings.UsualUrl}]",
        HelpName = "URLS",
    };
    static readonly Option<string> name = new("--name")
    {
        Description = "The host name that players dial. Only proofs that were made for this name are accepted",
        HelpName = "HOST",
    };
    static readonly Option<FileInfo> settingsFile = new Option<FileInfo>("--settings")
    {
        Description = "Read settings from this JSON file. Variables such as FERROWICK_Limits__CallsPerSecond override it",
        HelpName = "FILE",
    }.AcceptExistingOnly();

    public static RootCommand Create()
    {
        var root = new RootCommand("Ferrowick's cloud for many machines.")
        {
            urls,
            name,
            settingsFile,
            StoreOptions.Data,
            StoreOptions.Database,
        };
        root.SetAction(Serve);
        return root;
    }

    static void Serve(ParseResult parsed)
    {
        var configuration = ReadConfiguration(parsed);
        var settings = ServerSettings.From(configuration);
        using var store = StoreOptions.Open(parsed);
        using var server = CloudServer.Build(settings, store, () => DateTime.UtcNow, new Keepers(settings.Keepers).Keep, configuration);
        try
        {
            server.Start();
        }
        catch (Exception error)
            when (error is IOException or SocketException or FormatException or InvalidOperationException or ArgumentException)
        {
            throw new UsageException($"The server cannot listen at {settings.Urls}: {error.Message}");
        }
        server.WaitForShutdown();
    }

    static IConfiguration ReadConfiguration(ParseResult parsed)
    {
        var given = new Dictionary<string, string?>
        {
            [nameof(ServerSettings.Urls)] = parsed.GetValue(urls),
            [nameof(ServerSettings.Name)] = parsed.GetValue(name),
        };
        var builder = new ConfigurationBuilder();
        if (parsed.GetValue(settingsFile) is { } file)
            builder.AddJsonFile(file.FullName);
        try
        {
            return builder.AddEnvironmentVariables("FERROWICK_").AddInMemoryCollection(given.Where(option => option.Value != null)).Build();
        }
        catch (InvalidDataException error)
        {
            throw new UsageException($"{error.Message} {FaultOf(error)}");
        }
    }

    static string FaultOf(InvalidDataException unreadable) =>
        unreadable.GetBaseException() is JsonException broken ? UsageException.FaultIn(broken) : unreadable.GetBaseException().Message;
}
