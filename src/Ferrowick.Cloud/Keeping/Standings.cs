using System.Globalization;
using System.Numerics;
using static Ferrowick.Cloud.RoomKeeper;

namespace Ferrowick.Cloud;

/// <summary>Who stands where in the fight against the world boss, by the damage that the games have reported.</summary>
sealed class Standings
{
    /// <summary>The total of one who has joined and dealt no damage yet. An onlooker's is 0.</summary>
    public const int Joined = 1;

    /// <summary>What a game writes as its own place until the keeper has ranked it.</summary>
    public const long Unranked = 999_999;

    /// <summary>As many as the game reads. A late game deals damage of far more digits than any number type has.</summary>
    const int MostDigits = 2000;
    const int TopPlaces = 3;
    const string EmptyPlace = "0";

    readonly Records records;
    readonly List<Fighter> fighters;

    /// <summary>An id has one place, that of its highest total, under however many names it has reported.</summary>
    public Standings(Records records)
    {
        this.records = records;
        Dictionary<string, Fighter> best = [];
        foreach (var entry in records.Walk(Players))
        {
            var fighter = new Fighter(entry.Key, IdOf(entry.Key), DamageOf(entry));
            var counts = fighter.Id.Length > 0 && fighter.Damage >= Joined;
            if (counts && !(best.GetValueOrDefault(fighter.Id)?.Damage >= fighter.Damage))
                best[fighter.Id] = fighter;
        }
        fighters = [.. best.Values.OrderByDescending(fighter => fighter.Damage).ThenBy(fighter => fighter.Key, StringComparer.Ordinal)];
    }

    /// <summary>Everybody who has dealt damage, with his place.</summary>
    public IEnumerable<(string Id, int Place)> Deserving =>
        fighters.TakeWhile(fighter => fighter.Damage > Joined).Select((fighter, index) => (fighter.Id, index + 1));

    /// <summary>What has to be written so that places and top three are right.</summary>
    public Changes Changes()
    {
        var changes = new Changes();
        foreach (var (index, fighter) in fighters.Index())
            changes[$"{Positions}/{fighter.Key}"] = index + 1L;

        var ranked = fighters.Select(fighter => fighter.Id).ToHashSet();
        foreach (var place in records.Walk(Positions))
        {
            var path = $"{Positions}/{place.Key}";
            if (changes.TryGetValue(path, out var wanted))
            {
                if (wanted!.Equals(place.Value))
                    changes.Remove(path);
            }
            else if (ranked.Contains(IdOf(place.Key)) || place.Whole != Unranked)
                changes[path] = null;
        }

        var tops = records.Get(Tops);
        for (var place = 1; place <= TopPlaces; place++)
        {
            var key = place.ToString(CultureInfo.InvariantCulture);
            var card =
                fighters.ElementAtOrDefault(place - 1) is { } fighter && fighter.Damage > Joined
                    ? string.Create(CultureInfo.InvariantCulture, $"{fighter.Key};{fighter.Damage}")
                    : EmptyPlace;
            changes.SetIfOther($"{Tops}/{key}", tops[key], card);
        }
        return changes;
    }

    /// <summary>A key is an id, ";" and a name. Any other belongs to nobody.</summary>
    static string IdOf(string key) => key.Split(';') is [var id, _] ? id : "";

    static BigInteger DamageOf(Node entry) =>
        entry.ToString() is { Length: <= MostDigits } text
        && BigInteger.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var damage)
            ? damage
            : 0;

    sealed record Fighter(string Key, string Id, BigInteger Damage);
}
