namespace Ferrowick;

/// <summary>The upgrades bought with tears. They survive every rebirth, and each region has its own levels.</summary>
public sealed class RebirthList : RowList
{
    // These upgrades appear only after a visit to the region with that number.
    static readonly Dictionary<string, int> visits = new() { ["rebirth_up_11"] = 1, ["rebirth_up_12"] = 2 };

    readonly RebirthCard card;
    readonly Dictionary<string, RebirthSlot> allRebirthUpgradeItems = [];

    public RebirthList(ListArea area)
        : base(area)
    {
        area.Head(new Text("Heading", Lettering.Heading) { Key = "for_tears" }, steps: true);
        card = Content.Add(new RebirthCard());
        for (var i = 0; i < Hub.rebirthUpgrades.Length; i++)
        {
            var row = Content.Add(new RebirthSlot(i));
            allRebirthUpgradeItems[row.Name] = row;
        }
        Hub.Calls.UpgradeGrew += (upgrade, doubled) => allRebirthUpgradeItems.GetValueOrDefault(upgrade.upgradeName)?.Grow(1, doubled);
        Reveal();
    }

    public override void CheckAlerts()
    {
        base.CheckAlerts();
        card.rebirtIndicator.Active = Battle.OffersRebirth;
        Reveal();
    }

    void Reveal()
    {
        foreach (var (name, region) in visits)
            allRebirthUpgradeItems[name].Active = Hub.visitedExpeditions.Contains(region);
    }
}
