using Microsoft.AspNetCore.SignalR;

namespace Ferrowick.Server;

/// <summary>
/// The server's end of the <see cref="Protocol"/>. SignalR does one message of a line after the other, which keeps a player's calls in
/// order. A refusal is an answer, and the line stays.
/// </summary>
sealed class CloudHub(Desk desk, Herald herald, Visitors visitors, ServerSettings settings) : Hub
{
    /// <summary>What the server keeps for one line.</summary>
    sealed record Line(Session Session, CallAllowance Allowance, Outbox News);

    Line Caller
    {
        get => (Line)Context.Items[nameof(Line)]!;
        set => Context.Items[nameof(Line)] = value;
    }

    public override Task OnConnectedAsync()
    {
        var request = Context.GetHttpContext()!;
        var line = Context;
        visitors.Enter(line, new(Admission.PlayerOf(request), Admission.AddressOf(request)));
        Caller = new(desk.Open(request), new(settings.Limits), new(Clients.Caller, settings.Limits.NewsBytesWaiting, line.Abort));
        return Task.CompletedTask;
    }

    public override Task OnDisconnectedAsync(Exception? exception)
    {
        visitors.Leave(Context);
        Caller.Session.Dispose();
        Caller.Allowance.Dispose();
        return Task.CompletedTask;
    }

    [HubMethodName(Protocol.Ask)]
    public async Task Ask(int number, byte[]? bytes)
    {
        if (!Caller.Allowance.Take())
            await Reply(number, Answer.TooOften);
        else if (Unpack(Wire.UnpackCall, bytes) is { } call)
            await Reply(number, await desk.Do(Caller.Session, call));
        else
            await Reply(number, Answer.Refused);
    }

    [HubMethodName(Protocol.Listen)]
    public Task Listen(int number, byte[]? bytes)
    {
        if (!Caller.Allowance.Take())
            return Reply(number, Answer.TooOften);

        var outbox = Caller.News;
        var listens =
            Unpack(Wire.UnpackTopic, bytes) is { } topic && Caller.Session.Listen(number, topic, news => herald.Send(outbox, number, news));
        return listens ? Task.CompletedTask : Reply(number, Answer.Refused);
    }

    [HubMethodName(Protocol.Stop)]
    public void Stop(int number) => Caller.Session.Stop(number);

    static T? Unpack<T>(Func<byte[], T> unpack, byte[]? bytes)
        where T : class
    {
        try
        {
            return unpack(bytes ?? []);
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }

    Task Reply(int number, Answer answer)
    {
        if (answer.Outcome is Outcome.Refused or Outcome.TooOften)
            visitors.CountRefusal(Context);
        var bytes = Wire.Pack(answer);
        Caller.Allowance.Charge(Math.Max(bytes.Length, answer.BytesRead), answer.Leaves.Count);
        return Clients.Caller.SendAsync(Protocol.Answer, number, bytes);
    }
}
