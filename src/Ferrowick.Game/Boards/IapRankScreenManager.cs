using SkiaSharp;

namespace Ferrowick;

/// <summary>The mayor hands over a buyer's new medal, or shows him the one that he has. Several new ones come one after another.</summary>
public sealed class IapRankScreenManager : Popup<IapRankScreenManager>, ICeremony
{
    const float PopupWidth = 888;
    const float PopupHeight = 950;
    const float InnerWidth = PopupWidth - 2 * Margin;
    const float ButtonWidth = 420;
    const float RibbonWidth = 420;
    const float RibbonMargin = 50;
    const float StageOverhang = 10;
    const float LineHeight = 46;

    // The row of all medals.
    const float PinsLeft = 24;
    const float PinStep = 90;
    const float NewMedalSide = 96;
    const float OldMedalSide = 84;

    // The ceremony.
    const float MedalFall = 340;
    const float SwingDegrees = 14;
    const float DropSeconds = 0.6f;
    const float PinSeconds = 0.3f;
    static readonly SKColor Velvet = new(0x22, 0x1A, 0x38);

    readonly int curRank;
    readonly bool _onlyVisual;

    /// <summary>The ranks that wait behind this one. Each popup hands the queue to the next.</summary>
    readonly Queue<int> nextRanks;
    readonly Image medalImg;
    readonly Image smallMedal;
    readonly Figure mayor;
    readonly Animator ceremony;
    bool hangs;

    IapRankScreenManager(int rank, bool onlyVisual, Queue<int> nextRanks)
        : base("IapRankScreen", onlyVisual ? "own_medal" : TitleOf(rank), PopupWidth, PopupHeight)
    {
        // A tap anywhere goes on, once the medal hangs.
        board.Catches = false;
        curRank = rank;
        _onlyVisual = onlyVisual;
        this.nextRanks = nextRanks;
        var texts = World.Current.Texts;
        var medal = Packs.GetIapMedal(rank - 1, getFirstIndex: true)!;
        var description = onlyVisual ? $"{texts["secret_order_rank_is"]} {texts[medal.medalName]}" : texts[$"win_iap_text_{rank}"];
        var reward = texts.Find($"win_iap_reward_{rank}") ?? "";
        var buttonPlace = new Place((PopupWidth - ButtonWidth) / 2, 792, ButtonWidth, 112);
        smallMedal = new Image("NewMedal", medal.medalSmallImgPath) { Place = OnPin(rank, 17, NewMedalSide, NewMedalSide) };
        Content =
        [
            new FramedScene(
                "Stage",
                "Art/medal-stage",
                mayor = FramedScene.Person("Mayor", 118, 386, 226),
                FramedScene.Person("Goose on Duty", 650, 388, 170, mirrored: true),
                medalImg = new Image("Medal", medal.medalBigImgPath) { Place = new(221, 36, 320, 320), Pivot = new(0.5f, 1) },
                new Image("Sparkles", "Icons/sparkles") { Place = new(496, 70, 64, 64) }
            )
            {
                Place = new(Margin - StageOverhang, 70, InnerWidth + 2 * StageOverhang, 436),
            },
            new Image("Name", "Kit/ribbon-gold")
            {
                Place = new((PopupWidth - RibbonWidth) / 2, 452, RibbonWidth, 84),
                Children =
                [
                    new Text("Text", Lettering.Title with { Size = 40 })
                    {
                        Key = medal.medalName,
                        Place = new(RibbonMargin, 4, RibbonWidth - 2 * RibbonMargin, 60),
                    },
                ],
            },
            new Text("Description", Lettering.Body with { Size = 30 })
            {
                Value = description,
                Place = new(Margin, 538, InnerWidth, reward == "" ? 94 : LineHeight),
            },
            new Text("Reward", Lettering.Value with { Size = 30, Align = Align.Centre })
            {
                Active = reward != "",
                Value = reward,
                Place = new(Margin, 586, InnerWidth, LineHeight),
            },
            new Image("Medals", "Kit/panel-dark")
            {
                Place = new(Margin, 644, InnerWidth, 136),
                Children = [.. Enumerable.Range(1, MyIAPManager.iapMedals.Count).SelectMany(Pinned), smallMedal],
            },
            onlyVisual
                ? new PushButton("Done", "brown", Lettering.Main, "close") { Place = buttonPlace, Clicked = Close }
                : new IconButton("Done", "green", "Icons/medal", "medal_pin", 42) { Place = buttonPlace, Clicked = Close },
        ];
        ceremony = Attach(
            new Animator
            {
                Unscaled = true,
                ["Drop"] = new(DropSeconds, Drop),
                ["UnlockMedal"] = new(PinSeconds, Pin),
            }
        );
    }

    /// <param name="onlyVisual">the player only looks at his medal: it is not a new one</param>
    public static void Show(int rank, bool onlyVisual)
    {
        var promotion = MainCanvas
            .instance!.screenArea.Children.OfType<IapRankScreenManager>()
            .FirstOrDefault(popup => !popup.closing && !popup._onlyVisual);
        if (onlyVisual || promotion == null)
            Open(rank, onlyVisual, []);
        else if (!promotion.nextRanks.Contains(rank))
            promotion.nextRanks.Enqueue(rank);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Drop(0);
        smallMedal.Opacity = 0;
        ceremony.Play("Drop", ended: () => ceremony.Play("UnlockMedal", ended: Cheer));

        var cloud = FirebaseManager.instance!;
        if (curRank >= MyIAPManager.ChatRank && !cloud.AllowedToChat)
            cloud.AskToJoinSecretOrder();
        cloud.SendPlayerSocialStats();
    }

    void Cheer()
    {
        hangs = true;
        mayor.Play("cheer");
    }

    protected override void OnReleased(bool inside)
    {
        if (hangs)
            Close();
    }

    protected override void OnClosing()
    {
        Hub.Calls.Sound(Sfx.Press);
        if (_onlyVisual)
            return;
        MainCanvas.instance!.ShowWinEffect($"medal_{curRank}", 1);
        if (nextRanks.TryDequeue(out var next))
            Open(next, onlyVisual: false, nextRanks);
    }

    static void Open(int rank, bool onlyVisual, Queue<int> nextRanks) =>
        Open(new IapRankScreenManager(rank, onlyVisual, nextRanks), onlyVisual ? Sfx.Popup : "coletou_item");

    static string TitleOf(int rank) =>
        rank == 1 ? "win_iap_medal_1"
        : rank == MyIAPManager.iapMedals.Count ? "win_iap_medal_3"
        : "win_iap_medal_2";

    /// <summary>A box in the row of medals, centred on the pin of a rank.</summary>
    static Place OnPin(int rank, float y, float width, float height) =>
        new(PinsLeft + (rank - 1) * PinStep + (PinStep - width) / 2, y, width, height);

    /// <summary>
    /// An earlier medal hangs on its pin, the present one has a glow behind it, and one still to come is only a pin in the velvet.
    /// </summary>
    SceneObject[] Pinned(int rank)
    {
        if (rank < curRank)
            return
            [
                new Image("Medal", MyIAPManager.iapMedals[rank - 1].medalSmallImgPath)
                {
                    Place = OnPin(rank, 22, OldMedalSide, OldMedalSide),
                },
            ];
        if (rank == curRank)
            return [new Image("Glow", "Kit/glow") { Place = OnPin(rank, -2, 134, 134) }];
        return
        [
            new Slab("Velvet", Velvet) { Place = OnPin(rank, 24, 74, 82) },
            new Image("Pin", "Icons/pin") { Place = OnPin(rank, 8, 64, 64) },
        ];
    }

    void Drop(float t)
    {
        medalImg.Shift = new(0, MedalFall * (1 - Ease.Out(Math.Min(1, 2 * t))));
        medalImg.Turn = SwingDegrees * (1 - t) * MathF.Sin(1.5f * t * MathF.Tau);
    }

    void Pin(float t)
    {
        smallMedal.Opacity = Math.Min(1, 3 * t);
        smallMedal.Scale = new(2 - Ease.Back(t));
    }
}
