namespace Ferrowick;

/// <summary>
/// Shows a rewarded video and calls back exactly once: with true when the reward is due, and with false when the video was closed early,
/// failed or never reported back.
/// </summary>
public sealed class RewardedAdController() : Single<RewardedAdController>("Videos")
{
    /// <summary>A video that has not reported back after this many seconds counts as failed.</summary>
    const float TimeoutSeconds = 60;

    Action<bool>? waiting;

    /// <summary>Numbers the videos, so that a late answer of an earlier one is not taken for that of the current one.</summary>
    int shown;

    /// <summary>
    /// Shows the video and reports whether it was watched to its end. Tests put their own here.
    /// Without one, every reward comes at once.
    /// </summary>
    public Action<Action<bool>>? Play { get; set; }

    /// <summary>The player owns the pack that removes the videos: every reward comes at once.</summary>
    public bool RemoveAds { get; set; }

    /// <summary>The intro is on the screen, and no video may cover it.</summary>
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
        After(World.Current.Real, TimeoutSeconds, () => Answer(number, false));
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
