using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// Says what a press buys and what it costs: green when it can be paid, grey with a red price when it cannot yet, gold when there is
/// nothing left to buy.
/// </summary>
public sealed class PriceButton : PushButton
{
    const float ShineSeconds = 0.9f;
    const float SecondsBetweenShines = 8;
    const float PriceHeight = 46;

    // The face of the button lies inside its rim, and above its shadow.
    const float Rim = 5;
    const float FaceBottomMargin = 11;
    const float Lift = 4;

    // The room for the two lines of text.
    const float SideMargin = 12;
    const float LinesTop = 12;
    const float LinesBottomMargin = 10;

    /// <summary>Below another line, the middle of the price lies at this share of the room's height.</summary>
    const float PriceDown = 0.66f;
    const float ShineWidthPerHeight = 1.25f;
    const float PlateSide = 46;

    // A price whose unit has so many letters is written smaller, by this share.
    const int LongUnit = 2;
    const float LongShare = 0.78f;

    // Where the price has larger letters
    const float LargeRim = 3;
    const float LargeGap = 8;

    static readonly SKColor Dark = new(0x1F, 0x4D, 0x18),
        Dull = new(0x33, 0x29, 0x2E);

    readonly Text what,
        price;
    readonly Image icon,
        shine;
    readonly SceneObject face;
    Slab? plate;
    float iconSide = MainCanvas.Wide ? 27 : 36,
        iconGap = MainCanvas.Wide ? 3 : 4,
        since = SecondsBetweenShines;

    public PriceButton(string name, string currency)
        : base(name, "grey")
    {
        label.Style = Lettering.Main;
        label.Active = false;
        Add(
            face = new SceneObject("Face")
            {
                Place = Place.Inside(Rim, Rim, Rim, FaceBottomMargin),
                Clips = true,
                Touchable = false,
                Children = [shine = new Image("Shine", "Kit/shine") { Active = false }],
            }
        );
        Add(what = new Text("BuyText", Lettering.Buy with { Colour = Dull }) { Place = Across.Of(y: 14, height: 30, margin: 12) });
        Add(icon = new Image("Icon", currency) { Grey = true });
        var style = Lettering.Price with { Size = MainCanvas.Wide ? 31 : 38, Rim = 2.6f };
        Add(price = new Text("CostText", style.Priced(payable: false)));
    }

    /// <summary>The currency is green and would be lost on a green button, so a light disc lies under it there.</summary>
    public bool HasPlate
    {
        get;
        set
        {
            field = value;
            if (value && plate is null)
                (plate = Add(new Slab("Plate", Lettering.Cream, PlateSide / 2))).Index = icon.Index;
            plate?.Active = value && Payable;
            Centre();
        }
    }

    /// <summary>The size of the price's letters, on a button with room for larger ones.</summary>
    public float PriceSize
    {
        init
        {
            price.Style = price.Style with { Size = value, Rim = LargeRim };
            (iconSide, iconGap) = (value, LargeGap);
        }
    }

    /// <summary>What a press buys, and its price.</summary>
    public void Show(string what, string price)
    {
        this.what.Value = what;
        this.price.Value = InLetters(price);
        ShowOnlyLabel(false);
        Centre();
    }

    /// <summary>
    /// Late in the game the units are long. So that no price is squeezed in a way of its own, all of them have the same smaller letters.
    /// </summary>
    string InLetters(string price)
    {
        var digits = price.AsSpan().LastIndexOfAnyInRange('0', '9') + 1;
        var isShort = digits == 0 || price.Length - digits < LongUnit;
        return isShort ? price : $"<size={(int)MathF.Round(LongShare * this.price.Style.Size)}>{price}</size>";
    }

    public string Currency
    {
        set => icon.Picture = value;
    }

    public bool Payable
    {
        get;
        set
        {
            if (field == value || label.Active)
                return;
            field = value;
            Face = value ? "green" : "grey";
            what.Colour = value ? Dark : Dull;
            price.Style = price.Style.Priced(value);
            icon.Grey = !value;
            plate?.Active = value && HasPlate;
            if (value && since >= SecondsBetweenShines)
                since = 0;
        }
    }

    /// <summary>Nothing more to buy here.</summary>
    public void ShowMax()
    {
        if (label.Active)
            return;
        Payable = false;
        Face = "gold";
        label.Key = "max";
        ShowOnlyLabel(true);
    }

    void ShowOnlyLabel(bool word)
    {
        if (!word && label.Active)
            Face = "grey";
        label.Active = word;
        what.Active = !word;
        price.Active = !word;
        icon.Active = !word;
    }

    protected override void OnPlaced() => Centre();

    /// <summary>The icon and the number stand in the middle together.</summary>
    void Centre()
    {
        var room = Width - 2 * SideMargin - iconSide - iconGap;
        if (room <= 0 || price is null)
            return;
        price.Place = new(0, 0, room, PriceHeight);
        var number = Math.Min(room, price.Ink.X);
        var left = (Width - iconSide - iconGap - number) / 2;
        var middle = what.Value.Length > 0 ? LinesTop + (Height - LinesTop - LinesBottomMargin) * PriceDown : Height / 2 - Lift;
        icon.Place = new(left, middle - iconSide / 2, iconSide, iconSide);
        plate?.Place = new(left + (iconSide - PlateSide) / 2, middle - PlateSide / 2, PlateSide, PlateSide);
        price.Place = new(left + iconSide + iconGap - (room - number) / 2, middle - PriceHeight / 2, room, PriceHeight);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (since >= SecondsBetweenShines)
            return;
        since += World.Current.Real.Delta;
        shine.Active = since < ShineSeconds;
        var width = face.Height * ShineWidthPerHeight;
        if (shine.Active)
            shine.Place = new(Ease.Between(-width, face.Width, since / ShineSeconds), 0, width, face.Height);
    }
}
