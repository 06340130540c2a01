using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// The price panel. It names the chosen look. Below the name is a button that buys or claims it, or a line that says why there is none:
/// a condition is still missing, or the player owns it.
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
    const float SignSide = 64;
    const float BesideSign = 112;
    const float OneWordSize = 40;
    const float SentenceSize = 32;

    static readonly SKColor Missing = new(0xB3, 0x12, 0x3C);

    readonly Text nameText,
        cpToWinTxt,
        conditionTxt;
    readonly SceneObject power;

    /// <summary>Before the line: a padlock or a tick.</summary>
    readonly Image sign;
    readonly PriceButton buyBtn;
    readonly PushButton claimBtn;
    Cosmetic? shown;

    public LookPrice(float width, float height, Action buy)
        : base("Price", "Kit/panel-inset")
    {
        var button = new Place(ButtonMargin, BodyTop, width - 2 * ButtonMargin, height - BodyTop - ButtonBottomGap);
        var powerLeft = width - ButtonMargin - PowerWidth;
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
            sign = new Image("Sign") { Place = new(TextMargin, BodyTop + (button.Height - SignSide) / 2, SignSide, SignSide) },
            conditionTxt = new Text("ConditionTxt", Lettering.Heading with { Wrap = true }),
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
        conditionTxt.Active = has || !forSale;
        sign.Active = conditionTxt.Active && !look.IsNone;
        if (conditionTxt.Active)
            SayWhyNoButton(look);
        if (!buyBtn.Active)
            return;
        buyBtn.Currency = look.buyType.Icon();
        buyBtn.HasPlate = look.buyType.Icon() == Rarity.RARO.Fragment();
        buyBtn.Show(World.Current.Texts["buy"], MainBehaviour.InFull(look.buyPrice));
    }

    void SayWhyNoButton(Cosmetic look)
    {
        sign.Picture = look.Has ? "Icons/check" : "Kit/lock";
        var left = sign.Active ? BesideSign : TextMargin;
        conditionTxt.Place = new(left, BodyTop, Width - left - TextMargin, Height - BodyTop - ButtonBottomGap);
        conditionTxt.Style = conditionTxt.Style with
        {
            Size = look.Has && !look.IsNone ? OneWordSize : SentenceSize,
            Colour = ColourOf(look),
        };
        conditionTxt.Value = look.Standing;
    }

    /// <summary>Green for what he owns, and red for what he still has to do.</summary>
    public static SKColor ColourOf(Cosmetic look) =>
        look.IsNone ? Lettering.Brown
        : look.Has ? Lettering.Better
        : Missing;

    /// <summary>Names the outfit that comes with the player's level, which is in no list.</summary>
    public void NameOutfitOfLevel()
    {
        nameText.Key = "outfit_of_level";
        power.Active = false;
    }

    protected override void OnFrame() => buyBtn.Payable = shown?.CanBuy() == true;
}
