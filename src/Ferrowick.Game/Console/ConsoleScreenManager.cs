using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>What the operator has set for this run of the console.</summary>
/// <param name="AccessCode">the cloud checks it; it is never logged or stored</param>
/// <param name="RateService">the exchange-rate service's address, ending in "/"; empty: nobody is asked</param>
/// <param name="Log">takes the console's log lines</param>
public sealed record ConsoleSettings(string AccessCode, string RateService, Action<string> Log)
{
    public const int CodeDigits = 14;

    public bool HasCode => AccessCode.Length == CodeDigits && AccessCode.All(char.IsAsciiDigit);

    /// <summary>How long the exchange-rate service may take to answer.</summary>
    public TimeSpan RatePatience { get; init; } = TimeSpan.FromSeconds(10);

    /// <summary>For how many seconds the code is shown again while the cloud gives no answer.</summary>
    public double GatePatience { get; init; } = 10;

    /// <summary>The text that a record makes of itself would hold the access code.</summary>
    public override string ToString() => nameof(ConsoleSettings);
}

/// <summary>What came of showing the access code to the cloud.</summary>
public enum ConsoleGate
{
    Pending,
    Open,
    NoCode,
    WrongCode,
    NoAnswer,
}

/// <summary>
/// The operators' console: four live feeds, a line to the buyers' chat, and today's takings.
/// It is a world of its own, without a hub or a save, and it reads nothing before the cloud has accepted its code.
/// </summary>
public sealed partial class ConsoleScreenManager : Single<ConsoleScreenManager>
{
    const string NamePreference = "ConsoleName";
    const string UsualName = "ADM";

    const float BetweenRefreshes = 1;
    const float BetweenGateTries = 0.5f;
    const int FirstChatLines = 100;
    const int FirstEventLines = 200;

    readonly Device device = World.Current.Device;
    readonly ConsoleSettings settings;
    readonly CloudService cloud;
    readonly Database database;

    public ConsoleGate Gate { get; private set; }

    /// <summary>Whether something that was asked of the cloud is still under way.</summary>
    public bool Busy => cloud.Busy;

    protected override void OnFirstFrame()
    {
        nameInput.Value = device.Preferences.Get(NamePreference, UsualName);
        SetFilterDefaults();
        SetToday();
        SwitchLog("Global");
        Start(WatchKeyboard());
        Every(BetweenRefreshes, BetweenRefreshes, cloud.Refresh);
        if (settings.HasCode)
            Start(ShowCode());
        else
            Gate = ConsoleGate.NoCode;
    }

    /// <summary>Lets go of the cloud and of the exchange-rate service.</summary>
    public void Close()
    {
        cloud.Close();
        rateClient?.Dispose();
    }

    /// <summary>The console is no player, so it calls with a key that lasts for this run only.</summary>
    CloudService Connect(ICloud place) =>
        new(place, Task.Run(Identity.Create), World.Current.Post)
        {
            // Until the gate is open, the gate's own answer says all that the operator needs to know.
            Trouble = error =>
            {
                if (Gate == ConsoleGate.Open)
                    settings.Log(error.Message);
            },
        };

    /// <summary>The line to a distant or busy server may need a few seconds to come up, and until then calls fail at once.</summary>
    IEnumerator<Wait> ShowCode()
    {
        var clock = World.Current.Real;
        var giveUp = clock.Now + settings.GatePatience;
        while (true)
        {
            var answered = false;
            bool? accepted = null;
            cloud.ShowConsoleCode(
                settings.AccessCode,
                answer =>
                {
                    accepted = answer;
                    answered = true;
                }
            );
            yield return Wait.Until(() => answered);
            if (accepted is not null || clock.Now >= giveUp)
            {
                OnGateAnswer(accepted);
                yield break;
            }
            yield return Wait.RealSeconds(BetweenGateTries);
        }
    }

    void OnGateAnswer(bool? accepted)
    {
        Gate = accepted switch
        {
            true => ConsoleGate.Open,
            false => ConsoleGate.WrongCode,
            null => ConsoleGate.NoAnswer,
        };
        if (Gate != ConsoleGate.Open)
            return;
        database.ListenForNew(new(FirebaseManager.GlobalLog) { ByChild = "timestamp", Last = FirstChatLines }, OnGlobalLog);
        database.ListenForNew(new(FirebaseManager.OrderChat) { ByChild = "timestamp", Last = FirstChatLines }, OnSecretOrder);
        database.ListenForNew(new("Events/ConsolePurchases") { Last = FirstEventLines }, OnBuys);
        database.ListenForNew(new("Events/ConsoleUsers") { Last = FirstEventLines }, OnUsers);
        UpdatePurchases();
    }

    void OnGlobalLog(Node record)
    {
        if (record["message"].Text is { } message && ConsoleLines.GlobalLog(record["user"].Text ?? "", message) is { } line)
            content.Append(line);
    }

    void OnSecretOrder(Node record)
    {
        if (ConsoleLines.SecretOrder(record["user"].Text ?? "", record["message"].Text ?? "", record["timestamp"].ToString()) is { } line)
            contentSecretOrder.Append(line);
    }

    void OnBuys(Node record) => contentBuys.Append(ConsoleLines.Event(record.Text ?? ""));

    void OnUsers(Node record) => contentNewUsers.Append(ConsoleLines.Event(record.ToString()));

    /// <summary>It is a routine because routines run after the input fields have taken this frame's letters.</summary>
    IEnumerator<Wait> WatchKeyboard()
    {
        var name = nameInput.Value;
        while (true)
        {
            yield return Wait.Frame;
            if (name != nameInput.Value)
            {
                name = nameInput.Value;
                OnNameValueChange();
            }
            if (World.Current.Input.Keys.Any(key => key is Key.Enter or Key.PadEnter))
                SendSecretChatMsg();
        }
    }

    void OnNameValueChange() => device.Preferences.Set(NamePreference, nameInput.Value);

    public void SendSecretChatMsg()
    {
        if (Gate != ConsoleGate.Open || inputField.Value.Length == 0)
            return;
        SendSecretChatMessage();
        inputField.Value = "";
        if (inputField.Running)
            inputField.Writing = true;
    }

    /// <summary>The line is not added here: it comes back through the feed like any other.</summary>
    void SendSecretChatMessage() =>
        database.Push(
            FirebaseManager.OrderChat,
            FirebaseManager.ChatRecord($"<color=red>[{nameInput.Value}]</color>: ", medals: "1", inputField.Value),
            sent => settings.Log(sent ? "Message sent successfully" : "Failed to send message")
        );

    /// <param name="logType">"Global", "SecretOrder", "Buys", "Users" or "Dashboard"; any other text changes nothing</param>
    public void SwitchLog(string logType)
    {
        if (!pages.ContainsKey(logType))
            return;
        foreach (var (name, (tab, page)) in pages)
            tab.Chosen = page.Active = name == logType;
    }
}
