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
    public void A_skill_works_then_rests_then_is_ready_again()
    {
        var rage = this[Skill.BERSERK];
        rage.UseSkill();
        Assert.Equal("unlock_skill_on_day 5", said.Single());
        Assert.False(hub.berserker);

        hub.UnlockSkills(5);
        Assert.False(this[Skill.MEGA_RUBY].Unlocked);
        rage.UseSkill();
        Assert.True(hub.berserker);
        Play(rage.defaultCooldownTime - 0.1f);
        Assert.Equal(rage.defaultCooldownToUseAgain, rage.CooldownToUseAgain);
        Play(0.2f);
        Assert.False(hub.berserker);
        var rubies = hub.rubiesCount;
        rage.UseSkill(); // not yet
        Play(rage.defaultCooldownToUseAgain - 0.2f);
        Assert.False(hub.berserker);
        Assert.Equal(rubies, hub.rubiesCount);
        Play(0.2f);
        rage.UseSkill();
        Assert.True(hub.berserker);

        hub.ResetSkills(); // a rebirth
        Assert.False(hub.berserker || rage.Unlocked);
    }

    [Fact]
    public void In_his_rage_the_dwarf_strikes_twenty_times_a_second_after_a_moment()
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
        hub.buildingsList[0].extraRubiPerSecond = 250; // a tap counts whole hundreds only
        hub.LoadBuilding(hub.buildingsList[0], 3);
        Assert.Equal((8, 10), (hub.DwarfHitValue(), hub.DwarfHitValue(isBerserk: true)));
    }

    [Fact]
    public void Ghosts_buy_a_round_a_second_and_never_a_thousand_at_once()
    {
        hub.rubiesCount = 1_000_000;
        hub.buyMultiplier = 1000;
        hub.StartSkill(Skill.SPECTRAL_DWARF);
        Assert.Equal(1, hub.buyMultiplier);
        Play(2.1f);
        Assert.Equal(0, hub.BuildingCount("javali"));
        Play(0.2f);
        Assert.Equal((1, 1, 0), (hub.BuildingCount("javali"), hub.HeroCount(hub.heroesList[1]), hub.BuildingCount("anao")));
        Assert.Equal(hub.buildings["javali"].cookiesPerSecond, hub.rubiesPerSecond);
        Play(1);
        Assert.Equal(2, hub.BuildingCount("javali"));
        Assert.True(hub.HasBuilding(hub.buildingsList[2].originalName));
        Assert.Equal(0, hub.BuildingCount(hub.buildingsList[2])); // its row came after the ghosts, so it has none
        hub.rubiesCount = 0;
        Play(0.9f);
        hub.EndSkill(Skill.SPECTRAL_DWARF);
        hub.rubiesCount = 1_000_000;
        Play(3);
        Assert.Equal(2, hub.BuildingCount("javali"));
    }

    [Theory]
    [InlineData(10, 20, 290)] // the save keeps a skill that is at work,
    [InlineData(40, 0, 260)] // the time away counts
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
