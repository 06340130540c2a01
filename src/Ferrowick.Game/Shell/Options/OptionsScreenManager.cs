namespace Ferrowick;

/// <summary>
/// The options: language, layout, sound, effects and a backup in the cloud. While a backup runs, the screen stays open and refuses most
/// changes.
/// </summary>
public sealed partial class OptionsScreenManager : Popup<OptionsScreenManager>
{
    static readonly TimeSpan BetweenCopies = TimeSpan.FromMinutes(1);

    bool canSaveAgain = true;
    DateTime lastSaveToCloudTime;

    public static void Show()
    {
        if (instance is { })
            return;
        Hub.Calls.Sound(Sfx.Press);
        Open(new OptionsScreenManager());
    }

    void ToogleBGM(bool on)
    {
        Hub.Calls.Sound(Sfx.Press);
        Hub.bgmState = on;
    }

    void ToogleSFX(bool on)
    {
        // The sound is asked for before the switch, so that turning the sounds off is still heard.
        Hub.Calls.Sound(Sfx.Press);
        Hub.sfxState = on;
    }

    void ToogleEffects(bool on)
    {
        Hub.Calls.Sound(Sfx.Press);
        Hub.effectsState = on;
    }

    void SetLanguage(SystemLanguage language)
    {
        if (!AcceptChange())
            return;
        if (language == SystemLanguage.Korean && Fonts.KoreanMissing is { } font)
        {
            Hub.Refuse(Translate("font_missing", font));
            return;
        }
        Hub.Calls.Sound(Sfx.Press);
        Hub.language = language;
    }

    /// <summary>The scene is built for one layout. To change it, the game is saved and opened again.</summary>
    void Select(bool wide)
    {
        if (MainCanvas.Wide == wide || !AcceptChange())
            return;
        if (SaveGameManager.instance?.SaveAndWait() == false)
        {
            Hub.Refuse("layout_needs_save");
            return;
        }
        World.Current.Device.Preferences.Set(Game.Layout, wide ? 0 : 1);
        Hub.Calls.Sound(Sfx.Press);
        Close();
        After(World.Current.Real, Leaving / 2, () => World.Current.Again = true);
    }

    /// <summary>A save is running, or the cloud cannot be reached.</summary>
    bool ShowsSavingIndicator =>
        !canSaveAgain
        || SaveGameManager.instance is not { saving: false }
        || FirebaseManager.instance is not { initializedDatabase: true }
        || !FirebaseManager.CloudAnswers;

    void CloudSave()
    {
        Hub.Calls.Sound(Sfx.Press);
        var now = World.Current.Device.Now();
        if (ShowsSavingIndicator)
        {
            Hub.Refuse("save_is_saving");
            return;
        }
        // A last copy in the future was dated by a clock that has been set back since, and must not hold up the next.
        if (now >= lastSaveToCloudTime && now - lastSaveToCloudTime <= BetweenCopies)
        {
            Hub.Calls.Warning("wait_to_save");
            return;
        }
        canSaveAgain = false;
        lastSaveToCloudTime = now;
        SaveGameManager.instance!.SaveOnRequest(ended: () => canSaveAgain = true);
    }

    void EnterSleepMode()
    {
        if (!AcceptChange())
            return;
        Hub.Calls.Sound(Sfx.Press);
        SleepModeScreen.Show();
        Close();
    }

    protected override bool MayClose() => canSaveAgain;

    protected override void OnCloseRefused() => Hub.Refuse("wait_to_save");

    /// <summary>Accepts a change of the options, or refuses it with a toast while a backup runs.</summary>
    bool AcceptChange()
    {
        if (!canSaveAgain)
            Hub.Refuse("wait_to_save");
        return canSaveAgain;
    }
}
