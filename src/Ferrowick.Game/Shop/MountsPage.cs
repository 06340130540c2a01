namespace Ferrowick;

/// <summary>The mounts that the player has found so far, for coins.</summary>
sealed class MountsPage : ShopPage
{
    readonly Grid content;

    public MountsPage()
        : base("Mounts")
    {
        var columns = Wide ? 4 : 2;
        var gap = 20f;
        var side = (Across - columns * MountItemUI.Across - (columns - 1) * gap) / 2;
        var list = new ScrollView(
            "List",
            content = new Grid("Content", columns, MountItemUI.Across, MountItemUI.Down)
            {
                Place = new(0, 0, 0, 0) { Anchors = new(0, 0, 1, 0) },
                Gap = gap,
                Padding = (side, 0, side, 20),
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
        list.Add(new Fade(list) { Place = new(0, -30, 0, 30) { Anchors = new(0, 1, 1, 1) } });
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
