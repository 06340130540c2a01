namespace Ferrowick.Tests.Shell;

public class MainScreenTests
{
    static MainCanvas Canvas => MainCanvas.instance!;

    [Theory, InlineData(true), InlineData(false)]
    public void A_tap_on_the_stone_is_answered_in_its_frame(bool wide)
    {
        using var game = new GameFixture(wide);
        List<string> sounds = [];
        Hub.Calls.Sound += sounds.Add;
        game.Play(0.2f);
        game.Click("Stone");
        Assert.Equal("attack", Canvas.topView.cave.dwarf.Pose);
        Assert.Equal("+1", ((Text)game.Named("TouchValue/Value")).Value);
        Assert.Equal("1", ((Text)game.Named("Rubies/Value")).Value);
        Assert.Equal(["toque_na_tela"], sounds);
        game.Play(0.1f);
        Assert.Equal("dwarf_hit", sounds[^1]);

        game.Play(1); // the effects are gone after a second
        Assert.Empty(Canvas.effectArea.Children);
        Assert.Empty(Canvas.particleArea.Children);
        Assert.Equal("idle", Canvas.topView.cave.dwarf.Pose);
    }

    [Fact]
    public void The_only_red_dot_that_a_new_player_sees_calls_him()
    {
        using var game = new GameFixture();
        game.Play(6); // An achievement can be claimed by now, but its button is still hidden.
        Assert.True(Canvas.topView.shopButton.alert.Running);
        Assert.Equal(Vector2.One, Canvas.topView.shopButton.alert.Scale);
    }

    [Fact]
    public void A_press_sends_a_ruby_to_the_counter_only_if_it_earns_one()
    {
        using var game = new GameFixture();
        Assert.Equal((1, 1), Press());
        // Ten taps a second earn.
        for (var tap = 1; tap < 10; tap++)
            Hub.OnCookieClicked();
        Assert.Equal((0, 0), Press());

        (int Earned, int Rubies) Press()
        {
            var (before, flying) = (Hub.rubiesCount, Flying());
            game.Click("Stone");
            game.Play(0.1f);
            return ((int)(Hub.rubiesCount - before), Flying() - flying);
        }

        static int Flying() => Canvas.effectArea.Children.OfType<GoToEffect>().Count();
    }

    [Fact]
    public void Clicks_that_come_within_one_frame_all_count()
    {
        using var game = new GameFixture();
        game.Click("Stone");
        for (var click = 0; click < 3; click++)
        {
            game.World.Input.Press();
            game.World.Input.Release();
        }
        game.Step(0.05f);
        Assert.Equal(4, Hub.touchCount);
    }

    /// <summary>He mines and fights on meanwhile, so they keep to the places where he has nothing to see.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void Words_that_are_soon_gone_cover_neither_the_stone_nor_the_task(bool wide)
    {
        using var game = new GameFixture(wide);
        Story.finishedQuests.Remove("task3_tile");
        Story.StartQuest("task3_tile");
        game.Play(0.2f);
        string[] wanted = ["Stone", "TopInfoQuest/Quest", "PowerButton", "Rubies"];

        MainCanvas.ShowWarning(game.World.Texts["not_rubies"]);
        Check("WarningScreen");
        Hub.StartSkill(Skill.BERSERK);
        Check("SkillBanner");
        Canvas.topView.street.Announce(new WarningScreenView("boss", game.World.Texts["boss_comes"], life: 1));
        Check("WarningScreenView");
        Hub.Calls.DayWon();
        Check("VictoryScreen");

        void Check(string words)
        {
            game.Play(0.5f);
            var box = Box(words);
            Assert.Equal([], wanted.Where(thing => box.IntersectsWith(Box(thing))));
        }

        SkiaSharp.SKRect Box(string name)
        {
            var thing = game.Named(name);
            var corner = thing.Position - thing.Pivot * thing.Size;
            return SkiaSharp.SKRect.Create(corner.X, corner.Y, thing.Width, thing.Height);
        }
    }

    [Fact]
    public void The_dwarf_takes_a_break_without_taps_and_is_back_with_the_first()
    {
        using var game = new GameFixture();
        game.Play(45);
        Assert.Equal("Dwarf asleep", Canvas.topView.cave.dwarf.Who);
        game.Click("Stone");
        Assert.Equal(("Dwarf", "attack"), (Canvas.topView.cave.dwarf.Who, Canvas.topView.cave.dwarf.Pose));
    }

    [Fact]
    public void Below_an_open_screen_the_town_is_silent()
    {
        using var game = new GameFixture();
        game.Play(0.2f);
        Question.Show("Are you sure?", "Nobody is.", "No", "Yes");
        List<string> sounds = [];
        Hub.Calls.Sound += sounds.Add;
        Hub.OnCookieClicked();
        game.Play(0.2f);
        Assert.Empty(sounds);
        MsgScreenManager.instance!.Close();
        game.Play(0.6f);
        Assert.True(Canvas.OnTop);
    }

    [Fact]
    public void Damage_numbers_come_ten_a_second_at_most()
    {
        using var game = new GameFixture();
        var fighter = Canvas.topView.street.field;
        int Seen() => Canvas.effectArea.Children.Count;
        Canvas.ShowHit(5, fighter);
        Canvas.ShowHit(5, fighter);
        game.Play(0.05f);
        Canvas.ShowHit(5, fighter);
        Canvas.ShowHit(0, fighter); // no "K.O" while no screen is open
        Assert.Equal(1, Seen());
        game.Play(0.1f);
        Canvas.ShowHit(5, fighter);
        Assert.Equal(2, Seen());

        Hub.Sleeping = true;
        game.Play(0.2f);
        Canvas.ShowHit(5, fighter);
        Assert.Equal(2, Seen());
    }

    [Theory, InlineData("7", -1), InlineData("7", 1), InlineData("888880000000000000000000000000000000000000000000000", 1)]
    public void A_second_damage_number_rises_right_beside_the_first(string damage, int side)
    {
        const float widestGap = 60;
        using var game = new GameFixture();
        foreach (var isCritical in new[] { false, true })
        {
            Canvas.ShowHit(BigInteger.Parse(damage), Canvas.topView.street.field, isCritical, side);
            game.Play(0.2f);
        }
        var numbers = Canvas.effectArea.Below<Floating>().ToList();
        Assert.Equal(2, numbers.Count);
        var gap = side * (numbers[1].Position.X - numbers[0].Position.X) - numbers.Sum(number => number.InkWidth) / 2;
        Assert.InRange(gap, 0, widestGap);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void The_ends_of_the_street_cut_off_no_damage_number(bool wide)
    {
        using var game = new GameFixture(wide);
        var street = Canvas.topView;
        var middle = MainCanvas.Middle(street).X;
        foreach (var end in new[] { 0, street.Width })
        {
            var fighter = street.Add(new SceneObject("Fighter") { Place = new(end, 300, 0, 0) });
            Canvas.ShowHit(238_800_000_000_000_000, fighter, isCritical: true);
            var number = Assert.IsType<Floating>(Canvas.effectArea.Children[^1]);
            Assert.InRange(Math.Abs(number.Position.X - middle) + number.InkWidth / 2, 0, street.Width / 2);
            game.Play(0.2f);
        }
    }

    /// <summary>Screens, banners, fights and effects are hung into these places by name.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void The_main_screen_has_every_place_that_others_use(bool wide)
    {
        using var game = new GameFixture(wide);
        string[] places =
        [
            "TopView/CityThings/TopInfo/WaveInfo",
            "TopView/CityThings/TopInfo/WaveInfoSpeed",
            "TopView/AdvanceRebirthSimulation",
            "TopView/CityArea/ActionArea/Enemies",
            "BottonButtons",
            "EffecAreaUpper",
            "EffecAreaUpperUpper",
            "RubiViewArea/BottonView/BuildingAreas/Viewport/Content/anao",
            .. ListArea.Names.SelectMany(area => new[] { $"{area}/BottonView", $"{area}/MiddleView/BorderMiddle/BorderMiddle/Btn" }),
        ];
        Assert.Equal([], places.Where(place => Canvas.screenArea.Find(place) is null).ToArray());
    }
}
