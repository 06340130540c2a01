using System.Collections;
using System.Runtime.CompilerServices;
using Ferrowick.Format;

namespace Ferrowick;

/// <summary>
/// Repairs a file that was edited or damaged: null entries are dropped, and numbers that would raise errors or freeze the start are clamped
/// to bounds that no play reaches.
/// </summary>
public sealed partial class SaveFile
{
    const float LongestPlaytime = 1e10f;
    const int LastDay = 10_000_000;
    const int MostLevels = 10_000;
    const int MostPermanentLevels = 100_000;
    const int MostRebirths = 10_000_000;
    const float LongestWait = 1e9f; // seconds
    const float LargestBonus = 10;

    /// <summary>Every game that was saved has run for a second at least.</summary>
    public bool WasPlayed => playtime is > 0 and < LongestPlaytime;

    void DropNullEntries()
    {
        Members(new NullDropping());
        allBuyedIap.RemoveAll(pack => pack.iapName is null);
    }

    void BoundNumbers()
    {
        day = Math.Clamp(day, 0, LastDay);
        maxReachedDay = Math.Clamp(maxReachedDay, 0, LastDay);
        Bound(maxReachedDayExpeditions, LastDay);
        Bound(buildings, MostLevels);
        Bound(heroes, MostLevels);
        Bound(storeUpgrades, MostPermanentLevels);
        Bound(landUpgrades, MostPermanentLevels);
        Bound(expeditionRebirths, MostRebirths);
        Bound(mountEvolves, EffectiveItem.MostStars);
        Bound(wingEvolves ?? [], EffectiveItem.MostStars);
        lagrimaDiff = Bound(lagrimaDiff, LastDay);
        Bound(lagrimaDiffExpeditions, LastDay);
        timeToBattleExpeditionBoss = Bound(timeToBattleExpeditionBoss, LongestWait);
        currentTravellerSpawnTime = Bound(currentTravellerSpawnTime, LongestWait);
        doubleRubyProdTime = Math.Max(doubleRubyProdTime, 0);
        doubleAtkTime = Math.Max(doubleAtkTime, 0);
        watchHalfEnemies = Math.Max(watchHalfEnemies, 0);
        unclaimedSeconds = Math.Max(unclaimedSeconds, 0);
        unclaimedRubies = BigInteger.Max(unclaimedRubies, 0);
        Bound(activePvpBonuses, LargestBonus);
        foreach (var times in unlockedSkills.Values)
            for (var i = 0; i < times.Length; i++)
                times[i] = Bound(times[i], LongestWait);
        foreach (var (nest, egg) in hatchingEgg)
            hatchingEgg[nest] = egg with { timeToHatch = Bound((float)egg.timeToHatch, LongestWait) };
        foreach (var (name, pet) in petSettings)
            if (MainBehaviour.pets.ContainsKey(name))
                petSettings[name] = (Math.Clamp(pet.Level, 0, Pet.MaxLevel - 1), Math.Clamp(pet.Slot, 0, MainBehaviour.PetSlots));
    }

    static void Bound<TKey>(Dictionary<TKey, int> numbers, int most)
        where TKey : notnull
    {
        foreach (var (key, number) in numbers)
            numbers[key] = Math.Clamp(number, 0, most);
    }

    static void Bound<TKey>(Dictionary<TKey, float> numbers, float most)
        where TKey : notnull
    {
        foreach (var (key, number) in numbers)
            numbers[key] = Bound(number, most);
    }

    /// <summary>What is not a number becomes 0: every comparison with it fails, so no later limit would catch it.</summary>
    static float Bound(float number, float most) => number > 0 ? Math.Min(number, most) : 0;

    /// <summary>Removes the null entries from every list and map, also from nested ones.</summary>
    sealed class NullDropping : IMembers
    {
        public void Next<T>(ref T member, string name) => DropFrom(member);

        static void DropFrom(object? holder)
        {
            if (holder is IDictionary map)
                foreach (var key in map.Keys.Cast<object>().ToList())
                {
                    if (HasNull(map[key]))
                        map.Remove(key);
                    else
                        DropFrom(map[key]);
                }
            else if (holder is IList list && list.Cast<object?>().Any(HasNull))
            {
                var entries = list.Cast<object?>().Where(entry => !HasNull(entry)).ToList();
                list.Clear();
                foreach (var entry in entries)
                    list.Add(entry);
            }
        }

        static bool HasNull(object? entry) =>
            entry is null || (entry is ITuple parts && Enumerable.Range(0, parts.Length).Any(part => parts[part] is null));
    }
}
