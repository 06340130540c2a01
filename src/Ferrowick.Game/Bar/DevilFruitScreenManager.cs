using static Ferrowick.BarPieces;

namespace Ferrowick;

/// <summary>What an odd fruit does, and all the talents that may be in one.</summary>
public sealed class DevilFruitScreenManager : Popup<DevilFruitScreenManager>
{
    const float Across = 888;
    const float Inner = Across - 2 * Margin;
    const int Columns = 8;
    const float Talent = 84;
    const float Gap = 8;
    const float TalentsMargin = 20;

    // The fruit stands in a glow, and the text begins to the right of both.
    const float GlowSide = 260;
    const float GlowLeft = 40;
    const float FruitWidth = 192;
    const float FruitColumn = 244;

    public static void Show()
    {
        Hub.Calls.Sound(Sfx.Press);
        Open(new DevilFruitScreenManager());
    }

    DevilFruitScreenManager()
        : base("DevilFruitScreenManager", "devil_fruit", Across, 850)
    {
        var talents = new Grid("Talents", Columns, Talent, Talent)
        {
            Gap = Gap,
            Place = new(TalentsMargin, TalentsMargin, Inner - 2 * TalentsMargin, 0),
            Children = [.. InnateAbility.Rows.Select(talent => new Image(talent.attrName, talent.attrIconPath))],
        };
        Content =
        [
            Picture("Kit/glow", GlowLeft, 70, GlowSide, GlowSide),
            Picture("Art/odd-fruit", GlowLeft + (GlowSide - FruitWidth) / 2, 86, FruitWidth, 224),
            Words(
                "bar_fruit_info",
                Lettering.Body with
                {
                    Size = 33,
                    Align = Align.Left,
                },
                Margin + FruitColumn,
                76,
                Inner - FruitColumn,
                254
            ),
            Piece("panel-inset", Margin, 344, Inner, 312, talents),
            Words("bar_fruit_sources", Lettering.Remark with { Size = 29, Align = Align.Centre, Wrap = true }, Margin, 674, Inner, 110),
        ];
    }
}
