namespace Ferrowick;

/// <summary>The speaker stands in a frame at the left, with his words on the parchment beside him and the "next" mark below them.</summary>
public sealed partial class DialogueScreenManager
{
    const float Margin = 24;
    const float BoardHeight = 318;
    static float BoardTop => MainCanvas.Wide ? 312 : 250;
    const float Padding = 26;
    const float FrameWidth = 320;
    const float FrameHeight = 262;
    const float WordsLeft = FrameWidth + 2 * Padding;
    const float WordsRight = 40;
    const float TitleGap = 20;
    const float ShowSeconds = 0.35f;

    /// <summary>The speaker's head may stick out of the frame by so much.</summary>
    const float Headroom = 60;

    readonly SceneObject board;
    readonly Figure characterImage;
    readonly Image backgroundImage;
    readonly Image nextIndicator;
    readonly Text titleText;
    readonly Text questText;
    readonly TypeWriterEffect typewritter;
    readonly Animator animator;

    DialogueScreenManager(Dialogue dialogue, Action<bool>? onFinish)
        : base("DialogueScreen")
    {
        this.dialogue = dialogue;
        finished = onFinish;
        Layer = Layer.Front;

        // The welcome of a new building or hero goes by itself in a moment, so the speaker waits in the street behind it.
        var overScreen = onFinish != null || MainCanvas.instance!.priotyScreens.Exists(screen => screen is not NewArrivalScreen);
        Order = overScreen ? Orders.Screen : Orders.Dialogue;

        // Over the town it keeps to the street. Over another screen it stands in the middle.
        var town = MainCanvas.instance!.topView.Place;
        var left = overScreen ? -town.Width / 2 : town.X;
        Place = Place.Fill;
        Children =
        [
            board = new Parchment("DialogueArea", ClickNext)
            {
                Place = town with { X = left + Margin, Y = town.Y + BoardTop, Width = town.Width - 2 * Margin, Height = BoardHeight },

                // It may come up where the stone or a button has just been. After the first question, the player waits for it.
                SecondsToSee = dialogue.Asks ? 0 : 1,
                FadesWhole = true,
                Children =
                [
                    new SceneObject("UpArea")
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
                    titleText = new Text("Title", Lettering.RowName with { Size = 40 })
                    {
                        Place = Across.Between(WordsLeft, WordsRight, 38, 50),
                    },
                    questText = new Text("Quest", Lettering.Remark with { Align = Align.Right }),
                    typewritter = new TypeWriterEffect("Description", Lettering.Body with { Size = 37, Align = Align.Left })
                    {
                        Place = Across.Between(WordsLeft, WordsRight, 88, 156),
                    },
                    nextIndicator = new NextMark { Place = Place.At(1, 1, NextMark.Side, NextMark.Side, -36, -28), Active = false },
                ],
            },
        ];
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

    /// <summary>The topic keeps off the name, which is another one in the next line and in another language.</summary>
    protected override void OnFrame() => questText.Place = Across.Between(WordsLeft + titleText.Ink.X + TitleGap, 44, 44, 40);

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

/// <summary>A swaying arrow which says that a tap goes on.</summary>
sealed class NextMark() : Image("Next", "Icons/next")
{
    public const float Side = 48;
    const float Sway = 6;
    const float RadiansPerSecond = 5;

    protected override void OnFrame() => Shift = new(Sway * MathF.Sin((float)World.Current.Real.Now * RadiansPerSecond), 0);
}
