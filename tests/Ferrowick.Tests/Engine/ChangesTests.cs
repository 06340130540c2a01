using SkiaSharp;

namespace Ferrowick.Tests;

/// <summary>A window that keeps its picture is drawn only where it has changed, and looks as if all had been drawn.</summary>
public sealed class ChangesTests : IDisposable
{
    const int Width = 960;
    const int Height = 540;

    /// <summary>A curve that is cut by a clip is smoothed a little differently at its edge.</summary>
    const int Unseen = 72;

    readonly SKSurface window = SKSurface.Create(new SKImageInfo(Width, Height));

    public void Dispose() => window.Dispose();

    sealed class Patch(SKColor colour) : SceneObject("Patch")
    {
        protected internal override void OnDraw(Painter painter) => painter.Box(colour, 0, 0, painter.Size.X, painter.Size.Y);
    }

    int PixelsDrawn(World world) => world.Stage.DrawChanges(window.Canvas).Sum(box => box.Width * box.Height);

    int PixelsAmiss(World world)
    {
        using var whole = world.Stage.Picture();
        using var wanted = whole.PeekPixels();
        using var shown = window.PeekPixels();
        ReadOnlySpan<byte> a = wanted.GetPixelSpan();
        ReadOnlySpan<byte> b = shown.GetPixelSpan();
        var amiss = 0;
        for (var at = a.CommonPrefixLength(b); at < a.Length; at += 1 + a[(at + 1)..].CommonPrefixLength(b[(at + 1)..]))
            if (Math.Abs(a[at] - b[at]) > Unseen)
                amiss++;
        return amiss;
    }

    [Theory]
    [InlineData("opaque", false)]
    [InlineData("opaque picture", false)]
    [InlineData("translucent", true)]
    [InlineData("in a fading group", true)]
    [InlineData("clipped", true)]
    [InlineData("turned", true)]
    public void What_moves_below_a_cover_is_drawn_only_if_it_shows(string cover, bool shows)
    {
        using var world = new World(pictures: new(_ => new(1, 1, (canvas, _, _, _) => canvas.Clear(SKColors.Blue))));
        world.Stage.Resize(Width, Height);
        var moving = world.Add(new Patch(SKColors.Red) { Place = new(100, 100, 50, 50) });
        var blue = new Patch(SKColors.Blue) { Place = Place.Fill };
        world.Add(
            cover switch
            {
                "opaque" => blue,
                "opaque picture" => new Image("Cover", "blue") { Place = Place.Fill },
                "translucent" => new Patch(SKColors.Blue.WithAlpha(100)) { Place = Place.Fill },
                "turned" => new SceneObject
                {
                    Place = Place.Fill,
                    Turn = 90,
                    Children = [blue],
                },
                "clipped" => new SceneObject
                {
                    Place = new(500, 0, 500, 500),
                    Clips = true,
                    Children = [new Patch(SKColors.Blue) { Place = Place.Inside(-2000) }],
                },
                _ => new SceneObject
                {
                    Place = Place.Fill,
                    FadesWhole = true,
                    Opacity = 0.4f,
                    Children = [blue],
                },
            }
        );
        Assert.Equal(Width * Height, PixelsDrawn(world));
        world.Pictures.Finish();
        PixelsDrawn(world);
        Assert.Equal(0, PixelsDrawn(world));

        moving.Shift = new(200, 0);

        Assert.InRange(PixelsDrawn(world), shows ? 1 : 0, shows ? Width * Height / 20 : 0);
        Assert.Equal(0, PixelsAmiss(world));
        Assert.Equal(shows, window.PeekPixels().GetPixelColor(162, 62).Red > 0);
    }

    [Fact]
    public void A_game_drawn_change_by_change_leaves_nothing_behind()
    {
        using var game = new GameFixture(width: Width, height: Height);
        Hub.LoadHero(Hub.Heroes["player"], 200);
        Hub.allBuyedLandUpgrades[Hub.magicPickaxes[2].uid] = LandUpgrade.Steps;
        (string What, Action Do)[] doings =
        [
            ("a tap", () => game.Click("Stone")),
            ("a skill", () => Hub.StartSkill(Skill.BERSERK)),
            ("the options", OptionsScreenManager.Show),
            ("their closing", () => OptionsScreenManager.instance!.Close()),
            ("the dice table", () => DiceScreenManager.Show(Dice.GOLD_D_DICE)),
            ("a throw", () => game.Click("ThrowButton")),
        ];
        foreach (var (what, action) in doings)
        {
            action();
            for (var frame = 0; frame < 6; frame++)
            {
                game.Step(0.07f);
                PixelsDrawn(game.World);
            }
            // A picture that arrives may ask for the next.
            int asked;
            do
            {
                asked = game.World.Pictures.Asked;
                game.Look();
                PixelsDrawn(game.World);
            } while (asked != game.World.Pictures.Asked || Figures.instance!.Waiting > 0);
            PixelsDrawn(game.World);
            Assert.Equal((what, 0), (what, PixelsAmiss(game.World)));
        }
    }

    [Fact]
    public void Large_pictures_that_are_no_longer_seen_make_room_and_spare_the_small_ones()
    {
        // A single colour would pack to nearly nothing.
        using var shades = SKShader.CreateLinearGradient(default, new(Width, 0), [SKColors.Black, SKColors.White], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shades };
        using var world = new World(pictures: new(_ => new(1, 1, (canvas, _, _, _) => canvas.DrawPaint(paint))));
        world.Stage.Resize(Width, Height);
        var icon = world.Pictures.Get("icon", 32, 32, 1);
        world.Pictures.Finish();
        var scenery = world.Add(new Image("Scenery") { Place = Place.Fill });
        List<Painted> seen = [];
        for (var i = 0; i < 30; i++)
        {
            scenery.Picture = $"scenery {i}";
            seen.Add(world.Pictures.Get(scenery.Picture, Width, Height, 1));
            world.Pictures.Finish();
            for (var frame = 0; frame < 8; frame++)
                PixelsDrawn(world);
        }

        Assert.NotNull(icon.Image);
        Assert.All(seen[..15], old => Assert.Null(old.Image));
        Assert.All(seen[^4..], late => Assert.NotNull(late.Image));
    }
}
