namespace Ferrowick.Tests.Whole;

/// <summary>What a walk has seen of the game. The screens are found by their classes, so that a new one cannot be forgotten.</summary>
sealed class Sightings : IDisposable
{
    static readonly string[] allScreens = [.. typeof(Game).Assembly.GetTypes().Where(IsScreen).Select(type => type.Name)];

    readonly Overlaps overlaps = new();
    readonly HashSet<string> shownClasses = [];
    readonly HashSet<string> roundButtons = [];
    readonly HashSet<string> shownRoundButtons = [];

    public IEnumerable<string> Covered => overlaps.Found;

    public IEnumerable<string> MissedScreens => allScreens.Except(shownClasses);

    /// <summary>A round button stays hidden until something is bound to it, so one that never showed itself may lead nowhere.</summary>
    public IEnumerable<string> HiddenButtons => roundButtons.Except(shownRoundButtons);

    /// <summary>Draws the game, so that missing pictures and texts without room are noted, and remembers what it shows.</summary>
    public void LookAt(GameFixture game)
    {
        game.Look();
        foreach (var thing in PartsOf(game.World))
        {
            if (thing.Running)
                shownClasses.Add(thing.GetType().Name);
            if (thing is RoundButton)
                roundButtons.Add(thing.Name);
            if (thing is RoundButton { Running: true })
                shownRoundButtons.Add(thing.Name);
        }
        overlaps.LookAt(game);
    }

    public void Dispose() => overlaps.Dispose();

    /// <summary>The thing and all that is in it. What is switched off is among them, but is not looked into.</summary>
    public static List<SceneObject> PartsOf(SceneObject top)
    {
        List<SceneObject> parts = [];
        Collect(top);
        return parts;

        void Collect(SceneObject part)
        {
            parts.Add(part);
            if (!part.Running)
                return;
            foreach (var child in part.Children)
                Collect(child);
        }
    }

    /// <summary>Most screens derive from <see cref="Screen{T}"/>. Those that open in a way of their own are known by their names.</summary>
    static bool IsScreen(Type type) =>
        !type.IsAbstract && type.IsAssignableTo(typeof(SceneObject)) && (DerivesFromScreen(type) || HasNameOfScreen(type));

    static bool DerivesFromScreen(Type? type) =>
        type is not null
        && ((type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Screen<>)) || DerivesFromScreen(type.BaseType));

    static bool HasNameOfScreen(Type type) =>
        type.Name.EndsWith("Screen") || type.Name.EndsWith("ScreenManager") || type == typeof(LootBagPanel);
}
