namespace Ferrowick;

/// <summary>The question for a feature that needs a signed-in player.</summary>
public sealed partial class MsgScreenManager
{
    /// <param name="signedIn">called if the player agrees and the sign-in succeeds</param>
    public static void AskToSignIn(Action? signedIn = null)
    {
        Show("make_login", "login_on_gplay", "", "close", "login", Answer);

        void Answer(bool yes)
        {
            if (!yes)
                return;
            var device = World.Current.Device;
            device.SignIn();
            if (device.SignedIn())
                signedIn?.Invoke();
        }
    }
}
