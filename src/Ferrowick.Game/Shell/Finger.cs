namespace Ferrowick;

/// <summary>The pointing hand. It taps at its goal and stands where it hides nothing that one wants to read there.</summary>
sealed class Finger : Image
{
    const float HandSide = 104;
    const float SecondsPerTap = 0.9f;
    const float TapDistance = 20;
    const float SparkSide = 110;

    /// <summary>It knocks at the stone so many times. After that it goes on silently, because the player may have left his desk.</summary>
    const int Knocks = 6;
    const float FadeInSeconds = 0.2f;

    /// <summary>How far into its goal the fingertip reaches: not as far as the price on a button.</summary>
    const float Reach = 24;

    /// <summary>At a tab it stands so much higher, beside the icon, because the name of the next tab is below it.</summary>
    const float AboveNames = 24;

    public readonly SceneObject Goal;
    readonly Vector2 direction;
    readonly bool showsTaps;
    float time;

    public Finger(SceneObject goal)
        : base("RarirevTutorial", "Icons/hand")
    {
        Goal = goal;
        showsTaps = goal == MainCanvas.instance!.topView.cave.mark;

        // Below its goal it would hide what one wants to read there: a list's heading, the next price, the name of a door. So it comes
        // from the right, but for the growth fund, which has the shop there. In portrait the shop itself is so near to the window's edge
        // that a hand beside it would be cut off: there it comes from above.
        direction =
            showsTaps ? new(0, 1)
            : goal.Parent == MainCanvas.instance.topView.growthButton ? new(1, 0)
            : goal == MainCanvas.instance.topView.shopButton && !MainCanvas.Wide ? new(0, -1)
            : new(-1, 0);
        Turn = -MathF.Atan2(direction.X, direction.Y) * 180 / MathF.PI;
        Opacity = 0;
        Place = new(0, 0, HandSide, HandSide);
        // The pivot is the fingertip.
        Pivot = new(0.44f, 0.93f);
    }

    protected override void OnFrame()
    {
        var beats = (int)(time / SecondsPerTap);
        time += World.Current.Real.Delta;
        Opacity = Math.Min(1, Opacity + World.Current.Real.Delta / FadeInSeconds);
        var away = MathF.Abs(MathF.Sin(time / SecondsPerTap * MathF.PI)) * TapDistance;
        var toEdge = new Vector2(Goal.Width, Goal.Height) / 2 * direction;
        Position = MainCanvas.Middle(Goal) - toEdge + (Reach - away) * direction + new Vector2(0, Goal is Tab ? AboveNames : 0);

        // At the stone it shows what a tap does, with a spark and a knock.
        if (showsTaps && (int)(time / SecondsPerTap) > beats)
            SimulateFakeTouch(heard: beats < Knocks);
    }

    void SimulateFakeTouch(bool heard)
    {
        if (heard)
            Hub.Calls.TownSound("som_tutorial_animacao_topo");
        MainCanvas.instance!.particleArea.Add(new HitStar(SparkSide)).Position = Position;
    }
}
