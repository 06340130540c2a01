/*
 * Duels are shown on a real DuelStage here, and the tests read back what the scene then contains.
 * A duel tells its sights through Seen; Open puts a stage on the main canvas and makes it the
 * listener, so a GameFixture has to exist before Open is called. From then on a test changes the
 * duel directly or lets it fight, moves time forward, and looks things up by name. The test of
 * fallen fighters uses no duel: it compares kept pictures of figures with freshly painted ones.
 */
using static Ferrowick.PvpStatusType;

namespace Ferrowick.Tests.Duels;

/// <summary>What a duel tells, and what the spectators see of it.</summary>
public class StageTests
{
    /// <summary>
    /// Taken from the item table, so a new mount enters the tests by itself. AllRounder takes a
    /// remainder by the length, which needs at least one mount.
    /// </summary>
    public static readonly string[] Mounts =
    [
        .. MainBehaviour.effectiveItems.Values.Where(item => item.slotType == ItemType.MOUNT).Select(item => item.name),
    ];

    /// <summary>
    /// Seen is set last and replaces the handler the duel had, so the stage plays only what is told
    /// after this call.
    /// </summary>
    public static DuelStage Open(Duel duel)
    {
        var stage = MainCanvas.instance!.screenArea.Add(new DuelStage(duel));
        stage.ShowFighters();
        duel.Seen = stage.Play;
        return stage;
    }

    /// <summary>A duellist with every talent. His number picks his wings, his mount and his pets.</summary>
    public static SocialPlayer AllRounder(int number) =>
        new()
        {
            totalDamage = 20_000,
            innateAbillities = string.Join(';', InnateAbility.Rows.Select(talent => talent.attrName)),
            wing = 1 + number % (LookTables.wings.Length - 1),
            mountedId = Mounts[number % Mounts.Length],
            equippedPets = string.Join(
                '|',
                Enumerable.Range(1, 5).Select(slot => $"{PetTable.Rows[(5 * number + slot) % PetTable.Rows.Length].petName};50;{slot}")
            ),
        };

    /// <summary>
    /// Each duel first runs with no stage, only to collect the sights that no earlier seed has
    /// told. A stage is then opened on the finished duel and plays just those, which spares drawing
    /// 600 whole duels.
    /// </summary>
    [Fact]
    public void Every_effect_pose_and_sound_that_a_duel_tells_has_something_that_shows_it()
    {
        using var game = new GameFixture(width: 480, height: 270);
        var told = new HashSet<(SightKind Kind, string Name, string State)>();
        var pictures = new HashSet<string>();
        for (var seed = 0; seed < 600; seed++)
        {
            var duel = new Duel(AllRounder(seed), AllRounder(7 * seed + 3), new(seed));
            var news = new List<Sight>();
            duel.Seen = sight =>
            {
                // Each pair of wings and each mount has its own look.
                var variant = sight.Name switch
                {
                    EffectId.Projectile => sight.At.WingTag,
                    EffectId.ProjectileHits => sight.At.Other.WingTag,
                    EffectId.Mount => sight.At.Player.mountedId,
                    _ => "",
                };
                // The variant is joined to the state, so the same effect with other wings or
                // another mount counts as new and is shown too.
                if (told.Add((sight.Kind, sight.Name, sight.State + variant)))
                    news.Add(sight);
            };
            duel.ToTheEnd();
            // Most of the work is saved here: a duel that told nothing new needs no stage.
            if (news.Count == 0)
                continue;

            var stage = Open(duel);
            foreach (var sight in news)
            {
                stage.Play(sight);
                // Gathered after each sight and before time moves on, while the pictures of short
                // effects are still in the scene.
                pictures.UnionWith(stage.Below<Image>().Select(image => image.Picture));
            }
            game.World.Step(3);
            stage.Destroy();
        }

        Assert.DoesNotContain(Missing.Lines, line => line.StartsWith("duel "));
        Assert.All(pictures.Where(picture => picture != ""), picture => Assert.NotNull(Cast.Pictures.Draw(picture)));
        var sounds = told.Where(sight => sight.Kind == SightKind.SOUND).Select(sight => sight.Name);
        Assert.All(sounds, sound => Assert.NotNull(game.World.Sounds.Find(sound)));

        // These duels did tell all that there is: every row of the table, and the projectile of every pair of wings.
        Assert.Empty(DuelEffectTable.Rows.Keys.Except(told.Select(sight => sight.Name)));
        // Row 0 is skipped because AllRounder never picks it: 1 + number % (Length - 1) starts at
        // 1.
        Assert.All(LookTables.wings.Skip(1), wings => Assert.Contains(DuelProp.Projectile(wings.wingTag).Picture, pictures));
    }

    [Fact]
    public void The_true_bar_jumps_and_the_yellow_one_follows_a_second_later()
    {
        using var game = new GameFixture();
        var duel = new Duel(Script.Player(), Script.Player(), Script.Draws());
        Open(duel);
        (float, float) Bars() => (((Slider)game.Named("Enemy2/Life")).Value, ((Slider)game.Named("Enemy2/LifeYellow")).Value);

        duel.B.DealDamage(300);
        // The damage leaves 800 - 300 = 500. After 0.9 seconds only the true bar shows it; after
        // 2.1 in all the yellow one has arrived as well.
        game.Play(0.9f);
        Assert.Equal((500, 800), Bars());
        game.Play(1.2f);
        Assert.Equal((500, 500), Bars());
    }

    [Fact]
    public void The_first_pet_flies_and_the_others_share_the_shelf_with_the_statuses()
    {
        using var game = new GameFixture();
        var duel = new Duel(Script.Player(pets: "Fox Bear Sun"), Script.Player(), Script.Draws(), duelsToday: 2, hisDuelsToday: 0);
        Open(duel);
        // The first child of the shelf is passed over, and things that are not active do not
        // count.
        IEnumerable<string> Shelf(string side) =>
            game.Named($"{side}/Statuses").Children.Skip(1).Where(thing => thing.Active).Select(thing => thing.Name);

        Assert.Equal("Fox", Assert.Single(game.Shown<DuelPet>()).PetName);
        Assert.Equal(["Bear", "Sun", "DEBUFF"], Shelf("You2"));
        Assert.Empty(Shelf("Enemy2"));

        // The statuses are set on the duellist without telling a sight, so a little time has to
        // pass before the shelf shows them. A decrease is written with a minus: 3 reads as -3.
        duel.B.StartFedido();
        duel.B.Statuses.Set(FLEE_DECREASE_DRAGON, 3);
        game.Play(0.15f);
        Assert.Equal("5", game.Reads("Enemy2/Statuses/FEDIDO/Stacks"));
        Assert.Equal("-3", game.Reads("Enemy2/Statuses/FLEE_DECREASE_DRAGON/Stacks"));

        duel.B.Statuses.Clear();
        game.Play(0.15f);
        Assert.Empty(Shelf("Enemy2"));
    }

    [Fact]
    public void Blows_and_healings_show_their_numbers_and_a_counter_takes_the_combo_away()
    {
        using var game = new GameFixture();
        var duel = new Duel(Script.Player(), Script.Player(), Script.Draws());
        Open(duel);

        new Hit(duel, duel.A, new(BlowKind.NORMAL, 0)).DoDamage();
        new Hit(duel, duel.A, new(BlowKind.NORMAL, 0)).DoDamage();
        Assert.Equal("40", game.Reads("Damage/Value"));
        Assert.Equal("2", game.Reads("HitAnim/Hit"));

        // The counter only takes the label away. B, who was struck, still has the count of 2 from
        // the two normal blows.
        new Hit(duel, duel.A, new(BlowKind.COUNTER, 0)).DoDamage();
        Assert.DoesNotContain(game.Shown<SceneObject>(), thing => thing.Name == "HitAnim");
        Assert.Equal(2, duel.B.comboCount);

        // A healing is green, and no number is held back for the one before it.
        duel.Heal(duel.B, 250, Duel.HealPicture);
        var healing = (Text)game.Named("Damage/Value");
        Assert.Equal("+250", healing.Value);
        Assert.True(healing.Colour.Green > healing.Colour.Red);
    }

    [Fact]
    public void Nothing_of_a_fight_is_left_lying_in_the_ring()
    {
        using var game = new GameFixture();
        var duel = new Duel(AllRounder(1), AllRounder(2), new(5));
        var stage = Open(duel);
        // The pauses of the fight become waits of a routine that the world steps through. Five
        // seconds are added after the last pause, so that the closing effects can run out before
        // the ring is searched.
        var fight = stage.Start(duel.Fight().Append(5).Select(Wait.Seconds).GetEnumerator());
        while (!fight.Ended)
            game.World.Step(0.1f);

        Assert.Empty(game.Named("Yard/Effects").Children);
        Assert.Empty(game.Shown<HelperEntity>());
        Assert.Null(stage.Find("Yard/Parlour"));
        Assert.Equal(duel.Won, game.Named("Enemy2/Avatar").Find("XDead")!.Active);
    }

    [Fact]
    public void A_fallen_fighter_keeps_all_of_his_wings()
    {
        _ = new World().Add(new Figures(null));
        const int Size = 138;
        foreach (var wings in LookTables.wings.Skip(1))
        {
            var recipe = "slim " + wings.words;
            FigureFrame Fallen() => Figures.instance!.Get(recipe, Size, pose: "die", time: Posture.End);
            // The first call only orders the picture, which is made in the background. The result
            // is read by the second call, once nothing is waiting.
            Fallen();
            SpinWait.SpinUntil(() => Figures.instance!.Waiting == 0);

            // The whole figure, painted with room to spare, reaches no lower than its kept picture.
            using var bitmap = new SkiaSharp.SKBitmap(300, 300);
            using var canvas = new SkiaSharp.SKCanvas(bitmap);
            canvas.Scale(136 / 276f);
            Cast.Composer.Paint(canvas, recipe, new(Pose: "die", Time: 11 / 12f), bold: true);
            // Pixels lie row by row, so the last one that is not clear, divided by the width,
            // gives the lowest painted row. Index 42,010 is row 140, and 140 - 117.3 puts it 22.7
            // below the figure's origin. The kept picture must then end between 21.7, one pixel of
            // tolerance, and 138 / 5 = 27.6.
            var lowest = Array.FindLastIndex(bitmap.Pixels, pixel => pixel.Alpha > 0) / bitmap.Width - 238 * 136 / 276f;
            Assert.InRange(Fallen().Y + Fallen().Height, lowest - 1, Size / 5f);
        }
    }
}
