using SkiaSharp;

namespace Ferrowick;

/// <summary>The cell of one look. It shows the look on the player's own figure, or by itself.</summary>
public sealed class CustomItemSlot : WardrobeCell
{
    const float LockSide = 46;
    const float LockOverhang = 8;
    const float DotSide = 36;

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
    readonly Image picture,
        lockedObject,
        alertObject;
    readonly TitleCard? title;
    readonly Avatar? framed;

    public CustomItemSlot(Cosmetic look, float width, float height)
        : base(look.name, look.Title, width, height, NameRoom(look.kind))
    {
        this.look = look;
        var view = window.Place;
        foreach (var behind in Ground())
            window.Add(behind);
        picture = window.Add(new Image("ColorRender") { Place = PicturePlace(view.Height) });
        lockedObject = Add(
            new Image("Locked")
            {
                Place = new(view.X + view.Width + LockOverhang - LockSide, view.Y + view.Height - LockSide, LockSide, LockSide),
            }
        );
        alertObject = Add(new Dot { Place = new(width + DotOverhang - DotSide, -DotOverhang, DotSide, DotSide) });
        if (look.kind == CustomItemType.BORDER)
        {
            window.Clips = false;
            framed = picture.Add(new Avatar("Framed") { Place = new(0, 0, picture.Place.Width, picture.Place.Height) });
        }
        if (look.kind != CustomItemType.TITLES)
            return;
        picture.Active = false;
        title = Add(new TitleCard(look, width, height));
    }

    /// <summary>A title is its own picture, and so has no name below.</summary>
    static float NameRoom(CustomItemType kind) =>
        kind switch
        {
            CustomItemType.TITLES => 0,
            CustomItemType.BORDER => BorderNameHeight,
            _ => NameHeight,
        };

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

    public override bool IsWorn => NewCustomScreenManager.OnDoll(look.kind) == look;

    protected override bool IsOwned => look.Has;

    public override void Refresh()
    {
        base.Refresh();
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
