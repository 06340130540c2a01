/*
 * Checks three ways of writing seconds around the steps of an hour and a day: fractions are cut
 * off, so 59.9 gives 0:59, and the countdown for 86,700 seconds stays at 24:00:00.
 */
namespace Ferrowick.Tests;

public class DurationTests
{
    [Theory]
    [InlineData(59.9, "0m", "0:59", "00:00:59")]
    [InlineData(3599, "59m", "59:59", "00:59:59")]
    [InlineData(3600, "1h 0m", "1h 0m", "01:00:00")]
    [InlineData(86_399, "23h 59m", "23h 59m", "23:59:59")]
    [InlineData(86_700, "1d 0h 5m", "1d 0h 5m", "24:00:00")]
    public void A_time_changes_its_form_at_a_full_hour_and_a_full_day(double seconds, string inUnits, string remaining, string countdown) =>
        Assert.Equal(
            (inUnits, remaining, countdown),
            (Durations.InUnits(seconds), Durations.Remaining(seconds), Durations.Countdown(TimeSpan.FromSeconds(seconds)))
        );
}
