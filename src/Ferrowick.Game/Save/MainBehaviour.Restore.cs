namespace Ferrowick;

/// <summary>From the loaded save to a running town, and from a running town to the save when the player leaves.</summary>
public sealed partial class MainBehaviour
{
    /// <summary>All that was loaded is in the game. Before that a save would write half a town over a whole one.</summary>
    public bool isSecureToSave { get; private set; }
    public bool lockSave { get; set; }
    public bool fastAdvancing { get; set; } // the days after a rebirth are played at once

    IEnumerator<Wait> Begin()
    {
        while (SaveGameManager.instance is { AllOk: false })
            yield return Wait.Frame;
        if (SaveGameManager.instance is { } saves)
            Restore(saves.saveFile);
        Start(GenerateCookiesOverTime());
        foreach (
            var step in (Action[])
                [
                    ResetConqueredLandChache,
                    ResetCachedHeroCount,
                    RecalculateRates,
                    () => UpdateUI(),
                    PossibilityCheck,
                    UpgradesPossibilityCheck,
                    OpenPets,
                    OpenPetSlots,
                    ReportAllBuildingsEvolved,
                    ReportAllHeroesHired,
                ]
        )
            World.Current.Try(step, this); // whatever is wrong with one: the town opens
        yield return Wait.For(Start(Simulate(SaveGameManager.instance?.saveFile.lastSimulate ?? default)));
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

    /// <summary>A name that this build does not know stays in the save and is passed over.</summary>
    void Restore(SaveFile file)
    {
        foreach (var (name, level) in file.buildings)
            if (Buildings.TryGetValue(name, out var building))
                World.Current.Try(() => LoadBuilding(building, level), this);
        foreach (var (name, level) in file.heroes)
            if (Heroes.TryGetValue(name, out var hero))
                World.Current.Try(() => LoadHero(hero, level), this);
    }

    /// <summary>The window is hidden or minimised: the game stands still and may never come back.</summary>
    public void FocusLost()
    {
        LeaveDuel(forGood: false);
        SaveGameManager.instance?.Save(uploadToCloud: true);
        SaveGameManager.instance?.WaitForDisk();
        FirebaseManager.instance?.SetKingAwayPopUp();
        World.Current.Device.Preferences.Save();
    }

    /// <param name="away">seconds in which the town stood still</param>
    public void FocusRegained(double away)
    {
        ReturnToDuel();
        if (MaxReachedDay >= FirstSimulatedDay)
            Return(away);
        ActOnDueNotices();
    }

    static void ActOnDueNotices() => FirebaseManager.instance?.ActOnDueNotices();

    public void Quit()
    {
        LeaveDuel(forGood: true);
        FirebaseManager.instance?.SetKingAwayPopUp();
        SaveGameManager.instance?.SaveForClosing();
        FirebaseManager.instance?.Close();
    }
}
