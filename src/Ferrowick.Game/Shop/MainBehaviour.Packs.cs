namespace Ferrowick;

/// <summary>Which packs the player has taken, and what follows from it for the next one.</summary>
public sealed partial class MainBehaviour
{
    const string FirstSeason = "Season_1";
    const string Champion = "champion_treasure";

    public List<BuyedIap> allBuyedIaps { get; set; } = [];

    /// <summary>
    /// The daily, weekly and monthly packs by the key of their period. An id stands there once for each time it was taken.
    /// </summary>
    public Dictionary<string, List<string>> buyiedPacks { get; set; } = [];

    /// <summary>Packs for champions by season: their ids, when the offers end, and how often each was taken.</summary>
    public Dictionary<string, (List<string> Ids, List<DateTime> Dates, List<int> Counts)> allBuyedResetableIaps { get; set; } = [];

    /// <summary>The running season of duels, such as "Season_2". It is empty as long as the cloud has not named one.</summary>
    public string DuelSeason { get; set; } = "";

    public int TakenThisPeriod(string iap) =>
        PackPeriod.Of(iap) is { } period && buyiedPacks.TryGetValue(period.key, out var taken) ? taken.Count(id => id == iap) : 0;

    public bool HasTaken(string iap) => allBuyedIaps.Exists(taken => taken.iapName == iap);

    /// <summary>Whether the next take of the pack is a first one: ever, in this period, or in this season of duels.</summary>
    public bool FirstBuy(string iap)
    {
        var season = DuelSeason;
        if (iap.Contains(Champion) && season.Length > 0 && season != FirstSeason)
            return !allBuyedResetableIaps.TryGetValue(season, out var packs)
                || !packs.Ids.Zip(packs.Counts).Any(pack => pack.First == iap && pack.Second > 0);
        if (allBuyedIaps.Count == 0)
            return true;
        if (iap.Contains(Champion) && season.Length == 0)
            return false;
        if (PackPeriod.KindOf(iap) is null)
            return !HasTaken(iap);
        return PackPeriod.Of(iap) != null && TakenThisPeriod(iap) == 0;
    }

    /// <summary>Counts a take in the pack's period or season, if it has one.</summary>
    public void CountPack(string iap)
    {
        if (PackPeriod.Of(iap) is { } period)
        {
            if (!buyiedPacks.TryGetValue(period.key, out var taken))
                buyiedPacks[period.key] = taken = [];
            taken.Add(iap);
        }
        if (iap.Contains(Champion) && Pack.Find(iap) is { } pack && KeepChampionPacks() is { } packs)
            for (var i = 0; i < packs.Ids.Count; i++)
                if (packs.Ids[i] == pack.id_android || packs.Ids[i] == pack.id_ios)
                    packs.Counts[i]++;
    }

    /// <summary>The record of the running season. There is none in the first season, or while no season is known.</summary>
    (List<string> Ids, List<DateTime> Dates, List<int> Counts)? ChampionPacks
    {
        get
        {
            var season = DuelSeason;
            if (season is "" or FirstSeason)
                return null;
            if (allBuyedResetableIaps.TryGetValue(season, out var packs))
                return packs;
            var champions = PackTable.Rows.Where(pack => pack.id_android.Contains(Champion)).ToList();
            List<string> ids = [.. champions.Select(pack => pack.id_android), .. champions.Select(pack => pack.id_ios)];
            return (ids, [.. ids.Select(_ => DateTime.MinValue)], [.. ids.Select(_ => 0)]);
        }
    }

    /// <summary><see cref="ChampionPacks"/> for a caller that is about to change them: from now on they are part of the save.</summary>
    (List<string> Ids, List<DateTime> Dates, List<int> Counts)? KeepChampionPacks()
    {
        if (ChampionPacks is not { } packs)
            return null;
        allBuyedResetableIaps[DuelSeason] = packs;
        return packs;
    }
}
