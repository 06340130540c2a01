namespace Ferrowick;

/// <summary>The portal in the street, behind which the boss of the land waits. It needs some time to open, and again after every fight.</summary>
public sealed partial class ExpeditionManager
{
    public const float timeToBattleBoss = 1200;

    /// <summary>Seconds that it has been opening.</summary>
    public float CurrentTimeToBattleBoss { get; set; }

    public bool HasPortal => KnowsOthers && !CurrentExpeditionSettings.BossDefeated;
    public bool PortalIsOpen => CurrentTimeToBattleBoss >= timeToBattleBoss;

    /// <summary>How long until it is open, as its label says it. Nothing once it is.</summary>
    public string bossTimerText { get; set; } = "";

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

    public void AdvancePortal(double seconds)
    {
        CurrentTimeToBattleBoss = Math.Min(timeToBattleBoss, CurrentTimeToBattleBoss + (float)seconds);
        var left = (int)(timeToBattleBoss - CurrentTimeToBattleBoss);
        bossTimerText = PortalIsOpen ? "" : $"{left / 60}:{left % 60:00}";
    }

    public void ShowBossScreen() =>
        MsgScreenManager.Show(
            "expedition_boss",
            "",
            "",
            "",
            "",
            Fight,
            tapToContinue: true,
            isExpeditionBoss: true,
            expeditionID: CurrentExpedition,
            closeExternally: true
        );

    void Fight(bool yes)
    {
        if (!yes)
            return;
        if (!PortalIsOpen)
        {
            Say("wait_to_fight_expedition_boss");
            return;
        }
        MsgScreenManager.instance?.Hide();
        ExpeditionBossScreenManager.Show();
    }
}
