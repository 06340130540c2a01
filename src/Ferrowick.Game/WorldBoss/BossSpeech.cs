/*
 * Types out one line at a time in a bubble, under the speaker's name. The bubble is built
 * inactive; Say switches it on and plays its growth, and Hide fades it before switching it off.
 * One object serves line after line, so Say first clears what the last one left.
 */
namespace Ferrowick;

/// <summary>What the world boss says, under his name. The bubble grows from its tail, which points at him.</summary>
public sealed class BossSpeech : SceneObject
{
    /// <summary>
    /// The text box stretches with the bubble, 2 * 30 = 60 narrower and 36 + 26 = 62 less high.
    /// </summary>
    const float TextMargin = 30;
    const float TextTop = 36;
    const float BelowText = 26;

    // In seconds.
    const float Appears = 0.25f;
    const float Leaves = 0.2f;

    readonly TypeWriterEffect dialogueText;
    readonly Text dialogueBossName;
    readonly Animator animator;

    /// <param name="tail">where the tail hangs, as a part of the width</param>
    public BossSpeech(float letters, float tail)
        : base("Dialogue")
    {
        Active = false;
        Pivot = new(tail, 0);
        Children =
        [
            new Image("Bubble", "Kit/tooltip") { Place = Place.Fill },
            new Image("Tail", "Kit/speech-tail") { Place = new(0, -16, 80, 64) { Anchors = new(tail, 1, tail, 1) } },
            dialogueText = new TypeWriterEffect("DialogueText", Lettering.Body with { Size = letters })
            {
                Translates = false,
                Place = new(TextMargin, TextTop, -2 * TextMargin, -TextTop - BelowText) { Anchors = new(0, 0, 1, 1) },
            },
            new Image("Plate", "Kit/badge-count")
            {
                Place = new(24, -24, 300, 54),
                Children = [dialogueBossName = new Text("BossName", Lettering.Label) { Place = Across.Of(0, 52, 16) }],
            },
        ];
        animator = Attach(
            new Animator
            {
                Unscaled = true,
                ["Show"] = new(Appears, t => Scale = new(0.7f + 0.3f * Ease.Back(t))),
                ["Hide"] = new(Leaves, t => Opacity = 1 - t),
            }
        );
    }

    /// <summary>
    /// Stays true during the fade of Hide if the line is still being typed, since Active drops only
    /// at its end.
    /// </summary>
    public bool IsTalking => Active && dialogueText.writing;

    public void Say(string name, string line)
    {
        Active = true;
        // Hide ends at opacity 0 and "Show" changes only the scale, so without this a second line
        // would be invisible.
        Opacity = 1;
        Hub.Calls.Sound("pop");
        dialogueBossName.Value = name;
        dialogueText.Wipe();
        dialogueText.DoTypewriteEffect(line, Voice.HOMEM_GROSSO);
        animator.Play("Show");
    }

    public void Hide() => animator.Play("Hide", ended: () => Active = false);
}
