using System.Globalization;

namespace Ferrowick;

/// <summary>The player's duels: how he goes into one, and what it leaves with him.</summary>
public sealed partial class MainBehaviour
{
    const int HoursAhead = 1;
    const int HoursAheadWhenHunted = 6;
    const int FoundCoinIcons = 10;

    /// <summary>Seconds for which the duel's screen stays under the result of a fight with a lord.</summary>
    const float LordsResultShown = 1.5f;

    /// <summary>The duels fought today, not counting those with a lord. Each makes the player weaker in the next.</summary>
    public int maxDailyPvpBattle { get; set; }

    /// <summary>Won in the bar for the next duel, as added parts of an attribute.</summary>
    public Dictionary<string, float> activePvpBonuses { get; set; } = [];

    public List<string> knownVastoLords { get; set; } = [];
    public List<string> defeatedVastoLords { get; set; } = [];

    /// <summary>The pets that come along, as others read them.</summary>
    public string GetAllEquipedPetsString() =>
        string.Join(
            '|',
            petsSettings
                .Where(pet => pet.Value.Slot != 0)
                .Select(pet => string.Create(CultureInfo.InvariantCulture, $"{pet.Key};{pet.Value.Level};{pet.Value.Slot}"))
        );

    public Duel OpenDuel(SocialPlayer opponent, int? hisDuelsToday = null)
    {
        if (VastoLord.Rows.ContainsKey(opponent.uid) && !knownVastoLords.Contains(opponent.uid))
            knownVastoLords.Add(opponent.uid);
        return new(
            FirebaseManager.instance!.GetMyOwnSocial(),
            opponent,
            World.Current.Device.Random,
            maxDailyPvpBattle,
            hisDuelsToday,
            activePvpBonuses
        );
    }

    // Walking out

    /// <summary>A duel for points runs. Whoever leaves the game now has walked out of it.</summary>
    public bool Duelling { get; set; }

    /// <summary>The window is hidden or closed. A running duel will cost points, unless the player comes back to it.</summary>
    /// <param name="forGood">The game closes, so the duel also counts as one of the day's.</param>
    void LeaveDuel(bool forGood)
    {
        if (!Duelling)
            return;
        SetPvpPenalty(true);
        if (forGood)
            maxDailyPvpBattle = Math.Min(maxDailyPvpBattle + 1, DuelsADay);
    }

    void ReturnToDuel()
    {
        if (Duelling)
            SetPvpPenalty(false);
    }

    // The end

    /// <summary>All that follows a duel which was fought to its end. The routine is over when the result has been shown.</summary>
    /// <param name="hunted">There was a price on the opponent's head.</param>
    public IEnumerator<Wait> SettleDuel(Duel duel, bool hunted)
    {
        CountDuel(duel);

        // The time and the score are asked for at once: on a slow line each question alone is a long wait.
        var recorded = Start(TimeFetcher.GetUtcTimeCoroutine(now => RecordDuel(duel, now, hunted), noFail: false));
        if (duel.B.Lord is not null)
        {
            yield return Wait.For(recorded);
            Calls.DuelEnded(new(duel.Won, Points: null, ExtraScore: 0, DevilFruit: false), true);
            yield return Wait.Seconds(LordsResultShown);
            yield break;
        }
        var cloud = FirebaseManager.instance!;
        var extraScore = hunted && duel.Won ? TakeBounty(BountyBoard.Rewards) : 0;
        cloud.SendPVPScore(cloud.GetUserID, duel.B.Player.uid, duel.Won, extraScore, result => Calls.DuelEnded(result, false));
        yield return Wait.For(recorded);
        yield return Wait.Until(() => cloud.sendPvpScoreFinished);
    }

    /// <summary>The duel's boosts are used up, and it is one of the day's unless it was against a lord.</summary>
    public void CountDuel(Duel duel)
    {
        activePvpBonuses = [];
        if (duel.B.Lord is null)
            maxDailyPvpBattle++;
    }

    /// <summary>Writes the duel into the player's history, and gives him what the win itself is worth.</summary>
    /// <param name="now">The cloud's time. The entry of a duel with a player is dated ahead, which lengthens his cooldown.</param>
    public void RecordDuel(Duel duel, DateTime now, bool hunted = false)
    {
        var opponent = duel.B.Player;
        var lord = duel.B.Lord is not null;
        var hours = hunted ? HoursAheadWhenHunted : HoursAhead;
        pvpHistorics.Add(
            new()
            {
                uid = opponent.uid,
                name = opponent.name,
                duelDate = lord ? now : now.AddHours(hours),
                win = duel.Won,
            }
        );
        if (duel.Won && lord && !defeatedVastoLords.Contains(opponent.uid))
            defeatedVastoLords.Add(opponent.uid);
        if (duel.Won && duel.A.HasPet(PetId.GoldenPig))
            FindCoins(World.Current.Device.Random.Value);
        SaveGameManager.instance?.Save(uploadToCloud: true);
    }

    /// <summary>After a win the golden pig finds 100 coins once in a hundred times, and 20 coins nine times.</summary>
    void FindCoins(float luck)
    {
        var coins = luck switch
        {
            <= 0.01f => 100,
            <= 0.1f => 20,
            _ => 0,
        };
        if (coins == 0)
            return;
        EarnCoins(coins);
        Calls.WinEffect("coin", FoundCoinIcons);
    }

    /// <summary>
    /// Gives the player the price on a head, "item;quantity" each, and answers the points among it, which are called meat.
    /// A reward that cannot be read is logged, and the others are still given.
    /// </summary>
    public int TakeBounty(IEnumerable<string> rewards)
    {
        var points = 0;
        foreach (var reward in rewards)
        {
            try
            {
                var parts = reward.Split(';');
                if (reward.Contains("meat"))
                    points = int.Parse(parts[1], CultureInfo.InvariantCulture);
                else if (items.TryGetValue(parts[0], out var item))
                    item.RecieveItem(int.Parse(parts[1], CultureInfo.InvariantCulture));
            }
            catch (Exception error)
            {
                World.Current.Report(new InvalidDataException($"MANUAL: Item '{reward}' dont exist. {error.Message}", error), this);
            }
        }
        SaveGameManager.instance?.Save(uploadToCloud: false);
        return points;
    }
}
