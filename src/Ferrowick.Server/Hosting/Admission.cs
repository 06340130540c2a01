using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Http;

namespace Ferrowick.Server;

/// <summary>Lets a request through to lines and files only with a <see cref="Proof"/>, and notes whose it is.</summary>
sealed class Admission(RequestDelegate next, ServerSettings settings, Records records, Visitors visitors)
{
    /// <summary>An IPv6 customer gets all addresses that share this many leading bytes, so the limits count those as one address.</summary>
    const int NetworkBytes = 8;

    /// <summary>Marks the endpoints that need a proof.</summary>
    public static readonly object Needed = new();

    public static string PlayerOf(HttpContext context) => (string)context.Items[Needed]!;

    /// <summary>Where a request comes from, as the limits count it.</summary>
    public static string AddressOf(HttpContext context) =>
        context.Connection.RemoteIpAddress is { } address ? AddressOf(address) : "unknown";

    public static string AddressOf(IPAddress address) =>
        address switch
        {
            { IsIPv4MappedToIPv6: true } mapped => mapped.MapToIPv4().ToString(),
            { AddressFamily: AddressFamily.InterNetworkV6 } wide => NetworkOf(wide).ToString(),
            var plain => plain.ToString(),
        };

    static IPAddress NetworkOf(IPAddress address)
    {
        var bytes = address.GetAddressBytes();
        bytes.AsSpan(NetworkBytes).Clear();
        return new(bytes);
    }

    public Task InvokeAsync(HttpContext context)
    {
        if (context.GetEndpoint()?.Metadata.Contains(Needed) != true)
            return next(context);
        var host = settings.Name ?? new HostString(context.Request.Headers.Host).Host;
        if (Proof.Check(context.Request.Headers[Proof.Header].ToString(), records.Now, host) is not { } player)
            return Results.Unauthorized().ExecuteAsync(context);
        if (!visitors.MayEnter(new(player, AddressOf(context))))
            return Results.StatusCode(StatusCodes.Status403Forbidden).ExecuteAsync(context);
        context.Items[Needed] = player;
        return next(context);
    }
}
