namespace Ferrowick;

/// <summary>One cell of a wardrobe list. It shows a look on the player's own figure, or by itself.</summary>
public sealed class CustomItemSlot : Button
{
    const float Padding = 14;

    /// <summary>The cell's drawing has a thick lower edge, so its picture stands a little above the middle.</summary>
    const float PictureLift = 4;
    const float CrossSide = 70;
    const float LockSide = 46;
    const float LockRightGap = 6;
    const float DotSide = 36;
    const float DotOverhang = 8;
    const float FlashSeconds = 0.4f;

    public readonly Cosmetic look;
    readonly Animator frameAnimator;
    readonly Image picture,
        lockedObject,
        alertObject;

    public CustomItemSlot(Cosmetic look, float size)
        : base(look.name, "Kit/cell")
    {
        this.look = look;
        Travel = 4;
        var inside = size - 2 * Padding;
        var frame = new Image("SelectObject", "Kit/select") { Place = Place.Inside(-6), Opacity = 0 };
        frameAnimator = Attach(
            new Animator { Unscaled = true, ["YellowBorderAnim"] = new(FlashSeconds, t => frame.Opacity = 1 - Ease.In(t)) }
        );
        Children =
        [
            frame,
            picture = new Image("ColorRender")
            {
                Place = look.IsNone ? Place.At(0.5f, 0.45f, CrossSide, CrossSide) : new(Padding, Padding - PictureLift, inside, inside),
                Grey = look.IsNone,
            },
            new Text("Txt", Lettering.Heading with { Size = 30, Align = Align.Centre, Wrap = true })
            {
                Key = look.Title,
                Active = look.kind == CustomItemType.TITLES && !look.IsNone,
                Place = new(Padding, Padding, inside, inside - 2 * PictureLift),
            },
            lockedObject = new Image("Locked", "Kit/lock")
            {
                Place = new(size - LockRightGap - LockSide, size - Padding - LockSide, LockSide, LockSide),
            },
            alertObject = new Image("Alert", "Kit/badge") { Place = new(size + DotOverhang - DotSide, -DotOverhang, DotSide, DotSide) },
        ];
    }

    protected override void OnEnabled() => Refresh();

    /// <summary>Its frame lights up for a moment.</summary>
    public void Flash() => frameAnimator.Play("YellowBorderAnim");

    public void Refresh()
    {
        Picture = NewCustomScreenManager.OnDoll(look.kind) == look ? "Kit/cell-active" : "Kit/cell";
        lockedObject.Active = !look.Has;
        alertObject.Active = look.IsNew;
        picture.Picture = PictureOfLook();
    }

    string PictureOfLook()
    {
        var own = Hub.OwnLook;
        return look.kind switch
        {
            _ when look.IsNone => "Icons/cross",
            CustomItemType.SKIN_COLOR => Avatar.HeadPicture((own with { skinColor = look.Position }).Wearing(LookTables.PlainShirt)),
            CustomItemType.HAIR_COLOR => Avatar.HeadPicture((own with { hairColor = look.Position }).Wearing(LookTables.PlainShirt)),
            CustomItemType.HAIR_STYLE => MainBehaviour.items[look.name].imgPath,
            CustomItemType.ARMOR_SKIN => "figure " + own.Wearing(look.words),
            CustomItemType.WEAPON_SKIN => "item " + look.words,
            CustomItemType.BORDER => Avatar.Border(look.name),
            CustomItemType.BACKGROUNDS => look.words,
            _ => "",
        };
    }
}
