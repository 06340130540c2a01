namespace Ferrowick;

/// <summary>
/// The one way to pay with a video: ask, and hear true when the reward is due. It answers once, whatever happens:
/// a video that is closed early, that breaks or of which nothing is heard any more pays nothing.
/// </summary>
public sealed class RewardedAdController() : Single<RewardedAdController>("Videos")
{
    const float Patience = 60; // seconds without a word after which a video counts as broken

    Action<bool>? waiting;
    int shown;

    /// <summary>Whatever shows the video and says whether it was watched to its end. Tests put their own here; with none, every video counts as watched.</summary>
    public Action<Action<bool>>? Play { get; set; }

    /// <summary>The player has sent the projector home: every reward comes at once.</summary>
    public bool RemoveAds { get; set; }

    /// <summary>The intro is on the screen, and nothing may lie over it.</summary>
    public bool Forbidden { get; set; }

    /// <summary>A video is ready unless one is being shown.</summary>
    public bool CanShowAd => waiting is null;

    public void ShowAd(Action<bool> answer)
    {
        if (Forbidden || !CanShowAd)
        {
            answer(false);
            return;
        }
        if (Play is null && !RemoveAds)
        {
            answer(true);
            return;
        }
        Hub.watchedAds++;
        if (RemoveAds)
        {
            answer(true);
            return;
        }

        FirebaseManager.instance?.LogEvent("watched_ads", 1, EventSendType.WATCH_ADS);
        waiting = answer;
        var number = ++shown;
        After(World.Current.Real, Patience, () => Answer(number, false));
        try
        {
            Play!(watched => Answer(number, watched));
        }
        catch (Exception error)
        {
            World.Current.Report(error, this);
            Answer(number, false);
        }
    }

    void Answer(int number, bool watched)
    {
        if (number != shown || waiting is not { } answer)
            return;
        waiting = null;
        answer(watched);
    }
}
