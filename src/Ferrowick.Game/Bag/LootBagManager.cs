namespace Ferrowick;

/// <summary>
/// The loot bag: it gains an item every eight minutes of play, and a used item has its effect for a time. Both count real seconds, whatever
/// the speed of the game.
/// </summary>
public sealed class LootBagManager() : Single<LootBagManager>("Bag")
{
    public const int timeToWinItem = 480;

    /// <summary>Seconds counted toward the next item. They are not saved.</summary>
    public int currentTimeToWinItem { get; private set; }

    /// <summary>The running effects with their time left, in the order of use.</summary>
    public List<(string id, TimeSpan left)> itemsInUse { get; set; } = [];

    readonly HashSet<string> activeEffects = [];

    /// <summary>The item selected in the panel, or none. It is kept here so that it is still selected when the panel opens again.</summary>
    public string? selected { get; set; }

    public bool ActiveEffect(string id) => activeEffects.Count > 0 && activeEffects.Contains(id);

    public TimeSpan TimeLeft(string id) => itemsInUse.Find(item => item.id == id).left;

    protected override void OnFirstFrame()
    {
        ProcessTimes(dontReductTime: true);
        Start(InUseItemsCooldown());
    }

    IEnumerator<Wait> InUseItemsCooldown()
    {
        while (true)
        {
            yield return Wait.RealSeconds(1);
            if (++currentTimeToWinItem >= timeToWinItem)
            {
                currentTimeToWinItem = 0;
                Hub.Calls.BagFound(AddAnItem(justReturn: false));
            }
            ProcessTimes(dontReductTime: false);
        }
    }

    // Winning items

    /// <summary>Draws an item by its weight and puts it into the bag.</summary>
    /// <param name="justReturn">Only draw it; the caller adds it later.</param>
    public BagItem AddAnItem(bool justReturn)
    {
        var roll = World.Current.Device.Random.Value * BagItem.Rows.Sum(item => item.dropChance);
        var sum = 0f;
        var drawn = Array.Find(BagItem.Rows, item => (sum += item.dropChance) >= roll) ?? BagItem.Rows[^1];
        if (!justReturn)
            AddAnItem(drawn.name, 1);
        return drawn;
    }

    public void AddAnItem(string itemName, int quantity) => Hub.bagItems[itemName] = Count(itemName) + quantity;

    public static int Count(string id) => Hub.bagItems.TryGetValue(id, out var count) ? count : 0;

    // Effects

    /// <summary>Uses one item from the bag. An effect that is already running lasts longer, and never gets stronger.</summary>
    public bool Use(string id)
    {
        if (Count(id) < 1 || !MainBehaviour.allBagItems.TryGetValue(id, out var item))
            return false;
        var at = itemsInUse.FindIndex(used => used.id == id);
        var time = TimeSpan.FromSeconds(item.effectTime);
        if (at < 0)
            itemsInUse.Add((id, time));
        else
            itemsInUse[at] = (id, itemsInUse[at].left + time);
        Switch(id, true);
        if (Count(id) < 2)
            Hub.bagItems.Remove(id);
        else
            Hub.bagItems[id]--;
        Hub.Calls.Sound(Sfx.LevelUp);
        return true;
    }

    /// <summary>
    /// Takes a second off the running effects. At most one ends in a pass, and those after it in the list lose no time in that pass.
    /// </summary>
    public void ProcessTimes(bool dontReductTime)
    {
        for (var i = 0; i < itemsInUse.Count; i++)
        {
            var (id, left) = itemsInUse[i];
            if (!dontReductTime)
                itemsInUse[i] = (id, left -= TimeSpan.FromSeconds(1));
            Switch(id, left > TimeSpan.Zero);
            if (left > TimeSpan.Zero)
                continue;
            itemsInUse.RemoveAt(i);
            return;
        }
    }

    /// <summary>Begins or ends an effect and recalculates what depends on it.</summary>
    void Switch(string id, bool on)
    {
        if (!(on ? activeEffects.Add(id) : activeEffects.Remove(id)))
            return;
        switch (id)
        {
            case "pocao_pao_velho" or "pocao_maca":
                Hub.RecalculateRubiesPerSec();
                break;
            case "pocao_calice"
            or "pocao_chocolate"
            or "pocao_amuleto"
            or "pocao_forca_pequena"
            or "pocao_forca_media"
            or "pocao_forca_grande":
                Hub.ResetCachedHeroCount();
                break;
            // Whoever has stopped the game sets its speed when he lets it go on.
            case "pocao_asa" when World.Current.TimeScale > 0:
                World.Current.TimeScale = UsualTimeScale;
                break;
        }
    }

    /// <summary>How fast the game runs when nothing else changes it.</summary>
    public float UsualTimeScale => 1 + Hub.PotionValue("pocao_asa");
}
