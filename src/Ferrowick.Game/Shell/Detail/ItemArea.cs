namespace Ferrowick;

/// <summary>
/// The tab of the mounts or of the wings: a grid of all of them, and below it the one in use with its stars and fragments.
/// </summary>
public sealed class ItemArea : SceneObject
{
    const float Gap = 12;

    // The sheet at the foot: the picture at the left, and at its right the name with the stars, the facts, the fragments and two buttons.
    const float SheetHeight = 306;
    const float WordsLeft = 234;
    const float WordsRight = 24;
    const float StarsFromRight = 190;
    const float StarStep = 54;

    /// <summary>What the stars take from the width of the name.</summary>
    const float StarsWidth = 170;
    const float FactIconSide = 38;
    const float FactIconGap = 4;
    const float FactGap = 2;
    const float FragmentSide = 54;
    const float FragmentGap = 6;
    const float ButtonsTop = 200;
    const float ButtonHeight = 92;
    const float ButtonGap = 14;
    const float InfoButtonShare = 0.36f;

    /// <summary>The fragment and the buttons have an empty rim, so they begin this much left of the words.</summary>
    const float Outdent = 4;

    /// <summary>A mount's pace is worth one step of speed for each so many points.</summary>
    const int PacePerStep = 10;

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

        // One more cell stands for wearing none.
        var cell = DetailPage.CellSize(new(width, height), SheetHeight, all.Count + 1, columns, Gap);
        Place = new(0, 0, width, height);

        var count = DetailPage.Count();
        count.Value = Translate(kind == ItemType.MOUNT ? "mounts_count" : "wings_count", all.Count(item => item.Has), all.Count);
        slots = [.. all.Prepend(null).Select(item => new ItemSlot(item, kind, cell.X, cell.Y))];

        var room = width - WordsLeft - WordsRight;
        string[] icons = kind == ItemType.MOUNT ? ["power", "sword", "speed", "skull"] : ["power", "sword", "speed"];
        var factWidth = room / icons.Length;
        facts = [.. icons.Select((_, i) => FactText(WordsLeft + i * factWidth, factWidth))];
        var barLeft = WordsLeft - Outdent + FragmentSide + FragmentGap;
        var infoPlace = new Place(WordsLeft - Outdent, ButtonsTop, room * InfoButtonShare, ButtonHeight);
        var evolveLeft = infoPlace.X + infoPlace.Width + ButtonGap;
        fragmentText = new Text("MountFragmentValueText", Lettering.Progress);

        Children =
        [
            count,
            DetailPage.Note(kind == ItemType.MOUNT ? "mounts_note" : "wings_note", width),
            DetailPage.Cells(slots, columns, cell, Gap),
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
                    invitation = new Text("NoneInfos", Lettering.Body with { Size = 32, Align = Align.Left })
                    {
                        Key = kind == ItemType.MOUNT ? "mounts_invitation" : "wings_invitation",
                        Place = new(WordsLeft, 84, room, 100),
                    },
                    nameText = new Text("MountNameText", Lettering.Heading with { Size = 42 }) { Place = new(WordsLeft, 16, room, 58) },
                    about = new SceneObject("UnoneInfos")
                    {
                        Place = Place.Fill,
                        Children =
                        [
                            rarityBadge = new Image("MountRarityImg") { Place = new(76, 196, 84, 84) },
                            .. stars = DetailPage.Stars(width - StarsFromRight, top: 18, StarStep),
                            .. icons.Select(
                                (icon, i) =>
                                    new Image("Icon", "Icons/" + icon)
                                    {
                                        Place = new(WordsLeft + i * factWidth, 84, FactIconSide, FactIconSide),
                                    }
                            ),
                            .. facts,
                            fragment = new Image("RarityFragment2") { Place = new(WordsLeft - Outdent, 138, FragmentSide, FragmentSide) },
                            fragments = DetailPage.FragmentBar(new(barLeft, 144, width - WordsRight - barLeft, 44), fragmentText),
                            new PushButton("MountInfoButton", "brown", Lettering.Main, "more")
                            {
                                Place = infoPlace,
                                Does = () => MountStatsScreenManager.Show(Item!),
                            },
                            evolveButton = new PushButton("MountEvolveButton", "grey", Lettering.Main, "evolve")
                            {
                                Place = new(evolveLeft, ButtonsTop, width - WordsRight + Outdent - evolveLeft, ButtonHeight),
                                Does = evolve,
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

    static Text FactText(float factLeft, float factWidth)
    {
        const float indent = FactIconSide + FactIconGap;
        return new("Value", Lettering.Heading with { Size = 26, Colour = Lettering.Better })
        {
            Place = new(factLeft + indent, 80, factWidth - indent - FactGap, 46),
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
        DetailPage.Light(stars, item.Stars);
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
        return $"{MathF.Round(pace)} (+{Math.Max(1, (int)pace / PacePerStep)})";
    }
}
