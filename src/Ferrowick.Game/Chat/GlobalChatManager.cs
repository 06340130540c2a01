namespace Ferrowick;

public enum LogType
{
    Global,
    SecretOrder,
}

/// <summary>
/// The chats on the main screen: the strip under the lists with the newest line, and the screen that it opens. It keeps the lines of
/// both chats and decides who may see and write what.
/// </summary>
public sealed class GlobalChatManager : Single<GlobalChatManager>
{
    /// <summary>Only this many lines of each chat are kept, since a game may run for weeks.</summary>
    public const int MostLines = 1000;
    const float MessageCooldown = 5;
    const float SecondsBetweenChecks = 10;

    public readonly ChestLogToasts chestLog;
    readonly ChatButton chatBtn;
    readonly Queue<ChatEntry> globalLines = [];
    readonly Queue<ChatEntry> orderLines = [];
    double userLastMessageTime;
    bool sending;

    public GlobalChatManager()
        : base("Chat")
    {
        Place = Place.Fill;
        chatBtn = Add(new ChatButton { Active = false, Clicked = ToogleScreen });
        chestLog = Attach(new ChestLogToasts());
    }

    /// <summary>Null while the screen is closed or closing.</summary>
    public ChatScreen? screen { get; private set; }

    /// <summary>The tab that is chosen. It stays chosen while the screen is closed.</summary>
    public LogType Log { get; private set; }

    /// <summary>Whether the chosen tab is the Secret Order's.</summary>
    public bool SecretOrderChatEnabled => Log == LogType.SecretOrder;

    public bool OffersSecretOrder =>
        Manager.IsInTheOrder
        && Manager.SecretOrderChatSwitchedOn
        && Manager.GlobalLogActived
        && Manager.initializedDatabase
        && Manager.Reachable;

    /// <summary>
    /// The player's line for the Secret Order from the moment he sends it until the chat has it. It stays in his field so long.
    /// </summary>
    public string UnsentLine { get; private set; } = "";

    static FirebaseManager Manager => FirebaseManager.instance!;

    /// <summary>The lines of a chat, in the player's present language.</summary>
    public IReadOnlyCollection<ChatLine> Lines(LogType log) =>
        [.. (log == LogType.Global ? globalLines : orderLines).Select(entry => entry.Line).OfType<ChatLine>()];

    public void AddChatMsg(string user, string msg) => AddLine(new(LogType.Global, user, msg));

    public void AddSecretOrderChatMsg(string user, string msg)
    {
        AddLine(new(LogType.SecretOrder, user, msg));

        // The answer to a line may get lost, and the line still be there.
        if (msg == UnsentLine && user.Contains(Manager.NameInLines))
            OnSent();
    }

    /// <summary>The strip shows once the log is listened to, and for as long as the operators keep it switched on.</summary>
    public void UpdateScreenState()
    {
        var shows = Manager.GlobalLogActived && Manager.HandleGloblaLogInitialized;
        if (chatBtn.Active != shows)
        {
            chatBtn.Active = shows;
            foreach (var area in MainCanvas.instance!.listAreas)
                area.LeaveFooter(shows ? ChatButton.StripHeight : 0);
        }
        if (!shows && screen != null)
            ToogleScreen();
    }

    public void CheckSecretOrderStatus()
    {
        UpdateScreenState();
        if (SecretOrderChatEnabled && (!OffersSecretOrder || Manager.IsSilenced))
            Choose(LogType.Global);
        screen?.UpdateTabs();
    }

    public void ToogleScreen()
    {
        PlayPress();
        if (screen != null)
        {
            screen.Leave();
            screen = null;
        }
        else if (Manager.WorldEventsSnapshot == null)
            OnlineGate.ShowNoConnection();
        else if (!Manager.IsAllowedVersion())
            OnlineGate.ShowOutdated("outdated_version_chat_desc");
        else
        {
            CheckSecretOrderStatus();
            screen = MainCanvas.instance!.screenArea.Add(new ChatScreen(this));
        }
    }

    public void SwitchLog(LogType logType)
    {
        PlayPress();
        var isRefused = logType == LogType.SecretOrder && Manager.IsSilenced;
        if (isRefused)
            RefuseToSpeak();
        Choose(isRefused ? LogType.Global : logType);
    }

    /// <summary>Writes in the Secret Order's chat, and answers whether the line is on its way.</summary>
    public bool SendSecretChatMsg(string words)
    {
        Hub.Calls.Sound(Sfx.Press);
        var wait = userLastMessageTime + MessageCooldown - World.Current.Real.Now;
        if (!Manager.Reachable)
            Hub.Refuse("unstable_internet_boss");
        else if (!Manager.MayUseOrderChat)
            RefuseToSpeak();
        else if (string.IsNullOrWhiteSpace(words))
            return false;
        else if (wait > 0)
            MainCanvas.ShowWarning(Translate("chat_wait", $"{(int)wait}"));
        else if (!sending)
        {
            sending = true;
            UnsentLine = words;
            Manager.SayInTheOrder(words, OnAnswer);
            return true;
        }
        return false;
    }

    void OnAnswer(bool sent)
    {
        sending = false;
        if (sent)
            OnSent();
        else if (UnsentLine.Length > 0)
            Hub.Refuse("unstable_internet_boss");
    }

    void OnSent()
    {
        if (UnsentLine.Length == 0)
            return;
        userLastMessageTime = World.Current.Real.Now;
        screen?.Forget(UnsentLine);
        UnsentLine = "";
    }

    protected override void OnFirstFrame() => Start(CheckAgainAndAgain());

    IEnumerator<Wait> CheckAgainAndAgain()
    {
        while (true)
        {
            CheckSecretOrderStatus();
            yield return Wait.RealSeconds(SecondsBetweenChecks);
        }
    }

    void AddLine(ChatEntry entry)
    {
        if (entry.Line is not { } line)
            return;
        var entries = entry.Log == LogType.Global ? globalLines : orderLines;
        entries.Enqueue(entry);
        if (entries.Count > MostLines)
            entries.Dequeue();
        chatBtn.Show(entry);
        if (entry.Log == Log)
            screen?.AddLine(line);
    }

    void Choose(LogType log)
    {
        if (log == Log)
            return;
        Log = log;
        screen?.ShowLog();
    }

    static void RefuseToSpeak()
    {
        var texts = World.Current.Texts;
        MainCanvas.ShowWarning(texts["maintaning"].ToUpper(texts.Culture));
        Hub.Calls.Sound(Sfx.Refused);
    }

    static void PlayPress()
    {
        Hub.Calls.Sound(Sfx.Press);
        Hub.Calls.Sound("pop");
    }
}
