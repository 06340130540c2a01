namespace Ferrowick.Engine;

public enum Weight
{
    SemiBold,
    ExtraBold,
}

/// <summary>How narrow the letters are.</summary>
enum Cut
{
    Normal,
    SemiCondensed,
    Condensed,
}

/// <summary>The typefaces: Open Sans from the folder beside the program, and what this machine has for Korean.</summary>
public static class Fonts
{
    // Asked for by name: looking one up by a letter finds nothing with this drawing library.
    static readonly string[] KoreanFamilies =
    [
        "NanumSquareRound",
        "Noto Sans CJK KR",
        "NanumGothic",
        "Malgun Gothic",
        "Apple SD Gothic Neo",
    ];

    // The first typeface of a process takes a tenth of a second.
    static readonly Lazy<Task<(SKTypeface[] Latin, SKTypeface? Korean)>> faces = new(() => Task.Run(Load));

    /// <summary>Begins loading on another thread. Only the first text waits for it.</summary>
    public static Task Warm() => faces.Value;

    /// <summary>The font to install for Korean, or none if this machine has one.</summary>
    public static string? KoreanMissing => Korean is null ? KoreanFamilies[0] : null;

    internal static SKTypeface? Korean => faces.Value.Result.Korean;

    internal static SKTypeface Latin(Weight weight, Cut cut) => faces.Value.Result.Latin[(int)cut * 2 + (int)weight];

    static (SKTypeface[], SKTypeface?) Load()
    {
        var latin =
            from cut in Enum.GetValues<Cut>()
            from weight in Enum.GetValues<Weight>()
            let file = $"OpenSans{(cut == Cut.Normal ? "" : "_" + cut)}-{weight}.ttf"
            select SKTypeface.FromFile(Path.Combine(AppContext.BaseDirectory, "Fonts", file)) ?? SKTypeface.Default;
        var korean = KoreanFamilies
            .Select(name => SKFontManager.Default.MatchFamily(name, SKFontStyle.Bold))
            .FirstOrDefault(face => face != null);
        return ([.. latin], korean);
    }
}
