namespace Ferrowick;

/// <summary>A reward on the bar: plain until it is reached, golden and bobbing while it waits, green when it is claimed.</summary>
sealed class InviteTierButton : Button
{
    const float Side = 112;
    const float AboveBar = 38;
    const float IconMargin = 12;
    const float IconSide = Side - 2 * IconMargin;
    const float CountMargin = 4;
    const float BobHeight = 4;
    const float BobsPerSecond = 1;

    readonly Text count;
    readonly Image check;
    readonly Image alert;

    public InviteTierButton(string name, InviteTier tier, float middle)
        : base(name)
    {
        Tier = tier;
        Place = new(middle - Side / 2, -AboveBar, Side, 142);
        Children =
        [
            new Image("Icon", tier.Icon) { Place = new(IconMargin, 8, IconSide, IconSide) },
            count = new Text("Count", Lettering.RowName with { Size = 28, Align = Align.Centre })
            {
                Place = new(CountMargin, 92, Side - 2 * CountMargin, 38),
            },
            check = new Image("Check", "Icons/check") { Place = new(72, -10, 54, 54) },
            alert = new Dot { Place = new(84, -12, 42, 42) },
        ];
    }

    public InviteTier Tier { get; }

    public void Show(int friends, bool waits)
    {
        var claimed = Tier.IsClaimed();
        Picture =
            claimed ? "Kit/cell-done"
            : waits ? "Kit/segment-active"
            : "Kit/cell";
        count.Value = $"{friends}/{Tier.Friends}";
        count.Colour = claimed ? Lettering.Better : Lettering.Brown;
        check.Active = claimed;
        alert.Active = waits;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        var bob = (float)Math.Sin(World.Current.Real.Now * Math.Tau * BobsPerSecond);
        Shift = new(0, alert.Active ? BobHeight * bob : 0);
    }
}
