/*
 * The analytics log is tested against real files in a temporary folder, which each test gets for
 * itself and which is deleted afterwards. Events go in through LogEvent and reach the disk by
 * Flush, or by the steps of a running world.
 */
namespace Ferrowick.Tests;

public sealed class AnalyticsLogTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("ferrowick");

    string LogFile => Path.Combine(folder.FullName, "analytics.log");

    public void Dispose() => folder.Delete(recursive: true);

    /// <summary>
    /// Sixty frames make one second, and nothing calls Flush. The line break in the value becomes a
    /// space, since it would otherwise split the event over two lines.
    /// </summary>
    [Fact]
    public void An_event_is_one_line_that_a_running_world_writes_by_itself()
    {
        var world = new World(new Device(folder.FullName));
        Analytics.LogEvent("purchase", ("item_name", "two\nlines"), ("value", 1.5));
        for (var frame = 0; frame < 60; frame++)
            world.Step(1 / 60f);
        Assert.EndsWith("Z\tpurchase\titem_name=two lines\tvalue=1.5", Assert.Single(File.ReadAllLines(LogFile)));
    }

    [Fact]
    public void The_log_keeps_its_size_and_the_newest_events()
    {
        var log = new AnalyticsLog(LogFile);
        for (var day = 1; day <= 50_000; day++)
            log.LogEvent($"customização_{day}");
        log.Flush();
        // So many events overfill one file, yet just two remain, each within the limit, and the
        // newest event is in the one at LogFile.
        Assert.Equal(2, folder.GetFiles().Length);
        Assert.All(folder.GetFiles(), file => Assert.InRange(file.Length, 1, AnalyticsLog.MostBytes));
        Assert.EndsWith("_50000", File.ReadLines(LogFile).Last());
    }

    [Fact]
    public void A_file_that_cannot_be_written_costs_only_its_lines()
    {
        var log = new AnalyticsLog(LogFile);
        // A folder in the log's place makes writing fail. Flush must not throw, and the lost line
        // must not come back once the place is free.
        Directory.CreateDirectory(LogFile);
        log.LogEvent("lost");
        log.Flush();
        Directory.Delete(LogFile);
        log.LogEvent("kept");
        log.Flush();
        Assert.EndsWith("\tkept", Assert.Single(File.ReadAllLines(LogFile)));
    }
}
