using System.Globalization;

namespace Ferrowick;

/// <summary>An amount of one thing in a pack. The name is that of a reward, such as "gold".</summary>
public readonly record struct Good(string name, int amount)
{
    /// <summary>Reads a list such as "gold 80, fragment_n 20".</summary>
    public static Good[] List(string words) =>
        [
            .. words
                .Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
                .Select(one => one.Split(' '))
                .Select(one => new Good(one[0], int.Parse(one[1], CultureInfo.InvariantCulture))),
        ];

    /// <summary>A mount or a pair of wings that the player owns already brings him so many fragments instead.</summary>
    public bool ComesAsFragments => name is "shark" or "ice_wings" && MainBehaviour.effectiveItems[name].Has;

    /// <summary>The text key of its name, or "" for coins and their like, which are known by their pictures.</summary>
    public string NameKey =>
        Hub.Heroes.ContainsKey(name) ? "Heroes/" + name
        : MainBehaviour.effectiveItems.ContainsKey(name) ? "Misc/" + name
        : name == "finger" ? "Weapons/finger"
        : "";

    /// <summary>The amount with all its digits, or "" for a thing that exists only once.</summary>
    public string Number =>
        NameKey.Length > 0 || (amount == 1 && name is "remove_ads" or "free_name" or "Hair_6") ? "" : MainBehaviour.InFull(amount);

    public string Picture =>
        name switch
        {
            "gold" => "Icons/coin",
            "horn" => "Icons/horn",
            "bau_normal" => "Icons/chest-wood",
            "bau_raro" => "Icons/chest-silver",
            "bau_lendario" => "Icons/chest-gold",
            "primordial_egg" => "Icons/egg-primordial",
            "devil_fruit" => "Icons/odd-fruit",
            "free_name" => "Icons/quill",
            _ when Reward.FragmentOf(name) is { } rarity => rarity.Fragment(),
            _ when Hub.Heroes.TryGetValue(name, out var hero) => hero.heroPath,
            _ => MainBehaviour.items[name].smallPath,
        };
}

/// <summary>What can be taken in the shop, with its ids and what it is worth for the buyer's rank.</summary>
public sealed record Pack(string id_android, string id_ios, int exp, string contents)
{
    /// <summary>The pack is owned for good once it is taken. Such a pack is never doubled.</summary>
    public bool Once { get; init; }

    /// <summary>What the first take holds. Without this it holds everything twice.</summary>
    public string? FirstContents { private get; init; }

    /// <summary>What the first take holds under the second id, where that differs.</summary>
    public string? FirstContentsIos { private get; init; }

    /// <summary>What a feast adds.</summary>
    public string Feast { private get; init; } = "";

    /// <summary>What a feast adds to the first take, where that differs.</summary>
    public string? FirstFeast { private get; init; }

    /// <summary>What an ordinary take holds.</summary>
    public IReadOnlyList<Good> Each { get; } = Good.List(contents);

    /// <summary>The pack as it is given under one of its two ids.</summary>
    public Pack Under(string id) => id == id_ios && FirstContentsIos != null ? this with { FirstContents = FirstContentsIos } : this;

    /// <summary>All that one take brings, with equal goods added up.</summary>
    public IEnumerable<Good> Holds(bool first, bool feast)
    {
        IEnumerable<Good> goods =
            !first ? Each
            : FirstContents != null ? Good.List(FirstContents)
            : Once ? Each
            : Each.Concat(Each);
        if (feast)
            goods = goods.Concat(Good.List(first && FirstFeast != null ? FirstFeast : Feast));
        return goods.GroupBy(good => good.name).Select(same => new Good(same.Key, same.Sum(good => good.amount)));
    }

    /// <summary>The first take brings everything twice, and nothing else.</summary>
    public bool Doubles => !Once && FirstContents is null;

    /// <summary>The goods that an offer shows. Doubled goods keep their single amount, because the popup marks them "×2".</summary>
    public IEnumerable<Good> Promises(bool first) =>
        from good in first && !Doubles ? Holds(first, feast: false) : Each
        select good.ComesAsFragments ? good with { name = "fragmento_ur" } : good;

    public static Pack? Find(string id) => PackTable.Rows.FirstOrDefault(pack => pack.id_android == id || pack.id_ios == id);

    /// <summary>Records hold ids of several platforms, so a one-time pack is recognised by the name within its id.</summary>
    public static bool IsOnce(string id) => PackTable.Rows.Any(pack => pack.Once && id.Contains(pack.id_android));
}
