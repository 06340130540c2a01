namespace Ferrowick;

/// <summary>One look to choose: how the player would look in it, or the thing by itself.</summary>
public sealed class CustomItemSlot : Button
{
    const string Shirt = "tunic:parchment,wood";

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
        var inside = size - 28;
        var frame = new Image("SelectObject", "Kit/select") { Place = Place.Inside(-6), Opacity = 0 };
        frameAnimator = Attach(
            new Animator { Unscaled = true, ["YellowBorderAnim"] = new(FlashSeconds, t => frame.Opacity = 1 - Ease.In(t)) }
        );
        Children =
        [
            frame,
            picture = new Image("ColorRender")
            {
                Place = look.name == "none" ? Place.At(0.5f, 0.45f, 70, 70) : new(14, 10, inside, inside),
                Grey = look.name == "none",
            },
            new Text("Txt", Type.Heading with { Size = 30, Align = Align.Centre, Wrap = true })
            {
                Key = look.Title,
                Active = look.kind == CustomItemType.TITLES && look.name != "none",
                Place = new(14, 14, inside, inside - 8),
            },
            lockedObject = new Image("Locked", "Kit/lock") { Place = new(size - 52, size - 60, 46, 46) },
            alertObject = new Image("Alert", "Kit/badge") { Place = new(size - 28, -8, 36, 36) },
        ];
    }

    protected override void OnEnabled() => Write();

    /// <summary>Its frame lights up for a moment.</summary>
    public void Flash() => frameAnimator.Play("YellowBorderAnim");

    public void Write()
    {
        Picture = NewCustomScreenManager.Framed(look.kind) == look ? "Kit/cell-active" : "Kit/cell";
        lockedObject.Active = !look.Has;
        alertObject.Active = look.IsNew;
        picture.Picture = Drawn();
    }

    string Drawn()
    {
        var own = Hub.OwnLook;
        var at = Array.IndexOf(LookTables.All(look.kind), look);
        return look.kind switch
        {
            _ when look.name == "none" => "Icons/cross",
            CustomItemType.SKIN_COLOR => "portrait " + (own with { skinColor = at }).Wearing(Shirt),
            CustomItemType.HAIR_COLOR => "portrait " + (own with { hairColor = at }).Wearing(Shirt),
            CustomItemType.HAIR_STYLE => MainBehaviour.items[look.name].imgPath,
            CustomItemType.ARMOR_SKIN => "figure " + own.Wearing(look.words),
            CustomItemType.WEAPON_SKIN => "item " + look.words,
            CustomItemType.BORDER => "Art/" + look.words,
            CustomItemType.BACKGROUNDS => look.words,
            _ => "",
        };
    }
}
