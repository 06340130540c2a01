using System.Globalization;
using System.Net;
using System.Threading.RateLimiting;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Connections;
using Microsoft.AspNetCore.HttpOverrides;
using Microsoft.AspNetCore.RateLimiting;
using Microsoft.Extensions.Configuration;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Logging;

namespace Ferrowick.Server;

/// <summary>Puts a server together. It holds nothing that a restart could lose: all records are in the store.</summary>
public static class CloudServer
{
    const string LinesPolicy = "lines";
    const string FilesPolicy = "files";

    /// <summary>What SignalR puts around a call is far less than this.</summary>
    const int EnvelopeBytes = 1024;

    /// <summary>So many seconds' worth of requests may come at once.</summary>
    const int RequestBurstSeconds = 5;

    /// <param name="now">the cloud's clock, in universal time</param>
    /// <param name="keep">one round of the keepers, which is made about every second</param>
    /// <param name="configuration">for the sections that ASP.NET Core reads itself, such as "Logging" and "Kestrel"</param>
    public static WebApplication Build(
        ServerSettings settings,
        Store store,
        Func<DateTime> now,
        Action<Records>? keep,
        IConfiguration configuration
    )
    {
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder
            .WebHost.UseKestrel(kestrel =>
            {
                kestrel.Configure(configuration.GetSection("Kestrel"));
                kestrel.Limits.MaxRequestBodySize = Files.MostBytes;
            })
            .UseUrls(settings.Urls);
        AddLogging(builder.Logging, configuration);

        var services = builder.Services;
        services.AddSingleton(settings).AddSingleton(store).AddSingleton(new Records(store, now));
        services.AddSingleton<Desk>().AddSingleton<Herald>().AddSingleton<Visitors>().AddSingleton(new Tallies(settings.Limits));
        services.AddHostedService(provider => provider.GetRequiredService<Herald>());
        services.AddHostedService(provider => ActivatorUtilities.CreateInstance<KeepingService>(provider, keep ?? (_ => { })));
        services.AddRouting().AddRateLimiter(options => LimitAddresses(options, settings.Limits));
        services.AddSignalR(hub => hub.MaximumReceiveMessageSize = Protocol.MostBytesInCall + EnvelopeBytes).AddMessagePackProtocol();

        var server = builder.Build();
        if (settings.TrustedProxies.Length > 0)
            server.UseForwardedHeaders(Trusting(settings.TrustedProxies));
        server.UseRouting().UseRateLimiter().UseMiddleware<Admission>();
        server.MapGet(Protocol.HealthPath, (Desk desk) => desk.Health());
        server.MapGet(Protocol.TimePath, () => new DateTimeOffset(now()).ToUnixTimeMilliseconds().ToString(CultureInfo.InvariantCulture));
        server.MapGet(Protocol.FilePath, FileEndpoints.Get).WithMetadata(Admission.Needed).RequireRateLimiting(FilesPolicy);
        server.MapPut(Protocol.FilePath, FileEndpoints.Put).WithMetadata(Admission.Needed).RequireRateLimiting(FilesPolicy);
        server
            .MapHub<CloudHub>(Protocol.HubPath, options => options.Transports = HttpTransportType.WebSockets)
            .WithMetadata(Admission.Needed)
            .RequireRateLimiting(LinesPolicy);
        return server;
    }

    static void AddLogging(ILoggingBuilder logging, IConfiguration configuration) =>
        logging
            .AddSimpleConsole(console =>
            {
                console.SingleLine = true;
                console.UseUtcTimestamp = true;
                console.TimestampFormat = "yyyy-MM-dd HH:mm:ss ";
            })
            .AddFilter("Microsoft.AspNetCore", LogLevel.Warning)
            // The command reports a failed start in one line, so the host must not log it again with a stack trace.
            .AddFilter("Microsoft.Extensions.Hosting", LogLevel.Critical)
            .AddConfiguration(configuration.GetSection("Logging"));

    static void LimitAddresses(RateLimiterOptions options, ServerLimits limits)
    {
        options.RejectionStatusCode = StatusCodes.Status429TooManyRequests;
        options.GlobalLimiter = PartitionedRateLimiter.Create<HttpContext, string>(context =>
            RateLimitPartition.GetTokenBucketLimiter(
                Admission.AddressOf(context),
                _ =>
                    new()
                    {
                        TokenLimit = limits.RequestsPerSecond * RequestBurstSeconds,
                        TokensPerPeriod = limits.RequestsPerSecond,
                        ReplenishmentPeriod = TimeSpan.FromSeconds(1),
                    }
            )
        );

        // A line is one long-lived request, so limiting the concurrent requests limits the lines.
        options.AddPolicy(
            LinesPolicy,
            context =>
                RateLimitPartition.GetConcurrencyLimiter(Admission.AddressOf(context), _ => new() { PermitLimit = limits.LinesPerAddress })
        );
        options.AddPolicy(
            FilesPolicy,
            context =>
                RateLimitPartition.GetConcurrencyLimiter(
                    Admission.AddressOf(context),
                    _ => new() { PermitLimit = limits.FilesPerAddress, QueueLimit = limits.LinesPerAddress }
                )
        );
    }

    static ForwardedHeadersOptions Trusting(string[] proxies)
    {
        var options = new ForwardedHeadersOptions { ForwardedHeaders = ForwardedHeaders.XForwardedFor, ForwardLimit = null };
        options.KnownIPNetworks.Clear();
        options.KnownProxies.Clear();
        foreach (var proxy in proxies)
            options.KnownProxies.Add(IPAddress.Parse(proxy));
        return options;
    }
}
