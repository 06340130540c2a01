using System.Globalization;

namespace Ferrowick;

/// <summary>The player's duels: how he goes into one, and what it leaves with him.</summary>
public sealed partial class MainBehaviour
{
    /// <summary>Fought today, but for those with a lord. Each makes him weaker in the next.</summary>
    public int maxDailyPvpBattle { get; set; }

    /// <summary>Won in the bar for the next duel, as added parts of an attribute.</summary>
    public Dictionary<string, float> activePvpBonuses { get; set; } = [];

    public List<string> knownVastoLords { get; set; } = [];
    public List<string> defeatedVastoLords { get; set; } = [];

    /// <summary>The pets that come along, as others read them.</summary>
    public string GetAllEquipedPetsString() =>
        string.Concat(
            petsSettings
                .Where(pet => pet.Value.Slot != 0)
                .Select(pet => string.Create(CultureInfo.InvariantCulture, $"{pet.Key};{pet.Value.Level};{pet.Value.Slot}|"))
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

    /// <summary>The duel is over: it counts, and its boosts are used up.</summary>
    /// <param name="hunted">there was a price on the opponent's head. He rests longer after it</param>
    public void EndDuel(Duel duel, DateTime now, bool hunted = false)
    {
        var opponent = duel.B.Player;
        var lord = duel.B.Lord != null;
        activePvpBonuses = [];
        if (!lord)
            maxDailyPvpBattle++;
        pvpHistorics.Add(
            new()
            {
                uid = opponent.uid,
                name = opponent.name,
                duelDate = now.AddHours(
                    lord ? 0
                    : hunted ? 6
                    : 1
                ),
                win = duel.Won,
            }
        );
        if (!duel.Won)
            return;
        if (lord && !defeatedVastoLords.Contains(opponent.uid))
            defeatedVastoLords.Add(opponent.uid);
        if (duel.A.HasPet(PetId.GoldenPig))
            FindCoins(World.Current.Device.Random.Value);
    }

    /// <summary>The golden pig has a nose for them.</summary>
    void FindCoins(float luck)
    {
        var coins =
            luck <= 0.01f ? 100
            : luck <= 0.1f ? 20
            : 0;
        if (coins == 0)
            return;
        Recieve("gold", coins);
        SaveGameManager.instance?.Save(uploadToCloud: true);
    }

    /// <summary>Gives the player the price on a head, "item;quantity" each. Answers the points among it: they are called meat.</summary>
    public int TakeBounty(IEnumerable<string> rewards)
    {
        var points = 0;
        foreach (var reward in rewards)
            World.Current.Try(
                () =>
                {
                    var parts = reward.Split(';');
                    if (reward.Contains("meat"))
                        points = int.Parse(parts[1], CultureInfo.InvariantCulture);
                    else if (items.TryGetValue(parts[0], out var item))
                        item.RecieveItem(int.Parse(parts[1], CultureInfo.InvariantCulture));
                },
                this
            );
        return points;
    }
}
