using System.Collections.Concurrent;

namespace Ferrowick.Tests.Whole;

/// <summary>What no list of cases thinks of: a player without a plan, who is rich and presses everything.</summary>
public class WildHandsTests
{
    const int Players = 20;
    const float Minutes = 10,
        Frame = 0.05f;

    static readonly Key[] keys =
    [
        Key.Space,
        Key.Escape,
        Key.Enter,
        Key.Tab,
        Key.Q,
        Key.W,
        Key.E,
        Key.R,
        Key.D1,
        Key.D2,
        Key.D3,
        Key.Up,
        Key.Down,
    ];

    [Fact]
    public void Ten_minutes_of_pressing_everything_raise_no_error()
    {
        ConcurrentBag<string> problems = [];
        Parallel.For(
            0,
            Players,
            new() { MaxDegreeOfParallelism = 4 },
            (int seed) =>
            {
                var random = new Random(seed);
                var world = Game.Open(new Device { Random = new(seed) }, seed % 2 == 0, 640, 480);
                var last = "nothing";
                while (LoadingScreenManager.instance != null)
                    world.Step(Frame);
                if (seed >= Players / 2)
                    GrowOld(seed);
                while (world.Real.Now < 60 * Minutes && world.Errors.Count == 0)
                {
                    if (random.Next(600) == 0)
                        Hub.AddRubies(BigInteger.Pow(10, random.Next(60)), true);
                    if (random.Next(1500) == 0)
                        GivePets(random);
                    if (random.Next(3000) == 0)
                        world.Stage.Resize(random.Next(400, 3840), random.Next(300, 2160));
                    if (random.Next(4000) == 0)
                    {
                        world.Left?.Invoke();
                        world.Away?.Invoke(Math.Pow(10, random.Next(9)));
                    }
                    if (random.Next(3) == 0)
                        last = Press(world, random) ?? last;
                    world.Step(Frame);
                }
                foreach (var error in world.Errors)
                    problems.Add($"player {seed} after {world.Real.Now:0} s, {last}: {error.Where}: {error.Error}");
            }
        );
        Assert.Empty(problems);
    }

    /// <summary>Half of them have played for months.</summary>
    static void GrowOld(int seed)
    {
        foreach (var building in Hub.Buildings.Values.ToList())
            Hub.LoadBuilding(building, 100 * seed);
        foreach (var hero in Hub.Heroes.Values.ToList())
            Hub.LoadHero(hero, 10 * seed);
        (Hub.gold, Hub.lagrima, Hub.horns, Battle.Day) = (100_000, 1_000_000, 10_000, 90 * seed);
    }

    static void GivePets(Random random)
    {
        (Hub.unlockedPetsMenu, Hub.canAcessPets, Hub.gold) = (true, true, Hub.gold + random.Next(20_000));
        foreach (var rarity in Enum.GetValues<PetRarity>())
            Hub.SetOrbs(rarity, random.Next(60));
        Hub.hatchingEgg[1] = new((EggType)random.Next(3), random.Next(-1, 2) * 5000, random.Next(300), random.Next(40), DateTime.UtcNow);
        Hub.SwitchScreen(MainBehaviour.PetsTab);
    }

    /// <summary>Mostly a button that can be seen, sometimes the wheel, a key, or a pull across the screen. Tells what it was.</summary>
    static string? Press(World world, Random random)
    {
        var (scale, height) = (world.Stage.Scale, world.Stage.Height);
        void Move(Vector2 at) => world.Input.Move(at.X * scale, (height - at.Y) * scale);
        Vector2 Anywhere() => new(random.NextSingle() * world.Stage.Width, random.NextSingle() * height);
        switch (random.Next(12))
        {
            case 0:
                var key = keys[random.Next(keys.Length)];
                world.Input.KeyDown(key);
                return $"key {key}";
            case 1:
                world.Input.Wheel(random.Next(-9, 10));
                return null;
            case 2:
                Move(Anywhere());
                world.Input.Press();
                Move(Anywhere());
                if (random.Next(2) == 0)
                    world.Step(Frame);
                world.Input.Release();
                return "a pull";
            default:
                var buttons = Buttons(world).ToList();
                if (buttons.Count == 0)
                    return null;
                var button = buttons[random.Next(buttons.Count)];
                var where = button.Where;
                Move(button.Position + new Vector2((0.5f - button.Pivot.X) * button.Width, (0.5f - button.Pivot.Y) * button.Height));
                world.Input.Press();
                if (random.Next(2) == 0)
                    world.Step(Frame);
                world.Input.Release();
                return where;
        }
    }

    static IEnumerable<Button> Buttons(SceneObject top) =>
        top.Running ? top.Children.SelectMany(Buttons).Concat(top is Button { Interactable: true } button ? [button] : []) : [];
}
