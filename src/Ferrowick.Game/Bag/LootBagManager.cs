namespace Ferrowick;

/// <summary>The loot bag: every eight minutes of play it finds something, and what is used works for its time. Both go by the player's clock, not the game's.</summary>
public sealed class LootBagManager() : Single<LootBagManager>("Bag")
{
    public const int timeToWinItem = 480;

    /// <summary>Seconds toward the next find. Every start begins anew.</summary>
    public int currentTimeToWinItem { get; private set; }

    /// <summary>What works at the moment and for how long, in the order of use.</summary>
    public List<(string id, TimeSpan left)> itemsInUse { get; set; } = [];
    readonly HashSet<string> activeEffects = [];

    /// <summary>What the player has chosen in the bag, or nothing. It is still chosen when he opens the bag again.</summary>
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

    // Finds

    /// <summary>Draws a find, the rare ones seldom.</summary>
    /// <param name="justReturn">the caller keeps it</param>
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

    /// <summary>Takes one from the bag. What works already works longer, never stronger.</summary>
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
        Hub.Calls.Sound("botao_upar_construcao_e_herois_opcao1");
        return true;
    }

    /// <summary>A second goes by. One effect ends at a time; those behind it lose nothing then.</summary>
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

    /// <summary>Begins or ends an effect, and has counted anew what hangs on it.</summary>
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
                Hub.RecalculateAtkPerSec();
                break;
            case "pocao_asa":
                World.Current.TimeScale = UsualTimeScale;
                break;
        }
    }

    /// <summary>How fast the game runs when nothing else changes it.</summary>
    public float UsualTimeScale => 1 + Hub.PotionValue("pocao_asa");
}
