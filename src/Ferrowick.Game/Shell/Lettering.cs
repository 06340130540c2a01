using SkiaSharp;

namespace Ferrowick;

/// <summary>The game's text colours and text styles, named after what they are used for.</summary>
public static class Lettering
{
    public static readonly SKColor Ink = new(0x2B, 0x1B, 0x2E),
        Brown = new(0x4A, 0x2C, 0x1D),
        Note = new(0x9C, 0x68, 0x54),
        Better = new(0x53, 0x80, 0x0F),
        Cream = new(0xF7, 0xE9, 0xCC),
        Gold = new(0xF5, 0xB4, 0x0E),
        Mint = new(0xB4, 0xE8, 0x7A),
        Sand = new(0xFF, 0xD5, 0x92),
        Lilac = new(0xD9, 0xCC, 0xF5),
        Earth = new(0x3A, 0x2A, 0x3E),
        Refused = new(0xFF, 0x8A, 0x8A),
        TooDear = new(0x9C, 0x10, 0x28);

    static TextStyle White(float size, float rim, Align align = Align.Centre) =>
        new(size, SKColors.White, Rim: rim, RimColour: Ink, Align: align);

    static TextStyle Plain(float size, SKColor colour, Align align = Align.Left, Weight weight = Weight.ExtraBold) =>
        new(size, colour, weight, Align: align);

    public static readonly TextStyle Rubies = White(62, 6),
        TapValue = White(54, 5.5f),
        Reward = White(76, 6),
        Damage = White(36, 4),
        Critical = White(48, 5) with { Colour = new(0xFF, 0xE2, 0x7A) },
        Title = White(50, 5),
        Main = White(42, 5),
        Button = White(36, 4),
        Price = White(34, 4),
        Counter = White(34, 0, Align.Left),
        Small = White(26, 2.6f),
        Label = White(26, 3),
        Progress = White(24, 2.6f),
        Chip = White(27, 0, Align.Left),
        Plaque = Plain(24, Sand, Align.Centre, Weight.SemiBold),
        RowName = Plain(31, Brown),
        Value = Plain(28, Better),
        Heading = Plain(32, Brown),
        Body = Plain(36, Brown, Align.Centre, Weight.SemiBold) with { Wrap = true },
        Remark = Plain(25, Note, Align.Left, Weight.SemiBold),
        Step = Plain(27, Brown, Align.Centre),
        Buy = Plain(24, new(0x1F, 0x4D, 0x18), Align.Centre),
        Tab = Plain(23, Brown, Align.Centre) with { Narrow = true },
        TabAway = Tab with { Colour = new(0xF0, 0xDC, 0xB4) },
        Toast = White(32, 0);

    /// <summary>
    /// A price on its button. One that cannot be paid is red on grey: only a dark red can be read there, and a light rim keeps its letters
    /// apart.
    /// </summary>
    public static TextStyle Priced(this TextStyle style, bool payable) =>
        style with
        {
            Colour = payable ? SKColors.White : TooDear,
            RimColour = payable ? Ink : Cream,
        };
}
