namespace Ferrowick;

/// <summary>The upgrades on offer, the cheapest first.</summary>
public sealed class UpgradeList : RowList
{
    // The button that buys all upgrades appears after this many rebirths.
    const int RebirthsForAll = 5;
    const float BuyAllRight = 36;

    readonly Dictionary<string, UpgradeItem> allUpgradeItems = [];

    public UpgradeList(ListArea area)
        : base(area)
    {
        area.Head(
            new Reading<(int OnOffer, int Bought)>(
                "Heading",
                Lettering.Heading,
                () => (Hub.upgradesOnOffer.Count, Hub.totalBuyedUpgrades),
                now => Heading(now.OnOffer, now.Bought)
            ),
            steps: false
        );
        area.panel.Add(new BuyAll { Place = Place.At(1, 0, 252, 66, -BuyAllRight - ListArea.ExpandRoom, 130) });
        area.panel.Add(new EmptyNote("Icons/hammer", "upgrades_none", Lettering.Note, () => Content.Children.Count == 0));
        Hub.Calls.UpgradeRow += Row;
        Hub.Calls.UpgradeBought += (upgrade, loud) =>
        {
            if (allUpgradeItems.Remove(upgrade.upgradeName, out var row))
                row.Leave(loud);
        };
        Hub.Calls.AllRows += () =>
        {
            if (Hub.upgradesOnOffer.Count < allUpgradeItems.Count)
                Drop(allUpgradeItems, name => allUpgradeItems[name].reference.Offered);
        };
        foreach (var upgrade in Hub.upgradesOnOffer)
            Row(upgrade);
    }

    static string Heading(int onOffer, int bought)
    {
        var toBuy = Translate("upgrades_to_buy", onOffer);
        return $"{toBuy} <size=25><color=#9C6854> {bought} / {Hub.totalUpgrades}</color></size>";
    }

    void Row(Upgrade upgrade) => allUpgradeItems[upgrade.upgradeName] = Content.Add(new UpgradeItem(upgrade));

    public override void Opened()
    {
        Hub.SortUpgradesOnOffer();
        foreach (var (index, upgrade) in Hub.upgradesOnOffer.Index())
            allUpgradeItems[upgrade.upgradeName].Index = index;
    }

    /// <summary>Green while the rubies are enough for any upgrade on offer.</summary>
    sealed class BuyAll : PushButton
    {
        bool payable;

        public BuyAll()
            : base("BuyAllUpgrades", "grey", Lettering.Button with { Size = 30 }, "buy_all")
        {
            Does = () => Hub.BuyAllUpgrades();

            // It is drawn once before its first frame, and must not flash up then.
            Opacity = 0;
        }

        protected override void OnFrame()
        {
            base.OnFrame();
            Touchable = Hub.TotalRebirths >= RebirthsForAll;
            Opacity = Touchable ? 1 : 0;
            if (payable == Hub.upgradesOnOffer.Exists(Payable))
                return;
            payable = !payable;
            Face = payable ? "green" : "grey";
        }

        static bool Payable(Upgrade upgrade) => Hub.rubiesCount >= upgrade.cost;
    }
}
