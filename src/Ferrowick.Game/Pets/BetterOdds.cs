/*
 * Shows a rarity's old percentage and the points it gained in a toast whose constructor fixes text
 * and row, after which OnFrame derives shift, size and opacity from its age and finally destroys
 * it.
 */
namespace Ferrowick;

/// <summary>Tells for two seconds that a rarity has become more likely. Each such notice has a line of its own.</summary>
sealed class BetterOdds : Canvas
{
    const float Life = 2;
    const float FirstLineTop = 330;
    const float LineStep = 96;
    const float TextTop = 16;
    const float TextHeight = 54;

    float age;

    public BetterOdds(int line, PetRarity rarity, int old, int more)
        : base("EggNewProbabilities")
    {
        Layer = Layer.Front;
        Order = Orders.Toast;
        Touchable = false;
        Place = Place.At(0.5f, 0, 500, 88, MainCanvas.Wide ? -ListArea.Across / 2 : 0, FirstLineTop + line * LineStep);
        Children =
        [
            new Image("Face", "Kit/toast") { Place = Place.Fill },
            new Image("Orb", rarity.Orb()) { Place = new(28, 14, 56, 56) },
            new Text("WarningText", Lettering.Toast with { Align = Align.Left })
            {
                Key = rarity.NameKey(),
                Place = new(98, TextTop, 186, TextHeight),
            },
            new Text("OldVal", Lettering.Toast with { Align = Align.Right })
            {
                Value = $"{old}%",
                Place = new(286, TextTop, 86, TextHeight),
            },
            new Text("NewVal", Lettering.Toast with { Colour = Lettering.Mint })
            {
                Value = $"+{more}%",
                Place = new(374, TextTop, 104, TextHeight),
            },
        ];
    }

    protected override void OnFrame()
    {
        if ((age += World.Current.Real.Delta) >= Life)
        {
            Destroy();
            return;
        }
        Shift = new(0, 50 * age / Life);
        Scale = new(0.7f + 0.3f * Ease.Back(Math.Min(1, age / 0.25f)));
        // The smaller ramp wins: full after 0.1 seconds, falling over the last 0.3, so at age 1.85
        // it is 0.15 / 0.3 = 0.5. The return above keeps age below Life here.
        Opacity = Math.Min(1, Math.Min(age / 0.1f, (Life - age) / 0.3f));
    }
}
