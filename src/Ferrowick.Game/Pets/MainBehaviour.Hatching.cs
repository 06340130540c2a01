namespace Ferrowick;

/// <summary>Eggs in their incubators: each second of the game brings them closer, and the next one waiting takes the place that comes free.</summary>
public sealed partial class MainBehaviour
{
    public const int HoursToHatch = 12 * 3600;                              // seconds, despite its name

    public Dictionary<int, bool> eggSlots { get; set; } = [];               // 1 to 10, open or not
    public Dictionary<int, EggSettings> hatchingEgg { get; set; } = [];     // by incubator
    public List<EggType> eggsQueued { get; set; } = [];

    /// <summary>Time has passed without the game and is still to be counted.</summary>
    public bool hatchTimeSimulate { get; set; }

    public bool CanHatchAnyEgg => hatchingEgg.Values.Any(egg => egg.timeToHatch <= 0);
    public bool HasAnyEmptyEggSlot => GetFreeEggSlotIndex() > 0;
    public int GetFreeEggSlotIndex() => eggSlots.Where(slot => slot.Value && !hatchingEgg.ContainsKey(slot.Key)).Select(slot => slot.Key).FirstOrDefault(-1);

    IEnumerator<Wait> HatchTimeCounter()
    {
        while (true)
        {
            if (hatchTimeSimulate) yield return Wait.For(Start(TimeFetcher.GetUtcTimeCoroutine(CatchUpEggs, noFail: true)));
            WarmEggs();
            if (eggsQueued.Count > 0 && HasAnyEmptyEggSlot) yield return Wait.For(Start(TimeFetcher.GetUtcTimeCoroutine(PlaceNextEgg, noFail: true)));
            yield return Wait.Seconds(1);
        }
    }

    void CatchUpEggs(DateTime now)
    {
        hatchTimeSimulate = false;
        if (now == default) return;
        foreach (var (slot, egg) in hatchingEgg)
            hatchingEgg[slot] = egg with { timeToHatch = egg.timeToHatch - Math.Max(0, (now - egg.timeStamp).TotalSeconds), timeStamp = now };
    }

    void WarmEggs()
    {
        var longest = HoursToHatch - HoursToHatch * TotalStoreExtraEggIncubatorReduction;
        foreach (var (slot, egg) in hatchingEgg)
            hatchingEgg[slot] = egg with { timeToHatch = MathF.Round(Math.Clamp((float)egg.timeToHatch, 0, longest)) - 1, timeStamp = egg.timeStamp.AddSeconds(1) };
    }

    void PlaceNextEgg(DateTime now)
    {
        if (now == default) return;
        hatchingEgg[GetFreeEggSlotIndex()] = new(eggsQueued[0], HoursToHatch, 0, 0, now);
        eggsQueued.RemoveAt(0);
        SaveGameManager.instance?.Save(uploadToCloud: true, forceUpload: true);
    }
}
