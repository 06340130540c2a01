namespace Ferrowick;

/// <summary>
/// Typing a one-time code. The layout has no field for it; whoever adds one binds its confirmation to <see cref="CheckCode"/>.
/// </summary>
public sealed partial class OptionsScreenManager
{
    const int FreeWrongTries = 5;
    const float CodeLockSeconds = 300;
    const float BetweenCloudChecks = 1;

    int tries;
    bool invokingReset;

    public void CheckCode(InputField field)
    {
        Hub.Calls.Sound(Sfx.Press);
        if (field.Value.Length > 0 && AcceptTry(field))
            Start(_CheckCode(field));
    }

    IEnumerator<Wait> _CheckCode(InputField field)
    {
        var cloud = FirebaseManager.instance!;
        while (!cloud.initialized)
            yield return Wait.Seconds(BetweenCloudChecks);
        field.Value = field.Value.Trim();
        if (!AcceptTry(field))
            yield break;

        // A callback outlives this routine: a code that has been taken must pay even if the screen has been closed meanwhile.
        cloud.TakeCode(
            field.Value,
            value =>
            {
                if (value.Length > 0)
                    RedeemCode.ProcessCode(value);
                else
                    CountWrongCode();
                field.Value = "";
            }
        );
    }

    bool AcceptTry(InputField field)
    {
        if (tries <= FreeWrongTries)
            return true;
        Hub.Refuse("too_many_times");
        field.Value = "";
        return false;
    }

    void CountWrongCode()
    {
        Hub.Refuse("wrong_code");
        tries++;
        if (tries <= FreeWrongTries || invokingReset)
            return;
        invokingReset = true;
        After(CodeLockSeconds, ResetTries);
    }

    void ResetTries()
    {
        tries = 0;
        invokingReset = false;
    }
}
