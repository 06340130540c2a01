namespace Ferrowick;

/// <summary>
/// One answer: the player as he then looks, and the one whom he looks for, on the road out of town. While it is chosen it is framed in gold,
/// and the one who left says where to.
/// </summary>
sealed class Pair : Button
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

    const float NameWidth = 320;
    const float NameHeight = 56;
    const float NameAboveEdge = 40;
    const float ArrowSide = 64;

    const float BubbleMargin = 40;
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
    readonly Standing missed;
    readonly SceneObject bubble,
        mark,
        shade;

    /// <param name="who">whom the player looks for, by the name in the cast</param>
    /// <param name="beloved">the number of this answer</param>
    public Pair(string name, string who, int beloved, Action<int> chosen)
        : base(name)
    {
        Does = () => chosen(beloved);
        Travel = 4;
        var feet = PictureHeight - FeetAboveEdge;
        var (left, right) = (PictureWidth / 2 - Aside, PictureWidth / 2 + Aside);
        missed = new Standing(who, right, feet, FigureSize);
        words = new TypeWriterEffect("Words", Lettering.Body with { Size = 40 }) { Place = Place.Inside(24, 14, 24, 22) };
        Children =
        [
            new FramedScene(
                "Road",
                scenery = new Image("Scenery", "Art/arena-road")
                {
                    Place = new(beloved == 0 ? -HouseBegins : PictureWidth - RoadWidth, Ground - GroundOfRoad, RoadWidth, RoadHeight),
                },
                new Standing(DialogueScreenManager.Seeker(beloved).Recipe(), left, feet, FigureSize),
                missed,
                NameBelow("Heroes/player", left),
                NameBelow($"Dialogues/{who.ToLowerInvariant()}", right),
                new Image("Arrow", "Icons/next")
                {
                    Place = new((PictureWidth - ArrowSide) / 2, feet - FigureSize / 2, ArrowSide, ArrowSide),
                }
            )
            {
                Place = Place.Fill,
            },
            bubble = Bubble(words, speaker: right),
            shade = new Slab("Shade", new(0x1C, 0x15, 0x30, 110), corner: 30) { Place = Place.Inside(4) },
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
            Place = Across.Of(BubbleMargin, BubbleHeight, BubbleMargin),
            Pivot = new(speaker / PictureWidth, 0),
            Children =
            [
                new Image("Tail", "Kit/speech-tail")
                {
                    Place = new(speaker - BubbleMargin - TailWidth, BubbleHeight - TailOverlap, TailWidth, TailHeight),
                },
                words,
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
            missed.figure.Play("attack");
            bubble.Move(BubbleSeconds, t => bubble.Scale = new(Ease.Out(t)));
        }
    }

    public void Cheer() => missed.figure.Play("cheer");
}
