namespace Ferrowick;

/// <summary>
/// Treasures that an event of the game puts on offer for a limited time. Each is offered once and can be taken twice; the champions'
/// treasures come back with every season of duels.
/// </summary>
public sealed partial class MainBehaviour
{
    public const int TakesPerOffer = 2;

    const int ChampionTreasures = 4;

    // How many conquered lands bring each dark treasure back.
    const int LandsForDarkTreasure1Again = 33;
    const int LandsForDarkTreasure2Again = 66;

    static readonly string[] duelRanks = ["f", "e", "d", "c", "b", "a", "s", "ss"];

    /// <summary>The offers whose time has been asked for. On a slow line the same event can come again meanwhile.</summary>
    readonly HashSet<string> beginningOffers = [];

    /// <summary>When each offer ends. The earliest date means never offered, and the latest date means closed for good.</summary>
    public Dictionary<string, DateTime> offerEnds { get; } = [];

    // Three treasures are offered a second time later in the game. These say that it has happened.
    public bool stolenTreasure1SecondTry { get; set; }
    public bool darkTreasure1SecondTry { get; set; }
    public bool darkTreasure2SecondTry { get; set; }

    public bool WasOffered(string offer) => OfferEnd(offer) != default;

    public bool IsOnOffer(string offer) => OfferEnd(offer) is var end && end != DateTime.MaxValue && end > World.Current.Device.Now();

    public DateTime OfferEnd(string offer) =>
        OfSeason(offer) is { } packs ? packs.Dates[packs.Ids.IndexOf(offer)] : offerEnds.GetValueOrDefault(offer);

    public TimeSpan OfferTimeLeft(string offer) => OfferEnd(offer) - World.Current.Device.Now();

    public int OfferTaken(string offer) =>
        OfSeason(offer) is { } packs ? packs.Counts[packs.Ids.IndexOf(offer)] : allBuyedIaps.Count(taken => taken.iapName == offer);

    public void EndOffer(string offer) => SetOfferEnd(offer, DateTime.MaxValue);

    /// <summary>
    /// Starts the offer unless it was made before. In sleep mode and while days are fast-forwarded, only its button appears.
    /// </summary>
    public void Offer(string offer)
    {
        if (beginningOffers.Contains(offer))
            return;
        if (ComesBack(offer))
            BringBack(offer);
        else if (WasOffered(offer))
            return;
        beginningOffers.Add(offer);
        var showsPopup = CanInteractWithButtons && !Sleeping && World.Current.TimeScale <= BattleBehaviour.FastestTimeScale;
        Start(TimeFetcher.GetTimeCoroutine(Begin, returnLocalTimeOnFailed: true));

        void Begin(DateTime now)
        {
            beginningOffers.Remove(offer);
            SetOfferEnd(offer, now.AddHours(FirebaseManager.instance?.GetPromotionalHour ?? FirebaseManager.UsualPromotion));
            if (showsPopup)
                Calls.OfferBegan(offer);
        }
    }

    /// <summary>Each duel rank above the lowest brings one more of the champions' treasures.</summary>
    /// <param name="myRank">"f" to "ss"</param>
    public void CheckOffers(string myRank)
    {
        var rank = Array.IndexOf(duelRanks, myRank.ToLowerInvariant());
        for (var treasure = 1; treasure <= Math.Min(rank, ChampionTreasures); treasure++)
            Offer($"{Champion}_{treasure}");
    }

    bool ComesBack(string offer) =>
        offer switch
        {
            FirstTreasure => !stolenTreasure1SecondTry
                && sharedWithFriend
                && totalNormalChestsOpened >= TreasureAgainAfter
                && !IsOnOffer(offer),
            "dark_treasure_1" => !darkTreasure1SecondTry && WasOffered(offer) && TotalConqueredLands >= LandsForDarkTreasure1Again,
            "dark_treasure_2" => !darkTreasure2SecondTry && TotalConqueredLands >= LandsForDarkTreasure2Again,
            _ => false,
        };

    /// <summary>Uses up the treasure's second chance, and forgets how often it was taken.</summary>
    void BringBack(string offer)
    {
        stolenTreasure1SecondTry |= offer == FirstTreasure;
        darkTreasure1SecondTry |= offer == "dark_treasure_1";
        darkTreasure2SecondTry |= offer == "dark_treasure_2";
        allBuyedIaps.RemoveAll(taken => taken.iapName == offer || taken.iapName == offer + "_ios");
    }

    (List<string> Ids, List<DateTime> Dates, List<int> Counts)? OfSeason(string offer) => offer.Contains(Champion) ? ChampionPacks : null;

    void SetOfferEnd(string offer, DateTime end)
    {
        if (!offer.Contains(Champion) || KeepChampionPacks() is not { } packs)
        {
            offerEnds[offer] = end;
            return;
        }

        // The record has an entry for each of the pack's two ids.
        for (var i = 0; i < packs.Ids.Count; i++)
            if (packs.Ids[i].StartsWith(offer, StringComparison.Ordinal))
                packs.Dates[i] = end;
    }
}
