namespace Ferrowick;

/// <summary>
/// A player may prefer the game on this machine to another one in the cloud. That is remembered over restarts, or the next start would open
/// whichever has been played longer.
/// </summary>
public sealed partial class SaveGameManager
{
    /// <summary>The other game stays in the cloud until the player agrees to a copy over it.</summary>
    const string BesideOther = "beside";

    /// <summary>He has agreed to that, so the next upload takes its place unasked.</summary>
    const string InsteadOfOther = "instead";

    /// <summary>One of the two, or "" if he has not preferred this game.</summary>
    static string Preferred
    {
        get => World.Current.Device.Preferences.Get(PreferredKey);
        set
        {
            if (value.Length > 0)
                World.Current.Device.Preferences.Set(PreferredKey, value);
            else
                World.Current.Device.Preferences.Delete(PreferredKey);
        }
    }

    /// <summary>The player has chosen this game while the cloud held another one.</summary>
    public static bool IsPreferred => Preferred.Length > 0;

    /// <summary>The cloud has lost its copies, so there is no other game any more.</summary>
    public static void ForgetOtherGame() => Preferred = "";

    /// <summary>His consent to replace a game must never reach that of another player or in another cloud.</summary>
    static string PreferredKey => FirebaseManager.instance!.OwnPreference("PreferredGame");
}
