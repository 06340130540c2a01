namespace Ferrowick;

/// <summary>
/// Eggs in their incubators: they count down with the game's seconds, and a waiting egg takes the first incubator that comes free.
/// </summary>
public sealed partial class MainBehaviour
{
    /// <summary>In seconds, despite its name.</summary>
    public const int HoursToHatch = 12 * 3600;

    /// <summary>Whether each incubator, 1 to 10, is unlocked.</summary>
    public Dictionary<int, bool> eggSlots { get; set; } = [];

    /// <summary>The egg in each incubator.</summary>
    public Dictionary<int, EggSettings> hatchingEgg { get; set; } = [];

    public List<EggType> eggsQueued { get; set; } = [];

    /// <summary>Time has passed while the game was closed or hidden, and is still to be taken off the eggs.</summary>
    bool hatchTimeSimulate { get; set; }

    public bool CanHatchAnyEgg => hatchingEgg.Values.Any(egg => egg.timeToHatch <= 0);
    public bool HasAnyEmptyEggSlot => GetFreeEggSlotIndex() > 0;

    public int GetFreeEggSlotIndex() =>
        eggSlots.Where(slot => slot.Value && !hatchingEgg.ContainsKey(slot.Key)).Select(slot => slot.Key).FirstOrDefault(-1);

    IEnumerator<Wait> HatchTimeCounter()
    {
        while (true)
        {
            if (hatchTimeSimulate)
                yield return Wait.For(Start(TimeFetcher.GetUtcTimeCoroutine(CatchUpEggs, noFail: false)));
            WarmEggs();
            if (eggsQueued.Count > 0 && HasAnyEmptyEggSlot)
                yield return Wait.For(Start(TimeFetcher.GetUtcTimeCoroutine(now => PlaceNextEgg(now), noFail: false)));
            yield return Wait.Seconds(1);
        }
    }

    void CatchUpEggs(DateTime now)
    {
        hatchTimeSimulate = false;
        foreach (var (slot, egg) in hatchingEgg)
            hatchingEgg[slot] = egg with
            {
                timeToHatch = egg.timeToHatch - Math.Max(0, (now - egg.timeStamp).TotalSeconds),
                timeStamp = now,
            };
    }

    /// <summary>Seconds that an egg needs, less the reduction bought in the store.</summary>
    public float LongestHatch => HoursToHatch - HoursToHatch * TotalStoreExtraEggIncubatorReduction;

    /// <summary>Takes a second off every egg.</summary>
    void WarmEggs()
    {
        foreach (var (slot, egg) in hatchingEgg)
            hatchingEgg[slot] = egg with
            {
                timeToHatch = MathF.Round(Math.Clamp((float)egg.timeToHatch, 0, LongestHatch)) - 1,
                timeStamp = egg.timeStamp.AddSeconds(1),
            };
    }

    /// <summary>The next egg comes into the wanted incubator, or into the first free one. If none is free, it stays in the queue.</summary>
    void PlaceNextEgg(DateTime now, int wanted = 0)
    {
        var place = eggSlots.GetValueOrDefault(wanted) && !hatchingEgg.ContainsKey(wanted) ? wanted : GetFreeEggSlotIndex();

        // Either may have changed while the time was being fetched.
        if (place < 0 || eggsQueued.Count == 0)
            return;
        hatchingEgg[place] = new(eggsQueued[0], HoursToHatch, 0, 0, now);
        eggsQueued.RemoveAt(0);
        SaveGameManager.instance?.Save(uploadToCloud: true, forceUpload: true);
    }
}
