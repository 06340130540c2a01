namespace Ferrowick;

/// <summary>Things that come later in the game and bring a row in the store with them.</summary>
public enum Novelty
{
    Bag,
    MountUpgrade,
    IncubatorUpgrade,
}

/// <summary>
/// Announces a novelty once the player can see it. What it brings is his from the start;
/// only its button and its row in the store wait for the announcement.
/// </summary>
public sealed class Reveals() : SceneObject("Reveals")
{
    const float SecondsBetweenChecks = 1;
    const float SecondsBetweenMapChecks = 0.5f;

    readonly HashSet<Novelty> waiting = [];

    /// <summary>It is unlocked, and the player has not been told yet.</summary>
    public bool Waits(Novelty novelty) => waiting.Contains(novelty);

    static bool ScreenIsBusy => Hub.Sleeping || LoadingScreenManager.instance != null || MainCanvas.instance!.IsEngrossed;

    protected override void OnCreated() => Hub.Calls.Unlocked += Announce;

    void Announce(Novelty novelty)
    {
        // The incubators are announced on the way back from the map, where the player has just conquered their land.
        if (novelty == Novelty.IncubatorUpgrade && LandScreenManager.instance == null)
            return;
        if (!waiting.Add(novelty))
            return;
        Start(
            novelty switch
            {
                Novelty.Bag => WaitToShowBagUnlocked(),
                Novelty.MountUpgrade => WaitToShowMountUnlocked(),
                _ => WaitToCloseLandScreen(),
            }
        );
    }

    IEnumerator<Wait> WaitToShowBagUnlocked()
    {
        // Twice, because a rebirth may begin just as the screen before it has gone.
        yield return Wait.For(Start(WaitForFreeScreen()));
        yield return Wait.For(Start(WaitForFreeScreen()));
        Hub.Calls.Warning("bag_unlocked");
        MainCanvas.instance!.ShowWinEffect("unlocked_bag", 1, finished: ShowBag);
        Hub.Calls.WinEffect("bag_upgrade", 1);
    }

    void ShowBag()
    {
        waiting.Remove(Novelty.Bag);
        Hub.Calls.Sound(Sfx.LevelUp);
    }

    IEnumerator<Wait> WaitToShowMountUnlocked()
    {
        yield return Wait.For(Start(WaitForFreeScreen()));
        yield return Wait.RealSeconds(SecondsBetweenChecks);
        Hub.Calls.WinEffect("mount_upgrade", 1);
        waiting.Remove(Novelty.MountUpgrade);
    }

    IEnumerator<Wait> WaitToCloseLandScreen()
    {
        while (LandScreenManager.instance != null)
            yield return Wait.Seconds(SecondsBetweenMapChecks);
        Hub.Calls.WinEffect("store_up_16", 1);
        waiting.Remove(Novelty.IncubatorUpgrade);
    }

    static IEnumerator<Wait> WaitForFreeScreen()
    {
        do yield return Wait.RealSeconds(SecondsBetweenChecks);
        while (ScreenIsBusy);
    }
}
