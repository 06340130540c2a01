namespace Ferrowick.Tests;

/// <summary>A test that looks at Korean words. On a machine that cannot draw them it is skipped.</summary>
public sealed class NeedsKoreanFontAttribute : FactAttribute
{
    public NeedsKoreanFontAttribute() =>
        Skip = Fonts.KoreanMissing is { } font ? $"{font} is not installed: the package fonts-nanum brings it." : null;
}
