namespace Ferrowick;

/// <summary>The hub's start from the loaded save, and what it does when the window is hidden, shown again or closed.</summary>
public sealed partial class MainBehaviour
{
    /// <summary>Set when the whole save has been restored. A save made before that would overwrite a whole town with half of one.</summary>
    public bool isSecureToSave { get; private set; }

    /// <summary>The fast advance is running.</summary>
    public bool fastAdvancing { get; private set; }

    /// <summary>
    /// Raised before the last save. A screen that pays or undoes something when it closes does so now, because it will not live to close.
    /// </summary>
    public event Action? Ending;

    IEnumerator<Wait> Begin()
    {
        while (SaveGameManager.instance is { AllOk: false })
            yield return Wait.Frame;
        if (SaveGameManager.instance is { } saves)
            Restore(saves.saveFile);
        Start(GenerateCookiesOverTime());
        Action[] steps =
        [
            ResetCachedHeroCount,
            () => UpdateUI(),
            PossibilityCheck,
            UpgradesPossibilityCheck,
            OpenPets,
            OpenPetSlots,
            ReportAllBuildingsEvolved,
            ReportAllHeroesHired,
        ];

        // An error in one step must not keep the town from opening.
        foreach (var step in steps)
            World.Current.Try(step, this);
        yield return Wait.For(Start(Simulate(SaveGameManager.instance?.saveFile.lastSimulate ?? default)));
        // Also after an error in the simulation, or the battle would never begin.
        finishedSimulate = true;
        hatchTimeSimulate = true;
        StartClocks();
        CheckEnqueueChests();
        isSecureToSave = true;
        FirebaseManager.instance?.SetBoostPopUp();
        ActOnDueNotices();
        World.Current.CameToFront += ActOnDueNotices;
        World.Current.Left += FocusLost;
        World.Current.Away += FocusRegained;
        World.Current.Closing += Quit;
        World.Current.AcceptClosing = () => SaveGameManager.instance?.AcceptClosing() ?? true;
    }

    /// <summary>
    /// Gives buildings and heroes their saved levels. A name that this build does not know is skipped, and stays in the save.
    /// </summary>
    void Restore(SaveFile file)
    {
        foreach (var (name, level) in file.buildings)
            if (Buildings.TryGetValue(name, out var building))
                World.Current.Try(() => LoadBuilding(building, level), this);
        foreach (var (name, level) in file.heroes)
            if (Heroes.TryGetValue(name, out var hero))
                World.Current.Try(() => LoadHero(hero, level), this);
    }

    /// <summary>Saves when the window is hidden or minimised, because the game may be ended without ever being shown again.</summary>
    public void FocusLost()
    {
        lastFocusTime = World.Current.Device.Now();
        LeaveDuel(forGood: false);
        SaveGameManager.instance?.Save(uploadToCloud: true);
        SaveGameManager.instance?.WaitForDisk();
        FirebaseManager.instance?.SetKingAwayPopUp();
        World.Current.Device.Preferences.Save();
    }

    /// <param name="away">The seconds for which the game stood still.</param>
    void FocusRegained(double away)
    {
        lastFocusTime = null;
        ReturnToDuel();
        if (MaxReachedDay >= FirstSimulatedDay)
            Return(away);
        // The countdowns have stood still, and the next check may be two minutes away.
        hatchTimeSimulate = true;
        CheckUtcTime();
        ActOnDueNotices();
    }

    static void ActOnDueNotices() => FirebaseManager.instance?.ActOnDueNotices();

    void Quit()
    {
        LeaveDuel(forGood: true);
        World.Current.Try(() => Ending?.Invoke(), this);
        FirebaseManager.instance?.SetKingAwayPopUp();
        SaveGameManager.instance?.SaveForClosing();
        FirebaseManager.instance?.Close();
    }
}
