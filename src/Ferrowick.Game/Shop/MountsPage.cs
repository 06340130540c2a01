namespace Ferrowick;

/// <summary>The mounts that the player has found so far, for coins. Behind them stand the shapes of those that wait on the map.</summary>
sealed class MountsPage : ShopPage
{
    const float CardGap = 20;
    const float ScrollbarGap = 14;

    readonly Grid content;
    readonly List<MountItemUI> cards;
    readonly List<Image> awaited;

    public MountsPage()
        : base("Mounts")
    {
        content = new Grid("Content", Wide ? 4 : 2, MountItemUI.CardWidth, MountItemUI.CardHeight)
        {
            Place = new(0, 0, 0, 0) { Anchors = new(0, 0, 1, 0) },
            Gap = CardGap,
            Padding = (0, 0, 0, CardGap),
        };
        var list = new ScrollView("List", content, ListEdges.Scrollbar(ScrollbarGap))
        {
            Place = Place.Inside(left: 0, top: 0, right: ScrollbarGap + ListEdges.ScrollbarWidth, bottom: 0),
        };
        list.AddFade();
        Children = [list];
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
