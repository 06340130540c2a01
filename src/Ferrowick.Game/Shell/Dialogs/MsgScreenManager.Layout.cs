using SkiaSharp;
using static Ferrowick.Staging;

namespace Ferrowick;

/// <summary>How a dialog is laid out: its parts stand one below the other, and the parchment ends where they end.</summary>
public abstract partial class MsgScreenManager
{
    protected const float DialogWidth = 888;
    protected const float Inner = DialogWidth - 2 * Margin;
    const float TopMargin = 84;
    const float BottomMargin = 40;
    protected const float Gap = 20;
    protected const float SmallGap = 10;
    protected const float ButtonHeight = 114;

    /// <summary>A dialog stands a little higher than other popups.</summary>
    const float BelowMiddle = 16;

    static readonly SKColor Shade = new(0xEC, 0xDC, 0xB8);

    protected MsgScreenManager(string title, Action<bool>? answered = null)
        : base("MsgScreenManager", title, DialogWidth)
    {
        // Nobody may answer what he has not read, however long he taps on.
        SecondsToSee = float.PositiveInfinity;
        below = TopMargin;
        this.answered = answered;
        closeButton.Clicked = No;
    }

    /// <summary>The usual size of a picture. In landscape there is not always room for a large one.</summary>
    protected static float PictureSize => Wide ? 160 : 196;

    /// <summary>A text as high as its lines.</summary>
    protected Text Write(string name, TextStyle style, string text, float gap = Gap)
    {
        const float spareLines = 0.3f;
        style = style with { Wrap = true };
        var height = TextLayout.Make(text, style, Inner, 0).Height + spareLines * style.Size;
        return Put(new Text(name, style) { Value = text }, height, gap);
    }

    protected void ShowPicture(string picture, float size)
    {
        var disc = Put(new Pill("ImgArea", Shade), size, Gap, across: size);

        // An icon lies inside the disc, and a figure reaches a little beyond it.
        var marginShare = picture.StartsWith("Icons/") ? 0.17f : -0.06f;
        disc.Add(new Image("Img", picture) { Place = Place.Inside(size * marginShare) });
    }

    /// <summary>The main text, and below it a smaller remark.</summary>
    protected void Say(string text, string remark = "")
    {
        if (text.Length > 0)
            Write("Title", Lettering.Body, Translate(text));
        if (remark.Length > 0)
            Write("Desc", Lettering.Remark with { Size = 28, Align = Align.Centre }, Translate(remark));
    }

    /// <summary>The buttons at the lower end. One that is alone takes the whole width.</summary>
    protected void AddAnswers(string no, string yes)
    {
        const float yesShare = 0.65f;
        var hasNo = no.Length > 0;
        var hasYes = yes.Length > 0;
        hasOneAnswer = hasNo != hasYes;
        var yesWidth = hasNo ? Inner * yesShare - Gap / 2 : Inner;
        var noWidth = hasYes ? Inner - yesWidth - Gap : Inner;
        below += SmallGap;
        var row = Put(new Row("Buttons") { Gap = Gap }, ButtonHeight, Gap);
        if (hasNo)
            row.Add(new PushButton("NoButton", "brown", Lettering.Main, no) { Does = No, Place = new(0, 0, noWidth, ButtonHeight) });
        if (hasYes)
            row.Add(new PushButton("YesButton", "green", Lettering.Main, yes) { Does = Yes, Place = new(0, 0, yesWidth, ButtonHeight) });
    }

    /// <summary>Ends the parchment below its last part.</summary>
    void Finish()
    {
        EndParchment(BottomMargin, BelowMiddle);
        closeButton.Active = TapToContinue;
        if (!TapToContinue)
            return;

        // The hint stays on the parchment's lower edge, so that it covers no text of the main screen.
        var hint = board.Add(new Image("TapToClosePivot", "Kit/chip") { Place = Place.At(0.5f, 1, 420, 50, 0, 16), Touchable = false });
        hint.Add(Caption("tap_to_close", Lettering.Chip with { Size = 24, Align = Align.Centre }, new(16, 8, 388, 34)));
    }
}
