namespace Ferrowick;

/// <summary>A title in the wardrobe: its ribbon, and below it whether the player has it, or what he has to do for it.</summary>
sealed class TitleCard : SceneObject
{
    const float RibbonWidth = 640;
    const float RibbonHeight = 106;
    const float LineHeight = 44;
    const float LineMargin = 80;
    const float LineIconSide = 44;

    readonly Cosmetic look;
    readonly Text standing;
    readonly Image standingIcon;

    public TitleCard(Cosmetic look, float width, float height)
        : base("TitleCard")
    {
        this.look = look;
        Place = Place.Fill;
        var top = (height - RibbonHeight - (look.IsNone ? 0 : LineHeight)) / 2 - CustomItemSlot.PictureLift;
        var ribbon = new TitleRibbon(look.Title, width, RibbonWidth, top);
        if (look.IsNone)
            ribbon.Picture = "Kit/ribbon-slate";
        standing = new Text("Standing", Lettering.Heading with { Size = 30, Align = Align.Centre })
        {
            Place = new(LineMargin, top + RibbonHeight, width - 2 * LineMargin, LineHeight),
            Active = !look.IsNone,
        };
        standingIcon = new Image("StandingIcon") { Components = [new LeadingIcon(standing, LineIconSide)], Active = !look.IsNone };
        Children = [ribbon, standing, standingIcon];
    }

    public void Refresh()
    {
        standing.Value = look.Standing;
        standing.Colour = LookPrice.ColourOf(look);
        standingIcon.Picture = look.Has ? "Icons/check" : "Kit/lock";
    }
}
