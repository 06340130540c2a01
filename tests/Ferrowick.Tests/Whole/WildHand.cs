namespace Ferrowick.Tests.Whole;

/// <summary>A player without a plan, who presses whatever there is. He prefers the buttons that lead to other players.</summary>
sealed class WildHand(World world, Random random, float frame)
{
    // csharpier-ignore
    static readonly Key[] keys =
        [Key.Space, Key.Escape, Key.Enter, Key.Tab, Key.Q, Key.W, Key.E, Key.R, Key.D1, Key.D2, Key.D3, Key.Up, Key.Down];

    // csharpier-ignore
    static readonly HashSet<string> lures =
        ["Bar", "Enter", "FightBtn", "YesBtn", "SkipButton", "WorldBoss", "Join", "Rank", "ChatButton", "Options", "Mail", "Invitations"];

    /// <summary>What he did last, for the message of a failure.</summary>
    public string LastMove { get; private set; } = "nothing";

    /// <summary>Mostly a button, sometimes the wheel, a key, or a pull across the screen.</summary>
    public void Move()
    {
        switch (random.Next(12))
        {
            case 0:
                var key = keys[random.Next(keys.Length)];
                LastMove = $"key {key}";
                world.Input.KeyDown(key);
                break;
            case 1:
                world.Input.Wheel(random.Next(-9, 10));
                break;
            case 2:
                LastMove = "a pull";
                Pull(Anywhere(), Anywhere());
                break;
            case 3 or 4:
                PressOneOf(Buttons(world).Where(button => lures.Contains(button.Name) && world.Stage.At(Middle(button)) == button));
                break;
            default:
                PressOneOf(Buttons(world));
                break;
        }
    }

    static IEnumerable<Button> Buttons(SceneObject top) =>
        top.Running ? top.Children.SelectMany(Buttons).Concat(top is Button { Interactable: true } button ? [button] : []) : [];

    void PressOneOf(IEnumerable<Button> buttons)
    {
        if (buttons.ToList() is not { Count: > 0 } all)
            return;
        var button = all[random.Next(all.Count)];
        LastMove = button.Where;
        Pull(Middle(button), Middle(button));
    }

    /// <summary>Half of the time a frame passes while the button is down.</summary>
    void Pull(Vector2 from, Vector2 to)
    {
        PointAt(from);
        world.Input.Press();
        PointAt(to);
        if (random.Next(2) == 0)
            world.Step(frame);
        world.Input.Release();
    }

    void PointAt(Vector2 at) => world.Input.Move(at.X * world.Stage.Scale, (world.Stage.Height - at.Y) * world.Stage.Scale);

    Vector2 Anywhere() => new(random.NextSingle() * world.Stage.Width, random.NextSingle() * world.Stage.Height);

    static Vector2 Middle(Button button) =>
        button.Position + new Vector2((0.5f - button.Pivot.X) * button.Width, (0.5f - button.Pivot.Y) * button.Height);
}
