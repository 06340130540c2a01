namespace Ferrowick;

/// <summary>What the player has in his loot bag.</summary>
public sealed partial class MainBehaviour
{
    const int ItemsInANewBag = 3;

    public static readonly IReadOnlyDictionary<string, BagItem> allBagItems = BagItem.Rows.ToDictionary(item => item.name);

    /// <summary>The count of each item, by its id.</summary>
    public ObservableDictionary<string, int> bagItems { get; } = [];

    /// <summary>Whether the player can open the bag. It collects items before that, too.</summary>
    public bool UnlockedBag { get; set; }

    /// <summary>Unlocks the bag with three items in it. They are granted at once, even if the announcement has to wait.</summary>
    public void FindBag()
    {
        if (UnlockedBag)
            return;
        UnlockedBag = true;
        Calls.Unlocked(Novelty.Bag);
        for (var i = 0; i < ItemsInANewBag; i++)
            Bag.AddAnItem(justReturn: false);
    }

    /// <summary>The strength of an item's effect, or 0 while it is not running.</summary>
    public float PotionValue(string name) => Bag.ActiveEffect(name) ? allBagItems[name].valueEffect : 0;
}
