namespace Ferrowick.Tests.Whole;

/// <summary>A curious player opens everything there is to open, in every language, lying and standing. What the game has no picture, text, sound or room for is a fault.</summary>
public class EveryScreenTests
{
    // Asked for by tests that want to see what happens then
    static readonly string[] meant = ["picture no such picture", "picture broken picture", "text Rebirth?"];

    [Fact]
    public void Nothing_is_missing_but_what_the_list_knows()
    {
        Parallel.ForEach(
            from language in Enum.GetValues<Language>()
            from wide in new[] { true, false }
            select (language, wide),
            new() { MaxDegreeOfParallelism = 4 },
            walk =>
            {
                OpenEverything(walk.language, walk.wide);
                Bar.BarWalk.OpenEverything(walk.language, walk.wide);
            }
        );
        var known = File.ReadAllLines(Path.Combine(AppContext.BaseDirectory, "missing.txt"));
        var unknown = Missing.Lines.Except(known).Where(line => !meant.Any(line.StartsWith)).ToList();
        Assert.True(unknown.Count == 0, string.Join("\n", unknown));
    }

    static void OpenEverything(Language language, bool wide)
    {
        using var game = new GameFixture(wide, wide ? 960 : 540, wide ? 540 : 960);
        game.World.Texts.Language = language;
        Duels.DuelScreen.ShowEverything(game);
        Mail.Post.ShowEverything(game);
        Lands.CurrentExpedition = 1;
        Hub.AddRubies(BigInteger.Pow(10, 30), false);
        (Hub.unlockedPetsMenu, Hub.canAcessPets, Hub.petsSettings["StoneFire"], Hub.hatchingEgg[1]) = (
            true,
            true,
            (30, 1),
            new(EggType.DEMONIC, 0, 0, 30, default)
        );
        Hub.unlockedAchievementsList = Hub.completedAchievements.Add("touch_achievement_1");
        foreach (var item in MainBehaviour.effectiveItems.Values.Where(item => item.rarity != Rarity.RARO))
        {
            Hub.allPlayerEffectiveItems.Add(item.name);
            (item.slotType == ItemType.MOUNT ? Hub.mountEvolves : Hub.wingEvolves)[item.name] = item.FirstStars;
        }
        Hub.unlockedInnateAbilities = [.. InnateAbility.Rows.Select(ability => ability.attrName)];
        (Hub.horns, Lands.MaxReachedDayExpeditions[0], Lands.CurrentTimeToBattleBoss) = (1000, 1001, ExpeditionManager.timeToBattleBoss);
        (Hub.expeditionBossDefeated[0], Hub.allBuyedLandUpgrades["t_forest"]) = (true, 8);
        MeetOthers(game);
        WorldBossWalk.SeeEveryScene(game);
        HashSet<string> pressed =
        [
            .. LandUpgradeTable
                .Rows.Skip(6)
                .Select(land => $"MainCanvas/ScreenArea/LandScreenManager/Map/Scroll/Content/{land.upgradeName}"),
        ]; // one land opens like another
        do game.Look();
        while (Buttons(game.World).FirstOrDefault(button => pressed.Add(button.Where)) is { } next && Open(next));

        bool Open(Button button)
        {
            button.Click();
            game.Play(0.5f);
            if (SleepModeScreen.instance is null)
                return true;
            game.Look();
            SleepModeScreen.Hide(); // else it hides all that comes after it
            return true;
        }
    }

    /// <summary>He has a medal, an open offer and a seat in the Secret Order, and there are others on the boards and in the log.</summary>
    static void MeetOthers(GameFixture game)
    {
        Packs.AddExp(29);
        Hub.offerEnds["stolen_treasure_2_snow"] = DateTime.Now.AddHours(11);
        Strangers.FillBoards(game.Records, 4);
        Strangers.Say(game.Records, "000-GlobalChat", "<color=#f5b40e>[#2]</color>;2", "Stranger 2;player_got;le_hero");
        game.Records.Set($"000-SecretChat/Allowed/{game.Id}", "door;0;0");
        game.Play(3);
    }

    static IEnumerable<Button> Buttons(SceneObject top) =>
        top.Running ? top.Children.SelectMany(Buttons).Concat(top is Button { Interactable: true } button ? [button] : []) : [];
}
