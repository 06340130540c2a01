using Ferrowick.Cloud;

namespace Ferrowick.Tests.Keeping;

public sealed class CalendarTests : IDisposable
{
    const string Events = "000-WorldEvents";
    const string Seasons = "000-Bar/Season";

    readonly KeptStore store = new();

    public void Dispose() => store.Dispose();

    static DateTime Day(int month, int day) => new(2027, month, day, 0, 0, 0, DateTimeKind.Utc);

    static string Until(DateTime end, string key) => $"{Moment.Milliseconds(end)};{key}";

    string[] ActiveLords =>
        [.. store.Records.Get($"{Events}/VastoLords").Children.Where(lord => lord.Text!.StartsWith("true;")).Select(lord => lord.Key)];

    [Fact]
    public void Periods_end_at_the_midnights_of_the_keepers_time_zone()
    {
        using var seoul = new KeptStore(new() { TimeZone = "Asia/Seoul" });
        seoul.KeepAt(Day(3, 3).AddHours(16));
        Assert.Equal(Until(Day(3, 5).AddHours(-9), "Daily 2027-03-04"), seoul.Text($"{Events}/PacksResetTime/Daily"));
        Assert.Equal(Until(Day(3, 8).AddHours(-9), "Weekly 2027-03-01"), seoul.Text($"{Events}/PacksResetTime/Weekly"));
        Assert.Equal(Until(Day(4, 1).AddHours(-9), "Mounthly 2027-03-01"), seoul.Text($"{Events}/PacksResetTime/Mounthly"));
        Assert.Equal(Until(Day(3, 5).AddHours(-9), "Reset 2027-03-04"), seoul.Text($"{Seasons}/TimeReset"));
    }

    [Fact]
    public void A_period_is_renewed_at_its_end_and_goes_back_only_when_the_clock_is_set_far_back()
    {
        const string Daily = $"{Events}/PacksResetTime/Daily";
        store.KeepAt(Day(3, 4).AddSeconds(-1));
        store.KeepAt(Day(3, 4));
        store.KeepAt(Day(3, 4).AddSeconds(-1));
        Assert.Equal(Until(Day(3, 5), "Daily 2027-03-04"), store.Text(Daily));
        store.KeepAt(Day(1, 1));
        Assert.Equal(Until(Day(1, 2), "Daily 2027-01-01"), store.Text(Daily));

        store.Records.Set(Daily, Until(Day(2, 1), "one long day"));
        store.KeepAt(Day(1, 10));
        Assert.Equal(Until(Day(2, 1), "one long day"), store.Text(Daily));
        store.KeepAt(Day(2, 1));
        Assert.Equal(Until(Day(2, 2), "Daily 2027-02-01"), store.Text(Daily));
    }

    [Fact]
    public void A_season_ends_after_four_weeks_with_the_names_of_its_winners_and_the_scores_carry_over()
    {
        store.Keep();
        foreach (
            var (id, name, score) in new[]
            {
                ("a_1", "Ann", "90;F"),
                ("a_2", "Bob", "1500;B"),
                ("a_3", "Cy", "160;E"),
                ("a_4", "Di", "5;F"),
            }
        )
        {
            store.Records.Set($"000-Social/{id}/SocialName", name);
            store.Records.Set($"000-PVPTop/{id}", score);
        }
        store.Records.Set($"{Seasons}/Season_2/RankRewards/F", "gold;1");
        store.KeepAt(Day(3, 30));
        Assert.Equal(("Season_1", "31/3/2027"), (store.Text($"{Seasons}/CurrentSeason"), store.Text($"{Seasons}/Season_1/EndTime")));

        // Forty days later a whole season has passed unseen.
        store.KeepAt(Day(5, 9));
        var season = store.Records.Get($"{Seasons}/{store.Text($"{Seasons}/CurrentSeason")}");
        Assert.Equal(("Season_2", "28/4/2027", "26/5/2027"), (season.Key, season["StartTime"].Text, season["EndTime"].Text));
        Assert.Equal(("gold;1", 7), (season["RankRewards/F"].Text, season["RankRewards"].Children.Count));
        Assert.Equal("{'Top1':'Bob','Top2':'Cy','Top3':'Ann'}", store.Json($"{Seasons}/Season_1/Winners"));
        Assert.Equal("1500;B", store.Text("000-PVPTop/a_2"));
    }

    [Fact]
    public void A_season_that_began_while_the_clock_was_a_year_ahead_runs_from_today()
    {
        store.Keep();
        store.KeepAt(Day(3, 10).AddYears(1));
        store.KeepAt(Day(3, 10));
        var season = store.Records.Get($"{Seasons}/{store.Text($"{Seasons}/CurrentSeason")}");
        Assert.Equal(("Season_2", "10/3/2027", "7/4/2027"), (season.Key, season["StartTime"].Text, season["EndTime"].Text));

        // An operator may make it longer.
        store.Records.Set($"{Seasons}/Season_2/EndTime", "1/1/2028");
        store.KeepAt(Day(5, 1));
        Assert.Equal("1/1/2028", store.Text($"{Seasons}/Season_2/EndTime"));
    }

    [Fact]
    public void Each_week_has_one_Void_Lord_unless_an_operator_has_called_his_own()
    {
        store.Keep();
        var first = Assert.Single(ActiveLords);
        store.KeepAt(Day(3, 7));
        Assert.Equal([first], ActiveLords);
        List<string> called = [first];
        for (var week = 0; week < 6; week++)
        {
            store.KeepAt(Day(3, 8).AddDays(7 * week));
            called.Add(Assert.Single(ActiveLords));
        }
        Assert.Equal(VastoLord.Rows.Keys, called.Order());

        store.Records.Set($"{Events}/VastoLords", new Dictionary<string, object?> { ["VastoLord3"] = "true;guest" });
        store.KeepAt(Day(5, 1));
        Assert.Equal(["VastoLord3"], ActiveLords);
    }

    [Fact]
    public void The_feast_is_kept_in_late_October_and_between_its_two_dates_the_operator_decides()
    {
        const string Feast = $"{Events}/Events/halloween";
        Assert.Equal(["False", "True", "True", "False"], new[] { Day(10, 23), Day(10, 24), Day(11, 1), Day(11, 2) }.Select(FeastOn));
        store.Records.Set(Feast, "True");
        Assert.Equal("True", FeastOn(Day(12, 1)));

        string FeastOn(DateTime day)
        {
            store.KeepAt(day);
            return store.Text(Feast);
        }
    }

    [Fact]
    public void The_bounty_board_wants_guests_of_the_hall_as_soon_as_there_are_any_and_is_new_each_day()
    {
        store.Keep();
        Assert.Equal(("nobody", "nobody"), Wanted());
        Arrive("a_1");
        Assert.Equal(("a_1", "nobody"), Wanted());
        Arrive("a_2", "a_3", "a_4");
        Assert.Equal(("a_1", "a_2"), Wanted());

        var board = store.Text($"{Events}/BarHunteds/GUID");
        store.KeepAt(Day(3, 4));
        Assert.NotEqual(board, store.Text($"{Events}/BarHunteds/GUID"));
        Assert.Equal(Day(3, 5), Moment.Parse(store.Text($"{Events}/BarHunteds/NextUpdate")));

        (string, string) Wanted() => (store.Text($"{Events}/BarHunteds/Hunted1"), store.Text($"{Events}/BarHunteds/Hunted2"));

        void Arrive(params string[] ids)
        {
            foreach (var id in ids)
            {
                store.Records.Set($"000-Social/{id}/SocialName", "Guest");
                store.Records.Push(
                    "000-Bar/PlayersOnBar",
                    new Dictionary<string, object?> { ["UID"] = id, ["timestamp"] = ServerTime.Stamp }
                );
            }
            store.Keep();
        }
    }
}
