namespace Ferrowick;

/// <summary>Keeps the icon that it hangs on right before the words of a centred text. The text leaves room for it at its left.</summary>
/// <param name="down">how much lower than the words it stands</param>
sealed class LeadingIcon(Text words, float side, float gap = 8, float down = 0) : Component
{
    (float Ink, float Room) placedForWidths;

    protected override void OnFrame()
    {
        var widths = (words.Ink.X, words.Width);
        if (widths == placedForWidths)
            return;
        placedForWidths = widths;
        var wordsLeft = words.Place.X + (words.Width - words.Ink.X) / 2;
        Object.Place = new(wordsLeft - side - gap, words.Place.Y + (words.Height - side) / 2 + down, side, side);
    }
}
