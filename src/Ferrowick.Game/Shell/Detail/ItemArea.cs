namespace Ferrowick;

/// <summary>
/// The tab of the mounts or of the wings: a grid of all of them, and below it the one in use with its stars and fragments.
/// </summary>
public sealed class ItemArea : SceneObject
{
    const float Gap = 12,
        GridTop = 64,
        SheetHeight = 306,
        StarsWidth = 170;

    public readonly Slider fragments;
    public readonly Image picture;
    public readonly Image[] stars;
    readonly ItemType kind;
    readonly ItemSlot[] slots;
    readonly SceneObject about;
    readonly Text nameText,
        invitation,
        fragmentText;
    readonly Text[] facts;
    readonly Image fragment,
        background,
        rarityBadge,
        evolveAlert;
    readonly PushButton evolveButton;

    /// <param name="put">called when the player has put on another item</param>
    public ItemArea(ItemType kind, float width, float height, Action put, Action evolve)
        : base($"{kind}")
    {
        this.kind = kind;
        var all = MainBehaviour.EffectiveItemsSorted.Where(item => item.slotType == kind).OrderBy(item => !item.Has).ToList();
        var columns = kind == ItemType.WING ? 4 : 5;
        var cell = new Vector2(
            (width - (columns - 1) * Gap) / columns,
            (height - GridTop - SheetHeight) / ((all.Count + columns) / columns) - Gap
        );
        Place = new(0, 0, width, height);

        const float left = 234;
        var room = width - left - 24;
        var icons = kind == ItemType.MOUNT ? (string[])["power", "sword", "speed", "skull"] : ["power", "sword", "speed"];
        var share = room / icons.Length;
        facts =
        [
            .. icons.Select(
                (_, i) =>
                    new Text("Value", Type.Heading with { Size = 26, Colour = Type.Better })
                    {
                        Place = new(left + i * share + 42, 80, share - 44, 46),
                    }
            ),
        ];
        Children =
        [
            new Text("Count", Type.Heading with { Size = 34 })
            {
                Value = World
                    .Current.Texts[kind == ItemType.MOUNT ? "mounts_count" : "wings_count"]
                    .Replace("value1", $"{all.Count}")
                    .Replace("value", $"{all.Count(item => item.Has)}"),
                Place = new(4, 0, 400, 50),
            },
            new Text("Note", Type.Remark with { Size = 28, Align = Align.Right })
            {
                Key = kind == ItemType.MOUNT ? "mounts_note" : "wings_note",
                Place = new(420, 4, width - 424, 46),
            },
            .. slots = [
                .. all.Prepend(null)
                    .Select(
                        (item, i) =>
                            new ItemSlot(item, kind, cell.X, cell.Y)
                            {
                                Place = new(i % columns * (cell.X + Gap), GridTop + i / columns * (cell.Y + Gap), cell.X, cell.Y),
                            }
                    ),
            ],
            new Image("Chosen", "Kit/panel-inset")
            {
                Place = new(0, height - SheetHeight, width, SheetHeight),
                Children =
                [
                    background = new Image("MountBG")
                    {
                        Place = new(22, 22, 192, 192),
                        Children = [picture = new Image("MountImg") { Place = Place.Inside(20) }],
                    },
                    invitation = new Text("NoneInfos", Type.Body with { Size = 32, Align = Align.Left })
                    {
                        Key = kind == ItemType.MOUNT ? "mounts_invitation" : "wings_invitation",
                        Place = new(left, 84, room, 100),
                    },
                    nameText = new Text("MountNameText", Type.Heading with { Size = 42 }) { Place = new(left, 16, room, 58) },
                    about = new SceneObject("UnoneInfos")
                    {
                        Place = Place.Fill,
                        Children =
                        [
                            rarityBadge = new Image("MountRarityImg") { Place = new(76, 196, 84, 84) },
                            .. stars = [
                                .. Enumerable
                                    .Range(0, 3)
                                    .Select(i => new Image($"Star{i}") { Place = new(width - 190 + 54 * i, 18, 52, 52) }),
                            ],
                            .. icons.Select((icon, i) => new Image("Icon", "Icons/" + icon) { Place = new(left + i * share, 84, 38, 38) }),
                            .. facts,
                            fragment = new Image("RarityFragment2") { Place = new(left - 4, 138, 54, 54) },
                            fragments = new Slider("Fragments", "Kit/bar-track", "Kit/bar-fill-gold", 6)
                            {
                                Place = new(left + 56, 144, room - 56, 44),
                                Children = [fragmentText = new Text("MountFragmentValueText", Type.Progress) { Place = Place.Fill }],
                            },
                            new PushButton("MountInfoButton", "brown", Type.Main, "more")
                            {
                                Place = new(left - 4, 200, room * 0.36f, 92),
                                Pressed = () => MountStatsScreenManager.Show(Item!),
                            },
                            evolveButton = new PushButton("MountEvolveButton", "grey", Type.Main, "evolve")
                            {
                                Place = new(left + room * 0.36f + 10, 200, room * 0.64f - 6, 92),
                                Pressed = evolve,
                                Children = [evolveAlert = new Image("Alert", "Kit/badge") { Place = Place.At(1, 0, 40, 40, 8, -8) }],
                            },
                        ],
                    },
                ],
            },
        ];
        picture.Attach(StatsScreen.Hop(picture));
        foreach (var slot in slots)
            slot.Clicked = () =>
            {
                Hub.Calls.Sound(Sfx.Press);
                if (StatsScreen.instance is { Busy: false } && slot.Select())
                    put();
            };
    }

    public EffectiveItem? Item => MainBehaviour.effectiveItems.GetValueOrDefault(kind == ItemType.MOUNT ? Hub.MountId : Hub.WingId);

    public void Write()
    {
        var item = Item;
        foreach (var slot in slots)
            slot.UpdateLayout(item);
        about.Active = item != null;
        nameText.Place = nameText.Place with { Width = invitation.Place.Width - (item != null ? StarsWidth : 0) };
        nameText.Key = item != null ? "Misc/" + item.name : "Misc/unmounted";
        picture.Picture = item?.Picture ?? ItemSlot.PictureOfNone(kind);
        background.Picture = (item?.rarity ?? Rarity.NORMAL).Frame();
        invitation.Active = item == null;
        if (item == null)
            return;
        string[] values = [$"{item.GetAttr(Attr.CP)}", Percent(item, Attr.ATK), Percent(item, Attr.ATK_SPEED), Pace(item)];
        for (var i = 0; i < facts.Length; i++)
            facts[i].Value = values[i];
        for (var i = 0; i < stars.Length; i++)
            stars[i].Picture = item.Stars > i ? "Icons/star" : "Icons/star-empty";
        var have = Hub.Fragments(item.rarity);
        var need = MainBehaviour.FragmentToEvolve(item.rarity);
        var full = item.Stars >= stars.Length;
        fragment.Picture = item.rarity.Fragment();
        rarityBadge.Picture = item.rarity.Badge();
        evolveAlert.Active = item.CanEvolve();
        fragments.Max = Math.Max(1, need);
        fragments.Value = full ? Math.Max(1, need) : have;
        fragmentText.Value = full ? World.Current.Texts["max"] : item.rarity.FragmentProgress();
        evolveButton.Face =
            full ? "gold"
            : item.CanEvolve() ? "green"
            : "grey";
        evolveButton.label.Key = full ? "max" : "evolve";
        evolveButton.Interactable = !full;
    }

    public static string Percent(EffectiveItem item, Attr attr) => $"{item.GetAttr(attr) * 100:0.##}%";

    /// <summary>How much sooner a mount makes enemies appear, and its speed step: a tenth of that, and at least 1.</summary>
    public static string Pace(EffectiveItem mount)
    {
        var pace = mount.GetAttr(Attr.ENEMIES_SPAWN_SPEED);
        return $"{MathF.Round(pace)} (+{Math.Max(1, (int)pace / 10)})";
    }
}
