namespace Ferrowick;

/// <summary>What the chosen look is called and how it becomes the player's: for a price, for nothing, or after something else. Or that it is his.</summary>
public sealed class LookPrice : Image
{
    readonly Text nameText,
        cpToWinTxt,
        conditionTxt,
        purchasedTxt;
    readonly SceneObject power;
    readonly Image mark;
    readonly PriceButton buyBtn;
    readonly PushButton claimBtn;
    Cosmetic? shown;

    public LookPrice(float width, float height, Action buy)
        : base("Price", "Kit/panel-inset")
    {
        var button = new Place(22, 78, width - 44, height - 96);
        Children =
        [
            nameText = new Text("NameTxt", Type.Heading with { Size = 40 }) { Place = new(28, 14, width - 240, 58) },
            power = new Chip("Power", "Icons/power", cpToWinTxt = new Text("CpToWinTxt", Type.Chip), 54)
            {
                Place = new(width - 184, 14, 162, 54),
            },
            buyBtn = new PriceButton("Buy", "Icons/coin") { Place = button, Pressed = buy },
            claimBtn = new PushButton("Claim", "green", Type.Main, "claim") { Place = button, Pressed = buy },
            mark = new Image("Mark") { Place = new(32, 96, 64, 64) },
            conditionTxt = new Text("ConditionTxt", Type.Heading with { Size = 32, Colour = new(0xB3, 0x12, 0x3C), Wrap = true })
            {
                Place = new(112, 78, width - 140, height - 100),
            },
            purchasedTxt = new Text("PurchasedTxt", Type.Heading with { Size = 36, Colour = Type.Better })
            {
                Key = "all_yours",
                Place = new(112, 98, width - 140, 60),
            },
        ];
    }

    public void Show(Cosmetic look)
    {
        shown = look;
        var has = look.Has;
        var sold = look.ForSale;
        nameText.Key = look.Title;
        power.Active = look.CPEarned > 0;
        cpToWinTxt.Value = $"{look.CPEarned}";
        buyBtn.Active = !has && sold && look.buyPrice > 0;
        claimBtn.Active = !has && sold && look.buyPrice == 0;
        conditionTxt.Active = !has && !sold;
        purchasedTxt.Active = has;
        mark.Active = has || !sold;
        mark.Picture = has ? "Icons/check" : "Kit/lock";
        if (conditionTxt.Active)
            conditionTxt.Value = look.Condition;
        if (!buyBtn.Active)
            return;
        buyBtn.Currency = look.buyType.Icon();
        buyBtn.Show(World.Current.Texts["buy"], $"{look.buyPrice}");
    }

    protected override void OnFrame() => buyBtn.Payable = shown?.CanBuy() == true;
}
