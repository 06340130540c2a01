namespace Ferrowick;

/// <summary>The switches for sounds and music. The preferences hold them too, so that they apply before the save is loaded.</summary>
public sealed partial class MainBehaviour
{
    const float SilentDecibels = -80;

    public bool sfxState
    {
        get;
        set
        {
            field = value;
            World.Current.Mixer.VolumeSFX = RememberSwitch("SFX", value);
        }
    } = true;
    public bool bgmState
    {
        get;
        set
        {
            field = value;
            World.Current.Mixer.VolumeBGM = RememberSwitch("BGM", value);
        }
    } = true;

    /// <summary>Writes a switch to the preferences, and returns the mixer's volume for it.</summary>
    static float RememberSwitch(string key, bool on)
    {
        World.Current.Device.Preferences.Set(key, on ? 1 : 0);
        return on ? 0 : SilentDecibels;
    }
}
