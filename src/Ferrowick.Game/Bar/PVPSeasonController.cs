using System.Globalization;
using Ferrowick.Cloud;
using static Ferrowick.BarPieces;

namespace Ferrowick;

/// <summary>
/// The running season as the bar's visitor meets it: how long it lasts, where he stands in it, and the question whether he joins.
/// It lives with the bar's screen, so nobody is asked who has not come to the bar.
/// </summary>
public sealed class PVPSeasonController() : Single<PVPSeasonController>("PVPSeasonController")
{
    const float CountdownPeriod = 60;

    Routine? loading;

    /// <summary>The player's "score;letter" when the season was loaded, or <see cref="PvpRank.Failed"/>. Empty until the answer has come.</summary>
    public string MyRank { get; private set; } = "";

    /// <summary>Two lines: the name of the season, and when it ends.</summary>
    public string timeToEndSeasonText { get; private set; } = "";

    /// <summary>The whole days that are left. Empty as long as no end is known.</summary>
    public string timeToEndStr { get; private set; } = "";

    static FirebaseManager Manager => FirebaseManager.instance!;

    /// <summary>The number in the name of a season.</summary>
    public static string NumberOf(string season) => season[(season.IndexOf('_') + 1)..];

    /// <summary>What a rank gets in the running season, without the entries that can't be read.</summary>
    public static List<BarReward> RewardsOf(string rank) =>
        BarReward.ReadAll(Season?[$"RankRewards/{rank.ToUpperInvariant()}"].ToString() ?? "");

    static Node? Season => Manager.seasonSnapshot?[Hub.DuelSeason];

    /// <summary>The key of the reason why a rank's reward can't be claimed, or none when it can.</summary>
    public static string? WhyNotClaimable(string rankToGet, string myRank)
    {
        if (Hub.HasClaimedSeasonReward(Hub.DuelSeason, rankToGet))
            return "already_get_pvp_reward";
        return PvpRank.RankIsSmallerOrEqual(myRank, rankToGet) ? null : "dont_has_required_rank";
    }

    public static bool CanClaimRankReward(string rankToGet, string myRank) => WhyNotClaimable(rankToGet, myRank) is null;

    protected override void OnCreated() => LoadSeason();

    /// <summary>Runs when the bar opens, and again when the operators begin another season.</summary>
    public void LoadSeason()
    {
        loading?.Stop();
        loading = Start(Load());
    }

    IEnumerator<Wait> Load()
    {
        timeToEndStr = "";
        timeToEndSeasonText = Say("season_end", "..", "..d ..h ..m");
        yield return Wait.Until(() => Manager.initializedDatabase && Manager.Reachable);

        Manager.ReadSeasons();
        var answered = false;
        Manager.PegarRankDoPlayer(
            Manager.GetUserID,
            rank =>
            {
                answered = true;
                MyRank = PvpRank.OrBeginner(rank);
                if (rank != PvpRank.Failed)
                    Hub.myPVPRankValues = MyRank;
            }
        );
        // Answers come in the order of their questions, so with the rank the fresh record is in as well.
        yield return Wait.Until(() => answered && Manager.seasonSnapshot is not null);

        var preferences = World.Current.Device.Preferences;
        var joined = Hub.DuelSeason.Length == 0 || preferences.Get(Hub.DuelSeason, 0) != 0;
        if (!joined && MyRank != PvpRank.Failed && BarScreenManager.instance is { closing: false })
            NewSeasonScreenManager.Show(() => preferences.Set(Hub.DuelSeason, 1));

        var end = EndOfSeason();
        while (end - World.Current.Device.Now() is { Ticks: > 0 } left)
        {
            timeToEndStr = left.Days.ToString(CultureInfo.InvariantCulture);
            timeToEndSeasonText = Say("season_end", NumberOf(Hub.DuelSeason), $"{left.Days:00}d {left.Hours:00}h {left.Minutes:00}m");
            yield return Wait.RealSeconds(CountdownPeriod);
        }
    }

    /// <summary>The start of the season's last date on the machine's clock. A date that can't be read lies in the past.</summary>
    static DateTime EndOfSeason() =>
        DateTime.TryParseExact(Season?["EndTime"].ToString(), "d/M/yyyy", CultureInfo.InvariantCulture, DateTimeStyles.None, out var end)
            ? end
            : DateTime.MinValue;
}
