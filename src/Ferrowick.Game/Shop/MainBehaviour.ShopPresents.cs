namespace Ferrowick;

/// <summary>Chests for coins, and what the shop gives for a video.</summary>
public sealed partial class MainBehaviour
{
    public const int VideosADay = 5;

    /// <summary>From this day on, fewer enemies and the time traveller can be had for a video.</summary>
    public const int PresentsDay = 500;

    const int CoinsForVideo = 8;

    static string FullWait => Durations.HoursAndMinutes(GiftPeriod.TotalSeconds);

    /// <summary>
    /// When a gift that has just been taken comes back by the machine's clock, which counts until the trusted time is known. A check of the
    /// clock that began before the press would otherwise grant the gift a second time, and the game may be closed before the answer.
    /// </summary>
    static DateTime NextGift => World.Current.Device.Now() + GiftPeriod;

    /// <summary>Something in the shop costs nothing now, or is new.</summary>
    public bool ShopHasPresents =>
        MaxDailyWatch < VideosADay
        || canClaimCommonChest
        || HasNewMountForSale
        || (Lands.MaxReachedDayExpeditions[0] >= PresentsDay && (canWatchToShowTraveller || watchHalfEnemiesTime < 1));

    /// <summary>One mount alone does not open the shop's stable.</summary>
    public bool SellsMounts => allUnlockedEfectiveItems.Count > 1;

    /// <summary>A new mount is announced only once the stable is open. Until then the mark would lead to a locked door.</summary>
    public bool HasNewMountForSale => CheckNewMountShopAlert && SellsMounts;

    /// <summary>Five at once are a fifth cheaper.</summary>
    public static int ChestPrice(ChestType kind, int count) =>
        count
        * (kind, count > 1) switch
        {
            (ChestType.Rare, false) => 60,
            (ChestType.Rare, true) => 48,
            (ChestType.Legendary, false) => 160,
            (ChestType.Legendary, true) => 128,
            _ => 0,
        };

    public bool TryBuyChests(ChestType kind, int count)
    {
        var price = ChestPrice(kind, count);
        if (gold < price)
            return Refuse("not_enough_gold");
        gold -= price;
        Recieve(chestNames[(int)kind], count);
        return true;
    }

    public void WatchToWinCoin()
    {
        Calls.Sound(Sfx.Press);
        if (MaxDailyWatch >= VideosADay)
        {
            Refuse("already_watched");
            return;
        }
        Videos.ShowAd(watched =>
        {
            if (!watched)
                return;
            EarnCoins(CoinsForVideo);
            MaxDailyWatch++;
            Analytics.LogEvent("watch_win_gold");
            SaveGameManager.instance?.Save(uploadToCloud: false);
            Calls.WinEffect("coin", CoinsForVideo);
            if (watchedAds > VideosBeforeOffer && MaxDailyWatch <= 1 && !Videos.RemoveAds)
                Offer("stolen_treasure_3");
        });
    }

    /// <summary>The next free chest comes four hours after the press, even if the video is not watched to its end.</summary>
    public void WatchToWinChest()
    {
        if (!canClaimCommonChest)
            return;
        canClaimCommonChest = false;
        timeToWatchChestText = FullWait;
        claimChestTime = NextGift;
        Start(TimeFetcher.GetTimeCoroutine(now => claimChestTime = now.Add(GiftPeriod), returnLocalTimeOnFailed: true));
        FirebaseManager.instance?.SetChestPopUp(GiftPeriod);
        Videos.ShowAd(watched =>
        {
            if (!watched)
                return;
            Recieve(chestNames[(int)ChestType.Normal], 1);
            Analytics.LogEvent("watch_win_chest");
        });
    }

    public void WatchToShowTraveller()
    {
        Calls.Sound(Sfx.Press);
        if (!canWatchToShowTraveller)
        {
            Calls.Sound(Sfx.Refused);
            return;
        }
        canWatchToShowTraveller = false;
        timeToWatchTravellerText = FullWait;
        claimTravellerTime = NextGift;
        Start(TimeFetcher.GetTimeCoroutine(now => claimTravellerTime = now.Add(GiftPeriod), returnLocalTimeOnFailed: true));
        Videos.ShowAd(watched =>
        {
            if (!watched)
                return;
            FutureTravellerBehaviour.instance!.SpawnTravellerViaScroll();
            Analytics.LogEvent("watch_spawn_traveller");
        });
    }
}
