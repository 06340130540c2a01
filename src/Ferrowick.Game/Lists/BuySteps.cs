namespace Ferrowick;

/// <summary>How many levels one press buys. The choice holds for all lists that show it.</summary>
public sealed class BuySteps : SceneObject
{
    static readonly (int Levels, float Width)[] steps = [(1, 78), (10, 84), (100, 94), (1000, 104)];
    const float Gap = 8;
    public const float StepHeight = 58;

    public static float AllWidth => steps.Sum(step => step.Width) + (steps.Length - 1) * Gap;

    readonly List<(int Levels, Segment Face)> buttons = [];
    readonly Image spectralLocker;
    int shown;

    public BuySteps()
        : base("BuyMultiplier")
    {
        float x = 0;
        foreach (var (levels, width) in steps)
        {
            var button = Add(
                new Segment($"x{levels}", $"×{levels}")
                {
                    Place = new(x, 0, width, StepHeight),
                    Does = () => Hub.SwitchBuyMultiplier(levels),
                }
            );
            buttons.Add((levels, button));
            x += width + Gap;
        }
        spectralLocker = buttons[^1]
            .Face.Add(new Image("SpectralLocker", "Kit/lock") { Active = false, Place = Place.At(1, 0, 34, 34, 12, -14) });
    }

    protected override void OnFrame()
    {
        foreach (var (_, face) in buttons)
            face.Active = Story.KnowsTheBasics;

        // The spectral dwarf's skill does not allow ×1000.
        spectralLocker.Active = Hub.spectralDwarf;
        if (shown == Hub.buyMultiplier)
            return;
        shown = Hub.buyMultiplier;
        foreach (var (levels, face) in buttons)
            face.Chosen = levels == shown;
    }
}
