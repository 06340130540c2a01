using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// One line in the chat's list. The sender, if there is one, stands above the text. A long text wraps, and the row grows.
/// </summary>
public sealed class ChatRow : SceneObject
{
    const float WordsX = 88;
    const float WordsRight = 8;
    const float SlabMargin = 4;
    const float PlainHeight = 62;
    const float SenderHeight = 94;
    const float OneLine = 40;

    /// <summary>The room above and below the letters of a text, both together.</summary>
    const float LineAir = 12;

    static readonly SKColor SlabColour = new(0x3A, 0x2F, 0x57);
    static readonly TextStyle Words = Lettering.Remark with { Size = 27, Colour = SKColors.White, Wrap = true, Smallest = 1 };

    public ChatRow(ChatLine line, float width)
        : base("Line")
    {
        var isPlain = line.Kind == ChatLineKind.Plain;
        var isTyped = line.Kind == ChatLineKind.OwnWords;
        var style = isPlain ? Words with { Colour = Lettering.Lilac } : Words with { Size = 28, Markup = !isTyped };
        var words = isTyped ? line.Text : ChatLine.OnPlum(line.Text);
        var wordsWidth = width - WordsX - WordsRight;
        var wordsHeight = Math.Max(OneLine, MathF.Ceiling(TextLayout.Make(words, style, wordsWidth, 0).Height) + LineAir);
        Place = new(0, 0, width, (isPlain ? PlainHeight : SenderHeight) + wordsHeight - OneLine);
        Children = isPlain ? [new Image("Bell", "Icons/bell") { Place = new(26, 13, 36, 36) }] : SenderParts(line, wordsWidth);
        Add(new Text("DialogueText", style) { Value = words, Place = new(WordsX, isPlain ? 11 : 44, wordsWidth, wordsHeight) });
    }

    static SceneObject[] SenderParts(ChatLine line, float wordsWidth)
    {
        var medal = new MedalController("Medals", MedalControllerType.EXTERNAL) { Place = new(10, 12, 70, 70) };
        medal.SetExternalValue(line.Medal);
        return
        [
            new Slab("Slab", SlabColour)
            {
                Place = new(SlabMargin, SlabMargin, -SlabMargin, -2 * SlabMargin) { Anchors = new(0, 0, 1, 1) },
            },
            medal.HasMedal ? medal : new Image("NoMedal", "Icons/speech") { Place = new(22, 24, 46, 46) },
            new Text("Rank", Lettering.Chip with { Size = 24 })
            {
                Value = ChatLine.OnPlum(line.Sender),
                Place = new(WordsX, 10, wordsWidth, 34),
            },
        ];
    }
}
