namespace Ferrowick;

/// <summary>The portal behind which the region's boss waits. It takes twenty minutes to open, and again after every fight.</summary>
public sealed partial class ExpeditionManager
{
    public const float timeToBattleBoss = 1200;

    /// <summary>How many seconds of the wait have passed.</summary>
    public float CurrentTimeToBattleBoss { get; set; }

    public bool HasPortal => KnowsOthers && !CurrentExpeditionSettings.BossDefeated;
    public bool PortalIsOpen => CurrentTimeToBattleBoss >= timeToBattleBoss;

    public int SecondsToPortal => (int)MathF.Ceiling(Math.Max(0, timeToBattleBoss - CurrentTimeToBattleBoss));

    /// <summary>The portal's label: the time until it opens, and then the word for entering.</summary>
    public string bossTimerText =>
        PortalIsOpen ? World.Current.Texts["enter"].ToUpper(World.Current.Texts.Culture) : Durations.Remaining(SecondsToPortal);

    protected override void OnFirstFrame() => Start(BossTimeCooldown());

    IEnumerator<Wait> BossTimeCooldown()
    {
        yield return Wait.Until(() => SaveGameManager.instance is not { AllOk: false });
        while (true)
        {
            if (HasPortal)
                AdvancePortal(1);
            yield return Wait.Seconds(1);
        }
    }

    public void AdvancePortal(double seconds) =>
        CurrentTimeToBattleBoss = Math.Min(timeToBattleBoss, CurrentTimeToBattleBoss + (float)seconds);

    public void ShowBossScreen() => RegionBossQuestion.Show(CurrentExpedition, Fight);

    void Fight(bool yes)
    {
        if (!yes)
            return;
        if (!PortalIsOpen)
        {
            Hub.Calls.RegionWarning("wait_to_fight_expedition_boss");
            return;
        }
        MsgScreenManager.instance?.Hide();
        ExpeditionBossScreenManager.Show();
    }
}
