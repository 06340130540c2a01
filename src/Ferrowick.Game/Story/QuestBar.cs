using System.Globalization;

namespace Ferrowick;

/// <summary>
/// Shows the current quest over the street: its name, its progress, and a button if it waits for the player's press. A finished quest stays
/// for a moment with a tick. A press on a quest leads to where it can be done.
/// </summary>
public sealed class QuestBar : SceneObject
{
    public const float BarWidth = 316;
    public const float BarHeight = 72;

    /// <summary>The bar grows by so much for the button of a finished quest.</summary>
    const float RoomForButton = 42;
    const float WordsX = 76;
    const float RightPadding = 24;
    const float WordsWidth = BarWidth - WordsX - RightPadding;
    const float ButtonOverhang = 4;
    const float SwellsPerSecond = 3;
    const float Swell = 0.08f;
    const float PraiseSeconds = 1.8f;

    readonly Button face;
    readonly Image icon;
    readonly Slider questSlider;
    readonly Text questNameText;
    readonly PushButton completeTaskButton;
    Quest? shown;

    /// <summary>How much longer the finished quest stays, or 0 if the one that is shown is still to be done.</summary>
    float praise;

    /// <summary>What is left of the bar's swelling, from 1 down to 0. A new quest plays all of it, a step of progress half.</summary>
    float swelling;

    public QuestBar()
        : base("TopInfoQuest") =>
        Children = [
            face = new Button("Quest", "Kit/chip")
            {
                Place = Place.Fill,
                Travel = 2,
                Does = Press,
                Children =
                [
                    icon = new Image("Icon") { Place = new(16, 11, 50, 50) },
                    questNameText = new Text("QuestName", Lettering.Chip with { Size = 24 }) { Place = new(WordsX, 5, WordsWidth, 34) },
                    questSlider = new Slider("QuestProgressBar", "Kit/bar-track", "Kit/bar-fill-green", 4)
                    {
                        Place = new(WordsX, 37, WordsWidth, 26),
                        Children =
                        [
                            new Reading<(Quest?, BigInteger, bool)>(
                                "WaveCount",
                                Lettering.Progress with
                                {
                                    Size = 20,
                                },
                                () => (shown, Reached, praise > 0),
                                _ => ProgressText()
                            )
                            {
                                Place = Place.Inside(2),
                            },
                        ],
                    },
                ],
            },
            completeTaskButton = new PushButton("CompleteTask", "green", Lettering.Button with { Size = 28 }, "story_task_done")
            {
                Place = new(WordsX - ButtonOverhang, 38, WordsWidth + 2 * ButtonOverhang, 66),
                Does = () => Story.ForceCompleteTask(),
            },
        ];

    DialogueTrigger? Goal => shown?.endTrigger[0];
    BigInteger Reached => Goal?.Current() ?? 0;

    string ProgressText() =>
        praise > 0 ? World.Current.Texts["story_task_done"]
        : Goal is { } goal ? $"{((float)Reached).ToString("G7", CultureInfo.InvariantCulture)}/{goal.value}"
        : "";

    void Press()
    {
        if (Story.waitsForTap != null)
        {
            Story.ForceCompleteTask();
            return;
        }
        // Whoever presses a finished quest is ready for the next one.
        if (praise > 0)
            Show(Story.currentQuest);
        if (shown != null)
            MainCanvas.instance!.tutorial.ShowTheWay(shown);
    }

    protected override void OnFrame()
    {
        var canvas = MainCanvas.instance!;
        var hasRoom = !canvas.topView.street.Announces && DialogueScreenManager.instance == null;
        if (hasRoom && canvas.OnTop)
            GoOn();
        face.Active = hasRoom && shown != null;
        LetConfirm(face.Active && praise <= 0 && Story.waitsForTap != null);
        if (!face.Active)
            return;
        var part = praise > 0 ? 1 : (float)BigInteger.Min(Reached, Goal!.value) / Goal.value;
        if (part != questSlider.Value)
        {
            questSlider.Value = part;
            swelling = Math.Max(swelling, 0.5f);
        }
        if (swelling <= 0)
            return;
        swelling = Math.Max(0, swelling - SwellsPerSecond * World.Current.Real.Delta);
        Scale = new(1 + Swell * MathF.Sin(swelling * MathF.PI));
    }

    /// <summary>Goes on to the next quest. One that ended by itself is praised first; one that the player has confirmed had a banner.</summary>
    void GoOn()
    {
        if (praise > 0)
        {
            praise -= World.Current.Real.Delta;
            if (praise <= 0)
                Show(Story.currentQuest);
            return;
        }
        if (Story.currentQuest == shown)
            return;
        if (shown is not { onFinished.needToConfirmToComplete: false } || !Story.finishedQuests.Contains(shown.questName))
        {
            Show(Story.currentQuest);
            return;
        }
        praise = PraiseSeconds;
        swelling = 1;
        icon.Picture = "Icons/check";
        Hub.Calls.TownSound("coletou_item");
        if (Hub.Sleeping)
            return;
        var stars = new Burst("Stars", number: 8, spread: 180, life: 0.8f, gravity: 500, size: 30, "Icons/star");
        Add(stars).Position = MainCanvas.Middle(icon);
    }

    void Show(Quest? quest)
    {
        shown = quest;
        praise = 0;
        icon.Picture = "Icons/target";
        questNameText.Key = quest == null ? null : $"Dialogues/{quest.questName}";
        swelling = 1;
    }

    void LetConfirm(bool on)
    {
        if (completeTaskButton.Active == on)
            return;
        completeTaskButton.Active = on;
        questSlider.Active = !on;
        face.Place = new(0, 0, BarWidth, BarHeight + (on ? RoomForButton : 0));
    }
}

/// <summary>The banner that praises the player when he has confirmed a quest.</summary>
public sealed class TaskDone : Banner
{
    const float Seconds = 1.6f;
    const float Top = 244;

    public TaskDone()
        : base("YouDidIt", Seconds)
    {
        Place = Place.At(0.5f, 0, 560, 106, 0, Top + Lower);
        Children =
        [
            new Image("Ribbon", "Kit/ribbon-gold")
            {
                Place = Place.Fill,
                Children = [new Text("Title", Lettering.Title) { Key = "story_well_done", Place = new(60, 6, 440, 76) }],
            },
        ];
    }
}
