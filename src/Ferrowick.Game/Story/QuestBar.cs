using System.Globalization;

namespace Ferrowick;

/// <summary>The quest over the battle: what is asked, how far it is, and a button once it is done and waits for the player.</summary>
public sealed class QuestBar : SceneObject
{
    public const float BarWidth = 316;
    public const float BarHeight = 72;
    const float WordsX = 76;
    const float WordsWidth = BarWidth - WordsX - 24;

    readonly SceneObject face;
    readonly Slider questSlider;
    readonly Text questNameText;
    readonly PushButton completeTaskButton;
    Quest? shown;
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
                    questNameText = new Text("QuestName", Type.Chip with { Size = 24 }) { Place = new(WordsX, 5, WordsWidth, 34) },
                    questSlider = new Slider("QuestProgressBar", "Kit/bar-track", "Kit/bar-fill-green", 4)
                    {
                        Place = new(WordsX, 37, WordsWidth, 26),
                        Children =
                        [
                            new Reading<(Quest?, BigInteger)>(
                                "WaveCount",
                                Type.Progress with
                                {
                                    Size = 20,
                                },
                                () => (shown, Reached),
                                _ => Write()
                            )
                            {
                                Place = Place.Inside(2),
                            },
                        ],
                    },
                ],
            },
            completeTaskButton = new PushButton("CompleteTask", "green", Type.Button with { Size = 28 }, "story_task_done")
            {
                Place = new(WordsX - 4, 38, WordsWidth + 8, 66),
                Pressed = () => Story.ForceCompleteTask(),
            },
        ];

    DialogueTrigger? Goal => shown?.endTrigger[0];
    BigInteger Reached => Goal?.Current() ?? 0;

    string Write() => Goal is { } goal ? $"{((float)Reached).ToString("G7", CultureInfo.InvariantCulture)}/{goal.value}" : "";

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
        swelling = Math.Max(0, swelling - 3 * World.Current.Real.Delta);
        Scale = new(1 + 0.08f * MathF.Sin(swelling * MathF.PI));
    }
}

/// <summary>The player has said that a task is done, and the town agrees.</summary>
public sealed class TaskDone : Banner
{
    public TaskDone()
        : base("YouDidIt", 1.6f)
    {
        Place = Place.At(0.5f, 0, 560, 106, 0, 244 + Lower);
        Children =
        [
            new Image("Ribbon", "Kit/ribbon-gold")
            {
                Place = Place.Fill,
                Children = [new Text("Title", Type.Title) { Key = "story_well_done", Place = new(60, 6, 440, 76) }],
            },
        ];
    }
}
