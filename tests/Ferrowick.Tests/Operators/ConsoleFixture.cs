using System.Diagnostics;
using Ferrowick.Cloud;

namespace Ferrowick.Tests.Operators;

/// <summary>The operators' console without a window, on a cloud of its own unless it is given one.</summary>
public sealed class ConsoleFixture : IDisposable
{
    public const string Code = "31415926535897";

    const float Frame = 1 / 60f;
    static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(60);

    readonly LocalCloud ownCloud;

    public ConsoleFixture()
    {
        ownCloud = new(null, () => Device.Now().ToUniversalTime());
        Line = new(ownCloud);
        ConsoleCode.Set(Records, Code);
    }

    /// <summary>Its clock is stopped at noon on a Wednesday.</summary>
    public Device Device { get; } =
        new()
        {
            Now = () => new(2026, 12, 2, 12, 0, 0),
            LanguageCode = "en",
            Culture = new("en-US"),
        };
    public List<string> Log { get; } = [];
    public World World { get; private set; } = null!;
    public ConsoleScreenManager Screen { get; private set; } = null!;
    public TestLine Line { get; }
    public Records Records => ownCloud.Records;

    /// <summary>Starts the console, and waits for the gate and for the first count of the takings.</summary>
    public void Open(string code = Code, string rates = "", ICloud? cloud = null, TimeSpan? ratePatience = null)
    {
        // The console's seconds pass much faster than a server's, so only the fixture's own limit ends the wait at the gate.
        Start(new(code, rates, Log.Add) { RatePatience = ratePatience ?? LongestWait, GatePatience = double.PositiveInfinity }, cloud);
        Until(() => Screen.Gate != ConsoleGate.Pending && !Screen.Counting);
    }

    /// <summary>Starts the console, and waits for nothing.</summary>
    public void Start(ConsoleSettings settings, ICloud? cloud = null)
    {
        World = Game.OpenConsole(Device, settings, 1280, 720, cloud ?? Line);
        Screen = ConsoleScreenManager.instance!;
    }

    /// <summary>Clouds and rate services answer on other threads, so this waits by the machine's clock.</summary>
    public void Until(Func<bool> condition)
    {
        var watch = Stopwatch.StartNew();
        for (World.Step(Frame); !condition(); World.Step(Frame))
        {
            Assert.True(watch.Elapsed < LongestWait && World.Errors.Count == 0, $"It never came. {World.Errors.FirstOrDefault()}");
            Thread.Sleep(1);
        }
        World.Step(Frame);
    }

    /// <summary>A click through the real input on the newest button of that name that is on the screen.</summary>
    public void Click(string name)
    {
        var button = World.Below<Button>().Last(button => button.Running && button.Name == name);
        var at = button.Position;
        Assert.Same(button, World.Stage.At(at));
        World.Input.Move(at.X * World.Stage.Scale, (World.Stage.Height - at.Y) * World.Stage.Scale);
        World.Input.Press();
        World.Step(Frame);
        World.Input.Release();
        World.Step(Frame);
        World.Step(Frame);
    }

    /// <param name="line">"Android", "OrganicAndroid", "IOS" …</param>
    public string Takings(string line) =>
        Screen
            .Find("Base/ConsoleArea/Screen/Scroll Dashboard View/Content")!
            .Below<Text>()
            .Single(text => text.Name == line + "TodayPurchasesText")
            .Value;

    /// <summary>Draws the screen, until all that it shows is painted.</summary>
    public void Look()
    {
        World.Stage.Picture().Dispose();
        World.Pictures.Finish();
        Until(() => Figures.instance is not { Waiting: > 0 });
    }

    public void Dispose()
    {
        Screen?.Close();
        ownCloud.Dispose();
        Assert.Empty(World?.Errors ?? []);
    }
}
