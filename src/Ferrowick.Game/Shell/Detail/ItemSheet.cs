/*
 * Lays out the lower panel of a mounts or wings tab once, in the constructor, and leaves what
 * depends on the item to Write. ItemArea creates it, hands it the actions of both buttons and
 * passes Write the item in use, or null for none. What needs an item hangs below one node, about,
 * so a single switch hides or shows it, while the name, the picture and its background serve both
 * cases. Write hands the fragment bar and the evolve button on to WriteFragments.
 */
namespace Ferrowick;

/// <summary>
/// The mount or the wings in use: the picture at the left, and at its right the name with the stars, the facts, the fragments and two
/// buttons. Without any it invites the player to choose.
/// </summary>
public sealed class ItemSheet : Image
{
    const float WordsLeft = 234;
    const float WordsRight = 24;
    /// <summary>
    /// The first star stands at width - 190, and the shortened name ends at width - 24 - 170 =
    /// width - 194, so 4 units part them. StarsWidth has to change along with this.
    /// </summary>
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
    /// <summary>
    /// 234 - 4 + 54 + 6 = 290, which is 6 to the right of the fragment's icon.
    /// </summary>
    const float BarLeft = WordsLeft - Outdent + FragmentSide + FragmentGap;

    public readonly Image picture;
    public readonly Image[] stars;
    public readonly Slider fragments;
    readonly ItemType kind;
    readonly Image background;
    readonly Text nameText,
        invitation;

    /// <summary>What is shown only of an item.</summary>
    readonly SceneObject about;
    readonly Text[] facts;
    readonly Image rarityBadge,
        fragment,
        evolveAlert;
    readonly Text fragmentText;
    readonly PushButton evolveButton;

    public ItemSheet(ItemType kind, float width, Action info, Action evolve)
        : base("Chosen", "Kit/panel-inset")
    {
        this.kind = kind;
        // For a width of 958 the room is 700. A mount's four facts then get 175 each, the info
        // button runs from 230 to 482 and the evolve button from 496 to 938, which is 4 beyond the
        // words on the right, as on the left.
        var room = width - WordsLeft - WordsRight;
        // The order must match the values in Write, which pairs the two by index. Wings lack the
        // last icon.
        string[] icons = kind == ItemType.MOUNT ? ["power", "sword", "speed", "skull"] : ["power", "sword", "speed"];
        var factWidth = room / icons.Length;
        var infoPlace = new Place(WordsLeft - Outdent, ButtonsTop, room * InfoButtonShare, ButtonHeight);
        var evolveLeft = infoPlace.X + infoPlace.Width + ButtonGap;
        // Made ahead of the tree, because the hop needs it and the background takes it as its
        // child.
        picture = new Image("MountImg") { Place = Place.Inside(20) };
        picture.Attach(StatsScreen.Hop(picture));
        facts = [.. icons.Select((_, i) => FactText(WordsLeft + i * factWidth, factWidth))];
        fragmentText = new Text("MountFragmentValueText", Lettering.Progress);
        evolveAlert = new Dot { Place = Place.At(1, 0, 40, 40, 8, -8) };
        Children =
        [
            background = new Image("MountBG") { Place = new(22, 22, 192, 192), Children = [picture] },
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
                    .. icons.Select((icon, i) => FactIcon(icon, WordsLeft + i * factWidth)),
                    .. facts,
                    fragment = new Image("RarityFragment2") { Place = new(WordsLeft - Outdent, 138, FragmentSide, FragmentSide) },
                    fragments = DetailPage.FragmentBar(new(BarLeft, 144, width - WordsRight - BarLeft, 44), fragmentText),
                    new PushButton("MountInfoButton", "brown", Lettering.Main, "more") { Place = infoPlace, Does = info },
                    evolveButton = new PushButton("MountEvolveButton", "grey", Lettering.Main, "evolve")
                    {
                        Place = new(evolveLeft, ButtonsTop, width - WordsRight + Outdent - evolveLeft, ButtonHeight),
                        Does = evolve,
                        Children = [evolveAlert],
                    },
                ],
            },
        ];
    }

    static Image FactIcon(string icon, float left) => new("Icon", "Icons/" + icon) { Place = new(left, 84, FactIconSide, FactIconSide) };

    /// <summary>
    /// A fact 175 wide gets a text that begins 42 from the fact's left edge and is 175 - 42 - 2 =
    /// 131 wide, so it ends 2 before the next icon.
    /// </summary>
    static Text FactText(float factLeft, float factWidth)
    {
        const float indent = FactIconSide + FactIconGap;
        return new("Value", Lettering.Heading with { Size = 26, Colour = Lettering.Better })
        {
            Place = new(factLeft + indent, 80, factWidth - indent - FactGap, 46),
        };
    }

    public void Write(EffectiveItem? item)
    {
        // This also hides the info button, whose action in ItemArea relies on an item being in
        // use.
        about.Active = item != null;
        // The width is taken from the invitation, which keeps the full room. Taken from the name
        // itself, it would shrink by 170 with each call.
        nameText.Place = nameText.Place with { Width = invitation.Place.Width - (item != null ? StarsWidth : 0) };
        nameText.Key = item != null ? "Misc/" + item.name : "Misc/unmounted";
        picture.Picture = item?.Picture ?? ItemSlot.PictureOfNone(kind);
        background.Picture = (item?.rarity ?? Rarity.NORMAL).Frame();
        invitation.Active = item == null;
        // Facts, stars and fragments keep their former contents, which do not show while about is
        // inactive.
        if (item == null)
            return;
        string[] values =
        [
            $"{item.GetAttr(Attr.CP)}",
            ItemArea.Percent(item, Attr.ATK),
            ItemArea.Percent(item, Attr.ATK_SPEED),
            ItemArea.Pace(item),
        ];
        // The loop runs over the texts and not the values, so for wings, with three texts, the
        // pace is worked out but not shown.
        for (var i = 0; i < facts.Length; i++)
            facts[i].Value = values[i];
        DetailPage.Light(stars, item.Stars);
        rarityBadge.Picture = item.rarity.Badge();
        WriteFragments(item);
    }

    void WriteFragments(EffectiveItem item)
    {
        // At least 1, so that the bar's maximum does not become zero.
        var need = Math.Max(1, MainBehaviour.FragmentToEvolve(item.rarity));
        // With all stars won the bar is drawn full, whatever number of fragments the player holds,
        // and the button is locked.
        var full = item.Stars >= stars.Length;
        fragment.Picture = item.rarity.Fragment();
        fragments.Max = need;
        fragments.Value = full ? need : Hub.Fragments(item.rarity);
        fragmentText.Value = full ? Translate("max") : item.rarity.FragmentProgress();
        evolveAlert.Active = item.CanEvolve();
        evolveButton.Face =
            full ? "gold"
            : item.CanEvolve() ? "green"
            : "grey";
        evolveButton.label.Key = full ? "max" : "evolve";
        // Grey is a colour and no lock: below the last star a press still runs evolve, even when
        // CanEvolve is false, so that action has to cope with this case.
        evolveButton.Interactable = !full;
    }
}
