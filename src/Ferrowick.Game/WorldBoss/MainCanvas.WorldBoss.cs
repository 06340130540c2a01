namespace Ferrowick;

/// <summary>The way to the world boss: his button, and the gate behind it.</summary>
public sealed partial class MainCanvas
{
    /// <summary>The button appears when the player has reached this day in the main region.</summary>
    const int GlobalBossButtonDay = 10;
    const float GlobalBossDoorPeriod = 0.3f;

    /// <summary>The checks of <see cref="OnlineGate"/> are running. The button does nothing meanwhile.</summary>
    public bool checkingSecurity { get; private set; }

    /// <summary>While a fight is on, its door is shut for whoever has not come far enough to join it.</summary>
    void BindGlobalBossButton()
    {
        var door = topView.globalBossButton;
        door.Clicked = () => ShowGlobalBoss(silentInit: false);
        Every(
            0,
            GlobalBossDoorPeriod,
            () => door.ShutUntil(topView.globalBossFire.Active && !GlobalBossManager.HasComeFarEnough ? GlobalBossManager.FirstDay : null)
        );
    }

    /// <summary>Follows the operators' switch. Switching the boss off also ends a fight that the player has joined.</summary>
    public void UpdateGlobalBossButton(bool switchedOn)
    {
        TopView.Open(topView.globalBossButton, switchedOn && Lands.MaxReachedDayExpeditions.GetValueOrDefault(0) >= GlobalBossButtonDay);
        if (!switchedOn)
            GlobalBossManager.instance?.Leave();
    }

    /// <param name="silentInit">the game takes up a joined fight by itself: nothing is shown or heard</param>
    public void ShowGlobalBoss(bool silentInit)
    {
        if (!Hub.AcceptInteraction() || checkingSecurity)
            return;
        if (!silentInit)
            Hub.Calls.Sound(Sfx.Press);
        Start(SecurityCheck(silentInit));
    }

    IEnumerator<Wait> SecurityCheck(bool silentInit)
    {
        checkingSecurity = true;
        try
        {
            var passed = false;
            yield return Wait.For(Start(OnlineGate.Check(answer => passed = answer, "outdated_version_boss_desc_desc", silentInit)));
            if (!passed)
                yield break;

            // Whoever has not come far enough may look at the boss before and after the fight, but not during it.
            if (!GlobalBossManager.HasComeFarEnough)
            {
                bool? fightIsOn = null;
                FirebaseManager.instance!.IsBossStarted(started => fightIsOn = started);
                yield return Wait.Until(() => fightIsOn is not null);
                if (fightIsOn == true)
                {
                    if (!silentInit)
                        Hub.Refuse("boss_must_rebirth");
                    yield break;
                }
            }
            GlobalBossManager.Init(silentInit);
        }
        finally
        {
            checkingSecurity = false;
        }
    }
}
