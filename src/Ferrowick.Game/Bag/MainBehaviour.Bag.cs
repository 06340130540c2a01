namespace Ferrowick;

/// <summary>What the player has in his loot bag.</summary>
public sealed partial class MainBehaviour
{
    public static readonly IReadOnlyDictionary<string, BagItem> allBagItems = BagItem.Rows.ToDictionary(item => item.name);

    /// <summary>Item and how many of it.</summary>
    public ObservableDictionary<string, int> bagItems { get; } = [];

    /// <summary>He may open it. Finds go into it from the first day.</summary>
    public bool UnlockedBag { get; set; }

    /// <summary>He gets the bag, with three finds in it. The finds are his at once, whenever the news is shown.</summary>
    public void FindBag()
    {
        if (UnlockedBag)
            return;
        UnlockedBag = true;
        Calls.Unlocked(Novelty.Bag);
        for (var i = 0; i < 3; i++)
            Bag.AddAnItem(justReturn: false);
    }

    /// <summary>How strong an item works at the moment: 0 when it doesn't.</summary>
    public float PotionValue(string name) => Bag.ActiveEffect(name) ? allBagItems[name].valueEffect : 0;
}
