using System.Globalization;
using static Ferrowick.Dice;

namespace Ferrowick;

/// <summary>The dice of the table, each better than the one before.</summary>
public enum Dice
{
    GOLD_D_DICE,
    RED_D_DICE,
    PURPLE_D_DICE,
    METEOR_D_DICE,
}

/// <summary>What a side of a die pays: so much of an item of <see cref="ItemTable"/>, or a hero by his name.</summary>
public readonly record struct DieFace(string item, string amount)
{
    /// <summary>The item or hero whose picture is on the side.</summary>
    public string Shown => item == "hero" ? amount : item;

    public string NameKey =>
        item switch
        {
            "hero" => $"Heroes/{amount}",
            "bau_normal" => "common_chest",
            "bau_raro" => "rare_chest",
            "bau_lendario" => "legendary_chest",
            "primordial_egg" => "primordial_egg",
            _ when item.StartsWith("pocao") => $"Misc/{item}",
            _ => $"Sides/{item}",
        };

    public int Count => int.TryParse(amount, CultureInfo.InvariantCulture, out var count) ? count : 1;
}

/// <summary>
/// The six sides of each die: up, down, toward the player, away from him, right, left. The last side wins the next better die, if there is
/// one.
/// </summary>
public static class DieTable
{
    // csharpier-ignore
    static readonly Dictionary<Dice, string> rows = new()
    {
        [GOLD_D_DICE]   = "gold;100   fragment_n;20    gold;50       bau_normal;1       pocao_forca_media;1  red_d_dice;1",
        [RED_D_DICE]    = "gold;150   fragmento_r;20   bau_raro;1    pocao_forca_grande;1  pocao_esfera_azul;2  purple_d_dice;1",
        [PURPLE_D_DICE] = "gold;400   fragmento_sr;20  bau_raro;3    bau_lendario;1     pocao_asa;1          meteor_d_dice;1",
        [METEOR_D_DICE] = "gold;1500  fragmento_ur;20  bau_lendario;3  primordial_egg;1  pocao_olho;3         hero;anjo",
    };

    static readonly Dictionary<Dice, DieFace[]> dice = rows.ToDictionary(
        row => row.Key,
        row =>
            row.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries)
                .Select(face => face.Split(';'))
                .Select(face => new DieFace(face[0], face[1]))
                .ToArray()
    );

    public static IReadOnlyList<DieFace> Of(Dice die) => dice[die];

    /// <summary>The ids of the dice in lists of rewards.</summary>
    static readonly string[] names = ["golden_d_dice", "red_d_dice", "purple_d_dice", "meteor_d_dice"];

    public static string Name(this Dice die) => names[(int)die];

    public static Dice? Named(string reward) => Array.IndexOf(names, reward) is >= 0 and var die ? (Dice)die : null;
}
