/*
 * Builds the page in its constructor: a strip of four heads, and under it a list with one striped
 * row for each entry of PetTable.Rows. Heads and values both get their places from InColumn, which
 * reads the column edges, so moving an edge moves both. Wide, read while the page is built,
 * chooses edges, sizes and alignment.
 */
using static Ferrowick.Staging;

namespace Ferrowick;

/// <summary>Every pet, with its power and what it learns at levels 25 and 50.</summary>
sealed class PetsPage : HeropediaPage
{
    const float RowHeight = 104;
    const float NameX = 124;
    const float AfterName = 6;
    const float PictureInset = 2;
    const float ColumnPadding = 4;
    const float HeadIconIndent = 20;

    /// <summary>In landscape a head's icon stands before its words, and the values line up with the words.</summary>
    const float IconRoom = 80;

    static readonly (string Icon, string Key)[] columns =
    [
        ("Icons/paw", "pet"),
        ("Icons/power", "pet_power"),
        ("Icons/egg-plain", "pet_25"),
        ("Icons/egg-rare", "pet_50"),
    ];

    /// <summary>Where each column begins, and where the last one ends.</summary>
    readonly float[] edges = Wide ? [0, 520, 820, 1240, ListWidth] : [0, 300, 470, 678, ListWidth];

    public PetsPage()
    {
        var heads = Add(Heads(ListWidth, Wide ? 80 : HeadHeight));
        foreach (var (i, (icon, key)) in columns.Index())
        {
            var iconSide = Wide ? 52 : 48;
            // Portrait centres the icon over its column: the second gets (300 + 470 - 48) / 2 =
            // 361. In landscape it ends 20 + 52 = 72 into the column, within IconRoom.
            var iconLeft = Wide ? edges[i] + HeadIconIndent : (edges[i] + edges[i + 1] - iconSide) / 2;
            heads.Add(Decor(icon, iconLeft, Wide ? 12 : 8, iconSide));
            heads.Add(
                Wide
                    ? Caption(key, HeadStyle with { Size = 29, Align = Align.Left }, InColumn(i, 0, 76))
                    : Caption(key, HeadStyle, InColumn(i, 54, 34))
            );
        }
        AddList(heads, PetTable.Rows.Select(Row));
    }

    /// <summary>
    /// Reads the next edge too, so the column must be 0 to 3. Column 1 in portrait starts at 304
    /// and is 470 - 304 - 4 = 162 wide.
    /// </summary>
    Place InColumn(int column, float y, float height)
    {
        var left = edges[column] + (Wide ? IconRoom : ColumnPadding);
        return new(left, y, edges[column + 1] - left - ColumnPadding, height);
    }

    SceneObject Row(Pet pet, int index)
    {
        var row = StripedRow(index);
        row.Place = new(0, 0, 0, RowHeight);
        row.Add(Decor($"Images/UI/Pets/Pets/{pet.petName}", 12, PictureInset, RowHeight - 2 * PictureInset));
        var nameStyle = Lettering.RowName with { Size = Wide ? 36 : 29, Wrap = true };
        row.Add(Caption("PVPPets/" + pet.petName, nameStyle, new(NameX, 0, edges[1] - NameX - AfterName, RowHeight)));
        string[] values = [$"+{pet.BaseCP()}", Pet.Describe(pet.lvl25Effect, pet.Value25), Pet.Describe(pet.lvl50Effect, pet.Value50)];
        var style = Lettering.Value with { Size = Wide ? 34 : 28, Align = Wide ? Align.Left : Align.Centre, Wrap = true };
        // Column 0 already holds picture and name, hence the shift by one.
        foreach (var (i, value) in values.Index())
            row.Add(Words(value, style, InColumn(i + 1, 0, RowHeight)));
        return row;
    }
}
