using System.Globalization;
using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>
/// Listening to the global log, and the Secret Order: the chat of the buyers. A player asks to be let in; his allowance,
/// which the operators write, says whether he is in, muted or banned.
/// </summary>
public sealed partial class FirebaseManager
{
    public const string OrderChat = "000-SecretChat/ChatBody";
    const string OrderRequests = "000-SecretChat/Requests";
    const string OrderAllowances = "000-SecretChat/Allowed";

    /// <summary>The log and the chat open on this day of the main region.</summary>
    const int FirstChatDay = 40;
    const int LinesAtTheStart = 10;
    const float SecondsBetweenOrderChecks = 10;

    /// <summary>
    /// The keys of the last lines that were shown. A listener that starts anew hears <see cref="LinesAtTheStart"/> lines again.
    /// </summary>
    readonly Queue<string> orderLinesHeard = [];
    Listener? orderListener;
    bool processingSecretOrderChat;

    /// <summary>A request to join was sent in this run.</summary>
    bool joined;

    public bool HandleGloblaLogInitialized { get; private set; }
    public bool AllowedToChat { get; private set; }
    bool MutedFromChat { get; set; }
    bool BannedFromChat { get; set; }
    public bool SecretOrderTrackSucess => orderListener != null;

    /// <summary>He has the rank and was let in, whether or not he may speak.</summary>
    public bool IsInTheOrder => AllowedToChat && Packs.GetIapLevel >= MyIAPManager.ChatRank;
    public bool IsSilenced => MutedFromChat || BannedFromChat;
    public bool MayUseOrderChat => IsInTheOrder && !IsSilenced;

    /// <param name="sent">hears whether the cloud has the line</param>
    void SendSecretChatMessage(string user, string medals, string message, Action<bool> sent)
    {
        if (initialized)
            database.Push(OrderChat, ChatRecord(user, medals, message), sent);
        else
            sent(false);
    }

    /// <summary>Writes in the Secret Order's chat under the player's rank, name and medal.</summary>
    public void SayInTheOrder(string words, Action<bool> sent) =>
        SendSecretChatMessage(NamedPrefix(afterName: ": "), OwnMedal, words, sent);

    public void AskToJoinSecretOrder()
    {
        if (!Authenticated || joined)
            return;
        joined = true;
        var now = device.Now().ToString(CultureInfo.InvariantCulture);
        outbox.Set($"{OrderRequests}/{GetUserID}", $"{GetUserName} Deseja participar da ordem secreta - {now}");
    }

    /// <summary>
    /// From now on the game listens to the Secret Order's chat whenever the player may read it. A second call does nothing.
    /// </summary>
    public void InitializeSecretOrderChat()
    {
        if (processingSecretOrderChat)
            return;
        processingSecretOrderChat = true;
        Start(WatchSecretOrder());
    }

    /// <summary>The last steps of the listener schedule. They wait until the player has come far enough to meet others.</summary>
    IEnumerator<Wait> ListenToChats()
    {
        yield return Wait.Until(() => Hub.isSecureToSave && BestDay(0) >= FirstChatDay);
        yield return Wait.RealSeconds(1);
        database.ListenForNew(NewestLines(GlobalLog), HandleMessageReceived);
        HandleGloblaLogInitialized = true;
        GlobalChatManager.instance?.UpdateScreenState();
        yield return Wait.RealSeconds(BetweenListeners);
        database.Listen($"{OrderAllowances}/{GetUserID}", OnSecretChatAllowChange);
        yield return Wait.RealSeconds(BetweenListeners);
    }

    void ListenToChestLog() => database.Listen(ChestLog, log => GlobalChatManager.instance?.chestLog.OnWinHero(log));

    IEnumerator<Wait> WatchSecretOrder()
    {
        while (!AllowedToChat)
            yield return Wait.RealSeconds(BetweenTries);
        while (true)
        {
            var wasListening = SecretOrderTrackSucess;
            var mayListen = MayUseOrderChat && HandleGloblaLogInitialized && SecretOrderChatSwitchedOn;
            if (!mayListen)
            {
                orderListener?.Stop();
                orderListener = null;
            }
            else if (!wasListening && Reachable)
                orderListener = database.ListenForNew(NewestLines(OrderChat), HandleSecretOrderMessageReceived);
            yield return Wait.RealSeconds(mayListen && wasListening ? 2 * SecondsBetweenOrderChecks : SecondsBetweenOrderChecks);
        }
    }

    /// <summary>An allowance is "anything;muted;banned", where "1" is yes. Its existence alone admits the player.</summary>
    void OnSecretChatAllowChange(Node allowance)
    {
        var fields = allowance.ToString().Split(';');
        AllowedToChat = allowance.Exists;
        MutedFromChat = fields.ElementAtOrDefault(1) == "1";
        BannedFromChat = fields.ElementAtOrDefault(2) == "1";
        EnterSecretOrder();
    }

    /// <summary>
    /// Starts the order's chat, or asks to be let in. A player who is given the order's key has no stored rank that would have done it.
    /// </summary>
    public void EnterSecretOrder()
    {
        GlobalChatManager.instance?.CheckSecretOrderStatus();
        if (Packs.GetIapLevel < MyIAPManager.ChatRank)
            return;
        if (AllowedToChat)
            InitializeSecretOrderChat();
        else
            AskToJoinSecretOrder();
    }

    static Query NewestLines(string chat) => new(chat) { ByChild = "timestamp", Last = LinesAtTheStart };

    static void HandleMessageReceived(Node record)
    {
        if (record["message"].Text is { } message)
            GlobalChatManager.instance?.AddChatMsg(record["user"].Text ?? "", message);
    }

    void HandleSecretOrderMessageReceived(Node record)
    {
        if (!AllowedToChat || record["message"].Text is not { } message || orderLinesHeard.Contains(record.Key))
            return;
        orderLinesHeard.Enqueue(record.Key);
        if (orderLinesHeard.Count > 2 * LinesAtTheStart)
            orderLinesHeard.Dequeue();
        GlobalChatManager.instance?.AddSecretOrderChatMsg(record["user"].Text ?? "", message);
    }
}
