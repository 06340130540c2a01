namespace Ferrowick.Tests.Rebirth;

public class FastAdvanceTests
{
    [Theory]
    [InlineData("Advance", 1)]
    [InlineData("Advancex2", 2)]
    public void The_fast_advance_pays_all_its_seconds_and_can_be_used_once(string button, int times)
    {
        using var game = new GameFixture();
        game.Play(1.1f);
        Hub.AddBuilding(Hub.GetBuilding("javali"), 100, fromLoad: false, recalculate: true);
        Hub.AddHero(Hub.heroesList[0], 2000, fromLoad: false, recalculate: true);
        Hub.expeditionRebirths["street_kingdom_expedition"] = 1;
        Hub.canUseFastSpeed = true;
        Assert.False(Hub.OffersFastAdvance); // the player has no mount yet
        Hub.allPlayerEffectiveItems.Add("ancient_dragon");
        Hub.mountEvolves["ancient_dragon"] = 3;
        var seconds = times * 20700; // more than the time away is ever paid for
        var (rubies, day) = (Hub.rubiesCount, Battle.Day);
        game.Play(0.1f);
        game.Click("AdvanceRebirthSimulation");
        game.Play(0.6f);
        Assert.Contains(game.Named(button).Below<Text>(), caption => caption.Key is { Length: > 0 });
        game.Click(button);
        game.Play(1);
        Assert.Equal((false, true), (Hub.CanInteractWithButtons, Hub.fastAdvancing));
        // A player who closed the game now could advance again.
        Assert.True(new SaveStore(game.Device.Folder!).Read()!.canUseFastTravel);
        game.Play(4);
        Hub.canUseFastSpeed = true; // a day has passed, but no rebirth
        Assert.Equal((true, false, false), (Hub.CanInteractWithButtons, Hub.fastAdvancing, Hub.OffersFastAdvance));
        Assert.InRange(Hub.rubiesCount - rubies, seconds * 75, seconds * 75 + 20 * 300);
        Assert.True(Battle.Day > day + 20);
    }

    [Fact]
    public void A_mount_that_comes_before_the_first_rebirth_can_run_ahead_at_once()
    {
        using var game = new GameFixture();
        Hub.OwnMount(MainBehaviour.effectiveItems["nimbus"]);
        Hub.canUseFastSpeed = true;
        Assert.True(Hub.OffersFastAdvance);
        game.Restart(meanwhile: WriteAsOlderBuild);
        Assert.True(Hub.OffersFastAdvance);

        void WriteAsOlderBuild()
        {
            var store = new SaveStore(game.Device.Folder!);
            var save = store.Read()!;
            save.lastRebirthUsedFastTravel = 0;
            store.Write(SaveFormat.Pack(save));
        }
    }

    [Fact]
    public void The_story_waits_until_the_days_have_flown_by_and_holds_up_the_next_advance()
    {
        using var game = new GameFixture();
        Hub.AddHero(Hub.heroesList[0], 2000, fromLoad: false, recalculate: true);
        Hub.OwnMount(MainBehaviour.effectiveItems["ancient_dragon"]);
        Hub.canUseFastSpeed = true;
        Story.finishedDialogues.Remove("Road - 11");
        Hub.FastAdvance(doubleTime: false);
        Assert.True(game.Until(() => DialogueScreenManager.instance is not null, within: 10));
        Assert.Equal((11, false), (Battle.Day, Hub.fastAdvancing));

        // A day has passed.
        (Hub.canUseFastSpeed, Hub.lastRebirthUsedFastTravel) = (true, -1);
        Assert.False(Hub.OffersFastAdvance);
        game.Listen();
        Assert.True(Hub.OffersFastAdvance);
    }

    [Theory]
    [InlineData(0, "")]
    [InlineData(2730, "00h 45m 30s")]
    [InlineData(86400, "24h 00m 00s")]
    [InlineData(95400, "01d 02h 30m")]
    public void The_time_is_written_in_hours_up_to_a_day_and_in_days_above(int seconds, string text) =>
        Assert.Equal(text, FastAdvanceQuestion.Duration(seconds));

    [Fact]
    public void The_wait_for_the_next_advance_goes_by_the_clouds_time()
    {
        using var cloud = new CloudFixture();
        var game = cloud.Join();
        game.Play(0.5f);
        var rest = Hub.FastAdvanceRest!.Value;
        game.Device.Now = () => cloud.Now.ToLocalTime().AddHours(5);
        game.Play(1);
        Assert.Equal(rest.TotalSeconds - 1, Hub.FastAdvanceRest!.Value.TotalSeconds, tolerance: 0.1);
    }
}
