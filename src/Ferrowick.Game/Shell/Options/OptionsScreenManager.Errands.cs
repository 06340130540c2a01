using SkiaSharp;

namespace Ferrowick;

/// <summary>Where one can go from the options: the mail, the list of achievements, and places outside the game.</summary>
public sealed partial class OptionsScreenManager
{
    const float TopRowHeight = 236;
    const float NeighboursTop = 312;
    const float LinkHeight = 86;
    const float LinkStep = LinkHeight + 12;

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
        var linkRows = (links.Length + 1) / 2;
        var linksTop = ColumnHeight + (LinkStep - LinkHeight) - linkRows * LinkStep;
        var neighbourHeight = linksTop - NeighboursTop - (LinkStep - LinkHeight);
        var half = (Column - Gap) / 2;
        return
        [
            MailCard(),
            AchievementsCard(),
            .. Heading("out_of_town", "Icons/map", CardsTop),
            .. CrossPromotion.Rows.Select(
                (entry, column) => NeighbourCard(entry, new(column * (Third + Gap), NeighboursTop, Third, neighbourHeight))
            ),
            .. links.Select(
                (link, i) =>
                    new Button(link.Name, "Kit/segment")
                    {
                        Place = new(i % 2 * (half + Gap), linksTop + i / 2 * LinkStep, half, LinkHeight),
                        Pressed = () => OpenUrl(link.Address),
                        Children =
                        [
                            new Image("Icon", link.Icon) { Place = new(20, 17, 50, 50) },
                            new Text("Text", Type.RowName with { Size = 30 }) { Key = link.Key, Place = new(84, 0, half - 140, 84) },
                            new Image("Next", "Icons/next") { Place = new(half - 54, 24, 36, 36) },
                        ],
                    }
            ),
        ];
    }

    Button AchievementsCard() =>
        new("PlatformAchievements", "Kit/cell")
        {
            Place = new(2 * (Third + Gap), 0, Third, TopRowHeight),
            Travel = 3,
            Pressed = ShowAchievementsGooglePlay,
            Children =
            [
                new Image("Icon", "Icons/trophy") { Place = Place.At(0.5f, 0, 120, 120, 0, 20) },
                .. CardWords("milestones", "milestones_note", TopRowHeight),
            ],
        };

    /// <summary>Until it has been followed, the card shows the coins that wait there.</summary>
    Button NeighbourCard(CrossPromotion entry, Place place)
    {
        const float wordsHeight = 112;
        var (icon, light) = neighbourLooks[(int)entry.Type];
        var lightHeight = place.Height - wordsHeight;
        var side = Math.Min(lightHeight - 30, Third - 60);
        return new($"{entry.Type}", "Kit/cell")
        {
            Place = place,
            Travel = 3,
            Pressed = () => ShowCrosspromotionScreen(entry),
            Children =
            [
                new Sunburst(light) { Place = new(10, 10, Third - 20, lightHeight) },
                new Image("Icon", icon) { Place = Place.At(0.5f, 0, side, side, 0, 10 + (lightHeight - side) / 2) },
                .. CardWords($"{entry.Keys}_title", $"{entry.Keys}_note", place.Height),
                new Chip("Reward", "Icons/coin", new Text("Value", Type.Chip with { Size = 24 }) { Value = $"{CrossPromotion.Coins}" }, 42)
                {
                    Place = new(Third - 110, lightHeight - 36, 96, 42),
                    Active = !entry.Followed,
                },
                new Image("Alert", "Kit/badge") { Place = new(Third - 30, -10, 38, 38), Active = entry.WearsDot },
            ],
        };
    }

    /// <summary>A name with a remark below it, at the foot of a card.</summary>
    static Text[] CardWords(string name, string note, float cardHeight) =>
        [
            new("Name", Type.RowName with { Size = 30, Align = Align.Centre })
            {
                Key = name,
                Place = new(10, cardHeight - 96, Third - 20, 42),
            },
            new("Note", Type.Remark with { Size = 24, Align = Align.Centre })
            {
                Key = note,
                Place = new(10, cardHeight - 56, Third - 20, 34),
            },
        ];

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
        MsgScreenManager.Show(
            "make_login",
            "login_on_gplay",
            "",
            "close",
            "login",
            yes =>
            {
                if (!yes)
                    return;
                device.SignIn();
                if (device.SignedIn())
                    MilestoneScreen.Show();
            }
        );
    }

    void ShowCrosspromotionScreen(CrossPromotion entry)
    {
        if (!Hub.CanInteractWithButtons)
            Hub.Calls.Warning("wait_for_rebirth_simulation");
        else if (!entry.Followed)
        {
            TravellerScreenManager.Show(entry.Visit, controller: null);
            Close();
        }
        else if (Links.CanOpen(entry.Address))
            Links.Open(entry.Address);
        else
            Hub.Calls.Warning("link_not_set");
    }
}
