namespace Ferrowick;

/// <summary>
/// The game's general dialog, with one callback for the answer. Each kind of it is a class of its own, with a static Show that takes what
/// only that kind needs, and a constructor that adds its parts from top to bottom.
/// The texts are keys: one that is no key is shown as it is, and an empty one leaves its part out.
/// </summary>
public abstract partial class MsgScreenManager : Popup<MsgScreenManager>
{
    protected readonly Action<bool>? answered;
    bool hasOneAnswer;
    bool selectedYes,
        selectedNo;

    /// <summary>Opens a dialog in place of the world boss. During a rebirth none opens, and nobody hears an answer.</summary>
    protected static void Open(Func<MsgScreenManager> create)
    {
        if (Hub.rebirthing)
            return;
        GlobalBossManager.Close();
        var dialog = create();
        dialog.Finish();
        Open(dialog);
    }

    /// <summary>A tap beside the parchment, or on its cross, says no.</summary>
    protected virtual bool TapToContinue => false;

    /// <summary>Without it, yes can be said again and again until the caller calls <see cref="Hide"/>.</summary>
    protected virtual bool ClosesOnYes => true;

    public void Yes()
    {
        if (selectedYes || selectedNo || Hub.ComicShown)
            return;
        selectedYes = ClosesOnYes;
        Answer(true, ClosesOnYes);
    }

    public void No()
    {
        if (selectedYes || selectedNo || Hub.ComicShown)
            return;
        selectedNo = true;
        Answer(false);
    }

    public void Hide() => Close();

    protected void Answer(bool yes, bool closes = true)
    {
        Hub.Calls.Sound(Sfx.Press);
        answered?.Invoke(yes);
        if (closes)
            Hide();
    }

    protected override bool MayClose() => !Hub.ComicShown;

    /// <summary>Escape answers no question, but it closes what has only one button.</summary>
    protected override void OnEscape()
    {
        if (hasOneAnswer)
            No();
        else
            base.OnEscape();
    }

    protected override void OnReleased(bool inside)
    {
        if (inside && TapToContinue)
            No();
    }
}
