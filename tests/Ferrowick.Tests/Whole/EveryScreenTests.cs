using Ferrowick.Tests.Mail;

namespace Ferrowick.Tests.Whole;

/// <summary>
/// A curious player opens everything there is to open, in every language and both layouts. A picture, a text or a sound that is missing
/// is a fault, and so is a text without room. The console, which is a program of its own, has the same walk among its tests.
/// </summary>
public class EveryScreenTests
{
    const int MostSteps = 1000;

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
        game.Send("walked", "gold;1");
        Assert.Superset(new HashSet<string> { "boards", "chat", "mail", "invitations" }, PressEverything(game));
    }

    /// <summary>Goes through each screen that opens before it leaves it. Answers the online screens that it has reached.</summary>
    static HashSet<string> PressEverything(GameFixture game)
    {
        HashSet<string> pressed = [];
        HashSet<string> reached = [];
        for (var step = 0; step < MostSteps; step++)
        {
            game.Look();
            reached.UnionWith(OnlineScreens.Open);
            if (SleepModeScreen.instance is not null)
                SleepModeScreen.Hide();
            var screen = MainCanvas.instance!.priotyScreens.LastOrDefault(open => open.Running);
            var buttons = WildHand
                .Buttons(screen ?? game.World)
                .Where(IsWorthPressing)
                .OrderBy(button => button.Name is "Close" or "Sleep");
            if (buttons.FirstOrDefault(button => pressed.Add(button.Where)) is { } next)
                next.Click();
            else if (screen is not null)
                Leave(screen);
            else
                return reached;
            game.Play(0.55f);
        }
        throw new InvalidOperationException("The walk goes in circles.");
    }

    /// <summary>A die that has not been thrown stays owed, and would open a destroyed table again.</summary>
    static void Leave(SceneObject screen)
    {
        if (screen is DiceScreenManager)
            screen.Active = false;
        else
            screen.Destroy();
    }

    /// <summary>The walk keeps its language and its layout, and one row of a long list opens like another.</summary>
    static bool IsWorthPressing(Button button)
    {
        const int rowsOfAList = 3;
        if (button is Segment && button.Above<OptionsScreenManager>() is not null)
            return false;
        for (SceneObject? row = button; row is not null; row = row.Parent)
            if (row.Parent is { Name: "Content" } && row.Index >= rowsOfAList && row.Parent.Children.Count > 4 * rowsOfAList)
                return false;
        return true;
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
}
