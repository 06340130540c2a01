namespace Ferrowick;

/// <summary>An upgrade of a hero or a building. Once bought its row leaves the list.</summary>
public sealed class UpgradeItem : UpgradeRow
{
    const float LeaveSeconds = 0.25f;
    const float CloseGapSeconds = 0.25f;
    const float NameHeight = 44;
    const float DescriptionHeight = 40;

    /// <summary>The two lines meet this far above the middle of the row.</summary>
    const float Lift = 4;

    /// <summary>Seconds since the upgrade was bought, or -1 before that.</summary>
    float leaving = -1;

    public UpgradeItem(Upgrade upgrade)
        : base(upgrade.upgradeName, MainScreens.UPGRADE, "Icons/ruby")
    {
        reference = upgrade;
        icon.Show(upgrade);
        alert.Quiet = true;
        // Here the green button says it already. The dot itself is only for the tab.
        alert.Picture = "";
        var between = Place.Height / 2 - Lift;
        nameText.Place = Words(left, between - NameHeight, NameHeight);
        descText.Place = Words(left, between, DescriptionHeight);
    }

    public Upgrade reference { get; }

    protected override void Buy() => Hub.TryBuyUpgrade(reference);

    public override bool Payable => Hub.rubiesCount >= reference.cost;

    public override void CheckAlerts() => alert.Active = leaving < 0 && Payable;

    protected override void UpdateLayout()
    {
        nameText.Value = World.Current.Texts["Upgrades/" + reference.upgradeName];
        descText.Value = Loud(World.Current.Texts["Upgrades/" + reference.upgradeEffectDesc]);
        buyButton.Show(World.Current.Texts["buy"], MainBehaviour.FormatNumber(reference.cost, true, true));
    }

    /// <param name="loud">with a burst of rubies: not when many go at once</param>
    public void Leave(bool loud)
    {
        if (!Shown)
        {
            Destroy();
            return;
        }
        if (loud)
        {
            // The rubies lie on the parchment behind the rows, so they show only where this one was and hide no price.
            Shine();
            const float life = LeaveSeconds + CloseGapSeconds;
            var parchment = MainCanvas.instance!.listAreas[(int)MainScreens.UPGRADE].panel;
            parchment.Add(new Burst("Explosion", number: 14, spread: 170, life, gravity: 420, size: 40, "Icons/ruby")).Position =
                MainCanvas.Middle(buyButton);
        }
        buyButton.Interactable = false;
        alert.Active = false;
        leaving = 0;

        // By the clock, because a row that is scrolled out of view on its way has no more frames.
        Destroy(LeaveSeconds + CloseGapSeconds);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (leaving < 0)
            return;
        leaving += World.Current.Game.Delta;
        var gone = Ease.In(Math.Min(1, leaving / LeaveSeconds));
        Shift = new(Width * gone, 0);
        Opacity = 1 - gone;

        // Then the rows below glide up to where this one was. The list's own gap has to close too, so the height ends below zero.
        var closed = Ease.Out(Math.Clamp((leaving - LeaveSeconds) / CloseGapSeconds, 0, 1));
        var gap = ((Column)Parent!).Gap;
        Place = Place with { Height = Ease.Between(RowHeight, -gap, closed) };
    }
}
