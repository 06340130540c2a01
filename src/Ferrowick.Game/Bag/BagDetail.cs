namespace Ferrowick;

/// <summary>The selected item of the bag: its picture, what it does and for how long, and the button that uses it.</summary>
sealed class BagDetail : SceneObject
{
    const float PreviewSide = 236;
    const float PictureSide = 160;
    const float NameOverhang = 10;
    const float DurationWidth = 184;
    const float DurationHeight = 56;

    readonly Image preview;
    readonly Image picture;
    readonly Text name;
    readonly Text description;
    readonly Text duration;
    readonly Chip durationChip;
    readonly PushButton useButton;

    public BagDetail(float width)
        : base("Detail")
    {
        duration = new Text("Value", Lettering.Counter);
        Children =
        [
            preview = new Image("Preview", "Kit/slot-empty") { Place = InMiddle(0, PreviewSide, PreviewSide) },
            picture = new Image("Picture") { Place = InMiddle(36, PictureSide, PictureSide) },
            name = new Text("Name", Lettering.Heading with { Size = 38, Align = Align.Centre })
            {
                Place = InMiddle(254, width + 2 * NameOverhang, 52),
            },
            description = new Text("Description", Lettering.Body with { Size = 28 }) { Place = InMiddle(310, width, 122) },
            durationChip = new Chip("Time", "Icons/clock", duration, DurationHeight)
            {
                Place = InMiddle(442, DurationWidth, DurationHeight),
            },
            useButton = new PushButton("Use", "green", Lettering.Main with { Size = 46 }, "use")
            {
                Place = InMiddle(536, width, 112),
                Does = Use,
            },
        ];
    }

    static Place InMiddle(float top, float width, float height) => Place.At(0.5f, 0, width, height, 0, top);

    static void Use()
    {
        if (Bag.selected != null)
            Bag.Use(Bag.selected);
    }

    /// <param name="item">none if nothing is selected</param>
    public void Describe(BagItem? item, bool bagIsEmpty)
    {
        preview.Picture = item?.background ?? "Kit/slot-empty";
        picture.Picture = item?.imgPath ?? "";
        name.Key = item == null ? "" : $"Misc/{item.name}";
        description.Key =
            item != null ? $"Misc/{item.desc}"
            : bagIsEmpty ? "bag_empty"
            : "bag_choose";
        durationChip.Active = item != null;
        duration.Value = item == null ? "" : $"{TimeSpan.FromSeconds(item.effectTime):mm\\:ss}";
        useButton.Active = item != null && LootBagManager.Count(item.name) > 0;
    }
}
