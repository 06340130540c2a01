namespace Ferrowick;

/// <summary>One cell of a wardrobe list: a picture in its window, and a name below. The worn one is golden and has a tick.</summary>
public abstract class WardrobeCell : Button
{
    protected const float Padding = 14;

    /// <summary>The cell's drawing has a thick lower edge, so its picture stands a little above the middle.</summary>
    public const float PictureLift = 4;

    /// <summary>How far a dot or a tick sticks out of the upper right corner.</summary>
    protected const float DotOverhang = 8;
    const float TickSide = 46;
    const float FlashSeconds = 0.4f;

    /// <summary>A long name takes two lines.</summary>
    protected const float NameHeight = 66;

    protected readonly SceneObject window;
    readonly Animator frameAnimator;
    readonly Image tick;

    protected WardrobeCell(string name, string title, float width, float height, float nameRoom = NameHeight)
        : base(name, "Kit/cell")
    {
        Travel = 4;
        var frame = new Image("SelectObject", "Kit/select") { Place = Place.Inside(-6), Opacity = 0 };
        frameAnimator = Attach(
            new Animator { Unscaled = true, ["YellowBorderAnim"] = new(FlashSeconds, t => frame.Opacity = 1 - Ease.In(t)) }
        );
        var view = new Place(Padding, Padding - PictureLift, width - 2 * Padding, height - 2 * Padding - nameRoom);
        Children =
        [
            frame,
            window = new SceneObject("Window") { Place = view, Clips = true },
            new Text("Txt", Lettering.Heading with { Size = 28, Align = Align.Centre, Wrap = true })
            {
                Key = title,
                Active = nameRoom > 0,
                Place = new(Padding, view.Y + view.Height, view.Width, nameRoom),
            },
            tick = new Image("Worn", "Icons/check") { Place = new(width + DotOverhang - TickSide, -DotOverhang, TickSide, TickSide) },
        ];
    }

    protected override void OnEnabled() => Refresh();

    /// <summary>Its frame lights up for a moment.</summary>
    public void Flash() => frameAnimator.Play("YellowBorderAnim");

    /// <summary>The doll wears it. This holds for exactly one cell of each list.</summary>
    public abstract bool IsWorn { get; }

    /// <summary>What is only tried on is golden, but has no tick.</summary>
    protected virtual bool IsOwned => true;

    public virtual void Refresh()
    {
        Picture = IsWorn ? "Kit/cell-active" : "Kit/cell";
        tick.Active = IsWorn && IsOwned;
    }
}
