namespace Ferrowick;

/// <summary>A question with one answer or two. The texts are keys; a text that is no key is shown as it is, an empty one leaves out its part.</summary>
public sealed class MsgScreenManager : Popup<MsgScreenManager>
{
    readonly Action<bool>? action;
    bool answered;

    public static void Show(string title, string desc, string titleDesc, string noBtn, string yesBtn, Action<bool>? action = null, string imgPath = "")
    {
        if (!Hub.rebirthing) Open(new MsgScreenManager(title, desc, titleDesc, noBtn, yesBtn, action, imgPath));
    }

    MsgScreenManager(string title, string desc, string titleDesc, string noBtn, string yesBtn, Action<bool>? action, string imgPath)
        : base("MsgScreenManager", title, 888, 440 + (imgPath.Length > 0 ? 240 : 0) + (titleDesc.Length > 0 ? 100 : 0))
    {
        this.action = action;
        closeButton.Active = false;
        float y = 84, inner = board.Width - 2 * Margin, half = noBtn.Length > 0 && yesBtn.Length > 0 ? (inner - 20) / 2 : inner;
        if (imgPath.Length > 0) y += 240;
        Content =
        [
            new Image("Img", imgPath) { Place = new(board.Width / 2 - 110, 80, 220, 220), Active = imgPath.Length > 0 },
            new Text("Desc", Type.Body) { Key = desc, Place = new(Margin, y, inner, 180) },
            new Text("Note", Type.Body with { Size = 28, Colour = Type.Note }) { Key = titleDesc, Active = titleDesc.Length > 0, Place = new(Margin, y + 190, inner, 90) },
            new PushButton("NoButton", "brown", Type.Main, noBtn) { Active = noBtn.Length > 0, Pressed = () => Answer(false), Place = new(Margin, board.Height - 60 - 118, half, 118) },
            new PushButton("YesButton", "green", Type.Main, yesBtn) { Active = yesBtn.Length > 0, Pressed = () => Answer(true), Place = new(Margin + inner - half, board.Height - 60 - 118, half, 118) },
        ];
    }

    void Answer(bool yes)
    {
        if (answered) return;
        answered = true;
        Hub.Calls.Sound(Sfx.Press);
        action?.Invoke(yes);
        Close();
    }
}
