using SkiaSharp;

namespace Ferrowick;

/// <summary>How a question is laid out: its parts stand one below the other, and the parchment ends where they end.</summary>
public sealed partial class MsgScreenManager
{
    const float Across = 888,
        Inner = Across - 2 * Margin,
        Gap = 20,
        ButtonHeight = 114;
    static readonly SKColor Shade = new(0xEC, 0xDC, 0xB8);

    /// <summary>Where the next part begins.</summary>
    float below = 84;

    MsgScreenManager(string title, Action<bool>? action, bool closeExternally, bool tapToContinue)
        : base("MsgScreenManager", title, Across, 400)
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
        style = style with { Wrap = true };
        return Put(new Text(name, style) { Value = text }, TextLayout.Make(text, style, Inner, 0).Height + 0.3f * style.Size, gap);
    }

    void Say(string desc, string titleDesc, string picture, float size)
    {
        if (picture.Length > 0)
        {
            var disc = Put(new Disc("ImgArea", Shade), size);
            disc.Place = new((Across - size) / 2, disc.Place.Y, size, size);
            disc.Add(new Image("Img", picture) { Place = Place.Inside(size * (picture.StartsWith("Icons/") ? 0.17f : -0.06f)) });
        }
        if (desc.Length > 0)
            Write("Title", Type.Body, Local(desc));
        if (titleDesc.Length > 0)
            Write("Desc", Type.Remark with { Size = 28, Align = Align.Centre }, Local(titleDesc));
    }

    void Answers(string noBtn, string yesBtn)
    {
        if (noBtn.Length + yesBtn.Length == 0)
            return;
        var yes =
            yesBtn.Length == 0 ? 0
            : noBtn.Length == 0 ? Inner
            : Inner * 0.65f - Gap / 2;
        var line = Put(new SceneObject("Buttons"), ButtonHeight);
        if (noBtn.Length > 0)
            line.Add(
                new PushButton("NoButton", "brown", Type.Main, noBtn)
                {
                    Pressed = No,
                    Place = new(0, 0, yes > 0 ? Inner - yes - Gap : Inner, ButtonHeight),
                }
            );
        if (yesBtn.Length > 0)
            line.Add(
                new PushButton("YesButton", "green", Type.Main, yesBtn) { Pressed = Yes, Place = new(Inner - yes, 0, yes, ButtonHeight) }
            );
    }

    /// <summary>A line of the parchment's inner sheet: a picture and what it says.</summary>
    Text Fact(string name, string icon, string text)
    {
        const float height = 84;
        Text words;
        Put(
            new Image(name, "Kit/panel-inset")
            {
                Children =
                [
                    new Image("Icon", icon) { Place = new(24, 14, 56, 56) },
                    words = new Text("Text", Type.Heading) { Value = text, Place = new(100, 8, Inner - 124, height - 16) },
                ],
            },
            height,
            10
        );
        return words;
    }

    void Finish()
    {
        board.Place = Place.At(0.5f, 0.5f, Across, below + 40, 0, 16);
        if (!tapToContinue)
            return;

        // The hint stays on the parchment's lower edge, so that it covers no text of the main screen.
        var hint = board.Add(new Image("TapToClosePivot", "Kit/chip") { Place = Place.At(0.5f, 1, 420, 50, 0, 16), Touchable = false });
        hint.Add(Staging.Caption("tap_to_close", Type.Chip with { Size = 24, Align = Align.Centre }, new(16, 8, 388, 34)));
    }
}

/// <summary>A round patch behind a picture.</summary>
sealed class Disc(string name, SKColor colour) : SceneObject(name)
{
    protected override void OnDraw(Painter painter) => painter.Box(colour, 0, 0, painter.Size.X, painter.Size.Y, painter.Size.X / 2);
}
