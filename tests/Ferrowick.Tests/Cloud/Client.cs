using System.Collections.Concurrent;
using Ferrowick.Cloud;

namespace Ferrowick.Tests;

/// <summary>A player without a game. He hears answers and news only while the test waits for something.</summary>
public sealed class Client : IDisposable
{
    /// <summary>Only a test that fails waits so long. It outlasts the longest pause of a line that is coming back.</summary>
    public static readonly TimeSpan LongestWait = TimeSpan.FromMinutes(2);

    readonly BlockingCollection<Action> posted = [];

    public Client(ICloud place, bool waitsForLine = true)
    {
        Identity = Identity.Create();
        Line = new(place);
        Cloud = new(Line, Task.FromResult(Identity), posted.Add) { Patience = LongestWait, Trouble = Troubles.Add };
        Data = Cloud.Open(Databases.Default);
        Files = new(Cloud);

        // On a busy machine a line may take longer to come up than its first calls wait.
        if (place is RemoteCloud && waitsForLine)
            WaitForLine();
    }

    public Identity Identity { get; }
    public string Id => Identity.Id;
    public TestLine Line { get; }
    public CloudService Cloud { get; }
    public Database Data { get; }
    public Files Files { get; }
    public List<Exception> Troubles { get; } = [];

    /// <summary>A place where he may read and write whatever he likes.</summary>
    public string Own => $"000-Social/{Id}";

    public static Dictionary<string, object?> Map(params (string Key, object? Value)[] entries) => entries.ToDictionary();

    public static Dictionary<string, object?> ChatLine(string message) => Map(("message", message), ("timestamp", ServerTime.Stamp));

    /// <summary>Makes a call and waits for its answer, which must not come inside the call.</summary>
    public T Await<T>(Action<Action<T>> ask)
    {
        List<T> answers = [];
        ask(answers.Add);
        Assert.Empty(answers);
        Until(() => answers.Count > 0);
        return Assert.Single(answers);
    }

    public void Until(Func<bool> condition)
    {
        for (var end = DateTime.UtcNow + LongestWait; !condition(); )
        {
            Assert.True(DateTime.UtcNow < end, "What the test waits for did not happen.");
            if (posted.TryTake(out var work, millisecondsTimeout: 5))
                work();
        }
    }

    public void WaitForLine() => Until(() => Cloud.Answers && Get("000-MailBox") != null);

    public Node? Get(string path) => Await<Node?>(answer => Data.Get(path, answer));

    public IEnumerable<string>? Keys(Query query) =>
        Await<IReadOnlyList<Node>?>(answer => Data.Get(query, answer))?.Select(node => node.Key);

    public bool Set(string path, object? value) => Await<bool>(answer => Data.Set(path, value, answer));

    public bool Push(string path, object value) => Await<bool>(answer => Data.Push(path, value, answer));

    public bool? ShowCode(string code) => Await<bool?>(answer => Cloud.ShowConsoleCode(code, answer));

    public void Dispose() => Cloud.Close();
}
