using System.Diagnostics;
using System.Globalization;
using System.Net;
using Microsoft.AspNetCore.Http.Connections;
using Microsoft.AspNetCore.SignalR.Client;
using Microsoft.AspNetCore.SignalR.Protocol;
using Microsoft.Extensions.DependencyInjection;

namespace Ferrowick.Cloud;

/// <summary>What one player says to a server over HTTP: he asks its time, opens a line, and moves files.</summary>
sealed class ServerClient(Uri address, Task<Identity> player)
{
    static readonly Lazy<HttpClient> http = new(() =>
        new(new SocketsHttpHandler { AllowAutoRedirect = false, PooledConnectionLifetime = TimeSpan.FromMinutes(5) })
        {
            MaxResponseContentBufferSize = Files.MostBytes,
        }
    );

    /// <summary>The server's time, and when it was told. The machine's own clock may be wrong, or be moved meanwhile.</summary>
    volatile Tuple<DateTime, long> told = new(DateTime.UtcNow, Stopwatch.GetTimestamp());

    public DateTime Now
    {
        get
        {
            var (time, at) = told;
            return time + Stopwatch.GetElapsedTime(at);
        }
    }

    /// <summary>A line that is yet to be started. Its proof is good for a few minutes.</summary>
    public async Task<HubConnection> PrepareLine(CancellationToken cancel)
    {
        var proof = await FreshProof(cancel);
        var line = new HubConnectionBuilder().WithUrl(
            new Uri(address, Protocol.HubPath),
            HttpTransportType.WebSockets,
            options =>
            {
                // Without negotiation the whole line is one request, so a load balancer needs no sticky sessions.
                options.SkipNegotiation = true;
                options.Headers[Proof.Header] = proof;
            }
        );
        line.Services.AddSingleton<IHubProtocol>(new BoundedProtocol(Protocol.MostBytesInAnswer));
        return line.Build();
    }

    /// <summary>The file that a call reads or writes, if that is all it does.</summary>
    public static string? FileOf(Call call) =>
        call switch
        {
            { Step: Step.Get, Query: { IsWhole: true, Path: var path } } when Files.Holds(path) => path,
            { Step: Step.Write, Writes: [{ SingleValue: byte[], Path: var path }] } when Files.Holds(path) => path,
            _ => null,
        };

    public async Task<Answer> MoveFile(string file, Call call, CancellationToken cancel)
    {
        var upload = call.Writes is [{ SingleValue: byte[] bytes }] ? bytes : null;
        if (upload?.Length > Files.MostBytes)
            return Answer.Refused;
        var name = Uri.EscapeDataString(file[(Databases.Files.Length + 1)..]);
        using var request = new HttpRequestMessage(
            upload == null ? HttpMethod.Get : HttpMethod.Put,
            new Uri(address, $"{Protocol.FilePath}?name={name}")
        );
        request.Content = upload == null ? null : new ByteArrayContent(upload);
        request.Headers.TryAddWithoutValidation(Proof.Header, await FreshProof(cancel));
        using var response = await http.Value.SendAsync(request, cancel);
        return response.StatusCode switch
        {
            HttpStatusCode.OK => new(Outcome.Done, [new("", await response.Content.ReadAsByteArrayAsync(cancel))]),
            HttpStatusCode.NoContent => Answer.Done,
            HttpStatusCode.Forbidden or HttpStatusCode.RequestEntityTooLarge => Answer.Refused,
            HttpStatusCode.TooManyRequests => Answer.TooOften,
            _ => Answer.None,
        };
    }

    /// <summary>Asks the server's time for each proof, because the stopwatch may have stood still while the machine slept.</summary>
    async Task<string> FreshProof(CancellationToken cancel)
    {
        var answer = await http.Value.GetStringAsync(new Uri(address, Protocol.TimePath), cancel);
        var time = DateTimeOffset.FromUnixTimeMilliseconds(long.Parse(answer, CultureInfo.InvariantCulture)).UtcDateTime;
        told = new(time, Stopwatch.GetTimestamp());
        return Proof.Make(await player, time, address.IdnHost);
    }
}
