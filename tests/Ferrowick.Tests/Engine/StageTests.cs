using SkiaSharp;

namespace Ferrowick.Tests;

/// <summary>What is drawn over what, who gets a press, how lists and layouts behave.</summary>
public class StageTests
{
    readonly World world = new();
    readonly List<string> log = [];

    public StageTests() => world.Stage.Resize(1920, 1080);

    sealed class Patch(string name, SKColor colour) : SceneObject(name)
    {
        protected internal override void OnDraw(Painter painter) => painter.Box(colour, 0, 0, painter.Size.X, painter.Size.Y);
    }

    static Patch Full(string name, SKColor colour) => new(name, colour) { Place = Place.Fill };

    SKColor Seen(int x = 960, int y = 540)
    {
        using var picture = world.Stage.Picture();
        return picture.PeekPixels().GetPixelColor(x, y);
    }

    void Click(float x, float y)
    {
        world.Input.Move(x, y);
        world.Input.Press();
        world.Input.Release();
        world.Step(0.01f);
    }

    [Fact]
    public void Layer_comes_before_order_and_order_before_the_tree()
    {
        var front = world.Add(
            new Canvas("front")
            {
                Place = Place.Fill,
                Layer = Layer.Front,
                Order = 1,
                Children = [Full("a", SKColors.Red)],
            }
        );
        var high = world.Add(
            new Canvas("high")
            {
                Place = Place.Fill,
                Order = 5000,
                Children = [Full("b", SKColors.Lime)],
            }
        );
        world.Add(Full("late", SKColors.Blue));
        Assert.Equal(SKColors.Red, Seen());
        front.Active = false;
        Assert.Equal(SKColors.Lime, Seen());
        high.Order = null;
        Assert.Equal(SKColors.Blue, Seen());
        high.Order = -1;
        world.Find("late")!.Destroy();
        Assert.Equal(SKColors.Lime, Seen());
    }

    [Fact]
    public void A_canvas_that_does_not_show_hides_only_its_own_pictures()
    {
        var inner = new Canvas("inner") { Place = new(0, 0, 100, 100), Children = [Full("in", SKColors.Lime)] };
        var raised = new Canvas("raised")
        {
            Place = new(200, 0, 100, 100),
            Layer = Layer.Front,
            Order = 3,
            Children = [Full("up", SKColors.Red)],
        };
        world.Add(new Canvas("outer") { Place = Place.Fill, Children = [Full("out", SKColors.Blue), inner, raised] }).Shows = false;
        Assert.Equal((SKColors.Lime, SKColors.Red, SKColors.Black), (Seen(50, 50), Seen(250, 50), Seen(900, 900)));
    }

    [Fact]
    public void The_topmost_button_gets_the_press_and_pictures_let_it_through()
    {
        world.Add(new Button("below") { Place = new(0, 0, 200, 200), Clicked = () => log.Add("below") });
        var above = world.Add(new Button("above") { Place = new(100, 0, 200, 200), Clicked = () => log.Add("above") });
        world.Add(new Image("picture") { Place = Place.Fill });
        Click(150, 50);
        above.Touchable = false;
        Click(150, 50);
        above.Touchable = true;
        above.Interactable = false;
        Click(150, 50);
        above.Clicked = above.Destroy;
        above.Interactable = true;
        Click(150, 50);
        Click(150, 50);
        Assert.Equal(["above", "below", "below"], log);
        Assert.Empty(world.Errors);
    }

    [Fact]
    public void What_the_game_binds_can_be_replaced_and_what_the_layout_binds_stays()
    {
        var button = world.Add(
            new Button("b")
            {
                Place = new(0, 0, 100, 100),
                Does = () => log.Add("layout"),
                Clicked = () => log.Add("old"),
            }
        );
        button.Clicked = () => log.Add("new");
        button.Click();
        world.Input.Move(50, 50);
        world.Input.Press();
        world.Input.Move(500, 500);
        world.Input.Release();
        world.Step(0.01f);
        Assert.Equal(["layout", "new"], log);
    }

    [Fact]
    public void A_field_takes_what_is_typed_until_a_press_lands_elsewhere()
    {
        var field = world.Add(new InputField("f", "", new(30, SKColors.White)) { Place = new(0, 0, 200, 60) });
        world.Add(new Button("b") { Place = new(300, 0, 100, 100) });
        foreach (var x in (int[])[50, 350])
        {
            Click(x, 30);
            world.Input.Typed("1");
            world.Step(0.01f);
        }
        Assert.Equal("1", field.Value);
    }

    [Fact]
    public void A_press_just_beside_a_small_button_still_hits_it()
    {
        world.Add(
            new Button("small")
            {
                Place = new(100, 100, 40, 40),
                Reach = 10,
                Clicked = () => log.Add("hit"),
            }
        );
        Click(92, 120);
        Click(148, 148);
        Click(88, 120);
        Assert.Equal(["hit", "hit"], log);
    }

    ScrollView List(int rows, Action<int>? clicked = null)
    {
        var content = new Column("Content")
        {
            Place = new(0, 0, 0, 0) { Anchors = new(0, 0, 1, 0) },
            Gap = 10,
        };
        var list = world.Add(
            new ScrollView("List", content, new Scrollbar("Bar", "", "") { Place = new(380, 0, 20, 500) }) { Place = new(0, 0, 400, 500) }
        );
        for (var i = 0; i < rows; i++)
        {
            var row = i;
            content.Add(new Button($"{i}") { Place = new(0, 0, 0, 90), Clicked = () => clicked?.Invoke(row) });
        }
        world.Step(0.01f);
        return list;
    }

    [Fact]
    public void A_long_list_keeps_only_the_rows_in_view_alive_and_a_pull_is_not_a_click()
    {
        var clicked = new List<int>();
        var list = List(1000, clicked.Add);
        Assert.Equal(6, list.Content.Children.Count(r => r.InView));
        Assert.Equal(100_000 - 10 - 500, list.Longest);

        Click(50, 250);
        world.Input.Press();
        world.Input.Move(50, 150);
        world.Input.Release();
        world.Step(0.01f);
        Assert.Equal([2], clicked);
        Assert.Equal(100, list.Offset, 0.5f);

        list.Value = 0;
        Assert.True(list.Content.Children[999].InView);
        Assert.False(list.Content.Children[0].InView);
        list.Content.Children[999].Destroy();
        world.Step(0.01f);
        Assert.Equal(list.Longest, list.Offset);
    }

    [Fact]
    public void A_press_on_a_list_that_rolls_on_after_a_fling_only_stops_it()
    {
        var clicked = new List<int>();
        var list = List(1000, clicked.Add);
        Fling();
        var rolled = list.Offset;
        Assert.True(rolled > 100);

        Click(50, 250);
        world.Step(0.1f);
        Assert.Equal(rolled, list.Offset);
        Assert.Empty(clicked);
        Click(50, 250);
        Assert.Single(clicked);

        // Whoever leaves it while it rolls finds it standing still.
        Fling();
        list.Active = false;
        list.Active = true;
        Click(50, 250);
        Assert.Equal(2, clicked.Count);

        void Fling()
        {
            world.Input.Move(50, 450);
            world.Input.Press();
            world.Input.Move(50, 400);
            world.Step(0.01f);
            world.Input.Release();
            world.Step(0.1f);
        }
    }

    [Fact]
    public void Layouts_follow_what_is_in_them_until_they_are_switched_off()
    {
        var column = world.Add(
            new Column("c")
            {
                Place = new(0, 0, 300, 0),
                Gap = 5,
                Padding = (1, 2, 3, 4),
            }
        );
        SceneObject[] rows =
        [
            column.Add(new SceneObject { Place = new(0, 0, 0, 10) }),
            column.Add(new SceneObject { Place = new(0, 0, 0, 20) }),
            column.Add(new SceneObject { Place = new(0, 0, 0, 30) }),
        ];
        world.Step(0.01f);
        Assert.Equal([2f, 17f, 42f], rows.Select(r => r.Place.Y));
        Assert.Equal((296f, 76f), (rows[0].Width, column.Height));
        rows[1].Active = false;
        rows[0].Place = rows[0].Place with { Height = 50 };
        world.Step(0.01f);
        Assert.Equal(57, rows[2].Place.Y);
        column.Arranges = false;
        rows[0].Destroy();
        world.Step(0.01f);
        Assert.Equal(57, rows[2].Place.Y);
    }

    [Fact]
    public void A_row_finds_room_for_one_more()
    {
        var shared = new Row("shared")
        {
            Place = new(0, 0, 290, 40),
            Gap = 10,
            Shares = true,
        };
        var atTheRight = new Row("atTheRight")
        {
            Place = new(0, 0, 310, 40),
            Gap = 10,
            Align = Align.Right,
        };
        foreach (var row in new[] { world.Add(shared), world.Add(atTheRight) })
            for (var i = 0; i < 3; i++)
                row.Add(new SceneObject { Place = new(0, 0, 50, 20), Active = i < 2 });
        world.Step(0.01f);
        Assert.Equal([(0, 140, 40), (150, 140, 40)], Boxes(shared));
        Assert.Equal([(200, 50, 20), (260, 50, 20)], Boxes(atTheRight));

        shared.Children[2].Active = atTheRight.Children[2].Active = true;
        world.Step(0.01f);
        Assert.Equal([(0, 90, 40), (100, 90, 40), (200, 90, 40)], Boxes(shared));
        Assert.Equal([(140, 50, 20), (200, 50, 20), (260, 50, 20)], Boxes(atTheRight));

        static IEnumerable<(float X, float Width, float Height)> Boxes(Row row) =>
            row.Children.Where(child => child.Active).Select(child => (child.Place.X, child.Place.Width, child.Place.Height));
    }

    [Theory]
    [InlineData(400, 300)]
    [InlineData(1920, 1080)]
    [InlineData(3840, 2160)]
    [InlineData(900, 1600)]
    public void Points_go_to_the_canvas_and_back_at_any_window_and_in_a_turned_parent(int width, int height)
    {
        world.Stage.Resize(width, height);
        var turned = world.Add(
            new SceneObject("t")
            {
                Place = new(300, 200, 400, 100),
                Turn = 30,
                Scale = new(2),
            }
        );
        var child = world.Add(new SceneObject("c") { Place = new(10, 10, 50, 50) });
        turned.Add(child);
        child.Position = new(700, 400);
        Assert.Equal(700, child.Position.X, 0.01f);
        Assert.Equal(400, child.Position.Y, 0.01f);
        Assert.True(child.Contains(child.Position));
        Assert.Equal(Math.Min(width / 1920f, height / 1080f), world.Stage.Scale, 0.0001f);
    }

    [Fact]
    public void A_frame_in_which_nothing_changed_is_not_drawn()
    {
        var text = world.Add(new Text("t", new TextStyle(30, SKColors.White)) { Place = Place.Fill, Value = "12" });
        var hidden = world.Add(new Text("h", new TextStyle(30, SKColors.White)) { Active = false });
        Seen();
        text.Value = "12";
        hidden.Value = "13";
        world.Step(0.01f);
        Assert.False(world.Stage.Changed);
        text.Value = "13";
        Assert.True(world.Stage.Changed);
    }

    [Fact]
    public void A_broken_picture_costs_a_line_in_the_ledger_and_not_the_frame()
    {
        var file = Path.GetTempFileName();
        File.WriteAllText(file, "<svg this is none");
        var broken = new World(pictures: new Pictures(name => SvgOrNone(name, file)));
        broken.Add(new Image("i", "broken picture") { Place = Place.Fill });
        broken.Add(new Image("j", "no such picture") { Place = Place.Fill });
        broken.Stage.Picture().Dispose();
        broken.Pictures.Finish();
        broken.Stage.Picture().Dispose();
        Assert.Empty(broken.Errors);
        Assert.Contains(Missing.Lines, l => l.Contains("broken picture"));
        Assert.Contains("picture no such picture", Missing.Lines);
        File.Delete(file);

        static Drawing? SvgOrNone(string name, string file) => name == "broken picture" ? SvgFile.Load(file) : null;
    }

    [Fact]
    public void A_picture_stays_until_its_successor_is_painted_but_never_comes_back_from_before()
    {
        using var start = new ManualResetEventSlim(initialState: true);
        using var slow = new World(pictures: new(name => new(1, 1, (canvas, _, _, _) => Paint(canvas, name))));
        var image = slow.Add(new Image("i", "red") { Place = Place.Fill });
        Assert.Equal(SKColors.Red, Shown(painted: true));

        start.Reset();
        image.Picture = "lime";
        Assert.Equal(SKColors.Red, Shown());
        start.Set();
        Assert.Equal(SKColors.Lime, Shown(painted: true));

        image.Active = false;
        Assert.Equal(SKColors.Black, Shown());
        Assert.Equal(SKColors.Black, Shown());
        start.Reset();
        (image.Active, image.Picture) = (true, "blue");
        Assert.Equal(SKColors.Black, Shown());
        start.Set();
        Assert.Equal(SKColors.Blue, Shown(painted: true));

        void Paint(SKCanvas canvas, string name)
        {
            start.Wait();
            canvas.Clear(
                SKColor.Parse(
                    name == "red" ? "F00"
                    : name == "lime" ? "0F0"
                    : "00F"
                )
            );
        }

        SKColor Shown(bool painted = false)
        {
            if (painted)
            {
                slow.Stage.Picture().Dispose();
                slow.Pictures.Finish();
            }
            using var picture = slow.Stage.Picture();
            using var pixels = picture.PeekPixels();
            return pixels.GetPixelColor(10, 10);
        }
    }

    [Fact]
    public void A_picture_that_is_painted_quickly_is_in_the_first_frame_that_shows_it()
    {
        using var world = new World(pictures: new(_ => new(10, 10, (canvas, _, _, _) => canvas.Clear(SKColors.Red))));
        world.Stage.Patience = TimeSpan.FromMinutes(1);
        world.Add(new Image("i", "red") { Place = Place.Fill });
        using var frame = world.Stage.Picture();
        using var pixels = frame.PeekPixels();
        Assert.Equal(SKColors.Red, pixels.GetPixelColor(5, 5));
    }

    [Fact]
    public void While_a_window_is_pulled_the_sizes_on_the_way_are_not_painted()
    {
        using var start = new ManualResetEventSlim();
        var painted = 0;
        var pulled = new World(
            pictures: new Pictures(_ =>
                new(
                    10,
                    10,
                    (_, _, _, _) =>
                    {
                        start.Wait();
                        Interlocked.Increment(ref painted);
                    }
                )
            )
        );
        pulled.Add(new Image("i", "anything") { Place = Place.Fill });
        for (var width = 300; width < 400; width++)
        {
            pulled.Stage.Resize(width, 300);
            pulled.Stage.Picture().Dispose();
        }
        start.Set();
        pulled.Pictures.Finish();
        Assert.InRange(painted, 1, 20);
        pulled.Stage.Resize(350, 300); // one of them is wanted after all
        pulled.Stage.Picture().Dispose();
        pulled.Pictures.Finish();
        Assert.NotNull(pulled.Pictures.Get("anything", 350, 300, pulled.Stage.Scale).Image);
    }

    [Fact]
    public void The_painters_outlast_many_bursts_of_small_pictures()
    {
        var blank = new Drawing(2, 2, (_, _, _, _) => { });
        var pictures = new Pictures(_ => blank);
        for (var burst = 0; burst < 1000; burst++)
        {
            for (var picture = 0; picture < 20; picture++)
                pictures.Get($"{picture}", 2, 2, 1, new(Tint: new((uint)burst)));
            Assert.True(SpinWait.SpinUntil(() => pictures.Done == pictures.Asked, TimeSpan.FromSeconds(30)), $"stopped at burst {burst}");
        }
    }

    [Fact]
    public void A_closed_world_gives_its_pixels_back_and_is_not_held_by_the_thread_that_makes_its_sounds()
    {
        var (image, sounds) = OpenAndClose();
        World.Current = world;

        Assert.True(image.IsDisposed);
        for (var look = 0; look < 100 && sounds.IsAlive; look++)
        {
            Thread.Sleep(50);
            GC.Collect();
        }
        Assert.False(sounds.IsAlive);

        static (PackedImage, WeakReference) OpenAndClose()
        {
            using var closing = new World(pictures: new(_ => new(2, 2, (_, _, _, _) => { })));
            closing.Sounds.Prepare();
            var painted = closing.Pictures.Get("anything", 2, 2, 1);
            closing.Pictures.Finish();
            return (painted.Image!, new(closing.Sounds));
        }
    }

    [Fact]
    public void Preferences_survive_a_start_and_a_folder_that_cannot_be_written()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        var device = new Device(folder);
        device.Preferences.Set("BGM", 0);
        device.Preferences.Save();
        Assert.Equal((0, 1), (new Device(folder).Preferences.Get("BGM", 1), new Device(folder).Preferences.Get("SFX", 1)));
        File.WriteAllText(Path.Combine(folder, "file"), "");
        var locked = new Device(Path.Combine(folder, "file"));
        locked.Preferences.Set("BGM", 0);
        locked.Preferences.Save();
        Assert.NotNull(locked.Preferences.Trouble);
        Directory.Delete(folder, true);
    }
}
