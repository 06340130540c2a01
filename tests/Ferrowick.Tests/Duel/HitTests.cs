namespace Ferrowick.Tests.Duels;

/// <summary>Blows of beginners: 800 life, and 35 damage at the middle of what can be drawn.</summary>
public class HitTests
{
    static Duel Fight(string attacker, string defender, string draws)
    {
        string[] a = attacker.Split(','),
            d = defender.Split(',');
        return new(Script.Player(a[0], a[^1]), Script.Player(d[0], d[^1]), Script.Draws(draws));
    }

    /// <summary>
    /// A duellist is written as his talents and his pets: "fat,Bear".
    /// </summary>
    [Theory]
    [InlineData("", "", BlowKind.NORMAL, "damage .5", 35, "the middle")]
    [InlineData("", "", BlowKind.NORMAL, "flee .07", 0, "dodged")]
    [InlineData("", ",Bear", BlowKind.NORMAL, "flee 0 damage .5", 35, "a bear never dodges")]
    [InlineData("", ",Appa", BlowKind.NORMAL, "flee .12", 0, "one who flies dodges more")]
    [InlineData("", "", BlowKind.NORMAL, "critical_chance .1 damage .5", 70, "critical")]
    [InlineData("", "toughened_skin,", BlowKind.NORMAL, "critical_chance .1 damage .5", 52, "a thick skin takes a quarter of it")]
    [InlineData("", "", BlowKind.NORMAL, "critical_chance .1 defense .1 damage .5", 35, "the shield takes what is critical")]
    [InlineData("", "shield_skill,", BlowKind.NORMAL, "critical_chance .1 defense .1 damage .5", 25, "and with skill some more")]
    [InlineData("", ",Develing", BlowKind.NORMAL, "critical_chance .1 defense 0 damage .5", 70, "this one has no shield")]
    [InlineData("max_damage,", "", BlowKind.NORMAL, "damage .5", 43, "a quarter more")]
    [InlineData("max_damage,", "", BlowKind.COUNTER, "damage .5", 35, "but not when he strikes back")]
    [InlineData("supernatural_strength,", "", BlowKind.NORMAL, "", 40, "always the most")]
    [InlineData("", "", BlowKind.TITAN, "critical_chance .1 damage .5", 210, "six times, and never critical")]
    [InlineData(",Eren", "", BlowKind.TITAN, "critical_chance .1 damage .5", 420, "but with Eren")]
    [InlineData(",Umbreon", "", BlowKind.COUNTER, "critical_chance .4 damage .5", 70, "critical when he strikes back")]
    [InlineData(",Samurai", "", BlowKind.BATTOUSAI, "damage .5", 40, "a samurai is quick")]
    [InlineData(",Sun", "", BlowKind.NORMAL, "damage .5 laceration .05", 75, "a wound burns a twentieth of all life")]
    [InlineData("", "kawarimi,", BlowKind.NORMAL, "damage .5 laceration .05", 0, "it was a log")]
    [InlineData(
        "critical_blade,",
        "",
        BlowKind.NORMAL,
        "critical_chance .1 damage .5 critical_blade .05",
        70,
        "a critical blow may cut after all"
    )]
    public void A_blow_costs_life(string attacker, string defender, BlowKind kind, string draws, int lost, string why)
    {
        var duel = Fight(attacker, defender, draws);
        var before = duel.B.curLife;
        Assert.False(new Hit(duel, duel.A, new(kind, 0)).DoDamage());
        Assert.Equal((lost, why), (before - duel.B.curLife, why));
    }

    [Fact]
    public void A_grown_trap_adds_a_tenth_to_a_critical_blow()
    {
        var hunter = Script.Player() with { equippedPets = $"Trap;{Pet.SecondEffectLevel};1|" };
        var duel = new Duel(hunter, Script.Player(), Script.Draws("critical_chance .1 damage .5"));
        var before = duel.B.curLife;
        new Hit(duel, duel.A, new(BlowKind.NORMAL, 0)).DoDamage();
        Assert.Equal((int)(35 * 2.1f), before - duel.B.curLife);
    }

    [Fact]
    public void A_counter_comes_by_chance_or_from_the_pet_that_answers_a_laceration()
    {
        var duel = Fight("", "", "damage .5 counter_atk .01");
        Assert.True(new Hit(duel, duel.A, new(BlowKind.NORMAL, 0)).DoDamage());
        duel = Fight("", ",Espeon", "damage .5 laceration .05");
        // After the laceration the defender's next blow does three times the damage.
        Assert.True(new Hit(duel, duel.A, new(BlowKind.NORMAL, 0)).DoDamage());
        var life = duel.A.curLife;
        new Hit(duel, duel.B, new(BlowKind.COUNTER, 0)).DoDamage();
        Assert.Equal(120, life - duel.A.curLife);
    }

    [Theory, InlineData("", 4), InlineData("dilacerate_resist", 5)]
    public void The_last_laceration_kills(string talent, int fatal)
    {
        var duel = new Duel(
            Script.Player(),
            Script.Player(talent),
            Script.Draws(string.Concat(Enumerable.Repeat("damage 0 laceration .05 ", 5)))
        );
        for (var i = 1; i < fatal; i++)
            new Hit(duel, duel.A, new(BlowKind.NORMAL, 0)).DoDamage();
        Assert.Equal((800 - 30 * (fatal - 1), false), (duel.B.curLife, duel.B.died));
        new Hit(duel, duel.A, new(BlowKind.NORMAL, 0)).DoDamage();
        Assert.Equal((true, fatal), (duel.B.died, duel.B.Statuses[PvpStatusType.LACERATION]));
    }

    [Fact]
    public void Cat_reflexes_and_the_white_dragon_each_save_from_death_once()
    {
        var duel = Fight("", "fatal_hit,WhiteDragon", "");
        duel.B.DealDamage(790);
        new Hit(duel, duel.A, new(BlowKind.NORMAL, 0)).DoDamage();
        Assert.Equal(10, duel.B.curLife);
        new Hit(duel, duel.A, new(BlowKind.NORMAL, 0)).DoDamage();
        Assert.Equal(50, duel.B.curLife);
        duel.B.DealDamage(40);
        new Hit(duel, duel.A, new(BlowKind.NORMAL, 0)).DoDamage();
        Assert.Equal((-30, true), (duel.B.curLife, duel.B.died));
    }

    [Fact]
    public void A_shield_can_hurt_whoever_strikes_it()
    {
        var duel = Fight("", "rage_of_revenge,Ghasly TreeHead", "critical_chance .1 defense .1 damage .5");
        new Hit(duel, duel.A, new(BlowKind.NORMAL, 0)).DoDamage();
        Assert.Equal((765, 765), (duel.A.curLife, duel.B.curLife));
        Assert.Equal((1, 1), (duel.B.Statuses[PvpStatusType.DEFENSE], duel.B.Statuses[PvpStatusType.REVENGE]));
    }

    [Fact]
    public void The_red_dragon_adds_damage_for_each_fifth_of_life_that_is_lost()
    {
        var duel = Fight(",RedDragon", "", "damage .5");
        duel.A.DealDamage(480); // 40 % left: three steps
        new Hit(duel, duel.A, new(BlowKind.NORMAL, 0)).DoDamage();
        Assert.Equal(
            (800 - 35 - 3 * 3, 3, 3),
            (duel.B.curLife, duel.A.Statuses[PvpStatusType.INCREASE_DAMAGE_DRAGON], duel.A.Statuses[PvpStatusType.FLEE_DECREASE_DRAGON])
        );
    }

    [Fact]
    public void Bleeding_begins_and_deepens()
    {
        var duel = Fight(",Death", "", "damage .5 damage .5 damage .5 bleed .04 bleed .04");
        for (var i = 0; i < 3; i++)
            new Hit(duel, duel.A, new(BlowKind.NORMAL, 0)).DoDamage();
        Assert.Equal((true, 2, 2, 817), (duel.B.bleeding, duel.B.bleedPercent, duel.B.Statuses[PvpStatusType.BLEED], duel.A.curLife));
    }

    [Fact]
    public void Heals_are_doubled_then_raised_then_halved()
    {
        var duel = Fight("fast_regeneration,SlimePot", "", "");
        var pictures = new List<string>();
        duel.Seen = sight =>
        {
            if (sight.Kind == SightKind.NUMBER)
                pictures.Add(sight.Name);
        };
        duel.A.Statuses.Add(PvpStatusType.BURN);
        duel.Heal(duel.A, 10, "leaf", isFromRegeneration: true, canChangePicture: true);
        Assert.Equal(810, duel.A.curLife); // 10, 20, 21, 10: and no limit
        duel.Heal(duel.A, 7, "leaf", isFromRegeneration: true);
        Assert.Equal((813, "leaf"), (duel.A.curLife, pictures[^1]));
        Assert.EndsWith("SlimePot_small", pictures[0]);
    }
}
