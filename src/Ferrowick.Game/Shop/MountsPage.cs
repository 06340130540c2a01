namespace Ferrowick;

/// <summary>The mounts that the player has found so far, for coins.</summary>
sealed class MountsPage : ShopPage
{
    const float CardGap = 20;
    const float FadeHeight = 30;

    readonly Grid content;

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
            new Scrollbar("Scrollbar", "Kit/scrollbar-track", "Kit/scrollbar-thumb")
            {
                Place = new(4, 0, 18, 0) { Anchors = new(1, 0, 1, 1) },
            }
        )
        {
            Place = Place.Fill,
        };
        Children = [list];
        list.Add(new Fade(list) { Place = new(0, -FadeHeight, 0, FadeHeight) { Anchors = new(0, 1, 1, 1) } });
        foreach (var mount in MainBehaviour.EffectiveItemsSorted.Where(item => item.slotType == ItemType.MOUNT))
            content.Add(new MountItemUI(mount));
    }

    public override void UpdateLayout()
    {
        foreach (var card in content.Children.OfType<MountItemUI>())
        {
            card.Active = MainBehaviour.effectiveItems[card.Name].IsUnlocked();
            card.UpdateLayout();
        }
    }
}
