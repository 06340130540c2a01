namespace Ferrowick;

/// <summary>What went wrong, with a large picture of it. Where the player can do something about it, there is a second button.</summary>
public sealed class ErrorMessage : MsgScreenManager
{
    public const string WarningPicture = "Images/UI/BossMundial/incompativelversao_icone";
    const float LargePictureSize = 216;

    /// <param name="remark">a smaller text below the main one</param>
    /// <param name="no">the button that only closes, or "" for none</param>
    /// <param name="yes">the button that does something, or "" for none</param>
    public static void Show(
        string title,
        string text,
        string remark,
        string picture,
        string no = "close",
        string yes = "",
        Action<bool>? answered = null
    ) => Open(() => new ErrorMessage(title, text, remark, picture, no, yes, answered));

    ErrorMessage(string title, string text, string remark, string picture, string no, string yes, Action<bool>? answered)
        : base(title, answered)
    {
        ShowPicture(picture, LargePictureSize);
        Say(text, remark);
        AddAnswers(no, yes);
    }
}
