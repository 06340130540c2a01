using System.Globalization;
using Ferrowick.Format;

namespace Ferrowick;

/// <summary>Files of older builds: what they kept in another form moves to today's, and what they did not know yet begins empty.</summary>
public sealed partial class SaveFile
{
    const int MostRebirthLevels = 100_000,
        MostDigits = 100_000,
        MostStars = 3,
        LeastCubeLevel = 50,
        Incubators = 10;

    static readonly string[] freeWeapons =
    [
        "pau",
        "espada",
        "longsword",
        "gold_sword",
        "legendary_sword",
        "sword_black",
        "sword_fire",
        "sword_ice",
        "sword_icefire",
        "sword_dark",
        "club",
        "candy",
        "water",
        "necromancer_1",
        "necromancer_2",
    ];

    /// <summary>Makes the record whole. Doing it twice changes nothing.</summary>
    public void Renew()
    {
        MoveTexts();
        MoveToLands();
        if (string.IsNullOrEmpty(trueGenre))
            trueGenre = genre.ToString(CultureInfo.InvariantCulture);
        if (lagrimaWinOnRebirthBig.IsZero && lagrimaWinOnRebirth > 0)
            lagrimaWinOnRebirthBig = lagrimaWinOnRebirth;

        var stars = wingEvolves; // without them the wings themselves tell how many they have
        Members(new Filling(new()));
        wingEvolves = stars;

        DropHoles();
        BoundNumbers();
        DropForms(buildings, BuildingTable.Rows.Select(row => row.Key));
        DropForms(heroes, HeroTable.Rows.Select(row => row.Key));
        DropRepeated();
        if (petSettings.TryGetValue("Cube", out var cube))
            petSettings["Cube"] = (LeastCubeLevel, cube.Slot);
        if (!reprocessHidingTreasure)
            allBuyedIap.RemoveAll(iap => iap.iapName.Contains("hiding"));
        reprocessHidingTreasure = true;
        GiveFreeThings();
    }

    /// <summary>What everybody owns from the first day.</summary>
    void GiveFreeThings()
    {
        if (eggSlots.Count == 0)
            for (var slot = 1; slot <= Incubators; slot++)
                eggSlots[slot] = slot == 1;
        if (buyedArmors.Count == 0)
            buyedArmors.AddRange(Enumerable.Range(0, 14).Select(armor => $"armor_{armor}"));
        if (buyedWeapons.Count == 0)
            buyedWeapons.AddRange(freeWeapons);
    }

    /// <summary>Numbers that outgrew their texts.</summary>
    void MoveTexts()
    {
        Move(ref rubis, ref rubisBI);
        Move(ref dayLife, ref b_dayLife);
        Move(ref dayCurLife, ref b_dayCurLife);
        Move(ref allEnemies, ref b_allEnemies);
        Move(ref touchCount, ref b_touchCount);
        Move(ref killedEnemies, ref b_killedEnemies);
        Move(ref totalLagrima, ref b_totalLagrima);
        Move(ref totalRubiesProducted, ref b_totalRubiesProducted);
        Move(ref totalDamagePerSecond, ref b_totalDamagePerSecond);

        static void Move(ref string text, ref BigInteger number)
        {
            if (Whole(text) is not { } value)
                return;
            number = value;
            text = "";
        }
    }

    /// <summary>A number that is kept as text; none when there is none.</summary>
    internal static BigInteger? Whole(string? text) =>
        text is { Length: <= MostDigits }
        && BigInteger.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var value)
            ? value
            : null;

    /// <summary>There was one land once.</summary>
    void MoveToLands()
    {
        expeditionRebirths ??= ExpeditionTable.Rows.ToDictionary(land => land.name, _ => 0);
        var first = ExpeditionTable.Rows[0];
        expeditionRebirths[first.name] = Math.Max(totalRebirths, expeditionRebirths.GetValueOrDefault(first.name));
        totalRebirths = -1;

        rebirthUpgradesExpeditions ??= new()
        {
            [currentExpedition] = (rebirthUpgrades ?? []).ToDictionary(u => u.Key, u => Math.Clamp(u.Value, 0, MostRebirthLevels)),
        };
        killedEnemiesExpedition ??= new() { [0] = b_killedEnemies.ToString(CultureInfo.InvariantCulture) };
        expeditionBossLife ??= new() { [0] = first.bossLife.ToString(CultureInfo.InvariantCulture) };
    }

    /// <summary>Older builds kept an evolved building or hero under the name of the form: "padre1" is a "padre".</summary>
    static void DropForms(Dictionary<string, int> levels, IEnumerable<string> known)
    {
        var names = known.ToHashSet();
        foreach (var (name, level) in levels.ToList())
        {
            var plain = string.Concat(name.Where(letter => !char.IsAsciiDigit(letter)));
            if (names.Contains(name) || !names.Contains(plain))
                continue;
            levels.Remove(name);
            levels[plain] = Math.Max(level, levels.GetValueOrDefault(plain));
        }
    }

    void DropRepeated()
    {
        foreach (
            var owned in (List<string>[])[allEfectiveItems, claimedSeasonRewards, unlockedInnateAbilities, titles, bordas, backgrounds]
        )
            Once(owned);
        Once(pvpHistorics);

        static void Once<T>(List<T> owned)
        {
            var seen = new HashSet<T>();
            owned.RemoveAll(one => !seen.Add(one));
        }
    }

    /// <summary>Gives what is missing the value of a new record.</summary>
    sealed class Filling(SaveFile fresh) : IMembers
    {
        readonly Queue<object?> values = Copying.Take(fresh);

        public void Next<T>(ref T member, string name)
        {
            var value = values.Dequeue();
            if (member is null && value is not null)
                member = (T)value;
        }
    }
}
