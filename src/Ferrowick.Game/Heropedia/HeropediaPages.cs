/*
 * Turns game data into Table objects, one for each page number given to Make. A table gets a
 * corner head, the heads of the other columns, and rows of strings whose first cell belongs under
 * the corner head. A cell may hold words or name a picture, as the rank icons and the pets do.
 * Power and Fighters build the two larger tables, and Make builds the others in place. Nothing is
 * kept between calls, so each call makes its table anew.
 */
using System.Globalization;

namespace Ferrowick;

/// <summary>The tables of the heropedia, made from the same numbers that the game plays with.</summary>
static class HeropediaPages
{
    static readonly string[] ranks = ["f", "e", "d", "c", "b", "a", "s", "ss"];
    static readonly string[] scores = ["0", "150", "500", "1000", "1500", "2500", "4000"];

    /// <summary>A win against somebody so many ranks higher or lower.</summary>
    static readonly int[] points = [0, 0, 0, 5, 10, 15, 30, 40, 60, 90, 130, 180, 240, 360];
    /// <summary>
    /// The index in points for a duel of equals, which brings 30. It must not be less than the
    /// highest own rank that has a row, 6 for "s", or Equal + other - own would fall below 0.
    /// </summary>
    const int Equal = 6;

    /// <summary>
    /// Fighters takes both the heads and the cells from this list, so an entry is a whole column
    /// and its place here is the column's place.
    /// </summary>
    static readonly (string Key, Head Head)[] attributes =
    [
        ("critical_chance", new("Icons/star", "attr_critical")),
        ("critical_damage", new("Icons/bolt", "attr_hit")),
        ("hp", new("Icons/heart", "attr_life")),
        ("hp_regen", new("Icons/plus", "attr_heals")),
        ("defense", new("Icons/shield", "attr_defense")),
        ("flee", new("Icons/speed", "attr_dodge")),
        ("counter_atk", new("Icons/arrows", "attr_counter")),
        ("laceration", new("Icons/sword", "attr_cut")),
        ("bleed", new("Icons/tear", "attr_bleeding")),
        ("bleed_resist", new("Icons/bandage", "attr_resist")),
        ("damage", new("Icons/power", "attr_damage")),
    ];

    /// <summary>
    /// Page 0 has a row for the player's rank and a column for the opponent's. With own "c" (3) and
    /// other "a" (5) the index is 6 + 5 - 3 = 8, so a win brings 60. The indexes run from 6 + 0 - 6
    /// = 0 to 6 + 7 - 0 = 13, which just fits the 14 points; a row for "ss" would reach -1, so it
    /// is left out. On page 3 the seven scores pair with the first seven ranks, and an even win is
    /// +30 in each row. Any number without a case gives the pets.
    /// </summary>
    public static Table Make(int page, Vector2 size) =>
        page switch
        {
            0 => new Table(
                new("Icons/crossed-fists", "points_for_win"),
                [.. ranks.Select(Rank)],
                [
                    .. ranks[..^1]
                        .Select(
                            (rank, own) => (string[])[Rank(rank).Icon, .. ranks.Select((_, other) => $"{points[Equal + other - own]}")]
                        ),
                ],
                size
            ),
            1 => Power(size),
            2 => Fighters(size),
            3 => new Table(
                new("Icons/medal", "rank"),
                [new("Icons/podium", "season_score"), new("Icons/crossed-fists", "season_even"), new("Icons/heart-broken", "season_loss")],
                [.. scores.Select((score, i) => (string[])[Rank(ranks[i]).Icon, score, $"+{points[Equal]}", "-11"])],
                size
            ),
            _ => new Table(
                new("Icons/paw", "pet"),
                [
                    new("Icons/price-tag", "pet_name"),
                    new("Icons/power", "pet_power"),
                    new("Icons/egg-plain", "pet_25"),
                    new("Icons/egg-rare", "pet_50"),
                ],
                [
                    .. PetTable.Rows.Select(pet =>
                        (string[])
                            [
                                $"Images/UI/Pets/Pets/{pet.petName}",
                                World.Current.Texts["PVPPets/" + pet.petName],
                                $"+{pet.BaseCP()}",
                                Pet.Describe(pet.lvl25Effect, pet.Value25),
                                Pet.Describe(pet.lvl50Effect, pet.Value50),
                            ]
                    ),
                ],
                size
            ),
        };

    /// <summary>
    /// A head with an icon and no text key. Rows also use its Icon as their first cell.
    /// </summary>
    static Head Rank(string letter) => new(PvpRank.Icon(letter));

    /// <summary>What heroes, mounts and wings add, by rarity and stars.</summary>
    static Table Power(Vector2 size)
    {
        var texts = World.Current.Texts;
        // Lists the rarities for heroes first and then for mounts. The value of the enum is the
        // index into PowerByStars, so both arrays must follow the order of Rarity, and each entry
        // needs four values to fill the four star columns.
        var rows =
            from kind in (string[])["cp_heroes", "cp_mounts"]
            from rarity in Enum.GetValues<Rarity>()
            let power = kind == "cp_heroes" ? Hero.PowerByStars[(int)rarity] : EffectiveItem.PowerByStars[(int)rarity]
            select (string[])[texts[kind], texts[rarity.Key()], .. power.Select(value => $"+{value}")];
        return new(
            new("Icons/power", "cp"),
            [
                new("Icons/medal", "rarity"),
                .. Enumerable.Range(0, 4).Select(stars => new Head(stars == 0 ? "Icons/star-empty" : "Icons/star", $"stars_{stars}")),
            ],
            [.. rows],
            size
        );
    }

    static Table Fighters(Vector2 size)
    {
        // Also the player's index among the rows below, since they run from 0 in table order.
        // Their power is written in the invariant culture, so 12345 reads 12,345 whatever the
        // language of the device.
        var own = FighterTable.Row(Hub.GetOnlineTotalStrenght(false));
        return new(
            new("Icons/power", "cp"),
            [.. attributes.Select(attr => attr.Head)],
            [
                .. Enumerable
                    .Range(0, FighterTable.Rows)
                    .Select(row =>
                        (string[])
                            [
                                FighterTable.Power(row).ToString("N0", CultureInfo.InvariantCulture),
                                .. attributes.Select(attr => FighterTable.Text(attr.Key, row)),
                            ]
                    ),
            ],
            size,
            own
        );
    }
}
