namespace Ferrowick;

/// <summary>What the game asks about the world boss, and how a player who has joined gets back into the fight at the start.</summary>
public sealed partial class FirebaseManager
{
    const string JoinedBossAs = "JoinedBossAs";

    /// <summary>The player's key in the world boss's room, with his present name.</summary>
    public string NewBossRoomKey => $"{GetUserID};{GetUserName}";

    /// <summary>The key with which he last joined. His damage is found under it, also when he has changed his name since.</summary>
    public string BossRoomKey
    {
        get =>
            device.Preferences.Get(JoinedBossAs).Split(';') is [var uid, var name] && uid == GetUserID
                ? $"{uid};{ValidadeName(name)}"
                : NewBossRoomKey;
        set => device.Preferences.Set(JoinedBossAs, value);
    }

    /// <summary>Whether the cloud says that the fight is on. While it is, the button on the main screen shows a flame.</summary>
    static bool isBossStarted
    {
        set => MainCanvas.instance?.topView.globalBossFire.Active = value;
    }

    /// <summary>A flag that is missing, is no truth value or cannot be read counts as false.</summary>
    public void IsBossStarted(Action<bool> started) => database.Get(BossRoom.BossStarted, flag => started(flag?.Truth == true));

    /// <summary>Whether the player takes part in the running or the coming fight. Null when the cloud gave no answer.</summary>
    void IsJoinedBoss(Action<bool?> joined) =>
        database.Get(
            $"{BossRoom.Players}/{BossRoomKey}",
            entry =>
            {
                if (entry is null)
                {
                    joined(null);
                    return;
                }
                var total = BossRoom.ParseDamage(entry.ToString());
                // Damage stays in the room after a fight, so it only counts while one is on.
                if (total > 1)
                    database.Get(BossRoom.BossStarted, flag => joined(flag is null ? null : flag.Truth == true));
                else
                    joined(total == 1);
            }
        );

    /// <summary>Reads the boss who is selected in the room. Null when the cloud gave no answer.</summary>
    public void GetCurrentBossInfo(Action<GlobalBossSettings?> answer) =>
        database.Get(
            BossRoom.CurrentSelectedBoss,
            selected =>
            {
                if (selected is null)
                {
                    answer(null);
                    return;
                }
                // The key becomes a part of a path and of a file's name. A room without a selected boss gets a nameless one.
                var key = ValidadeName(ForeignText.Name(selected.ToString())) is { Length: > 0 } clean ? clean : "unknown";
                database.Get($"{BossRoom.Bosses}/{key}", record => answer(record is null ? null : new(key, record)));
            }
        );

    IEnumerator<Wait> CheckBossJoin()
    {
        database.Listen(BossRoom.BossStarted, flag => isBossStarted = flag.Truth == true);

        // The gate asks for the player's progress and the operators' switches, so both must have arrived.
        yield return Wait.Until(() => LoadingScreenManager.instance is null && WorldEventsSnapshot is not null);
        bool? joined = null;
        while (joined is null)
        {
            var answered = false;
            IsJoinedBoss(answer =>
            {
                joined = answer;
                answered = true;
            });
            yield return Wait.Until(() => answered);
            if (joined is null)
                yield return Wait.RealSeconds(BetweenTries);
        }
        if (joined == false)
            yield break;
        yield return Wait.Until(() => Hub.CanInteractWithButtons && Reachable);
        MainCanvas.instance?.ShowGlobalBoss(silentInit: true);
    }
}
