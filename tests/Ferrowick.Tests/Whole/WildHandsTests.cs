using System.Collections.Concurrent;
using Ferrowick.Cloud;
using Ferrowick.Server;
using Ferrowick.Tests.Operators;

namespace Ferrowick.Tests.Whole;

/// <summary>What no list of cases thinks of: twenty players who are rich and press everything for ten minutes each.</summary>
public class WildHandsTests
{
    const int Players = 10;
    const float Minutes = 10;
    const float Frame = 0.05f;

    /// <summary>The ten minutes pass in seconds here, so a player calls far more often than a server would let a real one.</summary>
    static readonly ServerSettings lenient = new()
    {
        Limits = new()
        {
            CallsPerSecond = 100_000,
            CallsAtOnce = 100_000,
            RequestsPerSecond = 100_000,
        },
    };

    readonly ConcurrentBag<string> problems = [];
    readonly ConcurrentBag<string> reached = [];

    [Fact]
    public void Ten_who_play_alone_raise_no_error()
    {
        Parallel.For(0, Players, new() { MaxDegreeOfParallelism = 4 }, (int seed) => Play(seed, isOld: seed >= Players / 2, line: null));
        Assert.True(problems.IsEmpty, string.Join("\n", problems));
    }

    [Fact]
    public void Ten_on_one_server_whose_line_comes_and_goes_reach_every_online_screen_and_raise_no_error()
    {
        // The cloud is founded between two scheduled fights, because no boss can be summoned while one is on.
        var yesterdayAtThree = DateTime.UtcNow.Date.AddDays(-1).AddHours(3);
        using var cloud = new CloudFixture(place: CloudPlace.ServerOnSqlite, settings: lenient) { Now = yesterdayAtThree };
        cloud.Keep();
        cloud.Now = DateTime.UtcNow;
        RoomKeeper.Summon(cloud.Records, cloud.Now);
        cloud.Keep();
        var players = Enumerable
            .Range(Players, Players)
            .Select(seed => (seed, line: new TestLine(cloud.NextPlace())))
            .Select(player => new Thread(() => Play(player.seed, isOld: true, player.line)))
            .ToList();
        players.ForEach(player => player.Start());
        players.ForEach(player => player.Join());

        Assert.True(problems.IsEmpty, string.Join("\n", problems));
        Assert.Empty(OnlineScreens.Names.Except(reached));
    }

    [Fact]
    public void An_operator_who_presses_everything_in_the_console_raises_no_error()
    {
        using var console = new ConsoleFixture();
        console.Open();
        var hand = new WildHand(console.World, new(1), Frame);
        while (console.World.Real.Now < 60)
        {
            hand.Move();
            console.World.Input.Typed("a;<");
            console.World.Step(Frame);
        }
    }

    void Play(int seed, bool isOld, TestLine? line)
    {
        var random = new Random(seed);
        using var world = Game.Open(new Device { Random = new(seed) }, seed % 2 == 0, 640, 480, line);
        var hand = new WildHand(world, random, Frame);
        HashSet<string> screens = [];
        world.Try(() =>
        {
            while (LoadingScreenManager.instance != null)
                Step(world, line);
            if (isOld)
                GrowOld(seed);
            for (var end = world.Real.Now + 60 * Minutes; world.Real.Now < end && world.Errors.Count == 0; Step(world, line))
            {
                LetThingsHappen(world, random, line);
                if (random.Next(3) == 0)
                    hand.Move();
                screens.UnionWith(OnlineScreens.Open);
            }
            FirebaseManager.instance!.Close();
        });
        foreach (var screen in screens)
            reached.Add(screen);
        foreach (var error in world.Errors)
            problems.Add($"player {seed} after {world.Real.Now:0} s, {hand.LastMove}: {error.Where}: {error.Error}");
    }

    /// <summary>The game's time runs much faster than the cloud's, so a frame first waits for the answers that are on their way.</summary>
    static void Step(World world, TestLine? line)
    {
        SpinWait.SpinUntil(() => FirebaseManager.instance is not { Busy: true }, TimeSpan.FromSeconds(5));
        line?.Pass(Frame);
        world.Step(Frame);
    }

    /// <summary>Riches, pets, another window size, time away, and a line that is bad for much of the time.</summary>
    static void LetThingsHappen(World world, Random random, TestLine? line)
    {
        bool AboutEvery(float seconds) => random.Next((int)(seconds / Frame)) == 0;

        if (AboutEvery(30))
            Hub.AddRubies(BigInteger.Pow(10, random.Next(60)), true);
        if (AboutEvery(75))
            GivePets(random);
        if (AboutEvery(150))
            world.Stage.Resize(random.Next(400, 3840), random.Next(300, 2160));
        if (AboutEvery(200))
        {
            world.Left?.Invoke();
            world.Away?.Invoke(Math.Pow(10, random.Next(9)));
        }
        if (line != null && AboutEvery(10))
            ChangeWeather(line, random);
    }

    /// <summary>Mostly the line is good. Else it is cut, stalls, is slow, or loses one answer in four.</summary>
    static void ChangeWeather(TestLine line, Random random)
    {
        var weather = random.Next(12);
        line.Silent = weather == 1;
        line.Delay = weather == 2 ? random.NextDouble() * 4 : 0;
        line.LosesAnswer = weather == 3 ? _ => random.Next(4) == 0 : _ => false;
        if (weather == 0)
            line.Drop();
        else if (line.IsDropped)
            line.Restore();
    }

    /// <summary>He has played for months.</summary>
    static void GrowOld(int seed)
    {
        foreach (var building in Hub.Buildings.Values.ToList())
            Hub.LoadBuilding(building, 100 * seed);
        foreach (var hero in Hub.Heroes.Values.ToList())
            Hub.LoadHero(hero, 10 * seed);
        Hub.gold = 100_000;
        Hub.lagrima = 1_000_000;
        Hub.horns = 10_000;
        Battle.Day = 90 * seed;
    }

    static void GivePets(Random random)
    {
        Hub.unlockedPetsMenu = true;
        Hub.canAcessPets = true;
        Hub.gold += random.Next(20_000);
        foreach (var rarity in Enum.GetValues<PetRarity>())
            Hub.SetOrbs(rarity, random.Next(60));
        Hub.hatchingEgg[1] = new((EggType)random.Next(3), random.Next(-1, 2) * 5000, random.Next(300), random.Next(40), DateTime.UtcNow);
        Hub.SwitchScreen(MainBehaviour.PetsTab);
    }
}
