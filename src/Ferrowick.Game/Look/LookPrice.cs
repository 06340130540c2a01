using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// The price panel. It names the chosen look. Beside or below the name is a button that buys or claims it, or a line that says why there
/// is none: a condition is still missing, or the player owns it.
/// </summary>
public sealed class LookPrice : Image
{
    const float Padding = 22;
    const float NameHeight = 58;
    const float NameGap = 16;
    const float LineMargin = 10;
    const float PowerWidth = 162;
    const float PowerHeight = 54;
    const float SignSide = 88;
    const float SignGap = 20;

    /// <summary>In landscape the button lies below the name, in portrait beside it.</summary>
    const float ButtonTop = 70;
    const float ButtonBottomGap = 14;
    const float PortraitButtonWidth = 430;
    const float PriceSize = 36;

    static readonly SKColor Missing = new(0xB3, 0x12, 0x3C);

    readonly float width,
        height;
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
        (this.width, this.height) = (width, height);
        var button = MainCanvas.Wide
            ? new Place(Padding, ButtonTop, width - 2 * Padding, height - ButtonTop - ButtonBottomGap)
            : new Place(width - Padding - PortraitButtonWidth, Padding, PortraitButtonWidth, height - 2 * Padding);
        Children =
        [
            nameText = new Text("NameTxt", Lettering.Heading with { Size = 40 }),
            power = new Chip("Power", "Icons/power", cpToWinTxt = new Text("CpToWinTxt", Lettering.Chip), PowerHeight),
            buyBtn = new PriceButton("Buy", "Icons/coin")
            {
                PriceSize = PriceSize,
                Place = button,
                Does = buy,
            },
            claimBtn = new PushButton("Claim", "green", Lettering.Main, "claim") { Place = button, Does = buy },
            sign = new Image("Sign") { Place = new(Padding, (height - SignSide) / 2, SignSide, SignSide) },
            conditionTxt = new Text("ConditionTxt", Lettering.Heading with { Wrap = true }),
        ];
    }

    public void Show(Cosmetic look)
    {
        shown = look;
        var has = look.Has;
        var hasButton = !has && look.ForSale;
        nameText.Key = look.Title;
        power.Active = look.CPEarned > 0;
        cpToWinTxt.Value = $"{look.CPEarned}";
        buyBtn.Active = hasButton && look.buyPrice > 0;
        claimBtn.Active = hasButton && look.buyPrice == 0;
        conditionTxt.Active = sign.Active = !hasButton;
        if (hasButton)
            NameAboveButton();
        else
            Say(look.Standing, has ? "Icons/check" : "Kit/lock", ColourOf(look));
        if (!buyBtn.Active)
            return;
        buyBtn.Currency = look.buyType.Icon();
        buyBtn.HasPlate = look.buyType.Icon() == Rarity.RARO.Fragment();
        buyBtn.Show(World.Current.Texts["buy"], MainBehaviour.InFull(look.buyPrice));
    }

    /// <summary>
    /// The outfit that comes with the player's level has neither a price nor a condition. The panel names its stage and its weapon, and
    /// says how far the next one is.
    /// </summary>
    public void ShowOutfitOfLevel()
    {
        var stage = LookTables.playerEvolutions[Hub.evolution_id];
        var next = Hub.NextEvolution is { } evolution
            ? Translate("level_of_next_outfit", Hub.HeroCount("player"), evolution.reachLevelMin)
            : Translate("last_outfit");
        nameText.Key = stage.evolutionName;
        power.Active = false;
        Say(Translate(stage.WeaponName) + (MainCanvas.Wide ? "\n" : " · ") + next, "Icons/check", Lettering.Brown);
    }

    void NameAboveButton()
    {
        if (MainCanvas.Wide)
        {
            PlaceName(left: Padding, top: (ButtonTop - NameHeight) / 2, right: width - Padding);
            return;
        }
        var powerHeight = power.Active ? PowerHeight : 0;
        var top = (height - NameHeight - powerHeight) / 2;
        nameText.Place = new(Padding, top, buyBtn.Place.X - NameGap - Padding, NameHeight);
        power.Place = new(Padding, top + NameHeight, PowerWidth, PowerHeight);
    }

    /// <summary>A large sign, and beside it the name above a line, both in the middle of the panel's height.</summary>
    void Say(string line, string picture, SKColor colour)
    {
        sign.Picture = picture;
        var left = Padding + SignSide + SignGap;
        var lineWidth = width - Padding - left;
        conditionTxt.Value = line;
        conditionTxt.Colour = colour;
        var room = height - NameHeight - 2 * LineMargin;
        conditionTxt.Place = new(left, 0, lineWidth, room);
        var lineHeight = conditionTxt.Ink.Y;
        var top = (height - NameHeight - lineHeight) / 2;
        PlaceName(left, top, width - Padding);

        // The letters stand in the middle of their box, which keeps its height, or two lines would shrink.
        conditionTxt.Place = conditionTxt.Place with
        {
            Y = top + NameHeight + (lineHeight - room) / 2,
        };
    }

    /// <summary>The name, and at the right end of its line the combat power.</summary>
    void PlaceName(float left, float top, float right)
    {
        power.Place = new(right - PowerWidth, top + (NameHeight - PowerHeight) / 2, PowerWidth, PowerHeight);
        nameText.Place = new(left, top, (power.Active ? power.Place.X - NameGap : right) - left, NameHeight);
    }

    /// <summary>Green for what he owns, and red for what he still has to do.</summary>
    public static SKColor ColourOf(Cosmetic look) => look.Has ? Lettering.Better : Missing;

    protected override void OnFrame() => buyBtn.Payable = shown?.CanBuy() == true;
}
