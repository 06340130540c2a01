using Ferrowick.Cloud;
using static Ferrowick.BarPieces;

namespace Ferrowick;

/// <summary>The two wanted players, what beating them pays, and when the posters change.</summary>
public sealed class BountyBoardScreen : Screen<BountyBoardScreen>
{
    const float Across = 1040;
    const float Down = 980;
    const float Rim = 86;
    const float SignWidth = 440;
    const float SignMargin = 30;
    const float NoticeMargin = 200;
    const float TimerWidth = 520;
    const float CrossMargin = 16;

    readonly HuntedItem[] huntedItems = [new(Rim, lean: 1), new(Across - Rim - HuntedItem.Across, lean: -1)];
    readonly Text nobody;
    readonly SceneObject timer;
    Node? builtFrom;
    DateTime? nextUpdate;

    public static void Show()
    {
        if (instance is not null)
            return;
        Hub.Calls.Sound(Sfx.Press);
        Open(new BountyBoardScreen()).Build();
    }

    BountyBoardScreen()
        : base("BountyBoardScreen", new Image("Base", "Art/bounty-board") { Place = Place.At(0.5f, 0.5f, Across, Down, 0, 10) })
    {
        var timeLeft = new Reading<long>("Timer", Lettering.Heading with { Size = 34 }, SecondsLeft, TimerText)
        {
            Place = new(78, 0, 424, 68),
        };
        SceneObject[] parts =
        [
            Piece(
                "sign",
                (Across - SignWidth) / 2,
                0,
                SignWidth,
                120,
                Words("bar_bounties", Lettering.Title with { Size = 56 }, SignMargin, 22, SignWidth - 2 * SignMargin, 76)
            ),
            nobody = Words("bar_nobody_wanted", Lettering.Main with { Wrap = true }, NoticeMargin, 380, Across - 2 * NoticeMargin, 200),
            .. huntedItems,
            timer = Piece("chip-light", (Across - TimerWidth) / 2, 800, TimerWidth, 72, Icon("clock", 14, 9, 52), timeLeft),
            new CloseCross(Across - CloseCross.Side - CrossMargin, CrossMargin) { Does = Close },
        ];
        foreach (var part in parts)
            board.Add(part);
    }

    protected override void OnFrame()
    {
        if (builtFrom != FirebaseManager.instance!.WorldEventsSnapshot)
            Build();
        nobody.Active = !huntedItems[0].Active && !huntedItems[1].Active;
    }

    void Build()
    {
        builtFrom = FirebaseManager.instance!.WorldEventsSnapshot;
        for (var i = 0; i < huntedItems.Length; i++)
            huntedItems[i].Build(BountyBoard.Hunted(i + 1));
        nextUpdate = BountyBoard.NextUpdate;
        timer.Active = nextUpdate is not null;
    }

    long SecondsLeft() => nextUpdate is { } time ? Math.Max(0, SecondsUntil(time)) : 0;

    static string TimerText(long seconds) =>
        Translate("bounty_board_reset", $"<color={Red}>{Countdown(TimeSpan.FromSeconds(seconds))}</color>");
}
