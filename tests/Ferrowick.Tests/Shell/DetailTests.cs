namespace Ferrowick.Tests.Shell;

/// <summary>From a row into the details, and from there to the next form.</summary>
public class DetailTests
{
    readonly List<string> refusals = [];

    GameFixture Town()
    {
        var game = new GameFixture();
        game.Play(1);
        Hub.Calls.Warning += refusals.Add;
        return game;
    }

    [Fact]
    public void A_building_evolves_and_keeps_what_it_had()
    {
        using var game = Town();
        var yard = Hub.Buildings["javali"];
        Hub.LoadBuilding(yard, 149);
        Hub.LoadUpgrade("jv_up_1");
        game.Play(0.1f);
        game.Click("javali");
        game.Play(0.5f);
        game.Click("EvolutionButton");
        Assert.Equal(["not_level"], refusals);

        Hub.LoadBuilding(yard, 1);
        Hub.RecalculateRubiesPerSec();
        var income = Hub.rubiesPerSecond;
        game.Click("EvolutionButton");
        game.Play(0.2f);
        Assert.Equal((0, "javali1", 150), (game.World.TimeScale, Hub.Buildings["javali"].name, Hub.BuildingCount("javali")));
        Assert.Equal((10 * income, 150), (Hub.rubiesPerSecond, Hub.allBuyedBuildings[Hub.Buildings["javali"]]));
        Assert.True(game.Until(() => EvolutionScreen.instance is null, within: 8));
        Assert.Equal((1, null), (game.World.TimeScale, StatsScreen.instance));

        // The last form needs an item besides the level, and the refusal names it.
        Hub.LoadBuilding(Hub.Buildings["javali"], 350);
        StatsScreen.ShowStatScreen(Hub.Buildings["javali"]);
        game.Play(0.5f);
        game.Click("EvolutionButton");
        Assert.Equal("Needs: Lighter, level 500", refusals[^1]);
        Hub.itemsCount["isqueiro"] = 1;
        game.Click("EvolutionButton");
        Assert.Equal("javali2", Hub.Buildings["javali"].name);
    }

    [Fact]
    public void A_heros_fragments_are_spent_only_at_the_end_of_his_evolution()
    {
        using var game = Town();
        var beggar = Hub.Heroes["mendigo"];
        foreach (var levels in (int[])[1, 39])
            Hub.LoadHero(beggar, levels);
        Hub.LoadUpgrade("md_up_2");
        Hub.SetFragments(Rarity.NORMAL, 299);
        StatsScreen.ShowStatScreen(beggar);
        game.Play(0.5f);
        game.Click("EvolutionButton");
        Assert.Equal(["not_fragment"], refusals);
        Assert.Equal("<color=#FF8A8A>299</color> / 300", ((Text)game.Named("FragmentQuantity")).Value);
        Assert.Equal("For star number 1", ((Text)game.Named("EvolveLevelText")).Value);

        Hub.AddFragments(Rarity.NORMAL, 2, showWinEffect: false, delayedEffect: false);
        game.Click("EvolutionButton");
        game.Play(5);
        StatsScreen.instance!.Close();
        Assert.Equal((false, 301, 0), (StatsScreen.instance.closing, Hub.Fragments(Rarity.NORMAL), Hub.Heroes["mendigo"].stars));
        Assert.True(game.Until(() => Hub.Heroes["mendigo"].stars == 1, within: 6));
        var now = Hub.Heroes["mendigo"];
        Assert.Equal((1, 40, 100f, 4), (Hub.Fragments(Rarity.NORMAL), now.HeroCount(), now.extraStrenght, now.levelUpTimes));
        game.Play(0.6f);
        Assert.Null(PromoScreenManager.instance); // the first star brings an offer, which lets him look at it first
        game.Click("Close");
        game.Play(0.6f);
        Assert.Null(StatsScreen.instance);
        Assert.True(game.Until(() => PromoScreenManager.instance != null, within: 2));
    }

    [Fact]
    public void An_owned_mount_can_be_ridden_and_evolved()
    {
        using var game = Town();
        StatsScreen.ShowStatScreen(Hub.Heroes["player"]);
        game.Play(0.5f);
        game.Click("Tabtab_mounts");
        Assert.Equal(["dont_has_any_mount"], refusals);

        foreach (var name in (string[])["javali", "shark"])
        {
            Hub.allPlayerEffectiveItems.Add(name);
            Hub.mountEvolves[name] = MainBehaviour.effectiveItems[name].FirstStars;
        }
        Hub.SetFragments(Rarity.NORMAL, 299);
        game.Click("Tabtab_mounts");
        game.Click("unicorn");
        game.Click("javali");
        game.Play(0.1f);
        game.Click("MountEvolveButton");
        Assert.Equal(("javali", "dont_has_mount", "not_fragment"), (Hub.MountId, refusals[1], refusals[2]));

        Hub.SetFragments(Rarity.NORMAL, 301);
        var power = Hub.GetOnlineTotalStrenght(false);
        game.Click("MountEvolveButton");
        game.Play(3);
        Assert.Equal((false, 301), (game.TryClick("shark"), Hub.Fragments(Rarity.NORMAL))); // refused while the boar evolves
        var counting = game.Named("LevelUpScreenObject").Children.OfType<Text>().Where(text => text.Name == "Value").ToList();
        Assert.True(game.Until(() => counting[2].Value == "10", within: 3)); // Power and pace stay whole numbers on their way.
        Assert.True(game.Until(() => Hub.mountEvolves["javali"] == 1, within: 10));
        Assert.Equal((1, power + 9), (Hub.Fragments(Rarity.NORMAL), Hub.CombatPower));
        game.Play(0.1f);
        game.Click("none");
        Assert.Equal("", Hub.MountId);
    }

    [Fact]
    public void A_talent_is_described_only_once_it_is_unlocked()
    {
        using var game = Town();
        Hub.unlockedInnateAbilities.Add("kaioken");
        StatsScreen.ShowStatScreen(Hub.Heroes["player"]);
        game.Play(0.5f);
        game.Click("Tabtab_skills");
        game.Play(0.1f);
        foreach (var (talent, name) in (ReadOnlySpan<(string, string)>)[("titan", "none_skill_selected_name"), ("kaioken", "kaioken")])
        {
            game.Click("SkillsArea/Cells/" + talent);
            Assert.Equal("PVPPets/" + name, ((Text)game.Named("UpgradeName")).Key);
        }
    }

    [Fact]
    public void Details_are_refused_for_what_is_not_owned()
    {
        using var game = Town();
        Hub.ShowBuildingPossibility(Hub.Buildings["bebado"]);
        StatsScreen.ShowStatScreen(Hub.Buildings["bebado"]);
        Hub.ShowHeroPossibility(Hub.Heroes["ladrao"]);
        StatsScreen.ShowStatScreen(Hub.Heroes["ladrao"]);
        Assert.Equal(["not_building", "not_hero"], refusals);
        Assert.Null(StatsScreen.instance);
        Assert.Null(Hub.NextStar(Hub.Heroes["player"]));
    }

    [Theory]
    [InlineData(99, false, false), InlineData(100, false, true), InlineData(0, true, true)]
    public void The_wardrobe_opens_after_its_task_or_from_day_100(int day, bool taskDone, bool shown)
    {
        using var game = new GameFixture();
        Hub.MaxReachedDay = day;
        if (!taskDone)
            Story.finishedQuests.Remove("task10_tile");
        StatsScreen.ShowStatScreen(Hub.Heroes["player"]);
        game.Play(0.1f);
        Assert.Equal(shown, game.Named("Info").Find("Inspect")!.Running);
    }

    [Theory, InlineData(true, 20), InlineData(false, 10)]
    public void Fragments_and_star_fly_as_rewards_and_the_first_count_sounds_every_third_change(bool effects, int fragments)
    {
        using var game = new GameFixture();
        Hub.effectsState = effects;
        Hub.LoadHero(Hub.Heroes["mendigo"], 1);
        Hub.SetFragments(Rarity.NORMAL, 300);
        StatsScreen.ShowStatScreen(Hub.Heroes["mendigo"]);
        game.Play(0.5f);
        List<string> sounds = [];
        Hub.Calls.Sound += sounds.Add;
        game.Click("EvolutionButton");
        Assert.True(game.Until(() => StatsScreen.instance!.TopImgReference!.Shift.Y > 0, within: 1));
        Assert.True(game.Until(() => StatsScreen.instance!.Below<Image>().Any(image => image.Name == "LevelUpScreenObject"), within: 2));
        Assert.Equal(fragments, sounds.Count(sound => sound == "pop"));

        // His damage climbs from 5 to 55, which are 50 changes.
        sounds.Clear();
        Assert.True(game.Until(() => ((Text)game.Named("LevelUpScreenObject/Value")).Value == "55", within: 3));
        Assert.Equal(17, sounds.Count(sound => sound == "count"));
        Assert.True(game.Until(() => Hub.Heroes["mendigo"].stars == 1, within: 6));
        Assert.Single(sounds, "pop");
    }
}
