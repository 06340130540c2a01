namespace Ferrowick;

/// <summary>
/// How many levels one press buys. The choice holds for all lists that show it. The steps keep to the right; where they have too little
/// room, all become narrower.
/// </summary>
public sealed class BuySteps : Row
{
    static readonly (int Levels, float Width)[] steps = [(1, 78), (10, 84), (100, 94), (1000, 104)];
    const float GapWidth = 8;
    public const float StepHeight = 58;

    readonly List<(int Levels, Segment Face, Image Lock)> buttons = [];
    int shown;

    public BuySteps(float room)
        : base("BuyMultiplier")
    {
        Align = Align.Right;
        Gap = GapWidth;
        var share = Math.Min(1, (room - (steps.Length - 1) * GapWidth) / steps.Sum(step => step.Width));
        foreach (var (levels, width) in steps)
        {
            var face = Add(
                new Segment($"x{levels}", $"×{levels}")
                {
                    Place = new(0, 0, width * share, StepHeight),
                    Does = () => Hub.SwitchBuyMultiplier(levels),
                }
            );
            var padlock = face.Add(new Image("SpectralLocker", "Kit/lock") { Active = false, Place = Place.At(1, 0, 34, 34, 12, -14) });
            buttons.Add((levels, face, padlock));
        }
    }

    protected override void OnFrame()
    {
        foreach (var (levels, face, padlock) in buttons)
        {
            face.Active = Story.KnowsTheBasics;
            padlock.Active = !Hub.AllowsBuying(levels);
        }
        if (shown == Hub.buyMultiplier)
            return;
        shown = Hub.buyMultiplier;
        foreach (var (levels, face, _) in buttons)
            face.Chosen = levels == shown;
    }
}
