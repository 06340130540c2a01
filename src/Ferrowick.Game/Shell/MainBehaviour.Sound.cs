namespace Ferrowick;

/// <summary>The switches for sounds and music. The preferences hold them too, so that they apply before the save is loaded.</summary>
public sealed partial class MainBehaviour
{
    public bool sfxState
    {
        get;
        set
        {
            field = value;
            World.Current.Mixer.VolumeSFX = Volume("SFX", value);
        }
    } = true;
    public bool bgmState
    {
        get;
        set
        {
            field = value;
            World.Current.Mixer.VolumeBGM = Volume("BGM", value);
        }
    } = true;

    static float Volume(string key, bool on)
    {
        World.Current.Device.Preferences.Set(key, on ? 1 : 0);
        return on ? 0 : -80;
    }
}
