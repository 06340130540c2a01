namespace Ferrowick;

/// <summary>What coins buy, in three groups.</summary>
public sealed class StoreList : RowList
{
    const int LandsForIncubatorUpgrade = 50;
    const float HeadingTop = 2;
    const float HeadingHeight = 50;
    const float NoteWidth = 240;
    const float NoteRight = 24;
    const float NoteGap = 4;

    // Each group has a heading, an icon and its upgrades. Three of them are hidden until they are unlocked.
    static readonly (string Key, string Icon, string[] Upgrades)[] groups =
    [
        ("store_rubies", "ruby", ["store_up_1", "store_up_2"]),
        (
            "store_permanent",
            "upgrade",
            [
                "store_up_3",
                "store_up_4",
                "store_up_5",
                "store_up_6",
                "store_up_7",
                "store_up_13",
                "store_up_8",
                "store_up_12",
                "store_up_14",
                "store_up_15",
                "store_up_16",
            ]
        ),
        ("store_skills", "flame", ["store_up_9"]),
    ];

    readonly Dictionary<string, StoreUpgradeSlot> allStoreUpgradeItems = [];

    public StoreList(ListArea area)
        : base(area)
    {
        area.Head(new Text("Heading", Lettering.Heading) { Key = "for_coins" }, steps: false);
        Content.Gap = 8;
        foreach (var (key, icon, upgrades) in groups)
        {
            Content.Add(
                new Image(key, "Kit/row-header")
                {
                    Place = new(0, 0, 0, 56),
                    Children =
                    [
                        new Image("Icon", "Icons/" + icon) { Place = new(20, 7, 40, 40) },
                        new Text("Text", Lettering.Button with { Size = 31, Align = Align.Left })
                        {
                            Key = key,
                            Place = Across.Between(left: 72, right: NoteGap + NoteWidth + NoteRight, HeadingTop, HeadingHeight),
                        },
                        new Text("Note", Lettering.Plaque with { Align = Align.Right })
                        {
                            Key = "store_rubies_note",
                            Active = key == "store_rubies",
                            Place = Place.At(1, 0, NoteWidth, HeadingHeight, -NoteRight, HeadingTop),
                        },
                    ],
                }
            );
            foreach (var name in upgrades)
                allStoreUpgradeItems[name] = Content.Add(
                    new StoreUpgradeSlot(Array.Find(Hub.storeUpgrades, upgrade => upgrade.upgradeName == name)!)
                );
        }
        Hub.Calls.UpgradeGrew += (upgrade, doubled) => allStoreUpgradeItems.GetValueOrDefault(upgrade.upgradeName)?.Grow(1, doubled);
        Reveal();
    }

    public override void CheckAlerts()
    {
        base.CheckAlerts();
        Reveal();
    }

    void Reveal()
    {
        Reveal("store_up_14", Hub.firstTimeTravelled, Novelty.MountUpgrade);
        Reveal("store_up_15", Hub.UnlockedBag, Novelty.Bag);
        Reveal("store_up_16", Hub.TotalConqueredLands >= LandsForIncubatorUpgrade, Novelty.IncubatorUpgrade);
    }

    void Reveal(string upgrade, bool unlocked, Novelty novelty) =>
        allStoreUpgradeItems[upgrade].Active = unlocked && MainCanvas.instance?.reveals?.Waits(novelty) != true;
}
