using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>How a duel went, as its result screen tells it.</summary>
/// <param name="Points">gained or lost, without <paramref name="ExtraScore"/>. None when a score could not be read</param>
/// <param name="ExtraScore">the bounty for a wanted opponent</param>
public sealed record PvpResult(bool Won, int? Points, int ExtraScore, bool DevilFruit);

/// <summary>The duellists' scores in the cloud. Without an answer about the old score no new one is written.</summary>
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

    static string ScoreOf(string userId) => $"{PvpScores}/{ValidadeName(userId)}";

    /// <summary>
    /// Answers with a player's "score;letter", with "" when he has none yet, or with <see cref="PvpRank.Failed"/>.
    /// A score of his own that is still on its way to the cloud counts already.
    /// </summary>
    public void PegarRankDoPlayer(string userId, Action<string> callback)
    {
        if (!ValidUser || !initialized)
            callback(PvpRank.Failed);
        else if (ValidadeName(userId).Length == 0)
            callback("");
        else
            database.Get(ScoreOf(userId), Told);

        void Told(Node? stored)
        {
            var rank = outbox[ScoreOf(userId)] ?? stored?.ToString() ?? PvpRank.Failed;
            var isOwn = userId == GetUserID;
            if (isOwn && HasForgottenRank(rank))
            {
                rank = LastRankAtHome;
                outbox.Set(ScoreOf(userId), rank);
            }
            if (isOwn && rank != PvpRank.Failed)
                NoteRank(rank);
            callback(rank);
        }
    }

    /// <summary>Counts a duel into the player's score, and hands out what a win may drop.</summary>
    /// <param name="playerBuid">empty for a made-up opponent, who counts as being of the player's rank</param>
    /// <param name="showResult">opens the result screen, as soon as the points are known or the cloud has failed to answer</param>
    public void SendPVPScore(string playerAuid, string playerBuid, bool playerAWin, int extraScore, Action<PvpResult> showResult)
    {
        var opponent = IsPlayerId(playerBuid) ? playerBuid : "";
        var duel = new OwedDuel(playerAuid, opponent, playerAWin, playerAWin ? extraScore : 0);
        Owe(duel);
        device.Preferences.Save();
        Start(ShowOutcome(duel, showResult));
    }

    IEnumerator<Wait> ShowOutcome(OwedDuel duel, Action<PvpResult> showResult)
    {
        (int Points, PvpRank Rank)? outcome;
        sendPvpScoreFinished = false;
        try
        {
            yield return Wait.Until(() => duel.Outcome is not null || duel.IsLate);
            outcome = duel.Outcome;

            var devilFruit = duel.Won && device.Random.Value <= DevilFruitChance;
            var egg = duel.Won && device.Random.Value <= PrimordialEggChance;
            if (egg)
                Hub.QueuePrimordialEgg();

            World.Current.Try(() => showResult(new(duel.Won, outcome?.Points - duel.Extra, duel.Extra, devilFruit)), this);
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

        if (outcome is not var (points, rank))
            OnlineGate.ShowPointsFollow();
        else if (duel.Won)
            ShowGainedScore(rank.Score - points, rank.Score);
        else
            After(World.Current.Real, BeforeLossShows, () => BarScreenManager.instance?.ShowLostScore(rank.Score));
    }

    static FruitOpenScreenManager? WinDevilFruit() => FruitOpenScreenManager.Show("PVP_DROP");

    static void ShowGainedScore(int before, int score)
    {
        BarScreenManager.instance?.ShowScore(score);
        MainCanvas.instance!.ShowWinEffect("meat", MeatIcons, Landed);

        void Landed()
        {
            BarScreenManager.instance?.UpdateFameSum(score);
            var letter = PvpRank.GetRankByScore(score);
            if (PvpRank.RankIncreased(PvpRank.GetRankByScore(before), letter))
                instance!.Start(Promote(letter));
        }
    }

    /// <summary>Somebody in a hurry is in his next duel before the icons have landed. He is promoted after it.</summary>
    static IEnumerator<Wait> Promote(string letter)
    {
        while (MainCanvas.instance is { IsEngrossed: true })
            yield return Wait.Frame;
        PromotedScreenManager.Show(letter);
    }

    /// <summary>A duel that was walked out of counts as lost.</summary>
    void SendPVPScorePenallity(string playerAuid)
    {
        Owe(new(playerAuid, opponent: "", won: false, extra: 0));
        Hub.SetPvpPenalty(false);
        SaveGameManager.instance?.Save(uploadToCloud: true, forceUpload: true);
    }
}
