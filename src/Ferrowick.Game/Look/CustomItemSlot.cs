using SkiaSharp;

namespace Ferrowick;

/// <summary>One cell of a wardrobe list. It shows a look on the player's own figure, or by itself.</summary>
public sealed class CustomItemSlot : Button
{
    const float Padding = 14;

    /// <summary>The cell's drawing has a thick lower edge, so its picture stands a little above the middle.</summary>
    public const float PictureLift = 4;
    const float LockSide = 46;
    const float LockOverhang = 8;
    const float DotSide = 36;
    const float DotOverhang = 8;
    const float TickSide = 46;
    const float FlashSeconds = 0.4f;

    // A cell has its name below the picture. A long one takes two lines.
    const float NameHeight = 66;

    /// <summary>A border has much air around it, so its drawing is a little larger than its window, and its name takes one line.</summary>
    const float BorderToWindow = 1.06f;
    const float BorderNameHeight = 46;

    /// <summary>An armor is shown on a figure that is larger than its window, which cuts off the empty canvas around him.</summary>
    const float ArmorToWindow = 1.24f;
    const float ArmorLift = 9;

    /// <summary>
    /// Behind the heads, the same for all, so that only the colours of skin and hair differ. No skin and no hair comes near it.
    /// </summary>
    static readonly SKColor wall = new(0xC9, 0xE3, 0xEA);

    public readonly Cosmetic look;
    readonly Animator frameAnimator;
    readonly Image picture,
        lockedObject,
        tick,
        alertObject;
    readonly TitleCard? title;
    readonly Avatar? framed;

    public CustomItemSlot(Cosmetic look, float width, float height)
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
        var isBorder = look.kind == CustomItemType.BORDER;
        var nameRoom =
            isTitle ? 0
            : isBorder ? BorderNameHeight
            : NameHeight;
        var window = new Place(Padding, Padding - PictureLift, width - 2 * Padding, height - 2 * Padding - nameRoom);
        picture = new Image("ColorRender") { Place = PicturePlace(window.Height) };
        if (isBorder)
            framed = picture.Add(new Avatar("Framed") { Place = new(0, 0, picture.Place.Width, picture.Place.Height) });
        Children =
        [
            frame,
            new SceneObject("Window")
            {
                Place = window,
                Clips = !isBorder,
                Children = [.. Ground(), picture],
            },
            new Text("Txt", Lettering.Heading with { Size = 28, Align = Align.Centre, Wrap = true })
            {
                Key = look.Title,
                Active = !isTitle,
                Place = new(Padding, window.Y + window.Height, window.Width, nameRoom),
            },
            lockedObject = new Image("Locked")
            {
                Place = new(window.X + window.Width + LockOverhang - LockSide, window.Y + window.Height - LockSide, LockSide, LockSide),
            },
            tick = new Image("Worn", "Icons/check") { Place = new(width + DotOverhang - TickSide, -DotOverhang, TickSide, TickSide) },
            alertObject = new Dot { Place = new(width + DotOverhang - DotSide, -DotOverhang, DotSide, DotSide) },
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
            CustomItemType.SKIN_COLOR or CustomItemType.HAIR_COLOR or CustomItemType.HAIR_STYLE =>
            [
                new Slab("Wall", wall) { Place = Place.Fill },
            ],
            CustomItemType.BACKGROUNDS => [new Scenery(look.words) { Place = Place.Fill }],
            _ => [],
        };

    Place PicturePlace(float height) =>
        look.kind switch
        {
            CustomItemType.SKIN_COLOR or CustomItemType.HAIR_COLOR or CustomItemType.HAIR_STYLE => Place.At(0.5f, 1, height, height),
            CustomItemType.ARMOR_SKIN => Place.At(0.5f, 0.5f, height * ArmorToWindow, height * ArmorToWindow, 0, -ArmorLift),
            CustomItemType.BORDER => Place.At(0.5f, 0.5f, height * BorderToWindow, height * BorderToWindow),
            _ => Place.At(0.5f, 0.5f, height, height),
        };

    protected override void OnEnabled() => Refresh();

    /// <summary>Its frame lights up for a moment.</summary>
    public void Flash() => frameAnimator.Play("YellowBorderAnim");

    public void Refresh()
    {
        var isOnDoll = NewCustomScreenManager.OnDoll(look.kind) == look;
        Picture = isOnDoll ? "Kit/cell-active" : "Kit/cell";
        tick.Active = isOnDoll && look.Has;
        lockedObject.Active = !look.Has && look.kind != CustomItemType.TITLES;
        lockedObject.Picture = look.IsNew ? "Icons/gift" : "Kit/lock";
        alertObject.Active = look.IsNew;
        picture.Picture = PictureOfLook();
        title?.Refresh();
        framed?.Show(Hub.OwnRecipe, look.name);
    }

    string PictureOfLook()
    {
        var own = Hub.OwnLook;
        return look.kind switch
        {
            CustomItemType.SKIN_COLOR => Avatar.HeadPicture((own with { skinColor = look.Position }).Wearing(LookTables.PlainShirt)),
            CustomItemType.HAIR_COLOR => Avatar.HeadPicture((own with { hairColor = look.Position }).Wearing(LookTables.PlainShirt)),
            CustomItemType.HAIR_STYLE => MainBehaviour.items[look.name].imgPath,
            CustomItemType.ARMOR_SKIN => "figure " + own.Wearing(look.words),
            CustomItemType.WEAPON_SKIN => "item " + look.words,
            _ => "",
        };
    }
}
