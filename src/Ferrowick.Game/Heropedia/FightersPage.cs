/*
 * Builds a scrolling table in which each row is one step of FighterTable: its combat power on a
 * chip, then one cell for each attribute. The constructor lays out the heads first, since the list
 * starts below them, and then makes the rows through Row. Heads and cells share Columns,
 * ColumnWidth and the order of the attributes, which keeps each number under its icon. On the
 * first frame the list scrolls to the player's own row.
 */
using SkiaSharp;
using static Ferrowick.Staging;

namespace Ferrowick;

/// <summary>What a duellist can do at each combat power. The player's own row is golden. In portrait a row has two lines.</summary>
sealed class FightersPage : HeropediaPage
{
    const int RowsShownBelowOwn = 3;
    const float IconSide = 52;
    const float ChipHeight = 56;
    const float ChipLeft = 10;
    const float ChipPadding = 4;
    const float GapAfterChip = 14;
    const float FaceLeft = 2;
    const float FaceSide = 72;
    /// <summary>
    /// The part of the chip that the face covers: 2 + 72 - 10 - 4 = 60. The power then starts at 10
    /// + 4 + 60 = 74, just where the face ends.
    /// </summary>
    const float FaceRoom = FaceLeft + FaceSide - ChipLeft - ChipPadding;
    const float RightPadding = 10;
    const float CellInset = 6;

    // Within the head of a column.
    const float HeadIconTop = 8;
    const float HeadWordsTop = 58;
    const float HeadWordsInset = 2;
    static readonly SKColor Band = new(0x9A, 0x64, 0x40, 34);

    static readonly (string Attr, string Icon, string Key)[] attributes =
    [
        ("hp", "Icons/heart", "attr_life"),
        ("damage", "Icons/power", "attr_damage"),
        ("critical_chance", "Icons/star", "attr_critical"),
        ("critical_damage", "Icons/bolt", "attr_hit"),
        ("hp_regen", "Icons/plus", "attr_heals"),
        ("defense", "Icons/shield", "attr_defense"),
        ("flee", "Icons/speed", "attr_dodge"),
        ("counter_atk", "Icons/arrows", "attr_counter"),
        ("laceration", "Icons/sword", "attr_cut"),
        ("bleed", "Icons/tear", "attr_bleeding"),
        ("bleed_resist", "Icons/bandage", "attr_resist"),
    ];

    /// <summary>
    /// Set by an initializer, so it is ready when the constructor makes the rows, which compare
    /// their index with it.
    /// </summary>
    readonly int ownRow = FighterTable.Row(Hub.GetOnlineTotalStrenght(false));
    readonly ScrollView list;

    static int Lines => Wide ? 1 : 2;
    /// <summary>
    /// Rounds up so that the last attributes still get a place: one line gives 11 columns, two
    /// lines give (11 + 1) / 2 = 6, with five attributes on the second line.
    /// </summary>
    static int Columns => (attributes.Length + Lines - 1) / Lines;
    static float FirstColumn => Wide ? 190 : 170;
    static float ColumnWidth => (ListWidth - FirstColumn - RightPadding) / Columns;
    static float LineHeight => Wide ? 76 : 60;

    public FightersPage()
    {
        var heads = Add(Heads(ListWidth, Lines * HeadHeight + Gap));
        AddHead("Icons/power", "cp", 0, (Lines - 1) * HeadHeight / 2, FirstColumn);
        // In portrait the seventh attribute, i = 6, goes to column 0 of the second line. The
        // whole-number division has to come before the multiplication by HeadHeight.
        foreach (var (i, (_, icon, key)) in attributes.Index())
            AddHead(icon, key, FirstColumn + i % Columns * ColumnWidth, i / Columns * HeadHeight, ColumnWidth);
        list = AddList(heads, Enumerable.Range(0, FighterTable.Rows).Select(Row));

        void AddHead(string icon, string key, float x, float y, float width)
        {
            heads.Add(Decor(icon, x + (width - IconSide) / 2, y + HeadIconTop, IconSide));
            heads.Add(Caption(key, HeadStyle, new(x + HeadWordsInset, y + HeadWordsTop, width - 2 * HeadWordsInset, 34)));
        }
    }

    /// <summary>
    /// Aims three rows past the player's own, so that some rows after it show too, and stops at the
    /// last row. The index fits Children because the rows are added in table order.
    /// </summary>
    protected override void OnFirstFrame() =>
        list.Reveal(list.Content.Children[Math.Min(ownRow + RowsShownBelowOwn, FighterTable.Rows - 1)]);

    SceneObject Row(int index)
    {
        var height = Lines * LineHeight;
        var chipTop = (height - ChipHeight) / 2;
        var chipWidth = FirstColumn - ChipLeft - GapAfterChip;
        // Only the player's row in landscape has a face, and there the power gives up this width
        // to it.
        var faceRoom = index == ownRow && Wide ? FaceRoom : 0;
        SceneObject row = index == ownRow ? new Image("Own", "Kit/segment-active") : StripedRow(index);
        row.Place = new(0, 0, 0, height);
        row.Add(Decor("Kit/chip", ChipLeft, chipTop, chipWidth, ChipHeight));
        row.Add(
            new Text("Power", Lettering.Toast)
            {
                Value = MainBehaviour.InFull(FighterTable.Power(index)),
                Place = new(ChipLeft + ChipPadding + faceRoom, chipTop, chipWidth - 2 * ChipPadding - faceRoom, ChipHeight),
            }
        );
        if (faceRoom > 0)
            row.Add(Decor("portrait " + Hub.OwnRecipeOnFoot, FaceLeft, 0, FaceSide));
        foreach (var (i, (attr, _, _)) in attributes.Index())
        {
            var (line, column) = Math.DivRem(i, Columns);
            var place = new Place(
                FirstColumn + column * ColumnWidth,
                line * LineHeight + CellInset,
                ColumnWidth,
                LineHeight - 2 * CellInset
            );
            // Alternates over columns and lines like a chessboard. A transparent cell lets the
            // colour of the row show through.
            var ground = (column + line) % 2 == 1 ? Band : SKColors.Transparent;
            row.Add(Cell(ground, FighterTable.Text(attr, index), NumberStyle with { Size = 29 }, place));
        }
        return row;
    }
}
