using SkiaSharp;

namespace Ferrowick;

/// <summary>How a dialogue is laid out: the speaker in a window on the left, his words on the parchment beside him, and below them the mark that there is more.</summary>
public sealed partial class DialogueScreenManager
{
    const float Tall = 318,
        Window = 320,
        Margin = 24;

    readonly SceneObject board,
        upArea,
        chooser;
    readonly Figure characterImage;
    readonly Image backgroundImage,
        nextIndicator;
    readonly Text titleText,
        questText;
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
        var town = MainCanvas.instance!.topView;
        // Over the town it keeps to the street. Over another screen it stands in the middle.
        Place = overScreen ? town.Place with { X = -town.Place.Width / 2 } : town.Place;
        var across = town.Place.Width - 2 * Margin;
        var left = Window + 52;
        Children =
        [
            board = new Parchment("DialogueArea", ClickNext)
            {
                Place = new(Margin, MainCanvas.Wide ? 312 : 250, across, Tall),
                FadesWhole = true,
                Children =
                [
                    upArea = new SceneObject("UpArea")
                    {
                        Place = new(26, 26, Window, Tall - 56),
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
                                Place = new(0, -60, Window, Tall - 16),
                                Canvas = 330,
                                Patient = true,
                            },
                        ],
                    },
                    chooser = new SceneObject("SelectGender")
                    {
                        Place = new(26, 26, Window, Tall - 56),
                        Active = false,
                        Children = candidates =
                            [
                                new Candidate("Juliet", "Nella", () => Choose(0)) { Place = new(0, 0, 154, Tall - 56) },
                                new Candidate("Dante", "Otto", () => Choose(1)) { Place = new(166, 0, 154, Tall - 56) },
                            ],
                    },
                    titleText = new Text("Title", Type.RowName with { Size = 40 }) { Place = new(left, 38, across - left - 40, 50) },
                    questText = new Text("Quest", Type.Remark with { Align = Align.Right })
                    {
                        Place = new(left, 44, across - left - 44, 40),
                    },
                    typewritter = new TypeWriterEffect("Description", Type.Body with { Size = 37, Align = Align.Left })
                    {
                        Place = new(left, 88, across - left - 40, 156),
                    },
                    acceptButton = new PushButton("AcceptBtn", "green", Type.Button, "story_choose")
                    {
                        Place = new(across - 300, Tall - 104, 262, 80),
                        Active = false,
                        Pressed = Accept,
                    },
                    nextIndicator = new Bobbing("Next", "Icons/next") { Place = new(across - 84, Tall - 76, 48, 48), Active = false },
                ],
            },
        ];
        animator = Attach(
            new Animator
            {
                Unscaled = true,
                ["Show"] = new(
                    0.35f,
                    t =>
                    {
                        board.Opacity = Math.Min(1, 3 * t);
                        board.Shift = new(0, -60 * (1 - Ease.Back(t)));
                    }
                ),
                ["Hide"] = new(
                    Leaving,
                    t =>
                    {
                        board.Opacity = 1 - Ease.Out(t);
                        board.Shift = new(0, -40 * Ease.In(t));
                    }
                ),
            }
        );
    }

    void Move(string state) => animator.Play(state);

    /// <summary>Who speaks, where, and about what.</summary>
    void Dress()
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

/// <summary>One of the two who may have gone. The other stands in the shade.</summary>
sealed class Candidate : Button
{
    readonly Figure figure;

    public Candidate(string name, string who, Action chosen)
        : base(name, "Kit/card-unknown")
    {
        Pressed = chosen;
        Travel = 4;
        Children =
        [
            figure = new Figure("Figure", who)
            {
                Place = new(0, -24, 0, 0) { Anchors = new(0, 0, 1, 1) },
                Canvas = 212,
            },
        ];
    }

    public bool Chosen
    {
        set
        {
            Picture = value ? "Kit/cell-active" : "Kit/cell";
            figure.Opacity = value ? 1 : 0.45f;
            if (value && Running)
                figure.Play("attack");
        }
    }

    public void Cheer() => figure.Play("cheer");
}

/// <summary>A small picture that asks for a tap.</summary>
sealed class Bobbing(string name, string picture) : Image(name, picture)
{
    protected override void OnFrame() => Shift = new(6 * MathF.Sin((float)World.Current.Real.Now * 5), 0);
}
