namespace Ferrowick;

/// <summary>
/// The price panel. It names the chosen look and shows one of four things: a buy button, a claim button, the condition that is
/// still missing, or that the player owns it.
/// </summary>
public sealed class LookPrice : Image
{
    const float HeadTop = 14;
    const float ButtonMargin = 22;
    const float TextMargin = 28;
    const float PowerWidth = 162;
    const float PowerHeight = 54;
    const float BodyTop = 78;
    const float ButtonBottomGap = 18;
    const float PadlockSide = 64;
    const float BesidePadlock = 112;

    readonly Text nameText,
        cpToWinTxt,
        conditionTxt;
    readonly SceneObject power;
    readonly Image padlock;
    readonly Plate purchased;
    readonly PriceButton buyBtn;
    readonly PushButton claimBtn;
    Cosmetic? shown;

    public LookPrice(float width, float height, Action buy)
        : base("Price", "Kit/panel-inset")
    {
        var button = new Place(ButtonMargin, BodyTop, width - 2 * ButtonMargin, height - BodyTop - ButtonBottomGap);
        var powerLeft = width - ButtonMargin - PowerWidth;
        var textWidth = width - BesidePadlock - TextMargin;
        Children =
        [
            nameText = new Text("NameTxt", Lettering.Heading with { Size = 40 })
            {
                Place = new(TextMargin, HeadTop, powerLeft - 2 * TextMargin, 58),
            },
            power = new Chip("Power", "Icons/power", cpToWinTxt = new Text("CpToWinTxt", Lettering.Chip), PowerHeight)
            {
                Place = new(powerLeft, HeadTop, PowerWidth, PowerHeight),
            },
            buyBtn = new PriceButton("Buy", "Icons/coin") { Place = button, Does = buy },
            claimBtn = new PushButton("Claim", "green", Lettering.Main, "claim") { Place = button, Does = buy },
            padlock = new Image("Padlock", "Kit/lock") { Place = new(32, 96, PadlockSide, PadlockSide) },
            conditionTxt = new Text("ConditionTxt", Lettering.Heading with { Size = 32, Colour = new(0xB3, 0x12, 0x3C), Wrap = true })
            {
                Place = new(BesidePadlock, BodyTop, textWidth, height - BodyTop - ButtonMargin),
            },
            purchased = Plate.Owned("Purchased", "all_yours", button, size: 40),
        ];
    }

    public void Show(Cosmetic look)
    {
        shown = look;
        var has = look.Has;
        var forSale = look.ForSale;
        nameText.Key = look.Title;
        power.Active = look.CPEarned > 0;
        cpToWinTxt.Value = $"{look.CPEarned}";
        buyBtn.Active = !has && forSale && look.buyPrice > 0;
        claimBtn.Active = !has && forSale && look.buyPrice == 0;
        conditionTxt.Active = !has && !forSale;
        purchased.Active = has;
        padlock.Active = conditionTxt.Active;
        if (conditionTxt.Active)
            conditionTxt.Value = look.Condition;
        if (!buyBtn.Active)
            return;
        buyBtn.Currency = look.buyType.Icon();
        buyBtn.HasPlate = look.buyType.Icon() == Rarity.RARO.Fragment();
        buyBtn.Show(World.Current.Texts["buy"], MainBehaviour.InFull(look.buyPrice));
    }

    /// <summary>Names the outfit that comes with the player's level, which is in no list.</summary>
    public void NameOutfitOfLevel()
    {
        nameText.Key = "outfit_of_level";
        power.Active = false;
    }

    protected override void OnFrame() => buyBtn.Payable = shown?.CanBuy() == true;
}
