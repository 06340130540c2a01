namespace Ferrowick;

/// <summary>The mounts that the player has found so far, for coins. Behind them stand the shapes of those that wait on the map.</summary>
sealed class MountsPage : ShopPage
{
    const float CardGap = 20;

    readonly Grid content;
    readonly List<MountItemUI> cards;
    readonly List<Image> awaited;

    public MountsPage()
        : base("Mounts")
    {
        var columns = Wide ? 4 : 2;
        var side = (PageWidth - columns * MountItemUI.CardWidth - (columns - 1) * CardGap) / 2;
        var list = new ScrollView(
            "List",
            content = new Grid("Content", columns, MountItemUI.CardWidth, MountItemUI.CardHeight)
            {
                Place = new(0, 0, 0, 0) { Anchors = new(0, 0, 1, 0) },
                Gap = CardGap,
                Padding = (side, 0, side, CardGap),
            },
            ListEdges.Scrollbar(gap: 4)
        )
        {
            Place = Place.Fill,
        };
        Children = [list];
        list.AddFade();
        var mounts = MainBehaviour.EffectiveItemsSorted.Where(item => item.slotType == ItemType.MOUNT).ToList();
        cards = [.. mounts.Select(mount => content.Add(new MountItemUI(mount)))];
        awaited = [.. mounts.Select(mount => content.Add(MountItemUI.Awaited(mount)))];
    }

    public override void UpdateLayout()
    {
        foreach (var (card, shape) in cards.Zip(awaited))
        {
            card.Active = MainBehaviour.effectiveItems[card.Name].IsUnlocked();
            card.UpdateLayout();
            shape.Active = !card.Active;
        }
    }
}
