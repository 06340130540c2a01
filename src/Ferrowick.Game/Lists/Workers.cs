namespace Ferrowick;

/// <summary>
/// The workers in a building's picture. One falls in for each level and stays, until the picture is full.
/// Their number follows from the level alone, so they are back after a load and gone after a rebirth.
/// </summary>
public sealed class Workers(string name) : SceneObject(name)
{
    const int Ranks = 2;
    const int InARank = 5;
    const float FallSeconds = 0.35f;
    const float BounceSeconds = 0.16f;
    const float BounceHeight = 9;
    const float SecondsBetweenWorkers = 0.035f;
    const float FigureCanvas = 42;
    const float RankDepth = 5;

    /// <summary>For each place, the game time at which its worker began to fall.</summary>
    readonly double[] dropped = [.. Enumerable.Repeat(double.NegativeInfinity, Room)];
    (string Who, int Stars) kind;
    int hired;
    bool waitingToFall;
    bool painted;
    double restsFrom;

    public const int Room = Ranks * InARank;

    /// <summary>How many can be seen.</summary>
    public int Standing => waitingToFall ? 0 : hired;

    /// <summary>The crew of an evolved building stays away until the evolution has been shown.</summary>
    public void Show(string building, int level)
    {
        var crew = Cast.Places.Knows(building) ? Cast.Places.Worker(building) : default;
        var count = crew == default ? 0 : Math.Min(level, Room);
        if ((crew, count) == (kind, hired))
            return;
        waitingToFall |= crew != kind && EvolutionScreen.instance != null;
        kind = crew;
        hired = count;
        Redraw();
    }

    /// <summary>The workers of these levels fall in, one after the other, as far as there is room.</summary>
    public void Drop(int levelBefore, int levelNow)
    {
        if (levelBefore >= Room)
            return;
        for (var place = levelBefore; place < Math.Min(levelNow, Room); place++)
            LetFall(place, after: (place - levelBefore) * SecondsBetweenWorkers);

        // The first level has an announcement of its own.
        if (levelNow > 1)
            Land();
    }

    /// <summary>The thud comes when their feet touch the ground.</summary>
    void Land() => After(FallSeconds, () => Hub.Calls.TownSound(Sfx.Landing));

    void LetFall(int place, float after)
    {
        dropped[place] = World.Current.Game.Now + after;
        restsFrom = Math.Max(restsFrom, dropped[place] + FallSeconds + BounceSeconds);
        painted = false;
    }

    protected override void OnFrame()
    {
        if (waitingToFall && EvolutionScreen.instance is null)
        {
            waitingToFall = false;
            for (var place = 0; place < hired; place++)
                LetFall(place, after: 0);
            Land();
        }

        // Once all have landed they keep still, and cost no frame.
        if (Standing > 0 && !painted)
            Redraw();
    }

    protected override void OnDraw(Painter painter)
    {
        if (Standing == 0 || Figures.instance is not { } figures)
            return;
        painted = World.Current.Game.Now >= restsFrom && figures.Waiting == 0;
        for (var rank = Ranks - 1; rank >= 0; rank--)
        for (var place = rank; place < hired; place += Ranks)
            Draw(painter, figures, place);
    }

    /// <summary>The ranks take turns, and each fills from the left. The back rank stands in the gaps of the front one.</summary>
    void Draw(Painter painter, Figures figures, int place)
    {
        var age = (float)(World.Current.Game.Now - dropped[place]);
        if (age < 0)
            return;
        var lift =
            age < FallSeconds ? (1 - age * age / (FallSeconds * FallSeconds)) * painter.Size.Y
            : age < FallSeconds + BounceSeconds ? BounceHeight * MathF.Sin((age - FallSeconds) / BounceSeconds * MathF.PI)
            : 0;
        var x = (place + 1) * painter.Size.X / (Room + 1);
        var y = painter.Size.Y + RankDepth - place % Ranks * RankDepth - lift;
        var frame = figures.Get(kind.Who, (int)(FigureCanvas * painter.Scale), kind.Stars);
        painted &= figures.Waiting == 0;
        var unit = 1 / painter.Scale;
        painter.Image(frame.Image, x + frame.X * unit, y + frame.Y * unit, frame.Width * unit, frame.Height * unit);
    }
}
