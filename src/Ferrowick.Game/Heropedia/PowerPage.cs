/*
 * Builds two tables of the same shape, heroes and mounts, side by side in landscape and one above
 * the other in portrait. The constructor hands AddTable the title's key, a corner, the numbers and
 * a function that picks an example picture for a rarity. AddTable puts the heads from StarHeads on
 * top and one row per rarity below. Both place their columns by ColumnWidth, so heads and cells
 * stay in line.
 */
using SkiaSharp;
using static Ferrowick.Staging;

namespace Ferrowick;

/// <summary>The combat power of heroes and of mounts, by rarity and stars. Each row has its rarity's colour and an example.</summary>
sealed class PowerPage : HeropediaPage
{
    const float FirstColumn = 300;
    const float HeadsHeight = 110;
    const float TableGap = 30;
    const int StarColumns = 4;
    const float StarSide = 48;
    const float StarPitch = 34;
    const float ExampleInset = 4;
    const float NameLeft = 132;
    const float AfterWords = 6;
    const float CellInset = 14;
    const float CellGap = 12;
    const float TitleLeft = 26;
    const float AfterTitle = 4;

    /// <summary>The lower rim of the heads' picture, which the title keeps clear of.</summary>
    const float HeadsRim = 6;
    /// <summary>
    /// One ground per rarity, in the order of the enum's values. AddTable also divides the height
    /// by this length, so a new rarity needs a tint here and a row in both power arrays.
    /// </summary>
    static readonly SKColor[] tints = [0xFFE4E1EC, 0xFFDCF2C4, 0xFFCFE6FF, 0xFFE8D6FF, 0xFFFFE9A0];

    /// <summary>
    /// Only the side along which the tables are stacked is halved, after the gap is taken off.
    /// Sheet - TableSize therefore puts the second table in the far corner: for a side of 1000 each
    /// table gets 485, and the second starts at 515.
    /// </summary>
    static Vector2 TableSize => Wide ? Sheet with { X = (Sheet.X - TableGap) / 2 } : Sheet with { Y = (Sheet.Y - TableGap) / 2 };
    static float ColumnWidth => (TableSize.X - FirstColumn) / StarColumns;

    public PowerPage()
    {
        AddTable("cp_heroes", Vector2.Zero, Hero.PowerByStars, SomeHero);
        AddTable("cp_mounts", Sheet - TableSize, EffectiveItem.PowerByStars, SomeMount);
    }

    /// <summary>The second of a rarity, since the very first hero is the player himself.</summary>
    static string SomeHero(Rarity rarity) => "figure " + HeroTable.Rows.Where(hero => hero.Rarity == rarity).ElementAt(1).Key;

    /// <summary>
    /// First throws if a rarity has no item, so effectiveItems must be filled before the page is
    /// built.
    /// </summary>
    static string SomeMount(Rarity rarity) => MainBehaviour.effectiveItems.Values.First(item => item.rarity == rarity).Picture;

    void AddTable(string key, Vector2 corner, int[][] powerByStars, Func<Rarity, string> example)
    {
        var table = Add(new SceneObject("Table") { Place = new(corner.X, corner.Y, TableSize.X, TableSize.Y) });
        table.Add(StarHeads(key));
        var pitch = (TableSize.Y - HeadsHeight) / tints.Length;
        var height = pitch - Gap;
        foreach (var (i, rarity) in Enum.GetValues<Rarity>().Index())
        {
            var row = table.Add(new Slab("Row", tints[i]) { Place = new(0, HeadsHeight + Gap + i * pitch, TableSize.X, height) });
            // The picture grows with the row and ends at x = height, since 8 + height - 8 =
            // height. A row taller than NameLeft would push it under the name.
            row.Add(Decor(example(rarity), 8, ExampleInset, height - 2 * ExampleInset));
            row.Add(
                Caption(
                    rarity.Key(),
                    Lettering.RowName with
                    {
                        Size = 30,
                        Wrap = true,
                    },
                    new(NameLeft, 0, FirstColumn - NameLeft - AfterWords, height)
                )
            );
            // The index is the number of stars. A row may have at most StarColumns numbers, or its
            // cells run past the table's right end.
            foreach (var (stars, power) in powerByStars[i].Index())
            {
                var place = new Place(FirstColumn + stars * ColumnWidth, CellInset, ColumnWidth - CellGap, height - 2 * CellInset);
                row.Add(Cell(Light, $"+{power}", NumberStyle with { Size = 35 }, place));
            }
        }
    }

    static Image StarHeads(string key)
    {
        var heads = Heads(TableSize.X, HeadsHeight);
        heads.Add(
            Caption(
                key,
                Lettering.Button with
                {
                    Align = Align.Left,
                },
                new(TitleLeft, 0, FirstColumn - TitleLeft - AfterTitle, HeadsHeight - HeadsRim)
            )
        );
        for (var stars = 0; stars < StarColumns; stars++)
        {
            var left = FirstColumn + stars * ColumnWidth;
            // No stars is shown as a single empty star, so there is at least one picture to
            // centre.
            var drawn = Math.Max(1, stars);
            // Centres the whole group. Stars overlap, as the pitch is smaller than their side:
            // three take 48 + 2 * 34 = 116.
            var firstStar = left + (ColumnWidth - StarSide - (drawn - 1) * StarPitch) / 2;
            for (var i = 0; i < drawn; i++)
                heads.Add(Decor(stars == 0 ? "Icons/star-empty" : "Icons/star", firstStar + i * StarPitch, 12, StarSide));
            heads.Add(Caption($"stars_{stars}", HeadStyle, new(left, 60, ColumnWidth - AfterWords, 36)));
        }
        return heads;
    }
}
