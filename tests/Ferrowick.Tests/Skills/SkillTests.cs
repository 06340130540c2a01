namespace Ferrowick.Tests.Skills;

public class SkillTests
{
    readonly World world = new();
    readonly MainBehaviour hub;
    readonly List<string> said = [];

    public SkillTests()
    {
        hub = world.AddHubWithoutScreen();
        hub.PossibilityCheck();
        hub.Calls.Warning += said.Add;
        world.Step(0.1f);
    }

    SkillController this[Skill skill] => hub.skillControllers.Single(s => s.skill == skill);

    void Play(float seconds)
    {
        for (var end = world.Game.Now + seconds - 0.0001; world.Game.Now < end; )
            world.Step(0.025f);
    }

    [Fact]
    public void A_skill_is_active_then_waits_then_is_ready_again()
    {
        var berserk = this[Skill.BERSERK];
        berserk.UseSkill();
        Assert.Equal("unlock_skill_on_day 5", said.Single());
        Assert.False(hub.berserker);

        hub.UnlockSkills(5);
        Assert.False(this[Skill.MEGA_RUBY].Unlocked);
        berserk.UseSkill();
        Assert.True(hub.berserker);
        Play(berserk.defaultCooldownTime - 0.1f);
        Assert.Equal(berserk.defaultCooldownToUseAgain, berserk.CooldownToUseAgain);
        Play(0.2f);
        Assert.False(hub.berserker);
        var rubies = hub.rubiesCount;
        berserk.UseSkill(); // refused: it is still waiting
        Play(berserk.defaultCooldownToUseAgain - 0.2f);
        Assert.False(hub.berserker);
        Assert.Equal(rubies, hub.rubiesCount);
        Play(0.2f);
        berserk.UseSkill();
        Assert.True(hub.berserker);

        hub.ResetSkills(); // as a rebirth does
        Assert.False(hub.berserker || berserk.Unlocked);
    }

    [Fact]
    public void Berserk_hits_twenty_times_a_second_after_its_opening_animation()
    {
        hub.UnlockSkills(100);
        this[Skill.BERSERK].UseSkill();
        Play(2.2f);
        Assert.Equal(0, hub.rubiesCount);
        Play(1.05f);
        Assert.Equal((21, 0), (hub.rubiesCount, hub.touchCount));
        this[Skill.MEGA_RUBY].UseSkill();
        Play(1);
        Assert.Equal(20_021, hub.rubiesCount);
        hub.EndSkill(Skill.MEGA_RUBY);
        // Berserk counts 250% as 2.5, and a tap as 2.
        hub.buildingsList[0].extraRubiPerSecond = 250;
        hub.LoadBuilding(hub.buildingsList[0], 3);
        Assert.Equal((8, 10), (hub.DwarfHitValue(), hub.DwarfHitValue(isBerserk: true)));
    }

    [Fact]
    public void Ghosts_buy_once_a_second_and_reset_the_buy_step_of_a_thousand()
    {
        hub.rubiesCount = 1_000_000;
        hub.buyMultiplier = 1000;
        hub.StartSkill(Skill.SPECTRAL_DWARF);
        Assert.Equal(1, hub.buyMultiplier);
        Play(2.1f);
        Assert.Equal(0, hub.BuildingCount("javali"));
        Play(0.2f);
        Assert.Equal((1, 1, 0), (hub.BuildingCount("javali"), hub.HeroCount(hub.heroesList[1]), hub.BuildingCount("anao")));
        Assert.Equal(1_000_000 - hub.buildings["javali"].baseCost - hub.heroesList[1].initialCost, hub.rubiesCount);
        Assert.Equal(hub.buildings["javali"].cookiesPerSecond, hub.rubiesPerSecond);
        Play(1);
        Assert.Equal(2, hub.BuildingCount("javali"));
        Assert.True(hub.HasBuilding(hub.buildingsList[2].originalName));
        // Its row appeared after the ghosts had come, so it has no ghost.
        Assert.Equal(0, hub.BuildingCount(hub.buildingsList[2]));
        hub.rubiesCount = 0;
        Play(0.9f);
        hub.EndSkill(Skill.SPECTRAL_DWARF);
        hub.rubiesCount = 1_000_000;
        Play(3);
        Assert.Equal(2, hub.BuildingCount("javali"));
    }

    [Theory]
    [InlineData(10, 20, 290)] // still active
    [InlineData(40, 0, 260)] // ended during the time away
    [InlineData(900, 0, 0)]
    public void A_skill_goes_on_after_a_restart(int away, int atWork, int rest)
    {
        hub.UnlockSkills(5);
        this[Skill.BERSERK].UseSkill();
        var saved = hub.unlockedSkills;
        world.AddHubWithoutScreen();
        Hub.RestoreSkills(saved, away);
        var skill = Hub.skillControllers[0];
        Assert.Equal((true, atWork, rest, atWork > 0), (skill.Unlocked, skill.CooldownTime, skill.CooldownToUseAgain, Hub.berserker));
        Assert.False(Hub.skillControllers[1].Unlocked);
    }
}
