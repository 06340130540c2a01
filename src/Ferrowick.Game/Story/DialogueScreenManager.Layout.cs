namespace Ferrowick;

/// <summary>
/// The speaker stands in a frame at the left, with his words on the parchment beside him and the "next" mark below them. While the player
/// is asked whom he misses, the parchment is taller: the question stands above, and the two pairs that he can choose take the frame's place.
/// </summary>
public sealed partial class DialogueScreenManager
{
    const float Margin = 24;
    const float BoardHeight = 318;
    const float Padding = 26;
    const float FrameWidth = 320;
    const float FrameHeight = 262;
    const float WordsLeft = FrameWidth + 2 * Padding;
    const float WordsRight = 40;
    const float ShowSeconds = 0.35f;

    // The question takes so much more room, and the two pairs stand below it. In portrait the street is low, so both are lower there.
    static float QuestionRoom => MainCanvas.Wide ? 76 : 34;
    static float PairHeight => MainCanvas.Wide ? FrameHeight : 232;
    const float PairGap = 12;
    static float PairWidth => MainCanvas.Wide ? 282 : 266;
    const float AcceptHeight = 80;

    /// <summary>The words beside the pairs begin so much higher, or three lines would not fit above the button.</summary>
    const float WordsRise = 12;

    static float ChooserWidth => 2 * PairWidth + PairGap;

    /// <summary>The speaker's head may stick out of the frame by so much.</summary>
    const float Headroom = 60;

    readonly SceneObject board;
    readonly Place boardPlace;
    readonly SceneObject upArea;
    readonly SceneObject chooser;
    readonly Figure characterImage;
    readonly Image backgroundImage;
    readonly Image nextIndicator;
    readonly Text titleText;
    readonly Text questText;
    readonly TypeWriterEffect typewritter;
    readonly PushButton acceptButton;
    readonly Pair[] pairs;
    readonly Animator animator;

    DialogueScreenManager(Dialogue dialogue, Action<bool>? onFinish)
        : base("DialogueScreen")
    {
        this.dialogue = dialogue;
        finished = onFinish;
        Layer = Layer.Front;

        // The welcome of a new building or hero goes by itself in a moment, so the speaker waits in the street behind it.
        var overScreen = onFinish != null || MainCanvas.instance!.priotyScreens.Exists(screen => screen is not NewArrivalScreen);
        Order = overScreen ? Orders.DialogueOverScreens : Orders.Dialogue;

        // Over the town it keeps to the street. Over another screen it stands in the middle.
        var town = MainCanvas.instance!.topView.Place;
        Place = overScreen ? town with { X = -town.Width / 2 } : town;
        var boardWidth = town.Width - 2 * Margin;
        boardPlace = new(Margin, MainCanvas.Wide ? 312 : 250, boardWidth, BoardHeight);
        Children =
        [
            board = new Parchment("DialogueArea", ClickNext)
            {
                FadesWhole = true,
                Children =
                [
                    upArea = new SceneObject("UpArea")
                    {
                        Place = Place.At(0, 1, FrameWidth, FrameHeight, Padding, FrameHeight + Padding - BoardHeight),
                        Children =
                        [
                            new FramedScene("Window", backgroundImage = new Image("Background") { Place = Place.At(0.5f, 0.5f, 434, 253) })
                            {
                                Rim = 15,
                                Place = Place.Fill,
                            },
                            characterImage = new Figure("Character", "Dwarf")
                            {
                                Place = new(0, -Headroom, FrameWidth, 302),
                                Canvas = 330,
                                Patient = true,
                            },
                        ],
                    },
                    chooser = new SceneObject("SelectGender")
                    {
                        Place = Place.At(0, 1, ChooserWidth, PairHeight, Padding, -Padding),
                        Active = false,
                        Children = pairs = [NewPair("Juliet", "Nella", beloved: 0), NewPair("Dante", "Otto", beloved: 1)],
                    },
                    titleText = new Text("Title", Lettering.RowName with { Size = 40 }),
                    questText = new Text("Quest", Lettering.Remark),
                    typewritter = new TypeWriterEffect("Description", Lettering.Body with { Size = 37, Align = Align.Left }),
                    acceptButton = new PushButton("AcceptBtn", "green", Lettering.Button, "story_choose")
                    {
                        Place = Place.At(1, 1, 262, AcceptHeight, -38, -Padding),
                        Active = false,
                        Does = Accept,
                    },
                    nextIndicator = new NextMark { Place = Place.At(1, 1, NextMark.Side, NextMark.Side, -36, -28), Active = false },
                ],
            },
        ];
        LayWords(choosing: false);
        var turn = overScreen ? TriggerCondition.NONE : TriggerCondition.ONLY_WITHOUT_PRIORITY_SCREEN;
        Attach(new HotkeyController(Key.Escape, turn, ClickNext));
        animator = Attach(
            new Animator
            {
                Unscaled = true,
                ["Show"] = new(ShowSeconds, SlideIn),
                ["Hide"] = new(HideSeconds, SlideOut),
            }
        );
    }

    Pair NewPair(string name, string who, int beloved) =>
        new(name, Seeker(beloved).Recipe(), who, () => Choose(beloved))
        {
            Place = new(beloved * (PairWidth + PairGap), 0, PairWidth, PairHeight),
        };

    /// <summary>Places the words beside the speaker, or beside the pairs with the question above them all.</summary>
    void LayWords(bool choosing)
    {
        var room = choosing ? QuestionRoom : 0;
        board.Place = boardPlace with { Y = boardPlace.Y - room, Height = boardPlace.Height + room };
        var left = choosing ? ChooserWidth + 2 * Padding : WordsLeft;
        var width = boardPlace.Width - left - WordsRight;
        titleText.Place = new(left, 38, width, 50);
        // The names stand below the figures, so the words need none.
        titleText.Active = !choosing;
        typewritter.Place = choosing
            ? new(left, board.Place.Height - Padding - PairHeight - WordsRise, width, PairHeight - AcceptHeight + WordsRise - 4)
            : new(left, 88, width, 156);
        questText.Style = choosing
            ? Lettering.Heading with
            {
                Size = MainCanvas.Wide ? 46 : 42,
                Align = Align.Centre,
            }
            : Lettering.Remark with
            {
                Align = Align.Right,
            };
        questText.Place = choosing ? Across.Of(MainCanvas.Wide ? 26 : 18, 62, WordsRight) : Across.Between(WordsLeft, 44, 44, 40);
    }

    void SlideIn(float t)
    {
        board.Opacity = Math.Min(1, 3 * t);
        board.Shift = new(0, -60 * (1 - Ease.Back(t)));
    }

    void SlideOut(float t)
    {
        board.Opacity = 1 - Ease.Out(t);
        board.Shift = new(0, -40 * Ease.In(t));
    }

    /// <summary>Shows who says the current line, where, and on which topic. Its words are still to be typed.</summary>
    void ShowSpeaker()
    {
        nextIndicator.Active = false;
        typewritter.Wipe();
        titleText.Key = $"Dialogues/{Line.title}";
        questText.Key = $"Dialogues/{Line.questTitle}";
        characterImage.Who = Line.characterPath;
        backgroundImage.Picture = $"Images/HistoryContent/{Line.backgroundPath}";
    }
}

/// <summary>A parchment that takes a tap anywhere.</summary>
sealed class Parchment : Image
{
    readonly Action tapped;

    public Parchment(string name, Action tapped)
        : base(name, "Kit/panel")
    {
        this.tapped = tapped;
        Catches = true;
    }

    protected override void OnReleased(bool inside)
    {
        if (inside)
            tapped();
    }
}

/// <summary>
/// One of the two people whom the player can miss, and beside him the player as he then sets out, since the choice decides both. The pair
/// that is not chosen is pale.
/// </summary>
sealed class Pair : Button
{
    const float NameRoom = 52;

    /// <summary>The pot's handle needs so much room at the right.</summary>
    const float HandleRoom = 30;
    const float ArrowSide = 26;
    const float Pale = 0.75f;

    static float FigureCanvas => MainCanvas.Wide ? 170 : 160;

    readonly Figure missed;
    readonly SceneObject both;

    /// <param name="player">the recipe of the player's own figure</param>
    /// <param name="who">whom he misses, by the name in the cast</param>
    public Pair(string name, string player, string who, Action chosen)
        : base(name, "Kit/card-unknown")
    {
        Does = chosen;
        Travel = 4;
        Children =
        [
            both = new SceneObject("Both")
            {
                Place = Place.Inside(left: 2, top: 0, right: HandleRoom, bottom: 0),
                Touchable = false,
                Children =
                [
                    new Figure("Player", player) { Place = Half(0), Canvas = FigureCanvas },
                    missed = new Figure("Figure", who) { Place = Half(0.5f), Canvas = FigureCanvas },
                    new Image("Arrow", "Icons/next") { Place = Place.At(0.5f, 1, ArrowSide, ArrowSide, 0, -14) },
                    NameBelow("Heroes/player", 0),
                    NameBelow($"Dialogues/{who.ToLowerInvariant()}", 0.5f),
                ],
            },
        ];
    }

    static Place Half(float from) => new(0, 0, 0, -NameRoom) { Anchors = new(from, 0, from + 0.5f, 1) };

    static Text NameBelow(string key, float from) =>
        new("Name", Lettering.Heading with { Size = 29, Align = Align.Centre })
        {
            Key = key,
            Place = new(0, -NameRoom, 0, 40) { Anchors = new(from, 1, from + 0.5f, 1) },
        };

    public bool Chosen
    {
        set
        {
            Picture = value ? "Kit/cell-active" : "Kit/cell";
            both.Opacity = value ? 1 : Pale;
            if (value && Running)
                missed.Play("attack");
        }
    }

    public void Cheer() => missed.Play("cheer");
}

/// <summary>A swaying arrow which says that a tap goes on.</summary>
sealed class NextMark() : Image("Next", "Icons/next")
{
    public const float Side = 48;
    const float Sway = 6;
    const float RadiansPerSecond = 5;

    protected override void OnFrame() => Shift = new(Sway * MathF.Sin((float)World.Current.Real.Now * RadiansPerSecond), 0);
}
