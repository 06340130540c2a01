using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// Chooses what an egg's next level is paid with. Unfolded it shows the five payments with their costs; folded, only the chosen one.
/// </summary>
sealed class PaymentChooser : SceneObject
{
    public const float FullHeight = HeadingHeight + ToggleHeight;
    const float HeadingHeight = 50;
    const float ToggleHeight = 118;
    const float ToggleGap = 12;
    const float FoldButtonSide = 56;
    const float SmallButtonWidth = 220;
    const float SmallButtonHeight = 68;
    const float HeadingInset = 2;
    const float FoldSeconds = 0.2f;

    readonly PetsScreenManager screen;
    readonly SceneObject resourcesAreaRect;
    readonly PaymentButton[] resourcesToggles;
    readonly SceneObject foldedLine;
    readonly Image chosenIcon;
    readonly Text chosenCost;
    readonly Animator animator;

    /// <summary>False while the chooser is folding or unfolding.</summary>
    bool canSwitch = true;

    public PaymentChooser(PetsScreenManager screen, float width)
        : base("Payment")
    {
        this.screen = screen;
        resourcesToggles = [.. EggTable.Payments.Select(name => new PaymentButton(name) { Does = () => SelectResources(name) })];
        Children =
        [
            resourcesAreaRect = new SceneObject("ResourcesArea")
            {
                Place = Place.Fill,
                Pivot = new(0.5f, 0),
                Children =
                [
                    new Text("Pay", Lettering.Heading)
                    {
                        Key = "egg_pay",
                        Place = new(HeadingInset, 0, width - FoldButtonSide - ToggleGap, 44),
                    },
                    new Row("Toggles")
                    {
                        Place = new(0, HeadingHeight, width, ToggleHeight),
                        Gap = ToggleGap,
                        Shares = true,
                        Children = resourcesToggles,
                    },
                    new Button("HideResourcesBtn", "Kit/round")
                    {
                        Place = Place.At(1, 0, FoldButtonSide, FoldButtonSide, 0, -10),
                        Does = SwitchResources,
                        Children = [Arrow(pointsUp: false, Place.At(0.5f, 0.5f, 32, 32, 0, -2))],
                    },
                ],
            },
            foldedLine = new SceneObject("Folded")
            {
                Place = Place.At(0, 1, width, SmallButtonHeight),
                Children =
                [
                    new Text("Pay", Lettering.Heading)
                    {
                        Key = "egg_pay",
                        Place = new(HeadingInset, 0, width - SmallButtonWidth - ToggleGap, SmallButtonHeight),
                    },
                    new Button("ShowResourcesBtn", "Kit/segment-active")
                    {
                        Place = Place.At(1, 0, SmallButtonWidth, SmallButtonHeight),
                        Does = SwitchResources,
                        Children =
                        [
                            chosenIcon = new Image("Icon") { Place = new(16, 9, 48, 48) },
                            chosenCost = new Text("Cost", PaymentButton.CostStyle) { Place = new(68, 12, 90, 42) },
                            Arrow(pointsUp: true, new(166, 15, 36, 36)),
                        ],
                    },
                ],
            },
        ];
        animator = Attach(
            new Animator
            {
                Unscaled = true,
                ["Show"] = new(FoldSeconds, t => Unfold(Ease.Out(t))),
                ["Hide"] = new(FoldSeconds, t => Unfold(1 - Ease.Out(t))),
            }
        );
        Unfold(screen.IsPaymentFolded ? 0 : 1);
    }

    static Image Arrow(bool pointsUp, Place place) => new("Arrow", "Icons/next") { Place = place, Turn = pointsUp ? 90 : -90 };

    public void ShowCosts(EggSettings egg)
    {
        var chosen = screen.selectedResources;
        foreach (var toggle in resourcesToggles)
            toggle.Show(MainBehaviour.GrowthCost(egg, toggle.Name), isChosen: toggle.Name == chosen);
        chosenIcon.Picture = PaymentButton.Icon(chosen);
        PaymentButton.WriteCost(chosenCost, chosen, MainBehaviour.GrowthCost(egg, chosen));
    }

    void SelectResources(string payment)
    {
        Hub.Calls.Sound(Sfx.Press);
        screen.selectedResources = payment;
    }

    void SwitchResources()
    {
        Hub.Calls.Sound(Sfx.Press);
        if (!canSwitch)
            return;
        canSwitch = false;
        screen.IsPaymentFolded = !screen.IsPaymentFolded;
        animator.Play(screen.IsPaymentFolded ? "Hide" : "Show", ended: () => canSwitch = true);
    }

    /// <param name="share">0 is folded, 1 is unfolded.</param>
    void Unfold(float share)
    {
        resourcesAreaRect.Active = share > 0;
        resourcesAreaRect.Opacity = share;
        resourcesAreaRect.Scale = new(1, Ease.Between(SmallButtonHeight / FullHeight, 1, share));
        foldedLine.Active = share < 1;
        foldedLine.Opacity = 1 - share;
    }
}

/// <summary>One way to pay for the next level of an egg. Its name is the payment's.</summary>
sealed class PaymentButton : Button
{
    public static readonly TextStyle CostStyle = Lettering.Step with { Size = 29 };
    static readonly SKColor TooExpensive = new(0xC2, 0x1F, 0x3E);

    readonly Text cost;

    public PaymentButton(string payment)
        : base(payment, "Kit/segment") =>
        Children = [
            new Image("Icon", Icon(payment)) { Place = Place.At(0.5f, 0, 58, 58, 0, 12) },
            cost = new Text("Cost", CostStyle) { Place = new(6, 72, -12, 38) { Anchors = new(0, 0, 1, 0) } },
        ];

    public static string Icon(string payment) => MainBehaviour.items[payment].smallPath;

    public static void WriteCost(Text label, string payment, int price)
    {
        label.Value = $"{price}";
        label.Colour = Hub.Has(payment) >= price ? Lettering.Brown : TooExpensive;
    }

    public void Show(int price, bool isChosen)
    {
        Picture = isChosen ? "Kit/segment-active" : "Kit/segment";
        WriteCost(cost, Name, price);
    }
}
