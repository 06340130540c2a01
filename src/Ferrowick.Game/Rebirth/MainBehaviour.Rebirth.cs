namespace Ferrowick;

/// <summary>
/// A rebirth restarts the town on an early day and pays tears, which buy lasting upgrades. A journey to another region is a rebirth too.
/// </summary>
public sealed partial class MainBehaviour
{
    /// <summary>Every rebirth pays these on top of what its days have earned.</summary>
    const int BaseTears = 10;

    const float SlowDownSeconds = 1;
    const float SecondsBeforeCount = 0.5f;

    static readonly (int Rebirths, string Achievement)[] RebirthAchievements =
    [
        (1, "achievement_first_rebirth"),
        (5, "achievement_5x_rebirth"),
        (10, "achievement_10x_rebirth"),
        (20, "achievement_20x_rebirth"),
        (50, "achievement_50x_rebirth"),
        (100, "achievement_100x_rebirth"),
        (500, "achievement_500x_rebirth"),
    ];

    // Asking

    public void ClickRebirth() => AskForRebirth(journey: false, null);

    /// <param name="completed">Called once the new life has begun.</param>
    public void ExpeditionRebirth(Action<bool> completed) => AskForRebirth(journey: true, completed);

    void AskForRebirth(bool journey, Action<bool>? completed)
    {
        var warn = journey ? Calls.RegionWarning : Calls.Warning;
        if (!CanInteractWithButtons)
        {
            warn("wait_for_rebirth_simulation");
            return;
        }
        Calls.Sound(Sfx.Press);
        if (!Battle.OffersRebirth)
        {
            Calls.Sound(Sfx.Refused);
            warn($"{World.Current.Texts["cant_rebirth_right_now"]} {Battle.CurrentRebirthDay}");
            return;
        }
        // Nothing is saved during a rebirth. A player who closes the game meanwhile gets this state back.
        SaveGameManager.instance?.Save(uploadToCloud: true);
        Calls.AskForRebirth(
            journey,
            () =>
            {
                if (!rebirthing)
                    Start(Rebirting(journey, completed));
            }
        );
    }

    // The rebirth itself

    IEnumerator<Wait> Rebirting(bool journey, Action<bool>? completed)
    {
        rebirthing = true;
        ignoreFirstIncrease = true;
        EndSkill(Skill.SPECTRAL_DWARF);
        try
        {
            for (var t = 0f; t < SlowDownSeconds; t += World.Current.Real.Delta)
            {
                World.Current.TimeScale = 1 - t / SlowDownSeconds;
                yield return Wait.Frame;
            }
            Calls.Sound("rebirth");
            World.Current.TimeScale = Bag.UsualTimeScale;
            yield return Calls.RebirthBegins(journey);

            BeginLife();
            if (!journey)
            {
                yield return Wait.RealSeconds(SecondsBeforeCount);
                yield return Calls.RebirthCounted();
            }
            TakeTears(showEffect: !journey);
        }
        finally
        {
            World.Current.TimeScale = Bag.UsualTimeScale;
            rebirthing = false;
        }
        DelayedGeneralCheck();
        SaveGameManager.instance?.Save(uploadToCloud: true, forceUpload: true);
        completed?.Invoke(true);
    }

    void BeginLife()
    {
        RebirthReset();
        Battle.RebirthReset();
        rubiesCount = 0;
        CountAtOnce();
        RecalculateRates();
        var region = Lands.CurrentExpeditionSettings.name;
        expeditionRebirths[region] = expeditionRebirths.GetValueOrDefault(region) + 1;
        foreach (var (rebirths, achievement) in RebirthAchievements)
            if (TotalRebirths >= rebirths)
                ReportAchievement(achievement);
        Analytics.LogEvent("rebirths");
    }

    /// <summary>What a rebirth pays now: the tears of the days won, and those of every rebirth.</summary>
    public BigInteger TearsOfRebirth => LagrimaWinOnRebirth + BaseTears;

    /// <summary>What it pays after a video, which doubles only the tears of the days.</summary>
    public BigInteger TearsOfRebirthDoubled => 2 * LagrimaWinOnRebirth + BaseTears;

    /// <summary>
    /// Pays the tears of the life that has ended. The days that the new life skips count for the next rebirth as if they had been won.
    /// </summary>
    void TakeTears(bool showEffect)
    {
        EarnTears(TearsOfRebirth);
        if (showEffect)
            Calls.WinEffect("lagrima", FlyingIcons);
        LagrimaWinOnRebirth = 0;
        for (var day = BattleBehaviour.FirstTears; day < Battle.Day; day++)
            Battle.PayDayTears();
    }
}
