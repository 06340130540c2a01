using Ferrowick.Cloud;
using Xunit.Abstractions;
using Xunit.Sdk;

namespace Ferrowick.Tests;

/// <summary>The places where a cloud can run.</summary>
public enum CloudPlace
{
    InTheProgram,
    ServerOnSqlite,

    /// <summary>Players are assigned to the two servers alternately.</summary>
    TwoServersOnPostgres,
}

/// <summary>Runs a test once for each <see cref="CloudPlace"/>, from the given one on. Without a PostgreSQL its runs are skipped.</summary>
[XunitTestCaseDiscoverer("Ferrowick.Tests.EveryPlaceDiscoverer", "Ferrowick.Tests")]
public sealed class EveryPlaceAttribute : FactAttribute
{
    public CloudPlace From { get; set; }
}

public sealed class EveryPlaceDiscoverer(IMessageSink messages) : IXunitTestCaseDiscoverer
{
    public IEnumerable<IXunitTestCase> Discover(ITestFrameworkDiscoveryOptions options, ITestMethod method, IAttributeInfo attribute)
    {
        var display = options.MethodDisplayOrDefault();
        var displayOptions = options.MethodDisplayOptionsOrDefault();
        var from = attribute.GetNamedArgument<CloudPlace>(nameof(EveryPlaceAttribute.From));
        foreach (var place in Enum.GetValues<CloudPlace>().Where(place => place >= from))
        {
            if (place == CloudPlace.TwoServersOnPostgres && !ScratchDatabase.IsOffered)
                yield return new XunitSkippedDataRowTestCase(
                    messages,
                    display,
                    displayOptions,
                    method,
                    ScratchDatabase.HowToOffer,
                    [place]
                );
            else
                yield return new XunitTestCase(messages, display, displayOptions, method, [place]);
        }
    }
}

/// <summary>A cloud in each place, without keepers and with a clock that stands still. The tests of one class share them.</summary>
public sealed class Clouds : IDisposable
{
    readonly Dictionary<CloudPlace, CloudFixture> running = [];

    public CloudFixture this[CloudPlace place] =>
        running.TryGetValue(place, out var cloud) ? cloud : running[place] = new(kept: false, place: place);

    public void Dispose()
    {
        foreach (var cloud in running.Values)
            cloud.Dispose();
    }
}

/// <summary>A test in which players without a game meet on a cloud.</summary>
public abstract class CloudTest(Clouds clouds) : IClassFixture<Clouds>, IDisposable
{
    readonly List<Client> clients = [];

    /// <summary>The cloud where the players have met.</summary>
    protected CloudFixture Cloud { get; private set; } = null!;
    protected Records Records => Cloud.Records;

    protected (Client Ann, Client Bob) Meet(CloudPlace place) => (Join(place), Join(place));

    protected Client Join(CloudPlace place)
    {
        Cloud = clouds[place];
        clients.Add(new(Cloud.NextPlace()));
        return clients[^1];
    }

    public void Dispose()
    {
        clients.ForEach(client => client.Dispose());
        GC.SuppressFinalize(this);
    }
}
