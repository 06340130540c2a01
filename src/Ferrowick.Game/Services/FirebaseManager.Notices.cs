namespace Ferrowick;

/// <summary>The reminders that the desktop shows while the window is not in front. A new one replaces the last of its kind.</summary>
public sealed partial class FirebaseManager
{
    const int NoNotice = -1;

    static readonly TimeSpan AwayChestDelay = TimeSpan.FromHours(48);
    static readonly TimeSpan BossWarning = TimeSpan.FromMinutes(15);

    static readonly NoticeKind awayChest = new("away", Intent: "legendary_chest", "Icons/chest-gold", Statistic: null);
    static readonly NoticeKind boostEnd = new("boost", Intent: "boost", "Icons/hourglass", "boost_notification");
    static readonly NoticeKind dailyCoins = new("gold", Intent: "moeda", "Icons/coin", "daily_gold_notification");
    static readonly NoticeKind dailyDuels = new("pvp", Intent: "pvp", "Icons/sword", Statistic: null);
    static readonly NoticeKind freeChest = new("chest", Intent: "bau", "Icons/chest-wood", "4h_bau_notification");
    static readonly NoticeKind worldBoss = new("boss", Intent: "worldboss", "Icons/world-boss", "worldboss_notification");
    static readonly NoticeKind[] noticeKinds = [awayChest, boostEnd, dailyCoins, dailyDuels, freeChest, worldBoss];

    /// <param name="Name">begins the keys of its texts and of its preference</param>
    /// <param name="Intent">tells its kind when the notice has fallen due</param>
    /// <param name="Statistic">the event that is logged when the player returns after it has fallen due</param>
    sealed record NoticeKind(string Name, string Intent, string Icon, string? Statistic);

    /// <summary>Notices go by the machine's clock, which may differ from the trusted one.</summary>
    public void RenewNotices(TimeSpan untilDailyReset)
    {
        if (LoadingScreenManager.instance is not null)
            return;
        SetDailyGoldPopUp(device.Now() + untilDailyReset);
        SetKingAwayPopUp();
        if (Hub.pvpBattleTime != DateTime.MinValue)
            SetPVPPopUp(DateTime.SpecifyKind(Hub.pvpBattleTime, DateTimeKind.Utc).ToLocalTime());
    }

    /// <summary>Moves the notice of the chest for returning players to two days from now, until that chest has been given.</summary>
    public void SetKingAwayPopUp() => SetNotice(awayChest, device.Now() + AwayChestDelay, wanted: !Hub.KingAwayPopup);

    public void SetBoostPopUp()
    {
        var seconds = Math.Max(Hub.doubleRubyTime, Hub.doubleAttackTime);
        SetNotice(boostEnd, device.Now().AddSeconds(seconds), wanted: seconds > 0);
    }

    // Only a player who has used some of today's videos or duels is told that they are back.
    void SetDailyGoldPopUp(DateTime time) => SetNotice(dailyCoins, time, wanted: Hub.MaxDailyWatch != 0);

    void SetPVPPopUp(DateTime time) => SetNotice(dailyDuels, time, wanted: Hub.maxDailyPvpBattle != 0);

    public void SetChestPopUp(TimeSpan wait) => SetNotice(freeChest, device.Now() + wait, wanted: true);

    public void SetBossPopUp(TimeSpan timeToStart)
    {
        if (timeToStart > BossWarning)
            SetNotice(worldBoss, device.Now() + timeToStart - BossWarning, wanted: true);
    }

    /// <summary>A notice cannot open a desktop program, so every start and every return acts on all notices that are due.</summary>
    public void ActOnDueNotices() => Start(_ActOnDueNotices());

    IEnumerator<Wait> _ActOnDueNotices()
    {
        // A notice stays due until it is taken, so its chest is not lost if the game is closed before.
        while (LoadingScreenManager.instance is not null || MainCanvas.instance is { IsEngrossed: true })
            yield return Wait.Frame;
        var intents = device.Notices.TakeDue(device.Now()).Select(notice => notice.Intent).ToList();
        if (intents.Contains(awayChest.Intent) && !Hub.KingAwayPopup)
            SaveGameManager.instance!.SaveAsOneStep(GiveAwayChest, uploadToCloud: true);
        foreach (var kind in noticeKinds)
            if (intents.Contains(kind.Intent) && kind.Statistic is { } statistic)
                Analytics.LogEvent(statistic);
    }

    void GiveAwayChest()
    {
        Hub.KingAwayPopup = true;
        Hub.Recieve("bau_lendario", 1);
        OpenChestScreenManager.instance?.SayWhy("away_notification_title", "away_notification_desc");
        SetKingAwayPopUp();
    }

    /// <summary>Cancels the last notice of a kind, and sends a new one if that is wanted and its time is still to come.</summary>
    void SetNotice(NoticeKind kind, DateTime time, bool wanted)
    {
        var now = device.Now();
        var preference = $"{kind.Name}_notification_id";
        device.Notices.Cancel(device.Preferences.Get(preference, NoNotice), now);
        if (!wanted || now > time)
            return;
        var texts = World.Current.Texts;
        var title = texts[$"{kind.Name}_notification_title"];
        var text = texts[$"{kind.Name}_notification_desc"];
        device.Preferences.Set(preference, device.Notices.Send(new(title, text, kind.Icon, kind.Intent, time)));
    }
}
