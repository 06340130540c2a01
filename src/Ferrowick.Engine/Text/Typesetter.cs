namespace Ferrowick.Engine;

/// <summary>
/// Finds the cut, the size and the lines with which a text fits its box. One for each thread, kept for its buffers.
/// Letters are measured once for a cut, so that trying another size or width costs no call to the font.
/// </summary>
sealed class Typesetter
{
    /// <summary>The distance from line to line, in font sizes.</summary>
    const float Pitch = 1.28f;

    /// <summary>The distance from the base line up to the middle of the capitals, in font sizes.</summary>
    const float CapitalMiddle = 0.357f;
    const int LastLatinLetter = 0x24F;
    const float KoreanSize = 0.96f;

    /// <summary>The room that is kept for an ellipsis, in font sizes.</summary>
    const float Ellipsis = 0.9f;

    record struct Stretch(int Start, int End, Look Look, bool Korean);

    record struct Line(int Start, int End, float Size);

    [ThreadStatic]
    static Typesetter? mine;
    public static Typesetter Mine => mine ??= new();

    readonly SKFont font = new()
    {
        Edging = SKFontEdging.Antialias,
        Hinting = SKFontHinting.None,
        Subpixel = true,
        LinearMetrics = true,
    };
    readonly SKTextBlobBuilder builder = new();
    readonly Stack<(char, Look)> open = [];
    readonly List<Stretch> stretches = [];
    readonly List<Line> lines = [];
    readonly List<TextLayout.Run> runs = [];
    int[] letters = new int[64];
    ushort[] glyphs = new ushort[64];
    float[] widths = new float[64];

    /// <summary>Where each letter would begin if all stood in one line at full size.</summary>
    float[] at = new float[65];
    int length;

    TextStyle style;
    float width,
        height;
    Cut cut;

    public float Scale { get; private set; }
    public float Width { get; private set; }
    public float Height { get; private set; }
    public bool Shortened { get; private set; }

    public TextLayout.Run[] Set(string text, in TextStyle style, float width, float height)
    {
        this.style = style;
        this.width = width > 0 ? Math.Max(width - 2 * style.Rim, 1) : float.PositiveInfinity;
        this.height = height > 0 ? height : float.PositiveInfinity;
        Read(text);
        Fit();
        return Place(width, height);
    }

    void Read(string text)
    {
        if (letters.Length < text.Length)
        {
            letters = new int[text.Length * 2];
            glyphs = new ushort[text.Length * 2];
            widths = new float[text.Length * 2];
            at = new float[text.Length * 2 + 1];
        }
        stretches.Clear();
        open.Clear();
        length = 0;
        var look = new Look(style.Colour, style.Weight, style.Size);
        for (int i = 0; i < text.Length; i++)
        {
            if (style.Markup && text[i] == '<' && Markup.Read(text, i, open, ref look) is > 0 and var tag)
            {
                i += tag - 1;
                continue;
            }
            bool pair = char.IsSurrogatePair(text, i);
            Add(pair ? char.ConvertToUtf32(text, i) : text[i], look);
            if (pair)
                i++;
        }
    }

    void Add(int letter, in Look look)
    {
        letters[length++] = letter;
        var last = stretches.Count > 0 ? stretches[^1] : default;
        bool korean = letter is ' ' or '\n' ? last.Korean : letter > LastLatinLetter && NeedsKorean(letter, look.Weight);
        if (last.End > 0 && last.Korean == korean && last.Look == look)
            stretches[^1] = last with { End = length };
        else
            stretches.Add(new(length - 1, length, look, korean));
    }

    bool NeedsKorean(int letter, Weight weight)
    {
        if (Fonts.Korean == null)
            return false;
        font.Typeface = Fonts.Latin(weight, Cut.Normal);
        if (font.ContainsGlyph(letter))
            return false;
        font.Typeface = Fonts.Korean;
        return font.ContainsGlyph(letter);
    }

    void Choose(in Stretch stretch, float size)
    {
        font.Typeface = stretch.Korean ? Fonts.Korean : Fonts.Latin(stretch.Look.Weight, cut);
        font.Embolden = stretch.Korean && stretch.Look.Weight == Weight.ExtraBold;
        font.Size = stretch.Korean ? size * KoreanSize : size;
    }

    void Measure()
    {
        foreach (var s in stretches)
        {
            int count = s.End - s.Start;
            Choose(s, s.Look.Size);
            font.GetGlyphs(letters.AsSpan(s.Start, count), glyphs.AsSpan(s.Start, count));
            font.GetGlyphWidths(glyphs.AsSpan(s.Start, count), widths.AsSpan(s.Start, count), []);
            for (int i = s.Start; i < s.End; i++)
                at[i + 1] = at[i] + (letters[i] == '\n' ? 0 : widths[i]);
        }
    }

    /// <summary>A text that is too long gets narrower letters first, then smaller ones, and at the smallest size an ellipsis.</summary>
    void Fit()
    {
        cut = style.Narrow ? Cut.SemiCondensed : Cut.Normal;
        Shortened = false;
        Measure();
        while (!Break(1))
        {
            if (cut == Cut.Condensed)
            {
                if (Break(style.Smallest))
                {
                    Shrink();
                    break;
                }
                CutOff();
                return;
            }
            cut++;
            Measure();
        }
        if (style.Wrap && style.Align == Align.Centre && lines.Count > 1)
            Balance();
    }

    void Shrink()
    {
        float fits = style.Smallest,
            tooBig = 1;
        for (int i = 0; i < 8; i++)
        {
            float middle = (fits + tooBig) / 2;
            if (Break(middle))
                fits = middle;
            else
                tooBig = middle;
        }
        Break(fits);
    }

    /// <summary>Makes centred lines about equally long, which looks calmer than a full line over a single word.</summary>
    void Balance()
    {
        float full = width,
            wide = Math.Min(width, at[length] * Scale),
            narrow = wide / lines.Count;
        int count = lines.Count;
        for (int i = 0; i < 6; i++)
        {
            width = (narrow + wide) / 2;
            if (Break(Scale) && lines.Count == count)
                wide = width;
            else
                narrow = width;
        }
        width = wide;
        Break(Scale);
        width = full;
    }

    void CutOff()
    {
        Break(style.Smallest, anywhere: true);
        int room = 1;
        if (style.Wrap)
            for (float used = lines[0].Size * Scale * Pitch; room < lines.Count && (used += lines[room].Size * Scale * Pitch) <= height; )
                room++;
        if (room >= lines.Count)
            return;

        Shortened = true;
        var last = lines[room - 1];
        int end = last.End;
        while (end > last.Start && (letters[end - 1] == ' ' || at[end] - at[last.Start] + last.Size * Ellipsis > width / Scale))
            end--;
        letters[end] = '…';
        Measure();
        lines.RemoveRange(room, lines.Count - room);
        lines[^1] = last with { End = end + 1 };
    }

    /// <summary>Breaks the text into lines for this scale and says whether they fit the box.</summary>
    bool Break(float scale, bool anywhere = false)
    {
        Scale = scale;
        lines.Clear();
        float used = 0;
        for (int start = 0, end; ; start = letters[end] is ' ' or '\n' ? end + 1 : end)
        {
            end = LineEnd(start, width / scale, anywhere);
            if (end < 0)
                return false;
            lines.Add(new(start, end, LineSize(start, end)));
            used += lines[^1].Size * scale * Pitch;
            if (end == length)
                break;
        }
        // A single line needs no space above and below it.
        return used <= height || (lines.Count == 1 && (!style.Wrap || used <= height * Pitch));
    }

    int LineEnd(int start, float room, bool anywhere)
    {
        int space = -1;
        for (int i = start; i < length; i++)
        {
            if (letters[i] == '\n')
                return i;
            if (letters[i] == ' ')
            {
                if (style.Wrap)
                    space = i;
            }
            else if (at[i + 1] - at[start] > room)
                return space > start ? space
                    : anywhere ? Math.Max(i, start + 1)
                    : -1;
        }
        return length;
    }

    float LineSize(int start, int end)
    {
        float size = 0;
        foreach (var s in stretches)
            if (s.Start < end && s.End > start)
                size = Math.Max(size, s.Look.Size);
        return size > 0 ? size : style.Size;
    }

    /// <summary>Places the lines in the box, as runs of one colour each.</summary>
    TextLayout.Run[] Place(float boxWidth, float boxHeight)
    {
        Width = Height = 0;
        if (length == 0)
            return [];
        foreach (var line in lines)
        {
            Width = Math.Max(Width, (at[line.End] - at[line.Start]) * Scale);
            Height += line.Size * Scale * Pitch;
        }
        float top = (boxHeight > 0 ? boxHeight - Height : (1 - Pitch) * style.Size * Scale) / 2;
        Height += (1 - Pitch) * style.Size * Scale;
        if (boxWidth <= 0)
            boxWidth = Width;

        runs.Clear();
        SKColor? colour = null;
        foreach (var line in lines)
        {
            float free = boxWidth - (at[line.End] - at[line.Start]) * Scale;
            float left = style.Align switch
            {
                Align.Left => 0,
                Align.Centre => free / 2,
                _ => free,
            };
            float baseLine = top + (Pitch / 2 + CapitalMiddle) * line.Size * Scale;
            top += Pitch * line.Size * Scale;
            foreach (var s in stretches)
            {
                int start = Math.Max(s.Start, line.Start),
                    end = Math.Min(s.End, line.End);
                if (start >= end || s.Look.Size == 0)
                    continue;
                if (colour != null && colour != s.Look.Colour)
                    runs.Add(new(builder.Build()!, colour.Value));
                colour = s.Look.Colour;
                Choose(s, s.Look.Size * Scale);
                builder.AddRun(glyphs.AsSpan(start, end - start), font, new(left + (at[start] - at[line.Start]) * Scale, baseLine));
            }
        }
        if (colour != null)
            runs.Add(new(builder.Build()!, colour.Value));
        return [.. runs];
    }
}
