namespace Ferrowick.Tests.Chance;

public class DiceTests
{
    [Fact]
    public void Every_throw_ends_on_the_table_with_the_drawn_side_up()
    {
        var (hand, table) = (new DiePose(new(0, 3, 0), Quaternion.CreateFromYawPitchRoll(0.5f, 0.1f, 0)), new Vector4(-11, -6, 11, 7));
        for (var i = 0; i < 60; i++)
        {
            var roll = Roll.For(i % 6, hand, i < 6 ? default : 100 * new Vector3(MathF.Sin(i), -0.1f, MathF.Cos(i)), table, seed: i);
            Assert.Equal(i % 6, roll.Rest.Up);
            Assert.InRange(roll.Length, 0.3f, 6);
            for (float t = 0; t < roll.Length; t += 0.05f)
            {
                var at = roll[t].At;
                Assert.True(
                    at.X > table.X && at.X < table.Z && at.Z > table.Y && at.Z < table.W && at.Y is > 0.8f and < 25,
                    $"outside at {at}"
                );
            }
            Assert.True(Vector3.Transform(DiePose.Sides[0], Die.Facing(0)).Z > 0);
        }
    }

    [Fact]
    public void The_same_seed_gives_the_same_rings_and_the_same_throw()
    {
        Assert.Equal(Watch(seed: 1), Watch(seed: 1));
        Assert.NotEqual(Watch(seed: 1), Watch(seed: 2));

        static (Vector2 Ring, DiePose Die) Watch(int seed)
        {
            using var game = new GameFixture();
            game.World.TimeScale = 0; // so that the battle draws no random numbers
            game.Device.Random = new(seed);
            DiceScreenManager.Show(Dice.GOLD_D_DICE);
            game.Play(0.6f);
            game.Click("ThrowButton");
            game.Play(0.2f);
            return (game.Named("BonusArea").Position, ((Die)game.Named("Die")).Pose);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Three_rings_keep_clear_of_the_resting_die(bool wide)
    {
        const float ReachOfDie = 190;
        using var game = new GameFixture(wide);
        for (var i = 0; i < 50; i++)
        {
            DiceScreenManager.Show(Dice.GOLD_D_DICE);
            game.Step(0);
            var die = Die.OnCanvas(((Die)game.Named("Die")).Pose.At);
            var rings = game.World.Below<BonusAreaControllerUI>().ToList();
            Assert.Equal(3, rings.Count);
            foreach (var ring in rings)
            {
                var middle = new Vector2(ring.Place.X, ring.Place.Y) + ring.Size / 2;
                Assert.InRange(Vector2.Distance(middle, die), ReachOfDie + ring.Width / 2, float.MaxValue);
            }
            Hub.dieInHand = null;
            DiceScreenManager.instance!.Destroy();
        }
    }

    [Fact]
    public void The_rings_stay_on_the_table_when_the_window_becomes_narrower()
    {
        using var game = new GameFixture(width: 3840);
        DiceScreenManager.Show(Dice.GOLD_D_DICE);
        game.Play(0.6f);
        foreach (var width in (int[])[2400, 1920])
        {
            game.World.Stage.Resize(width, 1080);
            game.Step(0);
            Assert.All(
                game.World.Below<BonusAreaControllerUI>(),
                ring => Assert.InRange(ring.Position.X, ring.Width / 2, width - ring.Width / 2)
            );
        }
    }

    [Fact]
    public void Each_side_pays_what_is_on_it()
    {
        using var game = new GameFixture();
        var rows = new (string Side, string Amount, int Times, Func<object> Read, object Then)[]
        {
            ("gold", "500", 2, () => (Hub.gold, Hub.totalgold), (1000, 1000)),
            ("lagrima", "50", 1, () => Hub.totalLagrima, 50),
            ("fragmento_r", "20", 2, () => Hub.Fragments(Rarity.RARO), 40),
            ("bau_raro", "1", 2, () => Hub.waitingRewards[^1], "bau_raro;2"),
            ("primordial_egg", "1", 2, () => Hub.eggsQueued.Count, 2),
            ("pocao_asa", "3", 2, () => LootBagManager.Count("pocao_asa"), 3), // potions are not doubled
            ("hero", "anjo", 2, () => Hub.HeroCount("anjo"), 1),
            ("purple_d_dice", "1", 2, () => Hub.dieInHand!, Dice.PURPLE_D_DICE),
        };
        foreach (var (side, amount, times, read, then) in rows)
        {
            Hub.WinFace(new(side, amount), times);
            Assert.Equal($"{side} {then}", $"{side} {read()}");
        }
        Assert.All(
            Enum.GetValues<Dice>(),
            die =>
            {
                Assert.Equal(6, DieTable.Of(die).Distinct().Count());
                Assert.All(
                    DieTable.Of(die),
                    face =>
                        Assert.True(
                            face.item == "hero" ? Hub.Heroes.ContainsKey(face.amount) : MainBehaviour.items.ContainsKey(face.item),
                            face.item
                        )
                );
            }
        );
        Hub.waitingRewards.Clear();
    }

    /// <summary>Throws this side. No frame may pass before the press, or the battle would use up the number that was fed.</summary>
    static void Throw(GameFixture game, double side)
    {
        game.Device.Random.Feed(side);
        ((Button)game.Named("ThrowButton")).Click();
        game.Step(0);
    }

    /// <summary>The sixth side of a golden die wins a red die.</summary>
    [Fact]
    public void A_die_survives_restarts_until_it_is_thrown_and_pays_as_soon_as_it_flies()
    {
        using var game = new GameFixture();
        Hub.Recieve("golden_d_dice", 1);
        Hub.Recieve("golden_d_dice", 1);
        Assert.True(game.Until(() => DiceScreenManager.instance != null, 1));
        game.Restart();
        Assert.True(game.Until(() => DiceScreenManager.instance != null, 1));
        Assert.Equal((Dice.GOLD_D_DICE, 1), (Hub.dieInHand, Hub.waitingRewards.Count));
        game.Play(0.1f);
        Assert.Equal("Throws left: 2", ((Text)game.Named("ThrowsLeft")).Value);

        game.Play(0.5f);
        Throw(game, 0.99);
        Assert.Equal(Dice.RED_D_DICE, Hub.dieInHand);
        game.Restart(); // while it still rolls
        Assert.True(game.Until(() => DiceScreenManager.instance != null, 1));
        Assert.Equal((Dice.RED_D_DICE, 1), (Hub.dieInHand, Hub.waitingRewards.Count));

        game.Play(0.5f);
        Throw(game, 0);
        Assert.Equal(150, Hub.gold);
        game.Play(0.5f);
        Assert.Equal(150, MainCanvas.instance!.topView.cityThings.coins.Flying); // the counter waits for the coins to land
        Assert.True(game.Until(() => Hub.dieInHand == Dice.GOLD_D_DICE, 12)); // the other golden one
        Assert.Empty(Hub.waitingRewards);
        game.Play(3);
        Assert.Equal(0, MainCanvas.instance!.topView.cityThings.coins.Flying);
    }

    [Fact]
    public void A_flung_die_is_thrown_and_one_that_is_let_go_slowly_comes_back()
    {
        using var game = new GameFixture();
        DiceScreenManager.Show(Dice.GOLD_D_DICE);
        game.Play(0.6f);
        var die = (Die)game.Named("Die");
        Pull(960, 400, 1000, 400, pause: 1);
        game.Play(1);
        Assert.Equal((Dice.GOLD_D_DICE, 0f), (Hub.dieInHand, MathF.Round(die.Pose.At.X)));

        Pull(960, 400, 1400, 300, pause: 0.1f);
        Assert.Equal((null, 100), (Hub.dieInHand, (int)Hub.gold));

        void Pull(float x, float y, float toX, float toY, float pause)
        {
            game.World.Input.Move(x, y);
            game.World.Input.Press();
            game.Play(0.05f);
            game.World.Input.Move(toX, toY);
            game.Play(pause);
            game.Device.Random.Feed(0); // for the throw, if it is one
            game.World.Input.Release();
            game.Play(0.05f);
        }
    }

    [Fact]
    public void A_ring_pays_twice_where_the_player_sees_the_die_in_it()
    {
        using var game = new GameFixture();
        Videos.Play = answer => answer(true);
        BonusAreaControllerUI? ring = null;
        var (die, lit) = (Vector2.Zero, false);
        Hub.Calls.Sound += sound =>
        {
            if (sound == "dadoFinalizado")
                (die, lit) = (Die.OnCanvas(((Die)game.Named("Die")).Pose.At), ring!.Inside);
        };
        Assert.Equal((100, false), Throw(default));
        var rest = die;
        Assert.Equal((200, true), Throw(rest - new Vector2(0, 130)));
        Assert.Equal((100, false), Throw(rest + new Vector2(0, 160))); // the die's foot is in the ring, its middle is not
        Assert.Equal(rest, die);

        // The same throw each time, with an open ring there.
        (int Paid, bool Lit) Throw(Vector2 middle)
        {
            Assert.True(game.Until(() => DiceScreenManager.instance is null, within: 12));
            DiceScreenManager.Show(Dice.GOLD_D_DICE);
            game.Play(0.6f);
            ring = game.World.Below<BonusAreaControllerUI>().First();
            if (middle != default)
            {
                ring.watchButton.Click();
                ring.Middle = middle;
            }
            var gold = Hub.gold;
            game.Device.Random.Feed(0, 0.1, 0.5, 0.5);
            ((Button)game.Named("ThrowButton")).Click();
            game.Step(0);
            var paid = (int)(Hub.gold - gold);
            game.Play(5);
            return (paid, lit);
        }
    }

    [Fact]
    public void A_ring_pays_twice_only_when_a_video_has_opened_it()
    {
        using var game = new GameFixture();
        Videos.Play = answer => answer(true);
        DiceScreenManager.Show(Dice.GOLD_D_DICE);
        game.Play(0.6f);
        var rings = game.World.Below<BonusAreaControllerUI>().ToList();
        Assert.Equal(3, rings.Count);
        foreach (var ring in rings)
            Assert.All(rings, other => Assert.True(other == ring || Vector2.Distance(other.Position, ring.Position) >= 499));
        var middle = new Vector2(rings[0].Place.X + 150, rings[0].Place.Y + 150);
        Assert.True(rings[0].Holds(middle));
        rings[0].Inside = true;
        Assert.False(rings[0].Inside);
        game.Click("WatchButton");
        var open = rings.Single(ring => !ring.Locked);
        open.Inside = true;
        Assert.True(open.Inside);
        game.Click("ThrowButton");
        Assert.All(rings, ring => Assert.Equal((false, ring.Locked ? 0.25f : 1), (ring.watchButton.Active, ring.Opacity)));
    }
}
