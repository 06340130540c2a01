namespace Ferrowick;

/// <summary>
/// One answer: the player as he then looks, on the road out of town, and the poster of the one whom he looks for. While it is chosen it is
/// framed in gold, and one reads what the missing one said last.
/// </summary>
sealed class FirstAnswer : Button
{
    public static float PictureWidth => MainCanvas.Wide ? 800 : 980;
    public static float PictureHeight => MainCanvas.Wide ? 700 : 740;

    static float FigureSize => MainCanvas.Wide ? 380 : 420;
    const float FeetAboveEdge = 106;

    /// <summary>How far each of the two stands from the middle.</summary>
    static float Aside => FigureSize * 0.45f;

    // Both pictures show the same road: the first begins with a house, so much from its left end, and the other shows its right end.
    const float HouseBegins = 200;
    const float RoadWidth = 1500;
    const float RoadHeight = RoadWidth * 1600 / 1920;

    /// <summary>Where the ground begins, in the landscape and in the picture.</summary>
    const float GroundOfRoad = RoadHeight * 0.63f;
    static float Ground => PictureHeight - 310;

    static float PosterScale => MainCanvas.Wide ? 0.66f : 0.72f;
    const float PosterTop = 244;

    const float NameWidth = 320;
    const float NameHeight = 56;
    const float NameAboveEdge = 40;

    const float BubbleMargin = 40;
    const float BubbleTop = 58;
    const float WordsWidth = 660;
    const float DayWidth = 300;
    const float DayHeight = 52;
    const float DayRises = 28;
    const float BubbleHeight = 162;
    const float TailWidth = 80;
    const float TailHeight = 64;
    const float TailOverlap = 17;
    const float BubbleSeconds = 0.2f;

    const float MarkOverhang = 8;
    const float CheckSide = 96;
    const float CheckOverhang = 24;

    public readonly TypeWriterEffect words;
    readonly Image scenery;
    readonly Standing player;
    readonly MissingPoster poster;
    readonly SceneObject bubble,
        mark,
        shade;

    /// <param name="who">whom the player looks for, by the name in the cast</param>
    /// <param name="beloved">the number of this answer</param>
    public FirstAnswer(string name, string who, int beloved, Action<int> chosen)
        : base(name)
    {
        Does = () => chosen(beloved);
        Travel = 4;
        var feet = PictureHeight - FeetAboveEdge;
        var (left, right) = (PictureWidth / 2 - Aside, PictureWidth / 2 + Aside);
        player = new Standing(DialogueScreenManager.Seeker(beloved).Recipe(), left, feet, FigureSize);
        poster = new MissingPoster(who)
        {
            Place = new(right - MissingPoster.PaperWidth / 2, PosterTop, MissingPoster.PaperWidth, MissingPoster.PaperHeight),
            Pivot = new(0.5f, 1),
            Scale = new(PosterScale),
        };
        words = new TypeWriterEffect("Words", Lettering.Body with { Size = 40 }) { Place = Place.At(0.5f, 0.5f, WordsWidth, 116) };
        Children =
        [
            new FramedScene(
                "Road",
                scenery = new Image("Scenery", "Art/arena-road")
                {
                    Place = new(beloved == 0 ? -HouseBegins : PictureWidth - RoadWidth, Ground - GroundOfRoad, RoadWidth, RoadHeight),
                },
                poster,
                player,
                NameBelow("Heroes/player", left)
            )
            {
                Place = Place.Fill,
            },
            bubble = Bubble(words, speaker: right),
            shade = new Slab("Shade", new(0x1C, 0x15, 0x30, 80), corner: 30) { Place = Place.Inside(4) },
            mark = new Image("Mark", "Kit/select")
            {
                Place = Place.Inside(-MarkOverhang),
                Children =
                [
                    new Image("Check", "Icons/check") { Place = Place.At(1, 0, CheckSide, CheckSide, CheckOverhang, -CheckOverhang) },
                ],
            },
        ];
    }

    static Text NameBelow(string key, float middle) =>
        new("Name", Lettering.Main)
        {
            Key = key,
            Place = new(middle - NameWidth / 2, PictureHeight - NameAboveEdge - NameHeight, NameWidth, NameHeight),
        };

    static Image Bubble(Text words, float speaker) =>
        new("Bubble", "Kit/tooltip")
        {
            Place = Across.Of(BubbleTop, BubbleHeight, BubbleMargin),
            Pivot = new(speaker / PictureWidth, 0),
            Children =
            [
                new Image("Tail", "Kit/speech-tail")
                {
                    Place = new(speaker - BubbleMargin - TailWidth, BubbleHeight - TailOverlap, TailWidth, TailHeight),
                },
                words,
                new Chip("When", "Icons/calendar", new Text("Value", Lettering.Chip) { Key = "story_last_seen" }, DayHeight)
                {
                    Place = new(BubbleMargin, -DayRises, DayWidth, DayHeight),
                },
            ],
        };

    /// <summary>False while its picture is still being painted.</summary>
    public bool IsComplete => !scenery.IsAwaited;

    public bool Chosen
    {
        set
        {
            shade.Active = !value;
            mark.Active = bubble.Active = value;
            if (!value)
                return;
            poster.Wobble();
            bubble.Move(BubbleSeconds, t => bubble.Scale = new(Ease.Out(t)));
        }
    }

    public void Cheer() => player.figure.Play("cheer");
}
