using System.Globalization;

namespace Ferrowick;

/// <summary>One entry of a list of rewards that an operator wrote, such as "gold;100".</summary>
public readonly record struct BarReward(Item Item, int Quantity)
{
    /// <summary>None for an item that this version doesn't know, and for a quantity that is no positive number.</summary>
    public static BarReward? Read(string entry) =>
        entry.Split(';') is [var name, var amount, ..]
        && MainBehaviour.items.TryGetValue(name, out var item)
        && int.TryParse(amount, CultureInfo.InvariantCulture, out var quantity)
        && quantity > 0
            ? new(item, quantity)
            : null;

    /// <summary>Reads entries joined by "|". One that can't be read is left out, and so is a second one of the same item.</summary>
    public static List<BarReward> ReadAll(string list) =>
        [.. list.Split('|').Select(Read).OfType<BarReward>().DistinctBy(reward => reward.Item)];
}
