namespace Ferrowick;

/// <summary>A red dot on something new. Once the player has been there it is gone for good on this machine.</summary>
/// <param name="uid">under which the preferences remember it</param>
public sealed class OneTimeAlert(string uid) : Dot
{
    bool dismissed = World.Current.Device.Preferences.Get(uid, 0) == 1;

    /// <summary>Whether there is anything to see at all.</summary>
    public bool Wanted
    {
        set => Active = value && !dismissed;
    }

    public void DismissAlert()
    {
        World.Current.Device.Preferences.Set(uid, 1);
        dismissed = true;
        Active = false;
    }
}
