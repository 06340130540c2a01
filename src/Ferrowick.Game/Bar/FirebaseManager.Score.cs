namespace Ferrowick;

/// <summary>How a duel went, as its result screen tells it.</summary>
/// <param name="Points">gained or lost, without <paramref name="ExtraScore"/>. None when a score could not be read</param>
/// <param name="ExtraScore">the bounty for a wanted opponent</param>
public sealed record PvpResult(bool Won, int? Points, int ExtraScore, bool DevilFruit);

/// <summary>The duellists' scores in the cloud. A score that could not be read is never written over.</summary>
public sealed partial class FirebaseManager
{
    const string PvpScores = "000-PVPTop";
    const float DevilFruitChance = 0.0005f;
    const float PrimordialEggChance = 0.001f;
    const int MeatIcons = 10;

    // In seconds.
    const float AfterFruit = 0.5f;
    const float BeforeLossShows = 1;

    /// <summary>False from the end of a duel until its result has been shown. The duel's screen waits for it.</summary>
    public bool sendPvpScoreFinished { get; private set; } = true;

    /// <summary>Answers with a player's "score;letter", with "" when he has none yet, or with <see cref="PvpRank.Failed"/>.</summary>
    public void PegarRankDoPlayer(string userId, Action<string> callback)
    {
        var id = ValidadeName(userId);
        if (!ValidUser || !initialized)
            callback(PvpRank.Failed);
        else if (id.Length == 0)
            callback("");
        else
            database.Get($"{PvpScores}/{id}", rank => callback(rank?.ToString() ?? PvpRank.Failed));
    }

    /// <summary>Writes the player's new score after a duel, and hands out what a win may drop.</summary>
    /// <param name="playerBuid">empty for a made-up opponent, who counts as being of the player's rank</param>
    /// <param name="showResult">opens the result screen, as soon as the points are known</param>
    public void SendPVPScore(string playerAuid, string playerBuid, bool playerAWin, int extraScore, Action<PvpResult> showResult) =>
        Start(UpdateScore(playerAuid, playerBuid, playerAWin, playerAWin ? extraScore : 0, showResult));

    IEnumerator<Wait> UpdateScore(string me, string opponent, bool won, int extraScore, Action<PvpResult> showResult)
    {
        string? mine = null;
        string? his = null;
        (int Points, PvpRank Rank)? change;
        sendPvpScoreFinished = false;
        try
        {
            PegarRankDoPlayer(me, rank => mine = rank);
            if (opponent.Length > 0)
                PegarRankDoPlayer(opponent, rank => his = rank);
            yield return Wait.Until(() => mine != null && (his != null || opponent.Length == 0));

            change = PvpRank.After(won, mine!, his, extraScore);
            if (change is { Rank: var newRank })
                WriteScore(me, newRank);
            var devilFruit = won && device.Random.Value <= DevilFruitChance;
            var egg = won && device.Random.Value <= PrimordialEggChance;
            if (egg)
                Hub.QueuePrimordialEgg();

            World.Current.Try(() => showResult(new(won, change?.Points - extraScore, extraScore, devilFruit)), this);
            yield return Wait.RealSeconds(devilFruit ? DuelResult.StaysWithFruit : DuelResult.Stays);
            if (devilFruit)
            {
                var screen = WinDevilFruit();
                yield return Wait.Until(() => screen.OrNone() is null);
                yield return Wait.RealSeconds(AfterFruit);
            }
            if (egg)
                Hub.AnnouncePrimordialEgg();
        }
        finally
        {
            sendPvpScoreFinished = true;
        }

        if (change is not { Rank: var rank })
            OnlineGate.ShowNoAnswer();
        else if (won)
            ShowGainedScore(PvpRank.Read(mine!)!.Value.Letter, rank);
        else
            After(World.Current.Real, BeforeLossShows, () => BarScreenManager.instance?.ShowLostScore(rank.Score));
    }

    static FruitOpenScreenManager? WinDevilFruit() => FruitOpenScreenManager.Show("PVP_DROP");

    static void ShowGainedScore(string oldLetter, PvpRank rank)
    {
        BarScreenManager.instance?.ShowScore(rank.Score);
        MainCanvas.instance!.ShowWinEffect("meat", MeatIcons, Landed);

        void Landed()
        {
            BarScreenManager.instance?.UpdateFameSum(rank.Score);
            if (PvpRank.RankIncreased(oldLetter, rank.Letter))
                PromotedScreenManager.Show(rank.Letter);
        }
    }

    /// <summary>A duel that was walked out of counts as lost. Until that is written it stays owed, also over a restart.</summary>
    public void SendPVPScorePenallity(string playerAuid) =>
        PegarRankDoPlayer(
            playerAuid,
            stored =>
            {
                if (PvpRank.After(won: false, stored, his: null) is { Rank: var rank })
                    WriteScore(playerAuid, rank, SettlePenalty);
            }
        );

    static void SettlePenalty(bool written)
    {
        if (!written)
            return;
        Hub.SetPvpPenalty(false);
        SaveGameManager.instance?.Save(uploadToCloud: true, forceUpload: true);
    }

    /// <summary>Only the signed-in player's own score is ever written.</summary>
    void WriteScore(string userId, PvpRank rank, Action<bool>? written = null)
    {
        if (ValidUser && userId == GetUserID)
            database.Set($"{PvpScores}/{userId}", rank.ToString(), written);
    }
}
