using System.Globalization;

namespace Ferrowick;

/// <summary>Shows the current quest over the street: its name, its progress, and a button if it waits for the player's press.</summary>
public sealed class QuestBar : SceneObject
{
    public const float BarWidth = 316;
    public const float BarHeight = 72;
    const float WordsX = 76;
    const float RightPadding = 24;
    const float WordsWidth = BarWidth - WordsX - RightPadding;
    const float ButtonOverhang = 4;
    const float SwellsPerSecond = 3;
    const float Swell = 0.08f;

    readonly SceneObject face;
    readonly Slider questSlider;
    readonly Text questNameText;
    readonly PushButton completeTaskButton;
    Quest? shown;

    /// <summary>What is left of the bar's swelling, from 1 down to 0. A new quest plays all of it, a step of progress half.</summary>
    float swelling;

    public QuestBar()
        : base("TopInfoQuest") =>
        Children = [
            face = new SceneObject("Quest")
            {
                Place = Place.Fill,
                Children =
                [
                    new Image("Face", "Kit/chip") { Place = Place.Fill },
                    new Image("Icon", "Icons/target") { Place = new(16, 11, 50, 50) },
                    questNameText = new Text("QuestName", Lettering.Chip with { Size = 24 }) { Place = new(WordsX, 5, WordsWidth, 34) },
                    questSlider = new Slider("QuestProgressBar", "Kit/bar-track", "Kit/bar-fill-green", 4)
                    {
                        Place = new(WordsX, 37, WordsWidth, 26),
                        Children =
                        [
                            new Reading<(Quest?, BigInteger)>(
                                "WaveCount",
                                Lettering.Progress with
                                {
                                    Size = 20,
                                },
                                () => (shown, Reached),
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

    string ProgressText() => Goal is { } goal ? $"{((float)Reached).ToString("G7", CultureInfo.InvariantCulture)}/{goal.value}" : "";

    protected override void OnFrame()
    {
        var quest = Story.currentQuest;
        face.Active = quest != null && !MainCanvas.instance!.topView.street.Announces && DialogueScreenManager.instance == null;
        completeTaskButton.Active = face.Active && Story.waitsForTap != null;
        if (!face.Active)
            return;
        if (quest != shown)
        {
            shown = quest;
            questNameText.Key = $"Dialogues/{quest!.questName}";
            swelling = 1;
        }
        var part = (float)BigInteger.Min(Reached, Goal!.value) / Goal.value;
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
