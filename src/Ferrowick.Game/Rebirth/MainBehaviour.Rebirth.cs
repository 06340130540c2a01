namespace Ferrowick;

/// <summary>A rebirth: the town begins again on an early day, and the tears of the old life buy what stays. A journey to another land asks for one as well.</summary>
public sealed partial class MainBehaviour
{
    const int TearsForAll = 10;
    const float SlowDown = 1,
        Hush = 0.5f;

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

    public void ClickRebirth() => AskForRebirth("", journey: false, null);

    /// <param name="completed">told once the new life has begun</param>
    public void ExpeditionRebirth(Action<bool> completed) => AskForRebirth("_expedition", journey: true, completed);

    void AskForRebirth(string texts, bool journey, Action<bool>? completed)
    {
        var layer = journey ? Orders.OverLands : 0;
        if (!CanInteractWithButtons)
        {
            MainCanvas.ShowWarning(World.Current.Texts["wait_for_rebirth_simulation"], layer);
            return;
        }
        Calls.Sound(Sfx.Press);
        if (!Battle.OffersRebirth)
        {
            Calls.Sound(Sfx.Refused);
            MainCanvas.ShowWarning($"{World.Current.Texts["cant_rebirth_right_now"]} {Battle.CurrentRebirthDay}", layer);
            return;
        }
        SaveGameManager.instance?.Save(uploadToCloud: true); // the next one comes when the new life has begun; who leaves before that finds the old one
        MsgScreenManager.Show(
            $"rebirth{texts}",
            $"rebirth_msg{texts}",
            $"rebirth_msg_desc{texts}",
            "no",
            "rebirth",
            yes =>
            {
                if (yes && !rebirthing)
                    Start(Rebirting(journey, completed));
            },
            rebirthInfo: true,
            tapToContinue: true
        );
    }

    // The way into the new life

    IEnumerator<Wait> Rebirting(bool journey, Action<bool>? completed)
    {
        rebirthing = true;
        ignoreFirstIncrease = true;
        EndSkill(Skill.SPECTRAL_DWARF);
        RebirthEffect? effect = null;
        try
        {
            for (var t = 0f; t < SlowDown; t += World.Current.Real.Delta)
            {
                World.Current.TimeScale = 1 - t;
                yield return Wait.Frame;
            }
            Calls.Sound("rebirth");
            effect = MainCanvas.instance!.Add(new RebirthEffect(journey ? Orders.OverLands : Orders.Rebirth));
            World.Current.TimeScale = Bag.UsualTimeScale;
            yield return Wait.Until(() => effect.Warped);

            BeginLife();
            if (!journey)
            {
                yield return Wait.RealSeconds(Hush);
                RebirthCountScreenManager.Show();
                yield return Wait.Until(() => RebirthCountScreenManager.instance is null);
            }
            TakeTears(showEffect: !journey);
        }
        finally
        {
            World.Current.TimeScale = Bag.UsualTimeScale;
            rebirthing = false;
            effect?.End();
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
        var land = Lands.CurrentExpeditionSettings.name;
        expeditionRebirths[land] = expeditionRebirths.GetValueOrDefault(land) + 1;
        foreach (var (rebirths, achievement) in RebirthAchievements)
            if (TotalRebirths >= rebirths)
                ReportAchievement(achievement);
        Analytics.LogEvent("rebirths");
    }

    /// <summary>What the won days have saved up, and a few for everybody. Days that the new life skips pay as if they had been fought.</summary>
    void TakeTears(bool showEffect)
    {
        var tears = LagrimaWinOnRebirth + TearsForAll;
        lagrima += tears;
        totalLagrima += tears;
        if (showEffect)
            Calls.WinEffect("lagrima", 20);
        LagrimaWinOnRebirth = 0;
        for (var day = BattleBehaviour.FirstTears; day < Battle.Day; day++)
        {
            LagrimaWinOnRebirth += Battle.GetDayTears();
            Battle.GetDayTears();
        }
    }
}
