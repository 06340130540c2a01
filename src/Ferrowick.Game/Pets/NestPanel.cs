namespace Ferrowick;

/// <summary>The panel of one incubator: growing and hatching its egg, the videos for an empty one, or the price of a locked one.</summary>
sealed class NestPanel : SceneObject
{
    const float SheetTextInset = 20;
    const float SheetTitleHeight = 56;
    const float SheetIconSide = 170;
    const float ButtonInset = 40;
    const float ButtonHeight = 124;

    /// <summary>
    /// Each page has its button where the last one had it, and there it costs something else. So a page outlasts a double click.
    /// </summary>
    public const float SecondsToSeePage = DoubleClickSeconds;

    readonly PetsScreenManager screen;
    readonly int incubator;
    readonly Nest nest;
    SceneObject? page;
    PriceButton? unlockNewSlotButton;
    State? shown;

    enum State
    {
        Locked,
        Empty,
        Egg,
    }

    public NestPanel(PetsScreenManager screen, int incubator, Nest nest)
        : base("NestPanel")
    {
        this.screen = screen;
        this.incubator = incubator;
        this.nest = nest;
        Place = PetsScreenManager.OnPanel(left: PetsScreenManager.PageInset, right: PetsScreenManager.PageInset);
    }

    public static float PageWidth => ListArea.Panel.Width - 2 * PetsScreenManager.PageInset;

    /// <summary>How far down the middle of the round picture lies.</summary>
    static float DiscMiddle => MainCanvas.Wide ? 277 : 126;

    protected override void OnFrame()
    {
        var now =
            Hub.hatchingEgg.ContainsKey(incubator) ? State.Egg
            : Hub.eggSlots.GetValueOrDefault(incubator) ? State.Empty
            : State.Locked;
        if (now == State.Locked && shown == now)
            unlockNewSlotButton!.Payable = Hub.gold >= MainBehaviour.IncubatorPrice;
        if (now == shown)
            return;
        shown = now;
        page?.Destroy();
        page = Add<SceneObject>(
            now switch
            {
                State.Egg => new EggPage(screen, incubator, nest),
                State.Empty => Empty(),
                _ => Locked(),
            }
        );
    }

    Image Locked()
    {
        unlockNewSlotButton = new PriceButton("UnlockNewSlotButton", "Icons/coin")
        {
            Place = ButtonPlace,
            Does = () =>
            {
                Hub.Calls.Sound(Sfx.Press);
                Hub.TryUnlockNewSlot(incubator);
            },
        };
        unlockNewSlotButton.Show(World.Current.Texts["open_for_good"], MainBehaviour.InFull(MainBehaviour.IncubatorPrice));
        return Sheet("Icons/lock", "second_nest", "second_nest_note", unlockNewSlotButton);
    }

    Image Empty()
    {
        var watch = new PushButton("NewEggButton", "gold", Lettering.Main with { Size = 46 }, "watch")
        {
            Place = ButtonPlace,
            Does = () =>
            {
                Hub.Calls.Sound(Sfx.Press);
                Hub.WatchToWinEgg(incubator);
            },
        };

        // The icon and the word are centred together.
        const float IconSide = 72;
        const float HalfGap = 8;
        watch.Add(
            new Image("Video", "Icons/video") { Place = Place.At(0.5f, 0.5f, IconSide, IconSide, -watch.label.Ink.X / 2 - HalfGap, -6) }
        );
        watch.label.Shift = new(IconSide / 2 + HalfGap, 0);
        var sheet = Sheet("Icons/egg-plain", "egg_by_videos", "egg_by_videos_note", watch);
        var belowDiscMiddle = MainCanvas.Wide ? 280 : 240;
        sheet.Add(new WatchedVideos { Place = Across.Of(DiscMiddle + belowDiscMiddle, WatchedVideos.ClipSide) });
        return sheet;
    }

    /// <summary>The place of the sheet's button. Portrait has little height, so it lies nearer to the lower edge.</summary>
    static Place ButtonPlace => Place.At(0.5f, 1, PageWidth - 2 * ButtonInset, ButtonHeight, 0, MainCanvas.Wide ? -40 : -16);

    static Image Sheet(string icon, string title, string note, Button button)
    {
        var discSide = MainCanvas.Wide ? 260 : 216;
        var gapBelowDisc = MainCanvas.Wide ? 32 : 14;
        var titleTop = DiscMiddle + discSide / 2 + gapBelowDisc;
        var textWidth = PageWidth - 2 * SheetTextInset;
        return new Image("Sheet", "Kit/panel-inset")
        {
            Place = Place.Fill,
            SecondsToSee = SecondsToSeePage,
            Children =
            [
                new Pill("Disc", Lettering.Cream) { Place = Place.At(0.5f, 0, discSide, discSide, 0, DiscMiddle - discSide / 2) },
                new Image("Icon", icon) { Place = Place.At(0.5f, 0, SheetIconSide, SheetIconSide, 0, DiscMiddle - SheetIconSide / 2) },
                new Text("Title", Lettering.Heading with { Size = 42, Align = Align.Centre })
                {
                    Key = title,
                    Place = new(SheetTextInset, titleTop, textWidth, SheetTitleHeight),
                },
                new Text("Note", Lettering.Remark with { Size = 30, Align = Align.Centre, Colour = Lettering.Brown })
                {
                    Key = note,
                    Place = new(SheetTextInset, titleTop + SheetTitleHeight, textWidth, 44),
                },
                button,
            ],
        };
    }

    /// <summary>How many of the videos for an egg have been watched.</summary>
    sealed class WatchedVideos : Row
    {
        public const float ClipSide = 76;

        readonly Image[] clips;
        readonly Text count;

        public WatchedVideos()
            : base("Videos")
        {
            Align = Align.Centre;
            Gap = 16;

            // The count stands behind the clips, so that a low panel has room for the button below them.
            Children =
            [
                .. clips = [
                    .. Enumerable.Range(0, MainBehaviour.VideosForEgg).Select(_ => new Image("Clip", "Icons/video") { Place = Cell }),
                ],
                count = new Text("VideosToWin", Lettering.Heading with { Size = 36, Align = Align.Centre }) { Place = Cell },
            ];
        }

        static Place Cell => new(0, 0, ClipSide, ClipSide);

        protected override void OnFrame()
        {
            for (var i = 0; i < clips.Length; i++)
                clips[i].Grey = i >= Hub.videosToWinEgg;
            count.Value = $"{Hub.videosToWinEgg}/{MainBehaviour.VideosForEgg}";
        }
    }
}
