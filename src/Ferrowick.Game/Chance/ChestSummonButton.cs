/*
 * Lays out a button for one chest type, in a free or a priced form that is fixed when it is built.
 * Offer then sets the number of chests and the prices, and OnFrame checks each frame whether the
 * player can open that many and recolours the button. Offer has to be called before the button is
 * shown, because it also decides whether the old price and the badge are visible.
 */
namespace Ferrowick;

/// <summary>
/// Opens the chests of a chest screen: how many, and for how many coins. Several have the full price struck through beside theirs. The
/// common chest costs a video instead.
/// </summary>
sealed class ChestSummonButton : PushButton
{
    const float WordGap = 14;

    readonly ChestType chestType;
    readonly Text openCountSummon,
        costText,
        oldCostText;
    readonly Image offText;
    int openCount;

    public ChestSummonButton(ChestType chest)
        : base("Summon", "green")
    {
        chestType = chest;
        // A narrow window has no room for the picture beside a price, so there the verb moves left
        // from 120 to 30.
        var showsChest = MainCanvas.Wide || IsFree;
        var verbLeft = showsChest ? 120 : 30;
        Add(new Image("Chest", HeroChestScreenManager.ArtOf(chest)) { Place = new(30, 18, 76, 76), Active = showsChest });
        var verb = Add(new Text("Verb", Lettering.Main with { Align = Align.Left }) { Key = "open", Place = new(verbLeft, 22, 140, 68) });
        openCountSummon = Add(
            new Text("OpenCountSummon", Lettering.Main with { Align = Align.Left })
            {
                // The count follows the measured width of the translated verb: a verb 100 wide at
                // 120 puts it at 234.
                Place = new(verbLeft + verb.Ink.X + WordGap, 22, 80, 68),
            }
        );
        if (IsFree)
            label.Key = "free";
        Add(new Image("Video", "Icons/video") { Place = Across.FromRight(118, 18, 76, 76), Active = IsFree });
        // Coin, price and old price each shift by 30 between the two layouts, which keeps their
        // offsets 70 and 122 apart. Change them together.
        Add(new Image("Coin", "Icons/coin") { Place = Across.FromRight(MainCanvas.Wide ? 330 : 300, 26, 60, 60), Active = !IsFree });
        costText = Add(
            new Text("CostText", Lettering.Title with { Align = Align.Left })
            {
                Place = Across.FromRight(MainCanvas.Wide ? 260 : 230, 18, 116, 76),
                Active = !IsFree,
            }
        );
        oldCostText = Add(
            new Text("OldCostText", Lettering.Price with { Align = Align.Left })
            {
                Place = Across.FromRight(MainCanvas.Wide ? 138 : 108, 28, 100, 58),
                Children = [new Plain("Stroke", new(0xE0, 0x24, 0x4E)) { Place = new(-4, 27, 74, 7), Turn = 8 }],
            }
        );
        // The percentage is fixed text, not worked out from the prices in Offer.
        offText = Add(
            new Image("OffText", "Kit/badge-count")
            {
                Place = Across.FromRight(88, -20, 96, 46),
                Children = [new Text("Text", Lettering.Small) { Value = "-20%", Place = Place.Inside(4) }],
            }
        );
    }

    bool IsFree => chestType == ChestType.Normal;

    public void Offer(int chests)
    {
        openCount = chests;
        openCountSummon.Value = $"x{chests}";
        costText.Value = $"{MainBehaviour.ChestPrice(chestType, chests)}";
        // The full price is that of one chest times the count: 5 chests at 100 show 500 struck
        // through.
        oldCostText.Value = $"{chests * MainBehaviour.ChestPrice(chestType, 1)}";
        oldCostText.Active = offText.Active = chests > 1;
    }

    /// <summary>The coins and the free chest's timer can change while the screen is open.</summary>
    protected override void OnFrame()
    {
        base.OnFrame();
        // Having exactly the price is enough. The count comes from the last Offer.
        var can = IsFree ? Hub.canClaimCommonChest : Hub.gold >= MainBehaviour.ChestPrice(chestType, openCount);
        costText.Style = costText.Style.Priced(can);
        // Grey is tested first, so a free chest that can't be claimed yet is grey too, not gold.
        Face =
            !can ? "grey"
            : IsFree ? "gold"
            : "green";
    }
}
