namespace Ferrowick;

/// <summary>From the start of the program to the player's own game: read, choose, give to the game.</summary>
public sealed partial class SaveGameManager
{
    protected override void OnFirstFrame() => Start(Begin());

    IEnumerator<Wait> Begin()
    {
        loadedCloud = true;                     // nobody is signed in
        while (!reading.IsCompleted) yield return Wait.Frame;
        localSaveFile = reading.Result ?? new();
        loadedLocal = true;
        CheckConflict();
        if (store?.Troubles.Count > 0) Tell(localSaveFile.playtime > 0 ? "save_broken_before" : "save_broken");
        (localSaveFile, cloudSaveFile) = (null, null);
    }

    /// <summary>The save of this machine, or a new game.</summary>
    void CheckConflict()
    {
        if (conflictFixed) return;
        if (localSaveFile!.playtime > 0) Choose(localSaveFile);
        else BeginNewGame();
        conflictFixed = true;
    }

    void Choose(SaveFile file)
    {
        saveFile.PopulateWithOtherSave(file);
        if (!saveFile.SelectValues()) store?.Keep();
    }

    void BeginNewGame()
    {
        Hub.language = saveFile.language = World.Current.Device.Culture.TwoLetterISOLanguageName switch
        {
            "ko" => SystemLanguage.Korean,
            "pt" => SystemLanguage.Portuguese,
            "es" => SystemLanguage.Spanish,
            _ => SystemLanguage.English,
        };
        saveFile.SelectFreeThings();
    }
}
