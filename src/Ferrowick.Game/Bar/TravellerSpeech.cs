using static Ferrowick.BarPieces;

namespace Ferrowick;

/// <summary>What the time traveller says while he serves. Each line is said once while the bar's screen is open.</summary>
sealed class TravellerSpeech : SceneObject
{
    const int Lines = 4;

    // In seconds. The last two count from the end of a line.
    const float BeforeFirstLine = 2;
    const float LineStays = 5;
    const float BetweenLines = 15;

    readonly SceneObject bubble;
    readonly TypeWriterEffect text = new("Speech", Lettering.Body with { Size = 32 }) { Place = new(24, 14, 332, 134) };
    int dialogueIndex;

    public TravellerSpeech()
        : base("TimeTravellerArea")
    {
        var tail = new Image("Tail", "Kit/tooltip-tail") { Place = new(-32, 70, 48, 32), Turn = -90 };
        Children = [bubble = Piece("tooltip", 740, 430, 380, 170, tail, text)];
    }

    protected override void OnEnabled() => Start(Talk());

    IEnumerator<Wait> Talk()
    {
        bubble.Active = false;
        text.Wipe();
        yield return Wait.RealSeconds(BeforeFirstLine);
        while (dialogueIndex < Lines)
        {
            bubble.Active = true;
            bubble.Pop();
            text.DoTypewriteEffect($"dev_text_bar{dialogueIndex + 1}", Voice.HOMEM);
            yield return Wait.Until(() => !text.writing);
            dialogueIndex++;
            yield return Wait.RealSeconds(LineStays);
            bubble.Active = false;
            yield return Wait.RealSeconds(BetweenLines - LineStays);
        }
    }
}
