namespace Ferrowick;

/// <summary>The two switches of the options. This machine remembers them beside the save, so that a start is as loud as the last one.</summary>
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
