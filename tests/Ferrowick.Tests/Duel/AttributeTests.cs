namespace Ferrowick.Tests.Duels;

public class AttributeTests
{
    [Theory]
    [
        InlineData(1000, 0, 1000),
        InlineData(1000, 1, 900),
        InlineData(1111, 1, 1000),
        InlineData(1999, 5, 1000),
        InlineData(1997, 5, 900),
        InlineData(1000, 6, 400),
        InlineData(70_000, 10, 0)
    ]
    public void Every_duel_of_the_day_takes_a_tenth_of_the_power(int power, int debuffs, int step) =>
        Assert.Equal(step, FighterTable.Power(FighterTable.Row(power, debuffs)));

    [Theory]
    [
        InlineData(0, "1 0.5 0.25 0.1 0"),
        InlineData(900, "1 0.545 0.295 0.145 0"),
        InlineData(1000, "1 0.55 0.3 0.15 0"),
        InlineData(2000, "1 0.56 0.31 0.16 0.01")
    ]
    [InlineData(30_000, "1 0.84 0.59 0.44 0.29"), InlineData(48_000, "1 0.93 0.67 0.53 0.38"), InlineData(70_000, "1 0.99 0.74 0.59 0.44")]
    public void The_strong_strike_more_often(int power, string chances) =>
        Assert.Equal(
            chances,
            string.Join(
                ' ',
                FighterTable.atkChances.Select(row =>
                    row[FighterTable.Row(power)].ToString(System.Globalization.CultureInfo.InvariantCulture)
                )
            )
        );

    [Fact]
    public void Life_grows_with_fat_and_pets()
    {
        var duel = new Duel(Script.Player("fat", "Octopus Bear"), Script.Player(uid: "VastoLord5", power: 50_000), Script.Draws());
        // The player's 800 grow to 960, 1008 and 1411. The lord has one and a half times 11,550.
        Assert.Equal((1411, 17_325), (duel.A.totalLife, duel.B.totalLife));
        Assert.Equal(0, duel.A.Statuses[PvpStatusType.DEBUFF]);
        var third = new Duel(Script.Player(power: 1000), Script.Player(power: 1000), Script.Draws(), duelsToday: 2, hisDuelsToday: 1);
        Assert.Equal((1400, 1500), (third.A.totalLife, third.B.totalLife));
        Assert.Equal((2, 1), (third.A.Statuses[PvpStatusType.DEBUFF], third.B.Statuses[PvpStatusType.DEBUFF]));
    }

    [Fact]
    public void Stacks_are_counted_and_shown()
    {
        var statuses = new PvpStatuses();
        statuses.Add(PvpStatusType.REVENGE, 7);
        statuses.Add(PvpStatusType.FLEE_DECREASE_DRAGON, 3);
        statuses.Add(PvpStatusType.DEFENSE, 2);
        statuses.Remove(PvpStatusType.BLEED);
        Assert.Equal(
            ("6", "-3", 0.04f, 0),
            (
                statuses.Text(PvpStatusType.REVENGE),
                statuses.Text(PvpStatusType.FLEE_DECREASE_DRAGON),
                statuses.Value(PvpStatusType.DEFENSE),
                statuses[PvpStatusType.BLEED]
            )
        );
    }

    [Fact]
    public void Lost_life_drains_a_moment_later()
    {
        var bar = new LifeBar(1000);
        bar.Change(700);
        for (var i = 0; i < 60; i++)
            bar.Step(1 / 64f);
        Assert.Equal((700, 1000), (bar.True, bar.Delayed));
        bar.Change(-5);
        for (var i = 0; i < 20; i++)
            bar.Step(1 / 64f);
        Assert.InRange(bar.Delayed, 1, 999);
        for (var i = 0; i < 110; i++)
            bar.Step(1 / 64f);
        Assert.Equal((0, 0), (bar.True, bar.Delayed));
    }

    [Fact]
    public void Unreadable_pets_and_unknown_talents_in_a_record_are_skipped()
    {
        var player = new SocialPlayer
        {
            equippedPets = "Bear;24;1|Nobody;50;2|Fox;x;3|Ghost|;;|Octopus;49;0|",
            innateAbillities = "firefighter;;fat",
        };
        var duellist = new Duellist(player, 0);
        Assert.Equal(
            (true, false, false, "Bear", 300),
            (
                duellist.HasPet("Bear"),
                duellist.HasPet("Fox"),
                duellist.HasPet("Ghost"),
                duellist.Flying?.petName,
                duellist.PetValue(PetEffect.HP)
            )
        );
        Assert.Equal((true, false), (duellist.HasTalent("fat"), duellist.HasTalent("fighter")));
    }
}
