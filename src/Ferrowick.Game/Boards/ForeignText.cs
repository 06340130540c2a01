using System.Globalization;
using System.Text;

namespace Ferrowick;

/// <summary>
/// Makes what another player's program wrote safe to show: without control characters and tags, and cut to a bounded length.
/// </summary>
public static class ForeignText
{
    const int LongestName = 32;
    const int LongestLine = 300;
    const int LongestList = 4000;

    /// <summary>A name. It also loses the characters that divide a line into fields or open a tag.</summary>
    public static string Name(string text) => Clean(text, LongestName, dropped: ";<>");

    /// <summary>What somebody typed. Show it with markup switched off.</summary>
    public static string Line(string text) => Clean(text, LongestLine, dropped: "");

    /// <summary>A list of ids. It keeps the characters that separate them.</summary>
    public static string List(string text) => Clean(text, LongestList, dropped: "<>");

    /// <summary>The beginning of a text, without cutting a character in two.</summary>
    public static string Cut(string text, int longest) => Clean(text, longest, dropped: "");

    static string Clean(string text, int longest, string dropped)
    {
        var clean = new StringBuilder();
        foreach (var sign in text.EnumerateRunes())
        {
            if (clean.Length + sign.Utf16SequenceLength > longest)
                break;
            var isDropped = sign.IsAscii && dropped.Contains((char)sign.Value);
            if (!isDropped && IsVisible(sign))
                clean.Append(sign.ToString());
        }
        return clean.ToString();
    }

    static bool IsVisible(Rune sign) =>
        Rune.GetUnicodeCategory(sign)
            is not (
                UnicodeCategory.Control
                or UnicodeCategory.Format
                or UnicodeCategory.LineSeparator
                or UnicodeCategory.ParagraphSeparator
            );
}
