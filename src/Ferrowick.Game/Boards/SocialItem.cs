using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>What a ranking counts.</summary>
public enum RankingKind
{
    Fame,
    Days,
    Boss,
}

/// <summary>
/// One row of a <see cref="RankingList"/>: who stands at a place, and with what value. The row has a card only while it is near the view.
/// It reads its player then, and a row of the world boss follows his damage for as long as the card is there.
/// </summary>
public sealed class SocialItem
{
    /// <summary>A row waits this long before it reads, so that rows that are only scrolled past ask the cloud for nothing.</summary>
    const float SecondsBeforeReading = 0.05f;

    const float SecondsBetweenTries = 3;

    readonly int expeditionID;

    /// <summary>His key in the world boss's room: his id, ";" and his name.</summary>
    readonly string pInfo;
    PlayerCard? screen;
    Listener? damageListener;
    bool reading;

    SocialItem(RankingKind kind, string uid, int rank, int expeditionID = 0, string roomKey = "")
    {
        Kind = kind;
        pUid = uid;
        pRank = rank;
        this.expeditionID = expeditionID;
        pInfo = roomKey;
    }

    public RankingKind Kind { get; }
    public string pUid { get; }

    /// <summary>Its place in the list, counted from 0.</summary>
    public int pRank { get; }

    /// <summary>The player's record. Null until everything that the card shows has arrived.</summary>
    public SocialPlayer? player { get; private set; }

    /// <summary>His fame, day or damage, as the card shows it.</summary>
    public string Value { get; private set; } = "";

    /// <summary>A record that still has the player's old name is not marked as his.</summary>
    public bool IsOwn => pUid == Manager.GetUserID && player?.name == ForeignText.Name(Hub.playerName);
    public bool tracking => damageListener != null;

    static FirebaseManager Manager => FirebaseManager.instance!;

    /// <summary>A row of the fame board, or of a region's board of days.</summary>
    public static SocialItem GetPlayerInfo(string uid, int rank, int expeditionID, bool isDayPoints) =>
        new(isDayPoints ? RankingKind.Days : RankingKind.Fame, uid, rank, expeditionID);

    /// <summary>A row of the world boss's list.</summary>
    /// <param name="totalDamage">digits, or words that stand in until the damage is known</param>
    /// <param name="entireUserInfo">his key in the room</param>
    public static SocialItem GetPlayerInfoForBoss(string uid, int rank, string totalDamage, string entireUserInfo) =>
        new(RankingKind.Boss, uid, rank, roomKey: string.Join(';', entireUserInfo.Split(';', 2).Select(FirebaseManager.ValidadeName)))
        {
            Value = ShortDamage(totalDamage) ?? ForeignText.Name(totalDamage),
        };

    /// <param name="known">the records that the list has read so far; this row adds its own</param>
    internal void Show(PlayerCard card, Dictionary<string, SocialPlayer> known)
    {
        screen = card;
        if (Kind == RankingKind.Boss)
            player ??= known.GetValueOrDefault(pUid);
        if (player != null)
            Build(fadesIn: false);
        else
            card.After(World.Current.Real, SecondsBeforeReading, () => Read(known));
    }

    internal void Hide()
    {
        TrackState(false);
        screen?.Destroy();
        screen = null;
    }

    /// <summary>A row without a record stays as it is, and tries again when it next comes into view.</summary>
    void Read(Dictionary<string, SocialPlayer> known)
    {
        if (reading || player != null || screen is not { } card)
            return;
        reading = true;
        Manager.PegarInformacoesDoPlayer(
            pUid,
            card,
            record =>
            {
                // The card may have gone before the answer came, and a new one waits for it.
                if (record == null && card.Destroyed)
                    ReadLater();
                else if (record == null)
                    reading = false;
                else if (Kind == RankingKind.Boss)
                    Arrive(record, Value);
                else
                    Manager.PegarFamaDoPlayerNoPlacar(
                        pUid,
                        score =>
                        {
                            if (score is { } read)
                                Arrive(record, ArenaStage.Short(read));
                            else
                                ReadLater();
                        },
                        expeditionID,
                        isDayPontuation: Kind == RankingKind.Days
                    );
            }
        );

        void ReadLater()
        {
            reading = false;
            screen?.After(World.Current.Real, SecondsBetweenTries, () => Read(known));
        }

        void Arrive(SocialPlayer record, string value)
        {
            player = known[pUid] = record;
            Value = value;
            Build(fadesIn: true);
        }
    }

    void Build(bool fadesIn)
    {
        if (screen == null)
            return;
        screen.Build(this, fadesIn);
        TrackState(Kind == RankingKind.Boss);
    }

    void TrackState(bool startTrack)
    {
        damageListener?.Stop();
        damageListener = startTrack ? Manager.database.Listen($"{BossRoom.Players}/{pInfo}", OnUserChangeValue) : null;
    }

    void OnUserChangeValue(Node damage)
    {
        if (ShortDamage(damage.ToString()) is not { } value)
            return;
        Value = value;
        screen?.Pop(value);
    }

    static string? ShortDamage(string digits) => BossRoom.TryParseDamage(digits) is { } damage ? ArenaStage.Short(damage) : null;
}
