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
            Place = new(20, 20, Inner - 40, 0),
            Children = [.. InnateAbility.Rows.Select(talent => new Image(talent.attrName, talent.attrIconPath))],
        };
        Content =
        [
            Picture("Kit/glow", Margin - 20, 70, 260, 260),
            Picture("Art/odd-fruit", Margin + 14, 86, 192, 224),
            Words("bar_fruit_info", Type.Body with { Size = 33, Align = Align.Left }, Margin + 244, 76, Inner - 244, 254),
            Piece("panel-inset", Margin, 344, Inner, 312, talents),
            Words("bar_fruit_sources", Type.Remark with { Size = 29, Align = Align.Centre, Wrap = true }, Margin, 674, Inner, 110),
        ];
    }
}
