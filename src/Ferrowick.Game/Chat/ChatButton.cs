using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// The strip under the lists. It shows the newest line of either chat; a new one rolls in from below, and a long one is cut.
/// </summary>
public sealed class ChatButton : Button
{
    public const float StripHeight = 72;
    const float BelowStrip = 4;
    const float WordsX = 76;
    const float WordsHeight = 56;
    const float WordsTop = -2;
    const float MedalStep = 56;
    const float RollSeconds = 0.2f;
    static readonly TextStyle Words = Lettering.Remark with { Size = 27, Colour = SKColors.White, Smallest = 1 };

    readonly SceneObject preview;
    readonly MedalController medal;
    readonly Text text;
    readonly Animator animator;
    ChatEntry? newest;

    public ChatButton()
        : base("ChatButton", "Kit/toast")
    {
        Place = MainCanvas.Wide ? Place.At(1, 1, 714, StripHeight, -10, -BelowStrip) : Place.At(0.5f, 1, 1060, StripHeight, 0, -BelowStrip);
        Travel = 2;
        preview = new SceneObject("Preview")
        {
            Place = Place.Fill,
            Children =
            [
                medal = new MedalController("Medal", MedalControllerType.EXTERNAL) { Place = new(0, 2, 48, 48) },
                text = new Reading<ChatEntry?>("Text", Words, () => newest, Write) { Place = Across.Of(WordsTop, WordsHeight) },
            ],
        };
        Children =
        [
            new Image("Icon", "Icons/speech") { Place = new(22, 10, 46, 46) },
            new SceneObject("Slot")
            {
                Place = Across.Between(WordsX, 20, 6, WordsHeight),
                Clips = true,
                Children = [preview],
            },
        ];
        animator = Attach(
            new Animator { Unscaled = true, ["Roll"] = new(RollSeconds, t => preview.Shift = new(0, -WordsHeight * (1 - Ease.Out(t)))) }
        );
    }

    public void Show(ChatEntry entry)
    {
        newest = entry;
        medal.SetExternalValue(entry.Line?.Medal ?? "");
        text.Place = Across.Between(medal.HasMedal ? MedalStep : 0, 0, WordsTop, WordsHeight);
        animator.Play("Roll");
    }

    static string Write(ChatEntry? entry) =>
        entry?.Line is { } line
            ? ChatLine.OnPlum(line.Kind == ChatLineKind.OwnWords ? line.Sender + ChatLine.Literal(line.Text) : line.Text)
            : World.Current.Texts["chat_quiet"];
}
