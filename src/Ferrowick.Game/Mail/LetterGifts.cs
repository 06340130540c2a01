namespace Ferrowick;

/// <summary>The parcel below a letter: its gifts, and the button that claims them or the word that this is done.</summary>
sealed class LetterGifts : Image
{
    public const float ParcelWidth = 840;
    const float ClaimWidth = 256;
    const float ClaimRight = 24;
    const float ClaimLeft = ParcelWidth - ClaimRight - ClaimWidth;

    const float GiftsWidth = 526;
    const float GiftsHeight = 150;
    const float GiftsBarRoom = 22;
    const float GiftGap = 10;
    const float CountHeight = 42;

    /// <summary>So many gifts stand side by side. More of them are drawn smaller, in lines that scroll.</summary>
    const int LargeGifts = 4;
    const int SmallGiftsInLine = 3;

    const float BetweenGreenCells = 0.05f;

    readonly SceneObject rewardsContent;
    readonly Button claimButton;
    readonly SceneObject claimmed;
    Image[] allRewards = [];

    public LetterGifts(Action claim)
        : base("RewardArea", "Kit/row-maxed") =>
        Children = [
            rewardsContent = new SceneObject("Rewards") { Place = new(22, 22, GiftsWidth, GiftsHeight) },
            claimButton = new IconButton("Claim", "green", "Icons/gift", "claim", size: 42)
            {
                Place = new(ClaimLeft, 36, ClaimWidth, 124),
                Does = claim,
            },
            claimmed = new SceneObject("Claimed")
            {
                Place = new(ClaimLeft, 40, ClaimWidth, 116),
                Children =
                [
                    new Image("Check", "Icons/check") { Place = new(8, 24, 68, 68) },
                    new Text("Text", Lettering.Value with { Size = 38 }) { Key = "letter_claimed", Place = new(82, 24, 174, 68) },
                ],
            },
        ];

    public void Show(string[] rewards, bool claimed)
    {
        var small = rewards.Length > LargeGifts;
        var columns = small ? SmallGiftsInLine : LargeGifts;
        var room = small ? GiftsWidth - GiftsBarRoom : GiftsWidth;
        var cell = new Vector2(Arrangement.Share(room, columns, GiftGap), Arrangement.Share(GiftsHeight, small ? 2 : 1, GiftGap));
        allRewards = Array.ConvertAll(rewards, text => GiftCell(new LetterReward(text), small, claimed));
        var grid = new Grid("Content", columns, cell.X, cell.Y)
        {
            Place = Across.Of(0, 0),
            Gap = GiftGap,
            Children = allRewards,
        };
        rewardsContent.Clear();
        rewardsContent.Add(new ScrollView("Gifts", grid, ListEdges.Scrollbar(gap: 6)) { Place = new(0, 0, room, GiftsHeight) });
        Active = rewards.Length > 0;
        ShowClaimed(claimed);
    }

    static Image GiftCell(LetterReward reward, bool small, bool claimed) =>
        new(reward.Code, claimed ? "Kit/cell-done" : "Kit/cell")
        {
            Children =
            [
                new Image("Img", reward.Picture) { Place = small ? new(10, 8, 52, 52) : new(20, 12, 84, 84) },
                new Text("Count", Lettering.RowName with { Align = Align.Centre, Markup = false })
                {
                    Value = ForeignText.Line(reward.Amount),
                    Place = small ? Across.Between(left: 64, right: 10, 12, CountHeight) : Across.Of(96, CountHeight, margin: 8),
                },
            ],
        };

    void ShowClaimed(bool claimed)
    {
        claimButton.Active = !claimed;
        claimmed.Active = claimed;
    }

    /// <summary>One cell after the other turns green.</summary>
    public void Celebrate()
    {
        ShowClaimed(true);
        foreach (var (index, cell) in allRewards.Index())
            After(World.Current.Real, index * BetweenGreenCells, () => cell.Picture = "Kit/cell-done");
    }
}
