namespace Ferrowick;

/// <summary>Buying an incubator, and winning an egg by watching videos.</summary>
public sealed partial class MainBehaviour
{
    public const int IncubatorPrice = 15_000;
    public const int VideosForEgg = 5;

    public bool buyFirstIncubator { get; set; }

    /// <summary>Videos watched toward the next egg.</summary>
    public int videosToWinEgg { get; set; }

    public void TryUnlockNewSlot(int incubator)
    {
        if (gold < IncubatorPrice)
        {
            Refuse("not_enough_resources");
            return;
        }
        gold -= IncubatorPrice;
        eggSlots[incubator] = true;
        buyFirstIncubator = true;
    }

    public void WatchToWinEgg(int incubator) =>
        Videos.ShowAd(watched =>
        {
            if (!watched)
                return;
            videosToWinEgg++;
            Analytics.LogEvent("assistiu_video_ovo");
            if (videosToWinEgg >= VideosForEgg)
                Start(TimeFetcher.GetUtcTimeCoroutine(now => WinEgg(incubator, now), noFail: false));
        });

    void WinEgg(int incubator, DateTime now)
    {
        // If two videos ended while the time was being fetched, the first answer has already brought the egg.
        if (videosToWinEgg < VideosForEgg)
            return;
        videosToWinEgg = 0;
        eggsQueued.Insert(0, World.Current.Device.Random.Value > 0.5f ? EggType.ANGELIC : EggType.DEMONIC);
        PlaceNextEgg(now, incubator);
    }
}
