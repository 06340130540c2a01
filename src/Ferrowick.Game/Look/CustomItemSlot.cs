using SkiaSharp;

namespace Ferrowick;

/// <summary>One cell of a wardrobe list. It shows a look on the player's own figure, or by itself.</summary>
public sealed class CustomItemSlot : Button
{
    const float Padding = 14;

    /// <summary>The cell's drawing has a thick lower edge, so its picture stands a little above the middle.</summary>
    public const float PictureLift = 4;
    const float CrossSide = 70;
    const float LockSide = 46;
    const float LockRightGap = 6;
    const float DotSide = 36;
    const float DotOverhang = 8;
    const float FlashSeconds = 0.4f;

    // A cell with a name has it below the picture.
    const float NameHeight = 48;
    const float NameGap = 4;

    /// <summary>An armor is shown on a figure that is larger than its window, which cuts off the empty canvas around him.</summary>
    const float ArmorToWindow = 1.36f;

    /// <summary>
    /// Behind the heads, the same for all, so that only the colours of skin and hair differ. No skin and no hair comes near it.
    /// </summary>
    static readonly SKColor wall = new(0xC9, 0xE3, 0xEA);

    public readonly Cosmetic look;
    readonly Animator frameAnimator;
    readonly Image picture,
        lockedObject,
        alertObject;
    readonly TitleCard? title;

    /// <param name="isNamed">whether the look's name stands below its picture</param>
    public CustomItemSlot(Cosmetic look, float width, float height, bool isNamed)
        : base(look.name, "Kit/cell")
    {
        this.look = look;
        Travel = 4;
        var frame = new Image("SelectObject", "Kit/select") { Place = Place.Inside(-6), Opacity = 0 };
        frameAnimator = Attach(
            new Animator { Unscaled = true, ["YellowBorderAnim"] = new(FlashSeconds, t => frame.Opacity = 1 - Ease.In(t)) }
        );

        // A title is its own picture.
        var isTitle = look.kind == CustomItemType.TITLES;
        var nameRoom = isNamed && !isTitle ? NameHeight + NameGap : 0;
        var window = new Place(Padding, Padding - PictureLift, width - 2 * Padding, height - 2 * Padding - nameRoom);
        picture = new Image("ColorRender") { Place = PicturePlace(window.Width, window.Height), Grey = look.IsNone };
        Children =
        [
            frame,
            new SceneObject("Window")
            {
                Place = window,
                Clips = true,
                Children = [.. Ground(), picture],
            },
            new Text("Txt", Lettering.Heading with { Size = 30, Align = Align.Centre })
            {
                Key = look.Title,
                Active = nameRoom > 0,
                Place = new(Padding, window.Y + window.Height + NameGap, window.Width, NameHeight),
            },
            lockedObject = new Image("Locked", "Kit/lock")
            {
                Place = new(width - LockRightGap - LockSide, height - Padding - LockSide, LockSide, LockSide),
            },
            alertObject = new Image("Alert", "Kit/badge") { Place = new(width + DotOverhang - DotSide, -DotOverhang, DotSide, DotSide) },
        ];
        if (!isTitle)
            return;
        picture.Active = false;
        title = Add(new TitleCard(look, width, height));
    }

    /// <summary>What lies behind the picture: a plain wall, or the background itself.</summary>
    IEnumerable<SceneObject> Ground() =>
        look.kind switch
        {
            CustomItemType.SKIN_COLOR or CustomItemType.HAIR_COLOR => [new Slab("Wall", wall) { Place = Place.Fill }],
            CustomItemType.BACKGROUNDS => [new Scenery(look.words) { Place = Place.Fill }],
            _ => [],
        };

    Place PicturePlace(float width, float height) =>
        look.kind switch
        {
            _ when look.IsNone => Place.At(0.5f, 0.5f, CrossSide, CrossSide),
            CustomItemType.SKIN_COLOR or CustomItemType.HAIR_COLOR => Place.At(0.5f, 1, height, height),
            CustomItemType.ARMOR_SKIN => Place.At(0.5f, 0.5f, width * ArmorToWindow, height * ArmorToWindow),
            _ => Place.Fill,
        };

    protected override void OnEnabled() => Refresh();

    /// <summary>Its frame lights up for a moment.</summary>
    public void Flash() => frameAnimator.Play("YellowBorderAnim");

    public void Refresh()
    {
        Picture = NewCustomScreenManager.OnDoll(look.kind) == look ? "Kit/cell-active" : "Kit/cell";
        lockedObject.Active = !look.Has && look.kind != CustomItemType.TITLES;
        alertObject.Active = look.IsNew;
        picture.Picture = PictureOfLook();
        title?.Refresh();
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
            _ => "",
        };
    }
}
