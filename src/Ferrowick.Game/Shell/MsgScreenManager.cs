namespace Ferrowick;

/// <summary>
/// The game's general dialog, with one callback for the answer. Its texts are keys: one that is no key is shown as it is, and an empty one
/// leaves its part out.
/// What a rebirth, a fast advance and a land's boss add to it has a file each beside this one.
/// </summary>
public sealed partial class MsgScreenManager : Popup<MsgScreenManager>
{
    readonly Action<bool>? action;
    readonly bool closeExternally,
        tapToContinue;
    bool onlyCloses;
    bool selectedYes,
        selectedNo;

    /// <param name="titleDesc">a smaller remark below the main text</param>
    /// <param name="showPlayTime">how long the save in the cloud has been played</param>
    /// <param name="tapToContinue">a tap beside the parchment, or on its cross, says no</param>
    /// <param name="closeExternally">yes is asked again and again until the caller calls <see cref="Hide"/></param>
    public static void Show(
        string title,
        string desc,
        string titleDesc,
        string noBtn,
        string yesBtn,
        Action<bool>? action = null,
        string imgPath = "",
        bool showPlayTime = false,
        bool rebirthInfo = false,
        bool tapToContinue = false,
        bool isError = false,
        bool isFastSimulation = false,
        bool isExpeditionBoss = false,
        int expeditionID = 0,
        bool closeExternally = false
    )
    {
        if (Hub.rebirthing)
            return;
        GlobalBossManager.Close();
        var dialog = new MsgScreenManager(title, action, closeExternally, tapToContinue);
        if (!isFastSimulation)
            dialog.Say(desc, titleDesc, rebirthInfo ? "FBX/SpectralDwarf" : imgPath, PictureSize(isError, rebirthInfo));
        if (showPlayTime && SaveGameManager.instance?.cloudSaveFile is { } cloud)
        {
            var played = TimeSpan.FromSeconds(cloud.playtime);
            var time = $"{played.Days:D2}d {played.Hours:D2}h {played.Minutes:D2}m";
            dialog.Fact("GameplayTimeArea", "Icons/clock", Staging.Translate("time_played", time));
        }
        if (isFastSimulation)
            dialog.AskForFastAdvance(desc, yesBtn);
        else if (rebirthInfo)
            dialog.AskForRebirth();
        if (isExpeditionBoss)
            dialog.AskForLandBoss(expeditionID);
        if (!rebirthInfo)
            dialog.Answers(noBtn, yesBtn);
        dialog.Finish();
        Open(dialog);
    }

    /// <summary>The size of the picture. In landscape there is not always room for a large one.</summary>
    static float PictureSize(bool isError, bool rebirthInfo)
    {
        if (isError)
            return 216;
        if (!Wide)
            return 196;
        var hasLineAboutMounts = rebirthInfo && Hub.mountEvolves.Count > 0;
        return hasLineAboutMounts ? 116 : 160;
    }

    public void Yes()
    {
        if (selectedYes || selectedNo || Hub.ComicShown)
            return;
        selectedYes = !closeExternally;
        Answer(true, closes: !closeExternally);
    }

    public void No()
    {
        if (selectedYes || selectedNo || Hub.ComicShown)
            return;
        selectedNo = true;
        Answer(false);
    }

    public void Hide() => Close();

    void Answer(bool yes, bool closes = true)
    {
        Hub.Calls.Sound(Sfx.Press);
        action?.Invoke(yes);
        if (closes)
            Hide();
    }

    protected override bool MayClose() => !Hub.ComicShown;

    /// <summary>Escape answers no question, but it closes what is only an announcement.</summary>
    protected override void OnEscape()
    {
        if (onlyCloses)
            No();
        else
            base.OnEscape();
    }

    protected override void OnReleased(bool inside)
    {
        if (inside && tapToContinue)
            No();
    }
}
