using SkiaSharp;

namespace Ferrowick.Tests.Engine;

public class TextLayoutTests
{
    static readonly TextStyle Plain = new(40, SKColors.Black);
    static readonly TextStyle Rimmed = new(60, SKColors.White, Rim: 6, RimColour: SKColors.Black);

    /// <summary>Draws into the middle of a sheet and returns what was touched, measured from the box's corner.</summary>
    static SKRectI Ink(string text, in TextStyle style, float width, float height, float opacity = 1, Action<SKBitmap>? look = null)
    {
        const int Edge = 300;
        using var sheet = new SKBitmap(1000, 800);
        using var canvas = new SKCanvas(sheet);
        var layout = TextLayout.Make(text, style, width, height);
        layout.Draw(canvas, Edge, Edge, opacity);
        look?.Invoke(sheet);
        var ink = SKRectI.Empty;
        for (int y = 0; y < sheet.Height; y++)
        for (int x = 0; x < sheet.Width; x++)
            if (sheet.GetPixel(x, y).Alpha > 40)
                ink = ink.IsEmpty ? new(x, y, x + 1, y + 1) : SKRectI.Union(ink, new(x, y, x + 1, y + 1));
        ink.Offset(-Edge, -Edge);
        return ink;
    }

    [Theory]
    [InlineData("Boar yard", 240, 50, false)]
    [InlineData("A knitting circle that has grown into a scarf highway", 240, 50, false)]
    [InlineData("A knitting circle that has grown into a scarf highway", 240, 90, true)]
    [InlineData("Scarfhighwayscarfhighwayscarfhighwayscarfhighwayscarfhighwayscarfhighway", 120, 60, true)]
    [InlineData("<size=90>Big</size> and <b>small</b>", 200, 100, true)]
    public void NeverRunsOutOfItsBox(string text, int width, int height, bool wrap)
    {
        foreach (var align in Enum.GetValues<Align>())
        {
            var ink = Ink(text, Plain with { Wrap = wrap, Align = align }, width, height);
            Assert.False(ink.IsEmpty);
            Assert.InRange(ink.Left, -2, width);
            Assert.InRange(ink.Right, 0, width + 2);
            Assert.InRange(ink.Top, 0, height);
            Assert.InRange(ink.Bottom, 0, height + 1);
        }
    }

    [Fact]
    public void CapitalsStandInTheMiddle()
    {
        var one = Ink("MAX", Plain, 200, 80);
        Assert.InRange((one.Top + one.Bottom) / 2f, 39, 41);
        Assert.InRange((one.Left + one.Right) / 2f, 98, 102);
        var two = Ink("MAX\nMAX", Plain, 200, 120);
        Assert.InRange((two.Top + two.Bottom) / 2f, 59, 61);
    }

    [Fact]
    public void FadedLettersDoNotShowTheirRim() =>
        Ink(
            "I",
            Rimmed,
            100,
            100,
            0.5f,
            sheet =>
            {
                var middle = sheet.GetPixel(350, 350);
                Assert.InRange(middle.Alpha, 126, 129);
                Assert.Equal(255, middle.Red);
            }
        );

    [Theory]
    [InlineData("<color=#FF0000>ab</color>c", "abc")]
    [InlineData("<color=#FF0000><b>a</b>b</color>c", "abc")]
    [InlineData("<size=40>abc</size>", "abc")]
    [InlineData("<i>a</i> < b>", null)]
    [InlineData("<color=#F>a</color=>", null)]
    public void KnownTagsAreNotShown(string text, string? shown)
    {
        var marked = TextLayout.Make(text, Plain, 0, 0);
        var plain = TextLayout.Make(shown ?? text, Plain with { Markup = false }, 0, 0);
        Assert.Equal(plain.Width, marked.Width, 0.1f);
    }
}
