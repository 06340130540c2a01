namespace Ferrowick;

/// <summary>The player's state in the bar: the day's duels and their reward, his purchases, and the penalty for leaving a duel.</summary>
public sealed partial class MainBehaviour
{
    public const int DuelsADay = 3;
    public const int DevilFruitPrice = 6666;
    public const int PrimordialEggPrice = 5555;

    /// <summary>The stall has an egg for those who have conquered more lands than this.</summary>
    public const int LandsForPrimordialEgg = 50;

    public const int FirstDayInBar = 30;
    const string PenaltyPreference = "PvpPenallity";

    /// <summary>The id of the last daily reset that was applied.</summary>
    public string barResetGUID { get; set; } = "";

    /// <summary>When the next daily reset comes, in UTC. The cloud tells it at every start.</summary>
    public DateTime pvpBattleTime { get; set; }
    public bool claimedDailyPvpReward { get; set; }

    /// <summary>A duel was left in the middle, and its points are not taken off yet.</summary>
    public bool pvpPenallity { get; set; }

    /// <summary>By season, such as "Season_2". A season that is there has had its one purchase.</summary>
    public Dictionary<string, int> seasonedDevilFruitsBuyied { get; set; } = [];
    public Dictionary<string, int> seasonedPrimordialEggBuyied { get; set; } = [];
    public bool secretChestInMissionBoard { get; set; }

    // Saves carry these, and no rule changes them.
    public string lastVastoLordUID { get; set; } = "";
    public BarSocialPlayer fakeHero1 { get; set; } = new();
    public BarSocialPlayer fakeHero2 { get; set; } = new();
    public BarSocialPlayer fakeHero3 { get; set; } = new();

    public bool MayVisitBar => Lands.MaxReachedDayExpeditions.GetValueOrDefault(0) >= FirstDayInBar || Battle.Day >= FirstDayInBar;
    public bool HasDuelsLeft => maxDailyPvpBattle < DuelsADay;

    /// <summary>
    /// It is kept in the preferences too, because a game that is closed in a duel may not get to save. They also know when it was paid: an
    /// older save, or one that was restored, does not.
    /// </summary>
    public bool OwesPvpPenalty => World.Current.Device.Preferences.Get(PenaltyPreference, pvpPenallity ? 1 : 0) == 1;

    public void SetPvpPenalty(bool pending)
    {
        pvpPenallity = pending;
        var preferences = World.Current.Device.Preferences;
        preferences.Set(PenaltyPreference, pending ? 1 : 0);
        preferences.Save();
    }

    /// <summary>A new day in the bar gives the duels and their reward back, once for each id.</summary>
    public void ApplyBarReset(string resetId)
    {
        if (resetId == barResetGUID)
            return;
        maxDailyPvpBattle = 0;
        claimedDailyPvpReward = false;
        barResetGUID = resetId;
        SaveGameManager.instance?.Save(uploadToCloud: true, forceUpload: true);
    }

    /// <summary>Pays for something of the stall and counts it for the season. Answers false when the coins are too few.</summary>
    public bool TryPayAtStall(int price, Dictionary<string, int> bought, string season)
    {
        if (gold < price)
            return false;
        gold -= price;
        bought[season] = bought.GetValueOrDefault(season) + 1;
        return true;
    }

    /// <summary>The egg waits for a free incubator. It is saved at once, since it is rare and may have cost a lot.</summary>
    public void QueuePrimordialEgg()
    {
        Reward.Rows["primordial_egg"].Give(1);
        SaveGameManager.instance?.Save(uploadToCloud: true);
    }

    /// <summary>Shows the player the egg that he has got, and tells the others.</summary>
    public void AnnouncePrimordialEgg()
    {
        Reward.Rows["primordial_egg"].AnnounceEgg();
        FirebaseManager.instance?.SendPrimordialEgg();
    }
}
