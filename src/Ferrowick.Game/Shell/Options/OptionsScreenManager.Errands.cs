using SkiaSharp;

namespace Ferrowick;

/// <summary>Where one can go from the options: the mail, the list of achievements, and places outside the game.</summary>
public sealed partial class OptionsScreenManager
{
    const float TopRowHeight = 236;
    const float NeighboursTop = 312;
    const float LinkHeight = 86;
    const float LinkGap = 12;
    const float LinkStep = LinkHeight + LinkGap;
    const int LinkColumns = 2;
    const float CardInset = 10;

    /// <summary>In the order of <see cref="CrossPromotion.Rows"/>.</summary>
    static readonly (string Icon, SKColor Light)[] neighbourLooks =
    [
        ("Icons/signpost", new(0x6C, 0xC0, 0x4A)),
        ("Icons/gossip", new(0x4F, 0xC3, 0xF7)),
        ("Icons/easel", new(0xF5, 0x8F, 0xB0)),
    ];

    /// <summary>A link without an address is left out, and the neighbours' cards take its room.</summary>
    SceneObject[] Errands()
    {
        (string Name, string Key, string Icon, string Address)[] all =
        [
            ("HelpUs", "link_feedback", "Icons/quill", Hub.Links.Feedback),
            ("Inquiry", "link_contact", "Icons/letter", Hub.Links.Contact),
            ("TermsOfUse", "link_privacy", "Icons/shield", Hub.Links.Privacy),
            ("Website", "link_website", "Icons/house", Hub.Links.Website),
        ];
        var links = Array.FindAll(all, link => Links.CanOpen(link.Address));
        var linkRows = (links.Length + LinkColumns - 1) / LinkColumns;
        var linksTop = ColumnHeight + LinkGap - linkRows * LinkStep;
        var neighbourHeight = linksTop - NeighboursTop - LinkGap;

        return
        [
            MailCard(),
            AchievementsCard(),
            .. Heading("out_of_town", "Icons/map", CardsTop),
            SharedRow(
                "Neighbours",
                new(0, NeighboursTop, Column, neighbourHeight),
                [.. CrossPromotion.Rows.Select(entry => NeighbourCard(entry, neighbourHeight))]
            ),
            new Grid("Links", LinkColumns, LinkWidth, LinkHeight)
            {
                Gap = Gap,
                LineGap = LinkGap,
                Place = new(0, linksTop, Column, 0),
                Children = [.. links.Select(LinkButton)],
            },
        ];
    }

    static float LinkWidth => Arrangement.Share(Column, LinkColumns, Gap);

    Button LinkButton((string Name, string Key, string Icon, string Address) link)
    {
        const float textLeft = 84;
        const float textRight = 56;
        const float arrowSide = 36;
        const float arrowRight = 18;
        return new(link.Name, "Kit/segment")
        {
            Does = () => OpenUrl(link.Address),
            Children =
            [
                new Image("Icon", link.Icon) { Place = new(20, 17, 50, 50) },
                new Text("Text", Lettering.RowName with { Size = 30 })
                {
                    Key = link.Key,
                    Place = new(textLeft, 0, LinkWidth - textLeft - textRight, 84),
                },
                new Image("Next", "Icons/next") { Place = new(LinkWidth - arrowRight - arrowSide, 24, arrowSide, arrowSide) },
            ],
        };
    }

    Button AchievementsCard() =>
        new("PlatformAchievements", "Kit/cell")
        {
            Place = new(2 * (Third + Gap), 0, Third, TopRowHeight),
            Travel = 3,
            Does = ShowAchievementsGooglePlay,
            Children =
            [
                new Image("Icon", "Icons/trophy") { Place = Place.At(0.5f, 0, 120, 120, 0, 20) },
                .. CardWords("milestones", "milestones_note", TopRowHeight),
            ],
        };

    /// <summary>Until it has been followed, the card shows the coins that wait there.</summary>
    Button NeighbourCard(CrossPromotion entry, float height)
    {
        const float wordsHeight = 112;
        const float iconMarginAcross = 30;
        const float iconMarginDown = 15;
        const float rewardWidth = 96;
        const float rewardHeight = 42;
        const float rewardMargin = 4;
        const float alertOverlap = 30;
        var (icon, light) = neighbourLooks[(int)entry.Type];
        var lightHeight = height - wordsHeight;
        var side = Math.Min(lightHeight - 2 * iconMarginDown, Third - 2 * iconMarginAcross);
        var rewardLeft = Third - CardInset - rewardMargin - rewardWidth;
        var rewardTop = CardInset + lightHeight - rewardMargin - rewardHeight;
        var coins = new Text("Value", Lettering.Chip with { Size = 24 }) { Value = $"{CrossPromotion.Coins}" };
        return new($"{entry.Type}", "Kit/cell")
        {
            Travel = 3,
            Does = () => ShowCrosspromotionScreen(entry),
            Children =
            [
                new Sunburst(light) { Place = new(CardInset, CardInset, Third - 2 * CardInset, lightHeight) },
                new Image("Icon", icon) { Place = Place.At(0.5f, 0, side, side, 0, CardInset + (lightHeight - side) / 2) },
                .. CardWords($"{entry.Keys}_title", $"{entry.Keys}_note", height),
                new Chip("Reward", "Icons/coin", coins, rewardHeight)
                {
                    Place = new(rewardLeft, rewardTop, rewardWidth, rewardHeight),
                    Active = !entry.Followed,
                },
                new Dot { Place = new(Third - alertOverlap, -10, 38, 38), Active = entry.WearsDot },
            ],
        };
    }

    /// <summary>A name with a remark below it, at the foot of a card.</summary>
    static Text[] CardWords(string name, string note, float cardHeight)
    {
        const float nameFromFoot = 96;
        const float noteFromFoot = 56;
        var width = Third - 2 * CardInset;
        return
        [
            new("Name", Lettering.RowName with { Size = 30, Align = Align.Centre })
            {
                Key = name,
                Place = new(CardInset, cardHeight - nameFromFoot, width, 42),
            },
            new("Note", Lettering.Remark with { Size = 24, Align = Align.Centre })
            {
                Key = note,
                Place = new(CardInset, cardHeight - noteFromFoot, width, 34),
            },
        ];
    }

    void OpenUrl(string address)
    {
        Hub.Calls.Sound(Sfx.Press);
        if (AcceptChange())
            Links.Open(address);
    }

    void ShowAchievementsGooglePlay()
    {
        Hub.Calls.Sound(Sfx.Press);
        if (!AcceptChange())
            return;
        var device = World.Current.Device;
        if (device.SignedIn())
        {
            MilestoneScreen.Show();
            return;
        }
        SignInQuestion.Show(MilestoneScreen.Show);
    }

    void ShowCrosspromotionScreen(CrossPromotion entry)
    {
        if (!Hub.AcceptInteraction())
            return;
        if (!entry.Followed)
        {
            TravellerScreenManager.Show(entry.Visit, controller: null);
            Close();
        }
        else
            entry.Open();
    }
}
