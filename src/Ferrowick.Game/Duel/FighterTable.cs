using System.Globalization;

namespace Ferrowick;

/// <summary>
/// The attributes of a duellist by his combat power. There are 80 rows: by hundreds up to 900, then by thousands up to 70,000.
/// </summary>
public static class FighterTable
{
    public const int Rows = 80;

    const int FineStep = 100;
    const int CoarseStep = 1000;

    /// <summary>The last of the rows that go by hundreds.</summary>
    const int LastFineRow = 9;
    const float LostByDuel = 0.1f;

    /// <summary>The highest row that this power reaches.</summary>
    public static int Row(int power) =>
        power < CoarseStep ? Math.Max(power / FineStep, 0) : Math.Min(LastFineRow + power / CoarseStep, Rows - 1);

    /// <summary>Every duel of the same day takes a tenth of the power.</summary>
    public static int Row(int power, int debuffs) => Row((int)MathF.Round((debuffs * -LostByDuel + 1) * power));

    public static int Power(int row) => row <= LastFineRow ? FineStep * row : CoarseStep * (row - LastFineRow);

    /// <summary>Chances are shares of 1. The damage is the least of a hit; the most is <see cref="MostDamage"/>.</summary>
    // csharpier-ignore
    public static readonly IReadOnlyDictionary<string, float[]> attrs = new Dictionary<string, float[]>
    {
        [DuelAttr.CriticalChance] = Lines((0, 0.125m), (79, 0.3225m)),
        [DuelAttr.CriticalDamage] = Lines((0, 2), (79, 2)),
        [DuelAttr.Hp]             = Lines((0, 800), (4, 1000), (10, 1600), (13, 2050), (14, 2300), (19, 3050), (29, 4800), (39, 6800), (49, 9050), (59, 11550), (69, 14550), (79, 18050)),
        [DuelAttr.HpRegen]        = [.. Enumerable.Range(0, Rows).Select(Regeneration)],
        [DuelAttr.Defense]        = Lines((0, 0.125m), (79, 0.3225m)),
        [DuelAttr.Flee]           = Lines((0, 0.075m), (79, 0.2725m)),
        [DuelAttr.CounterAtk]     = Lines((0, 0.01m), (49, 0.255m), (76, 0.3225m), (77, 0.3275m), (79, 0.3325m)),
        [DuelAttr.Laceration]     = Steps(0.05m, 0.002m, 7, 13, 19, 25, 31, 37, 43, 49, 55, 60, 66, 70, 75),
        [DuelAttr.Bleed]          = Lines((0, 0.0475m), (79, 0.245m)),
        [DuelAttr.BleedResist]    = Lines((0, 0), (20, 0.1m), (79, 0.2475m)),
        [DuelAttr.Damage]         = Lines((0, 30), (19, 125), (39, 245), (59, 385), (79, 545)),
    };

    /// <summary>The damage is drawn from a span of 10, which is one wider in a single row.</summary>
    public static float MostDamage(int row) => attrs[DuelAttr.Damage][row] + (row == 50 ? 11 : 10);

    /// <summary>It grows every third row: by 1 in the rows that go by hundreds, and by 10 after them. Row 78 has its step early.</summary>
    static float Regeneration(int row) =>
        row switch
        {
            <= LastFineRow => 6 + (row + 2) / 3,
            78 => 240,
            _ => 10 * ((row - 7) / 3),
        };

    /// <summary>The chance of each of the five attacks of a turn, once the one before it was made.</summary>
    // csharpier-ignore
    public static readonly float[][] atkChances =
    [
        Lines((0, 1), (79, 1)),
        Lines((0, 0.5m), (10, 0.55m), (39, 0.84m), (59, 0.94m), (79, 0.99m)),
        [.. Lines((0, 0.25m), (10, 0.3m), (39, 0.59m), (59, 0.69m), (79, 0.74m)).Select((chance, row) => row == 57 ? 0.67f : chance)],
        Lines((0, 0.1m), (10, 0.15m), (39, 0.44m), (59, 0.54m), (79, 0.59m)),
        Lines((10, 0), (39, 0.29m), (59, 0.39m), (79, 0.44m)),
    ];

    /// <summary>A value as the player reads it.</summary>
    public static string Text(string attr, int row)
    {
        var value = attrs[attr][row];
        return attr switch
        {
            DuelAttr.Hp or DuelAttr.HpRegen => $"{value:0}",
            DuelAttr.Damage => $"{value:0}-{MostDamage(row):0}",
            DuelAttr.CriticalDamage => string.Create(CultureInfo.InvariantCulture, $"{value:0.00}x"),
            _ => string.Create(CultureInfo.InvariantCulture, $"{value * 100:0.00}%"),
        };
    }

    /// <summary>Values that grow evenly between the given rows.</summary>
    static float[] Lines(params (int Row, decimal Value)[] points)
    {
        var values = new float[Rows];
        for (var i = 1; i < points.Length; i++)
        {
            var ((from, low), (to, high)) = (points[i - 1], points[i]);
            for (var row = from; row <= to; row++)
                values[row] = (float)(low + (high - low) * (row - from) / (to - from));
        }
        return values;
    }

    /// <summary>Values that grow by one step at each of the given rows.</summary>
    static float[] Steps(decimal first, decimal step, params int[] rows) =>
        [.. Enumerable.Range(0, Rows).Select(row => (float)(first + step * rows.Count(from => row >= from)))];
}
