namespace Ferrowick;

/// <summary>
/// Something that the player can be given in a number. What giving it does stands here once, under every name that is in use for it.
/// Prizes, letters, packs, dice, seasons and one-time codes each know only some of the names, and each celebrate them in their own way.
/// </summary>
/// <param name="Give">makes so many the player's, at once and without any show</param>
/// <param name="Flies">the icon that flies to its counter, or ""</param>
public sealed record Reward(string Name, Action<BigInteger> Give, string Flies = "")
{
    /// <summary>The rarity of fragments; null for everything else.</summary>
    Rarity? Fragment { get; init; }

    /// <summary>The picture on which an egg is announced; "" for everything else.</summary>
    string Egg { get; init; } = "";

    // csharpier-ignore
    public static readonly IReadOnlyDictionary<string, Reward> Rows = new Reward[]
    {
        new("gold",               count => Hub.EarnCoins((int)count), "coin"),
        new("coin",               count => Hub.EarnCoins((int)count), "coin"),
        new("total_gold",         count => Hub.totalgold += (int)count),
        new("rubi",               count => Hub.AddRubies(count, showEffect: false), "rubi"),
        new("lagrima",            count => Hub.EarnTears(count), "lagrima"),
        new("total_lagrima",      count => Hub.totalLagrima += count),
        new("horn",               count => Hub.horns += count, "horn"),
        new("boss_horn",          count => Hub.horns += count, "horn"),

        // One-time codes spell three of the fragments differently.
        Fragments("fragment_n",   Rarity.NORMAL),
        Fragments("fragmento_r",  Rarity.RARO),
        Fragments("fragment_r",   Rarity.RARO),
        Fragments("fragmento_sr", Rarity.SUPER_RARO),
        Fragments("fragment_sr",  Rarity.SUPER_RARO),
        Fragments("fragmento_ur", Rarity.ULTRA_RARO),
        Fragments("fragment_ur",  Rarity.ULTRA_RARO),

        Orbs("orb_comum",         PetRarity.COMUM),
        Orbs("orb_incomum",       PetRarity.INCOMUM),
        Orbs("orb_epico",         PetRarity.EPICO),
        Orbs("orb_mitico",        PetRarity.MITICO),
        Orbs("orb_divino",        PetRarity.DIVINDADE),
        Orbs("orb_demoniaco",     PetRarity.DEMONIACO),
        Eggs("divine_egg",        EggType.ANGELIC),
        Eggs("demonic_egg",       EggType.DEMONIC),
        Eggs("primordial_egg",    EggType.PRIMORDIAL),

        // These wait until their screen is free. A die is always a single throw.
        new("bau_normal",         count => Hub.QueueReward("bau_normal", (int)count)),
        new("bau_raro",           count => Hub.QueueReward("bau_raro", (int)count)),
        new("bau_lendario",       count => Hub.QueueReward("bau_lendario", (int)count)),
        new("golden_d_dice",      _ => Hub.QueueReward("golden_d_dice", 1)),
        new("red_d_dice",         _ => Hub.QueueReward("red_d_dice", 1)),
        new("purple_d_dice",      _ => Hub.QueueReward("purple_d_dice", 1)),
        new("meteor_d_dice",      _ => Hub.QueueReward("meteor_d_dice", 1)),

        new("iap_level",          count => Packs.AddExp((int)count)),
        new("secret_order_acess", _ => Hub.EnterSecretOrder()),
        new("change_name",        _ => Hub.alreadyChooseName = false),
        new("free_name",          _ => Hub.alreadyChooseName = false),
        new("unlock_menus",       _ => Hub.UnlockMenus()),
        new("remove_ads",         _ => Videos.RemoveAds = true),
    }.ToDictionary(reward => reward.Name);

    public static Rarity? FragmentOf(string name) => Rows.GetValueOrDefault(name)?.Fragment;

    /// <summary>Lets icons fly for what has been given.</summary>
    public void Show(int icons)
    {
        if (Flies.Length > 0)
            Hub.Calls.WinEffect(Flies, icons);
    }

    /// <summary>Shows the player the egg that he has got.</summary>
    public void AnnounceEgg() => Hub.Calls.Won(Egg, $"{Name}_earned", "");

    static Reward Fragments(string name, Rarity rarity) =>
        new(
            name,
            count => Hub.AddFragments(rarity, (int)count, showWinEffect: false, delayedEffect: false),
            $"fragment_{rarity}".ToLowerInvariant()
        )
        {
            Fragment = rarity,
        };

    static Reward Orbs(string name, PetRarity kind) =>
        new(name, count => Hub.AddOrbs(kind, (int)count, showWinEffect: false, delayedEffect: false), name);

    static Reward Eggs(string name, EggType kind) =>
        new(name, count => Hub.eggsQueued.AddRange(Enumerable.Repeat(kind, (int)count))) { Egg = $"Images/UI/Pets/tipos de ovos/{kind}" };
}
