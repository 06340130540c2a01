namespace Ferrowick;

/// <summary>Something that the player should know, and a button that closes it.</summary>
public sealed class Announcement : MsgScreenManager
{
    public static void Show(string title, string text) => Open(() => new Announcement(title, text));

    Announcement(string title, string text)
        : base(title)
    {
        Say(text);
        AddAnswers(no: "", yes: "close");
    }
}
