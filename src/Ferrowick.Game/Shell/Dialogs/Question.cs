namespace Ferrowick;

/// <summary>A text with two answers.</summary>
public sealed class Question : MsgScreenManager
{
    /// <param name="remark">a smaller text below the main one</param>
    public static void Show(string title, string text, string no, string yes, Action<bool>? answered = null, string remark = "") =>
        Open(() => new Question(title, text, no, yes, answered, remark));

    Question(string title, string text, string no, string yes, Action<bool>? answered, string remark)
        : base(title, answered)
    {
        Say(text, remark);
        AddAnswers(no, yes);
    }
}
