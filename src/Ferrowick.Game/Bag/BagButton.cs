using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// The bag's button on the main screen, shown once the bag is unlocked. It bounces when an item drops in, and has a gold ring while open.
/// </summary>
public sealed class BagButton : Canvas
{
    const float OutlineWidth = 7;
    const float RingWidth = 4;

    /// <summary>The ring is centred on the button's face, which lies above its lip.</summary>
    const float RingLift = 2;

    const float DropSeconds = 1.1f;

    readonly RoundButton button;
    readonly Image found;
    readonly Animator animator;
    bool open;

    public BagButton()
        : base("BagCorner")
    {
        Children =
        [
            button = new Door("Bag", "Icons/bag", "bag") { Place = Place.Fill, Clicked = () => LootBagPanel.Switch() },
            found = new Image("Found")
            {
                Place = Place.At(0.5f, 0, 72, 72, 0, -50),
                Active = false,
                Touchable = false,
            },
        ];
        animator = Attach(new Animator { Unscaled = true, ["WinItemAnim"] = new(DropSeconds, Fall) });
    }

    static bool Revealed => Hub.UnlockedBag && !MainCanvas.instance!.reveals.Waits(Novelty.Bag);

    protected override void OnCreated()
    {
        MainCanvas.instance!.lootBtn = this;
        Hub.Calls.BagFound += Catch;
    }

    void Catch(BagItem item)
    {
        if (!Revealed || Hub.Sleeping)
            return;
        Hub.Calls.Sound("mochila_abrindo");
        found.Picture = item.imgPath;
        found.Active = true;
        animator.Play("WinItemAnim", ended: () => found.Active = false);
    }

    /// <summary>The item hangs over the bag for a moment, then drops into it.</summary>
    void Fall(float t)
    {
        var rise = Math.Min(1, t / 0.25f);
        var drop = Math.Clamp((t - 0.65f) / 0.2f, 0, 1);
        found.Scale = new(Math.Max(0.01f, Ease.Back(rise) * (1 - 0.6f * drop)));
        found.Shift = new(0, 24 * Ease.Out(rise) - 90 * Ease.In(drop));
        found.Opacity = t > 0.85f ? 0 : 1;
        var squash = t > 0.82f ? MathF.Sin((t - 0.82f) / 0.18f * MathF.PI) : 0;
        button.Scale = new(1 + 0.14f * squash, 1 - 0.1f * squash);
    }

    protected override void OnFrame()
    {
        button.Active = Revealed;
        if (open == LootBagPanel.IsOpen)
            return;
        open = !open;
        Order = open ? Orders.OpenBagButton : null;
    }

    protected override void OnDraw(Painter painter)
    {
        if (!open)
            return;
        DrawRing(painter, Lettering.Ink, OutlineWidth);
        DrawRing(painter, new(0xFF, 0xC8, 0x3D), RingWidth);
    }

    /// <summary>A disc behind the button that shows as a ring of that width.</summary>
    static void DrawRing(Painter painter, SKColor colour, float width)
    {
        var diameter = Door.Diameter + 2 * width;
        painter.Box(colour, -width, -width - RingLift, diameter, diameter, diameter / 2);
    }
}
