using static Ferrowick.Rarity;

namespace Ferrowick;

/// <summary>Who can be in a hero chest, and how likely: each hero of a rarity weighs the same.</summary>
public static class ChestTable
{
    // csharpier-ignore
    static readonly (Rarity Rarity, string Heroes)[] rows =
    [
        (NORMAL,     "mendigo ladrao fazendeiro vaca andarilho vaso duelista prisioneiro gato peixe troll cacador babyorc filhorei saitama galinha humunculus"),
        (RARO,       "pescador mago lenhador ogro mordomo buda zoro dorime raphaela adao cenoura mestre"),
        (SUPER_RARO, "cagado tartaruga gata sucubus anaoaventureiro cacto morte primomimic tubarao"),
        (ULTRA_RARO, "anjo juggermon mimic gon saton reidemonio sabedoria"),
        (LENDARIO,   "meruem deuscosmos igris overlord"),
    ];

    /// <summary>The weight of one hero, by chest and rarity.</summary>
    // csharpier-ignore
    static readonly Dictionary<ChestType, int[]> weights = new()
    {
        [ChestType.Normal]    = [2500, 175,  50,  4,  1],
        [ChestType.Rare]      = [1000, 750, 150,  8,  1],
        [ChestType.Legendary] = [ 500, 400, 250, 30, 10],
    };

    public static IReadOnlyList<(string Hero, int Weight)> Of(ChestType kind) => chests[kind];

    static readonly Dictionary<ChestType, (string, int)[]> chests = Enum.GetValues<ChestType>().ToDictionary(kind => kind, Fill);

    /// <summary>In the common chest the super rare "primomimic" stands among the rare heroes and has their weight.</summary>
    static (string, int)[] Fill(ChestType kind)
    {
        var heroes = rows.SelectMany(row => row.Heroes.Split(' ').Select(name => (Name: name, row.Rarity))).ToList();
        if (kind == ChestType.Normal)
        {
            heroes.Remove(("primomimic", SUPER_RARO));
            heroes.Insert(heroes.IndexOf(("mestre", RARO)), ("primomimic", RARO));
        }
        return [.. heroes.Select(hero => (hero.Name, weights[kind][(int)hero.Rarity]))];
    }
}
