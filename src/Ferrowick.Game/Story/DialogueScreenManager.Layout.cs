namespace Ferrowick;

/// <summary>The speaker stands in a frame at the left, with his words on the parchment beside him and the "next" mark below them.</summary>
public sealed partial class DialogueScreenManager
{
    const float Margin = 24;
    const float BoardHeight = 318;
    const float Padding = 26;
    const float FrameWidth = 320;
    const float FrameHeight = 262;
    const float CandidateGap = 12;
    const float CandidateWidth = (FrameWidth - CandidateGap) / 2;
    const float WordsLeft = FrameWidth + 2 * Padding;
    const float WordsRight = 40;
    const float ShowSeconds = 0.35f;

    /// <summary>The speaker's head may stick out of the frame by so much.</summary>
    const float Headroom = 60;

    readonly SceneObject board;
    readonly SceneObject upArea;
    readonly SceneObject chooser;
    readonly Figure characterImage;
    readonly Image backgroundImage;
    readonly Image nextIndicator;
    readonly Text titleText;
    readonly Text questText;
    readonly TypeWriterEffect typewritter;
    readonly PushButton acceptButton;
    readonly Candidate[] candidates;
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
        var wordsWidth = boardWidth - WordsLeft - WordsRight;
        var frame = new Place(Padding, Padding, FrameWidth, FrameHeight);
        Children =
        [
            board = new Parchment("DialogueArea", ClickNext)
            {
                Place = new(Margin, MainCanvas.Wide ? 312 : 250, boardWidth, BoardHeight),
                FadesWhole = true,
                Children =
                [
                    upArea = new SceneObject("UpArea")
                    {
                        Place = frame,
                        Children =
                        [
                            new SceneObject("Window")
                            {
                                Place = Place.Inside(15),
                                Clips = true,
                                Children = [backgroundImage = new Image("Background") { Place = Place.At(0.5f, 0.5f, 434, 253) }],
                            },
                            new Image("Frame", "Kit/frame-picture") { Place = Place.Fill },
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
                        Place = frame,
                        Active = false,
                        Children = candidates = [NewCandidate("Juliet", "Nella", beloved: 0), NewCandidate("Dante", "Otto", beloved: 1)],
                    },
                    titleText = new Text("Title", Type.RowName with { Size = 40 }) { Place = new(WordsLeft, 38, wordsWidth, 50) },
                    questText = new Text("Quest", Type.Remark with { Align = Align.Right })
                    {
                        Place = Across.Between(WordsLeft, 44, 44, 40),
                    },
                    typewritter = new TypeWriterEffect("Description", Type.Body with { Size = 37, Align = Align.Left })
                    {
                        Place = new(WordsLeft, 88, wordsWidth, 156),
                    },
                    acceptButton = new PushButton("AcceptBtn", "green", Type.Button, "story_choose")
                    {
                        Place = Place.At(1, 1, 262, 80, -38, -24),
                        Active = false,
                        Pressed = Accept,
                    },
                    nextIndicator = new NextMark { Place = Place.At(1, 1, NextMark.Side, NextMark.Side, -36, -28), Active = false },
                ],
            },
        ];
        animator = Attach(
            new Animator
            {
                Unscaled = true,
                ["Show"] = new(ShowSeconds, SlideIn),
                ["Hide"] = new(HideSeconds, SlideOut),
            }
        );
    }

    Candidate NewCandidate(string name, string who, int beloved) =>
        new(name, who, () => Choose(beloved)) { Place = new(beloved * (CandidateWidth + CandidateGap), 0, CandidateWidth, FrameHeight) };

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

/// <summary>One of the two people whom the player can miss. The one who is not chosen is pale.</summary>
sealed class Candidate : Button
{
    const float Pale = 0.45f;

    readonly Figure figure;

    public Candidate(string name, string who, Action chosen)
        : base(name, "Kit/card-unknown")
    {
        Pressed = chosen;
        Travel = 4;
        Children = [figure = new Figure("Figure", who) { Place = Place.Fill with { Y = -24 }, Canvas = 212 }];
    }

    public bool Chosen
    {
        set
        {
            Picture = value ? "Kit/cell-active" : "Kit/cell";
            figure.Opacity = value ? 1 : Pale;
            if (value && Running)
                figure.Play("attack");
        }
    }

    public void Cheer() => figure.Play("cheer");
}

/// <summary>A swaying arrow which says that a tap goes on.</summary>
sealed class NextMark() : Image("Next", "Icons/next")
{
    public const float Side = 48;
    const float Sway = 6;
    const float RadiansPerSecond = 5;

    protected override void OnFrame() => Shift = new(Sway * MathF.Sin((float)World.Current.Real.Now * RadiansPerSecond), 0);
}
