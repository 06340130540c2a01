using System.Globalization;
using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>
/// The running season of the bar: how long it lasts, where the player stands in it, and the invitation to join it.
/// He is invited at every start until he has joined, but not before the bar is open to him.
/// </summary>
public sealed class PVPSeasonController() : Single<PVPSeasonController>("PVPSeasonController")
{
    const float CountdownPeriod = 1;

    Routine? loading;
    Routine? inviting;

    /// <summary>The player's "score;letter" as last loaded, or <see cref="PvpRank.Failed"/>. Empty until the answer has come.</summary>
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

    /// <summary>Runs whenever the cloud names the running season, which it first does at the start, and when the bar opens.</summary>
    public void LoadSeason()
    {
        loading?.Stop();
        inviting?.Stop();
        MyRank = "";
        timeToEndStr = "";
        timeToEndSeasonText = Translate("season_end", "..", "..d ..h ..m");
        loading = Start(Load());
    }

    IEnumerator<Wait> Load()
    {
        yield return Wait.Until(() => Manager.initializedDatabase && FirebaseManager.CloudAnswers);
        Manager.ReadSeasons();
        yield return Wait.Until(() => SaveGameManager.instance is { AllOk: true } && Hub.MayVisitBar && Manager.Reachable);

        // Answers come in the order of their questions, so with the rank the fresh record is in as well.
        string? rank = null;
        Manager.PegarRankDoPlayer(Manager.GetUserID, answer => rank = answer);
        yield return Wait.Until(() => rank is not null);
        MyRank = PvpRank.OrBeginner(rank!);
        if (MyRank != PvpRank.Failed)
            Hub.myPVPRankValues = MyRank;

        yield return Wait.Until(() => Manager.seasonSnapshot is not null);
        inviting = Start(InviteToJoin());

        var end = EndOfSeason();
        while (end - World.Current.Device.Now() is { Ticks: > 0 } left)
        {
            timeToEndStr = left.Days.ToString(CultureInfo.InvariantCulture);
            timeToEndSeasonText = Translate("season_end", NumberOf(Hub.DuelSeason), $"{left.Days:00}d {left.Hours:00}h {left.Minutes:00}m");
            yield return Wait.RealSeconds(CountdownPeriod);
        }
    }

    /// <summary>The invitation interrupts nothing: it waits until the player looks at the town or at the bar.</summary>
    static IEnumerator<Wait> InviteToJoin()
    {
        yield return Wait.Until(() => HasJoined || PlayerIsFree);
        if (!HasJoined)
            NewSeasonScreenManager.Show(() => World.Current.Device.Preferences.Set(Hub.DuelSeason, 1));
    }

    static bool HasJoined => Hub.DuelSeason.Length == 0 || World.Current.Device.Preferences.Get(Hub.DuelSeason, 0) != 0;

    static bool PlayerIsFree =>
        LoadingScreenManager.instance is null
        && Hub is { Sleeping: false, ComicShown: false }
        && MainCanvas.instance is { IsEngrossed: false, priotyScreens: [] or [.., BarScreenManager { closing: false }] };

    /// <summary>The start of the season's last date on the machine's clock. A date that can't be read lies in the past.</summary>
    static DateTime EndOfSeason() =>
        DateTime.TryParseExact(Season?["EndTime"].ToString(), "d/M/yyyy", CultureInfo.InvariantCulture, DateTimeStyles.None, out var end)
            ? end
            : DateTime.MinValue;
}
