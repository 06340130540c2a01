using System.Globalization;
using Ferrowick.Format;

namespace Ferrowick;

/// <summary>
/// Brings the save of an older build up to date: old members move to their successors, and missing ones get their defaults.
/// </summary>
public sealed partial class SaveFile
{
    const int MostDigits = 100_000;
    const int CubeLevel = 50;
    const int Incubators = 10;
    const int FreeArmors = 14;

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

    /// <summary>Repairs and updates the record. A second call changes nothing.</summary>
    public void Renew()
    {
        MoveTexts();
        MoveToRegions();
        if (string.IsNullOrEmpty(trueGenre))
            trueGenre = genre.ToString(CultureInfo.InvariantCulture);
        if (lagrimaWinOnRebirthBig.IsZero && lagrimaWinOnRebirth > 0)
            lagrimaWinOnRebirthBig = lagrimaWinOnRebirth;

        // A missing table of wing stars stays null: loading then gives each wing its starting stars.
        var stars = wingEvolves;
        Members(new Filling(new()));
        wingEvolves = stars;

        DropNullEntries();
        BoundNumbers();
        MergeEvolvedForms(buildings, BuildingTable.Rows.Select(row => row.Key));
        MergeEvolvedForms(heroes, HeroTable.Rows.Select(row => row.Key));
        DropRepeated();
        if (petSettings.TryGetValue("Cube", out var cube))
            petSettings["Cube"] = (CubeLevel, cube.Slot);
        if (!reprocessHidingTreasure)
            allBuyedIap.RemoveAll(iap => iap.iapName.Contains("hiding"));
        reprocessHidingTreasure = true;

        // Older builds wrote 0 also for somebody who had never used the fast advance, and so kept it from him until his first rebirth.
        if (lastRebirthUsedFastTravel == 0 && !firstTimeTravelled)
            lastRebirthUsedFastTravel = -1;
        GiveFreeThings();
    }

    /// <summary>Adds what every player owns from the first day.</summary>
    void GiveFreeThings()
    {
        if (eggSlots.Count == 0)
            for (var slot = 1; slot <= Incubators; slot++)
                eggSlots[slot] = slot == 1;
        if (buyedArmors.Count == 0)
            buyedArmors.AddRange(Enumerable.Range(0, FreeArmors).Select(armor => $"armor_{armor}"));
        if (buyedWeapons.Count == 0)
            buyedWeapons.AddRange(freeWeapons);
    }

    /// <summary>Older builds stored big numbers as text. Each moves to its BigInteger member.</summary>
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

    /// <summary>Parses a number that is stored as text. Returns null if the text is no number.</summary>
    internal static BigInteger? Whole(string? text) =>
        text is { Length: <= MostDigits }
        && BigInteger.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var value)
            ? value
            : null;

    /// <summary>Saves from before the other regions hold single values. They become the entries of their region.</summary>
    void MoveToRegions()
    {
        expeditionRebirths ??= ExpeditionTable.Rows.ToDictionary(region => region.name, _ => 0);
        var first = ExpeditionTable.Rows[0];
        expeditionRebirths[first.name] = Math.Max(totalRebirths, expeditionRebirths.GetValueOrDefault(first.name));
        totalRebirths = -1;

        rebirthUpgradesExpeditions ??= new()
        {
            [currentExpedition] = (rebirthUpgrades ?? []).ToDictionary(u => u.Key, u => Math.Clamp(u.Value, 0, MostPermanentLevels)),
        };
        killedEnemiesExpedition ??= new() { [0] = b_killedEnemies.ToString(CultureInfo.InvariantCulture) };
        expeditionBossLife ??= new() { [0] = first.bossLife.ToString(CultureInfo.InvariantCulture) };
    }

    /// <summary>Older builds kept an evolved building or hero under the name of the form: "padre1" is a "padre".</summary>
    static void MergeEvolvedForms(Dictionary<string, int> levels, IEnumerable<string> known)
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
            DropRepeatsFrom(owned);
        DropRepeatsFrom(pvpHistorics);

        static void DropRepeatsFrom<T>(List<T> owned)
        {
            var seen = new HashSet<T>();
            owned.RemoveAll(one => !seen.Add(one));
        }
    }

    /// <summary>Gives each null member the value that a new record has.</summary>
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
