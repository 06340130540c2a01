using SkiaSharp;

namespace Ferrowick;

/// <summary>How a question is laid out: its parts stand one below the other, and the parchment ends where they end.</summary>
public sealed partial class MsgScreenManager
{
    const float Across = 888;
    const float Inner = Across - 2 * Margin;
    const float TopMargin = 84;
    const float BottomMargin = 40;
    const float Gap = 20;
    const float SmallGap = 10;
    const float ButtonHeight = 114;

    /// <summary>The height of the parchment until <see cref="Finish"/> fits it to its parts.</summary>
    const float FirstHeight = 400;

    static readonly SKColor Shade = new(0xEC, 0xDC, 0xB8);

    /// <summary>Where the next part begins.</summary>
    float below = TopMargin;

    MsgScreenManager(string title, Action<bool>? action, bool closeExternally, bool tapToContinue)
        : base("MsgScreenManager", title, Across, FirstHeight)
    {
        this.action = action;
        this.closeExternally = closeExternally;
        this.tapToContinue = tapToContinue;
        closeButton.Active = tapToContinue;
        closeButton.Clicked = No;
    }

    static string Local(string key) => World.Current.Texts[key];

    T Put<T>(T part, float height, float gap = Gap)
        where T : SceneObject
    {
        part.Place = new(Margin, below, Inner, height);
        below += height + gap;
        return board.Add(part);
    }

    /// <summary>A text as high as its lines.</summary>
    Text Write(string name, TextStyle style, string text, float gap = Gap)
    {
        const float spareLines = 0.3f;
        style = style with { Wrap = true };
        var height = TextLayout.Make(text, style, Inner, 0).Height + spareLines * style.Size;
        return Put(new Text(name, style) { Value = text }, height, gap);
    }

    void Say(string desc, string titleDesc, string picture, float size)
    {
        if (picture.Length > 0)
        {
            var disc = Put(new Disc("ImgArea", Shade), size);
            disc.Place = new((Across - size) / 2, disc.Place.Y, size, size);

            // An icon lies inside the disc, and a figure reaches a little beyond it.
            var marginShare = picture.StartsWith("Icons/") ? 0.17f : -0.06f;
            disc.Add(new Image("Img", picture) { Place = Place.Inside(size * marginShare) });
        }
        if (desc.Length > 0)
            Write("Title", Lettering.Body, Local(desc));
        if (titleDesc.Length > 0)
            Write("Desc", Lettering.Remark with { Size = 28, Align = Align.Centre }, Local(titleDesc));
    }

    void Answers(string noBtn, string yesBtn)
    {
        const float yesShare = 0.65f;
        var hasNo = noBtn.Length > 0;
        var hasYes = yesBtn.Length > 0;
        if (!hasNo && !hasYes)
            return;
        onlyCloses = !hasYes;
        var yesWidth = hasNo ? Inner * yesShare - Gap / 2 : Inner;
        var noWidth = hasYes ? Inner - yesWidth - Gap : Inner;
        below += SmallGap;
        var line = Put(new SceneObject("Buttons"), ButtonHeight);
        if (hasNo)
            line.Add(new PushButton("NoButton", "brown", Lettering.Main, noBtn) { Does = No, Place = new(0, 0, noWidth, ButtonHeight) });
        if (hasYes)
            line.Add(
                new PushButton("YesButton", "green", Lettering.Main, yesBtn)
                {
                    Does = Yes,
                    Place = new(Inner - yesWidth, 0, yesWidth, ButtonHeight),
                }
            );
    }

    /// <summary>A line of the parchment's inner sheet: a picture and what it says.</summary>
    void Fact(string name, string icon, string text)
    {
        const float height = 84;
        const float margin = 24;
        const float iconSide = 56;
        const float textLeft = margin + iconSide + Gap;
        const float textHeight = 68;
        var line = Put(new Image(name, "Kit/panel-inset"), height, SmallGap);
        line.Add(new Image("Icon", icon) { Place = new(margin, (height - iconSide) / 2, iconSide, iconSide) });
        line.Add(
            new Text("Text", Lettering.Heading)
            {
                Value = text,
                Place = new(textLeft, (height - textHeight) / 2, Inner - textLeft - margin, textHeight),
            }
        );
    }

    /// <summary>Ends the parchment below its last part.</summary>
    void Finish()
    {
        board.Place = Place.At(0.5f, 0.5f, Across, below + BottomMargin, 0, 16);
        if (!tapToContinue)
            return;

        // The hint stays on the parchment's lower edge, so that it covers no text of the main screen.
        var hint = board.Add(new Image("TapToClosePivot", "Kit/chip") { Place = Place.At(0.5f, 1, 420, 50, 0, 16), Touchable = false });
        hint.Add(Staging.Caption("tap_to_close", Lettering.Chip with { Size = 24, Align = Align.Centre }, new(16, 8, 388, 34)));
    }
}

/// <summary>A round patch behind a picture.</summary>
sealed class Disc(string name, SKColor colour) : SceneObject(name)
{
    protected override void OnDraw(Painter painter) => painter.Box(colour, 0, 0, painter.Size.X, painter.Size.Y, painter.Size.X / 2);
}
