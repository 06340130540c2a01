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
    const float GlowLeft = -20;
    const float FruitWidth = 192;
    const float FruitColumn = 244;

    public static void Show()
    {
        Hub.Calls.Sound(Sfx.Press);
        Open(new DevilFruitScreenManager());
    }

    DevilFruitScreenManager()
        : base("DevilFruitScreenManager", "devil_fruit", Across)
    {
        var infoStyle = Lettering.Body with { Size = 33, Align = Align.Left };
        var talents = new Grid("Talents", Columns, Talent, Talent)
        {
            Gap = Gap,
            Place = new(TalentsMargin, TalentsMargin, Inner - 2 * TalentsMargin, 0),
            Children = [.. InnateAbility.Rows.Select(talent => new Image(talent.attrName, talent.attrIconPath))],
        };
        below = 70;
        Put(
            new SceneObject("Fruit")
            {
                Children =
                [
                    Picture("Kit/glow", GlowLeft, 0, GlowSide, GlowSide),
                    Picture("Art/odd-fruit", GlowLeft + (GlowSide - FruitWidth) / 2, 16, FruitWidth, 224),
                    Words("bar_fruit_info", infoStyle, FruitColumn, 6, Inner - FruitColumn, 254),
                ],
            },
            260,
            gap: 14
        );
        Put(Piece("panel-inset", talents), 312, gap: 18);
        Put(new Text("Sources", Lettering.Remark with { Size = 29, Align = Align.Centre, Wrap = true }) { Key = "bar_fruit_sources" }, 110);
        EndParchment(66);
    }
}
