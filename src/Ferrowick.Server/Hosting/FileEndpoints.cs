using Microsoft.AspNetCore.Http;

namespace Ferrowick.Server;

/// <summary>Files go over plain HTTP, so that a large one does not hold up a line. The rights are the same.</summary>
static class FileEndpoints
{
    /// <summary>A late game's save is far smaller.</summary>
    const int ManyBytes = 1024 * 1024;

    /// <summary>
    /// Large files are written one by one, so that the players' small writes come in between. Each also takes several times its size in memory.
    /// </summary>
    static readonly SemaphoreSlim turnOfLargeFile = new(1);

    /// <summary>A file that does not exist is "no content": a "not found" could also come from a proxy that is set up wrongly.</summary>
    public static Task<IResult> Get(string name, HttpContext context, Desk desk) =>
        Do(context, desk, new(Step.Get) { Query = new(PathOf(name)) });

    public static async Task<IResult> Put(string name, HttpContext context, Desk desk, Tallies tallies, Records records)
    {
        if (!tallies.TakeFile(Admission.AddressOf(context), context.Request.ContentLength ?? Files.MostBytes, records.Now))
            return Results.StatusCode(StatusCodes.Status429TooManyRequests);
        using var body = new MemoryStream((int)Math.Min(context.Request.ContentLength ?? 0, Files.MostBytes));
        try
        {
            await context.Request.Body.CopyToAsync(body, context.RequestAborted);
        }
        catch (BadHttpRequestException error)
        {
            return Results.StatusCode(error.StatusCode);
        }
        var file = body.Length == body.Capacity ? body.GetBuffer() : body.ToArray();
        var call = new Call(Step.Write) { Writes = [Write.Of(PathOf(name), file)] };
        if (file.Length < ManyBytes)
            return await Do(context, desk, call);
        await turnOfLargeFile.WaitAsync(context.RequestAborted);
        try
        {
            return await Do(context, desk, call);
        }
        finally
        {
            turnOfLargeFile.Release();
        }
    }

    static string PathOf(string name) => $"{Databases.Files}/{name}";

    static async Task<IResult> Do(HttpContext context, Desk desk, Call call)
    {
        using var session = desk.Open(context);
        return await desk.Do(session, call) switch
        {
            { IsDone: true, Leaves: [{ Path: "", Value: byte[] bytes }] } => Results.Bytes(bytes),
            { IsDone: true } => Results.NoContent(),
            { Outcome: Outcome.Refused } => Results.StatusCode(StatusCodes.Status403Forbidden),
            { Outcome: Outcome.TooOften } => Results.StatusCode(StatusCodes.Status429TooManyRequests),
            _ => Results.StatusCode(StatusCodes.Status503ServiceUnavailable),
        };
    }
}
