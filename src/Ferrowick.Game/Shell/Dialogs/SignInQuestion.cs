namespace Ferrowick;

/// <summary>The question for a feature that needs a signed-in player.</summary>
public sealed class SignInQuestion : MsgScreenManager
{
    /// <param name="signedIn">called if the player agrees and the sign-in succeeds</param>
    public static void Show(Action? signedIn = null) => Open(() => new SignInQuestion(signedIn));

    SignInQuestion(Action? signedIn)
        : base("make_login", yes => SignIn(yes, signedIn))
    {
        Say("login_on_gplay");
        AddAnswers("close", "login");
    }

    static void SignIn(bool yes, Action? signedIn)
    {
        if (!yes)
            return;
        var device = World.Current.Device;
        device.SignIn();
        if (device.SignedIn())
            signedIn?.Invoke();
    }
}
