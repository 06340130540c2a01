namespace Ferrowick.Engine;

/// <summary>How a stretch of letters looks.</summary>
record struct Look(SKColor Colour, Weight Weight, float Size);

/// <summary>
/// Reads the tags of a text: &lt;color=#RRGGBB&gt;, &lt;b&gt; and &lt;size=30&gt;, which may be nested. Any other tag is text.
/// </summary>
public static class Markup
{
    /// <summary>
    /// Makes a text safe to stand in a line with tags. An empty pair of tags behind each "&lt;" keeps it from opening one.
    /// </summary>
    public static string Escape(string text) => text.Replace("<", "<<b></b>");

    /// <summary>Reads the tag that begins at <paramref name="at"/> and says how long it is, 0 if there is none.</summary>
    internal static int Read(ReadOnlySpan<char> text, int at, Stack<(char Tag, Look Before)> open, ref Look look)
    {
        int length = text[at..].IndexOf('>') + 1;
        if (length < 3)
            return 0;
        var tag = text.Slice(at + 1, length - 2);
        if (tag is "/color" or "/b" or "/size")
        {
            Close(tag[1], open, ref look);
            return length;
        }

        var next = look;
        if (tag is "b")
            next.Weight = Weight.ExtraBold;
        else if (tag.StartsWith("color=") && Colour(tag[6..]) is { } colour)
            next.Colour = colour;
        else if (tag.StartsWith("size=") && int.TryParse(tag[5..], out int size) && size is >= 0 and < 1000)
            next.Size = size;
        else
            return 0;
        open.Push((tag[0], look));
        look = next;
        return length;
    }

    static void Close(char tag, Stack<(char Tag, Look Before)> open, ref Look look)
    {
        if (open.TryPeek(out var last) && last.Tag == tag)
            look = open.Pop().Before;
    }

    static SKColor? Colour(ReadOnlySpan<char> name) =>
        name switch
        {
            "white" => SKColors.White,
            "red" => SKColors.Red,
            "green" => SKColors.Green,
            "yellow" => SKColors.Yellow,
            "grey" => SKColors.Gray,
            ['#', ..]
                when name.Length is 7 or 9 && uint.TryParse(name[1..], System.Globalization.NumberStyles.HexNumber, null, out uint hex) =>
                name.Length == 7 ? new SKColor(0xFF000000 | hex) : new SKColor(hex >> 8 | hex << 24),
            _ => null,
        };
}
