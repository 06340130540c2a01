namespace Ferrowick;

/// <summary>A slot of the bag: its item, how many there are, and how long the item's effect still lasts.</summary>
public sealed class BagItemSlot : Button
{
    const float UsedUpOpacity = 0.6f;

    readonly bool locked;
    readonly Image picture;
    readonly Image border;
    readonly Text count;
    readonly Text timer;
    readonly SceneObject timerBack;
    BagItem? reference;
    int shownSeconds = -1;

    public BagItemSlot(bool locked, Action<BagItem> choose)
        : base("Slot", locked ? "Kit/slot-locked" : "Kit/slot-empty")
    {
        this.locked = locked;
        Travel = 3;
        Interactable = false;
        Clicked = () =>
        {
            if (reference != null)
                choose(reference);
        };
        Children =
        [
            border = new Image("Border", "Kit/select") { Place = Place.Inside(-8), Active = false },
            new Image("Lock", "Icons/lock") { Place = Place.At(0.5f, 0.5f, 56, 56), Active = locked },
            picture = new Image("Item") { Place = Place.At(0.5f, 0.5f, 82, 82, 0, -2) },
            timerBack = new Pill("Time")
            {
                Place = new(10, -36, -20, 28) { Anchors = new(0, 1, 1, 1) },
                Active = false,
                Children =
                [
                    timer = new Text("Timer", Lettering.Small with { Size = 23, Colour = new(0x7F, 0xE4, 0xFF), Rim = 0 })
                    {
                        Place = Place.Fill,
                    },
                ],
            },
            count = new Text("Count", Lettering.Small with { Size = 30, Rim = 4, Align = Align.Right })
            {
                Place = new(0, 2, -8, 38) { Anchors = new(0, 0, 1, 0) },
            },
        ];
    }

    public void Show(BagItem? item, bool chosen)
    {
        reference = item;
        Interactable = item != null;
        border.Active = chosen;
        if (locked)
            return;
        Picture = item?.background ?? "Kit/slot-empty";
        picture.Picture = item?.imgPath ?? "";
        count.Value = item == null ? "" : $"{LootBagManager.Count(item.name)}";
        picture.Opacity = item != null && LootBagManager.Count(item.name) == 0 ? UsedUpOpacity : 1;
        ShowTimeLeft();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (reference != null)
            ShowTimeLeft();
    }

    void ShowTimeLeft()
    {
        var left = reference == null ? TimeSpan.Zero : Bag.TimeLeft(reference.name);
        timerBack.Active = left > TimeSpan.Zero;
        if (timerBack.Active && (int)left.TotalSeconds is var seconds && seconds != shownSeconds)
        {
            shownSeconds = seconds;
            // Whoever drinks twenty of a kind has hours left.
            timer.Value = $"{(int)left.TotalMinutes:00}:{left.Seconds:00}";
        }
    }
}
