namespace Ferrowick;

/// <summary>Keeps the icon that it hangs on right before the words of a centred text. The text leaves room for it at its left.</summary>
sealed class LeadingIcon(Text words, float side) : Component
{
    const float Gap = 8;

    (float Ink, float Room) placedForWidths;

    protected override void OnFrame()
    {
        var widths = (words.Ink.X, words.Width);
        if (widths == placedForWidths)
            return;
        placedForWidths = widths;
        var wordsLeft = words.Place.X + (words.Width - words.Ink.X) / 2;
        Object.Place = new(wordsLeft - side - Gap, words.Place.Y + (words.Height - side) / 2, side, side);
    }
}
