namespace Ferrowick;

/// <summary>The panel of one incubator: growing and hatching its egg, the videos for an empty one, or the price of a locked one.</summary>
sealed class NestPanel : SceneObject
{
    readonly PetsScreenManager screen;
    readonly int incubator;
    readonly Nest nest;
    SceneObject? page;
    PriceButton? unlockNewSlotButton;
    Show shown = (Show)(-1);

    enum Show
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
        Place = new(34, 136, -68, -172) { Anchors = new(0, 0, 1, 1) };
    }

    /// <summary>How far down the middle of the round picture lies.</summary>
    static float Top => MainCanvas.Wide ? 277 : 126;

    protected override void OnFrame()
    {
        var now =
            Hub.hatchingEgg.ContainsKey(incubator) ? Show.Egg
            : Hub.eggSlots.GetValueOrDefault(incubator) ? Show.Empty
            : Show.Locked;
        if (now == Show.Locked && shown == now)
            unlockNewSlotButton!.Payable = Hub.gold >= MainBehaviour.IncubatorPrice;
        if (now == shown)
            return;
        shown = now;
        page?.Destroy();
        page = Add<SceneObject>(
            now switch
            {
                Show.Egg => new EggPage(screen, incubator, nest),
                Show.Empty => Empty(),
                _ => Locked(),
            }
        );
    }

    Image Locked()
    {
        unlockNewSlotButton = new PriceButton("UnlockNewSlotButton", "Icons/coin")
        {
            Place = Bottom,
            Pressed = () =>
            {
                Hub.Calls.Sound(Sfx.Press);
                Hub.TryUnlockNewSlot(incubator);
            },
        };
        unlockNewSlotButton.Show(
            World.Current.Texts["open_for_good"],
            MainBehaviour.IncubatorPrice.ToString("N0", World.Current.Texts.Culture)
        );
        return Sheet("Icons/lock", "second_nest", "second_nest_note", unlockNewSlotButton);
    }

    Image Empty()
    {
        var watch = new PushButton("NewEggButton", "gold", Type.Main with { Size = 46 }, "watch")
        {
            Place = Bottom,
            Pressed = () =>
            {
                Hub.Calls.Sound(Sfx.Press);
                Hub.WatchToWinEgg(incubator);
            },
        };
        watch.Add(new Image("Video", "Icons/video") { Place = Place.At(0.5f, 0.5f, 72, 72, -watch.label.Ink.X / 2 - 8, -6) });
        watch.label.Shift = new(44, 0);
        var sheet = Sheet("Icons/egg-plain", "egg_by_videos", "egg_by_videos_note", watch);
        sheet.Add(new Videos { Place = Place.At(0.5f, 0, 464, 130, 0, Top + (MainCanvas.Wide ? 296 : 240)) });
        return sheet;
    }

    /// <summary>The place of the sheet's button. Portrait has little height, so it lies nearer to the lower edge.</summary>
    static Place Bottom => new(40, MainCanvas.Wide ? -164 : -140, ListArea.Panel.Width - 148, 124) { Anchors = new(0, 1, 0, 1) };

    static Image Sheet(string icon, string title, string note, Button button)
    {
        var (disc, words) = MainCanvas.Wide ? (260, Top + 162) : (216, Top + 122);
        return new Image("Sheet", "Kit/panel-inset")
        {
            Place = Place.Fill,
            Children =
            [
                new Pill("Disc", Type.Cream) { Place = Place.At(0.5f, 0, disc, disc, 0, Top - disc / 2) },
                new Image("Icon", icon) { Place = Place.At(0.5f, 0, 170, 170, 0, Top - 85) },
                new Text("Title", Type.Heading with { Size = 42, Align = Align.Centre })
                {
                    Key = title,
                    Place = new(20, words, -40, 56) { Anchors = new(0, 0, 1, 0) },
                },
                new Text("Note", Type.Remark with { Size = 30, Align = Align.Centre, Colour = Type.Brown })
                {
                    Key = note,
                    Place = new(20, words + 56, -40, 44) { Anchors = new(0, 0, 1, 0) },
                },
                button,
            ],
        };
    }

    /// <summary>How many of the videos for an egg have been watched.</summary>
    sealed class Videos : SceneObject
    {
        readonly Image[] clips;
        readonly Text count;

        public Videos()
            : base("Videos") =>
            Children = [
                .. clips = [
                    .. Enumerable
                        .Range(0, MainBehaviour.VideosForEgg)
                        .Select(i => new Image("Clip", "Icons/video") { Place = new(i * 97, 0, 76, 76) }),
                ],
                count = new Text("VideosToWin", Type.Heading with { Size = 36, Align = Align.Centre }) { Place = new(0, 84, 464, 50) },
            ];

        protected override void OnFrame()
        {
            for (var i = 0; i < clips.Length; i++)
                clips[i].Grey = i >= Hub.videosToWinEgg;
            count.Value = $"{Hub.videosToWinEgg}/{MainBehaviour.VideosForEgg}";
        }
    }
}
