namespace Ferrowick;

/// <summary>Gives the player the goods of a pack. Those without a rule of their own here are granted like any other reward.</summary>
public sealed partial class MyIAPManager
{
    const int OrbIcons = 5;
    const int FewCoinIcons = 20;
    const int ManyCoinIcons = 50;

    static readonly Dictionary<string, Rarity> fragments = new()
    {
        ["fragment_n"] = Rarity.NORMAL,
        ["fragmento_r"] = Rarity.RARO,
        ["fragmento_sr"] = Rarity.SUPER_RARO,
        ["fragmento_ur"] = Rarity.ULTRA_RARO,
    };

    public static readonly IReadOnlyDictionary<string, PetRarity> Orbs = new OrderedDictionary<string, PetRarity>
    {
        ["orb_comum"] = PetRarity.COMUM,
        ["orb_incomum"] = PetRarity.INCOMUM,
        ["orb_epico"] = PetRarity.EPICO,
        ["orb_mitico"] = PetRarity.MITICO,
        ["orb_divino"] = PetRarity.DIVINDADE,
        ["orb_demoniaco"] = PetRarity.DEMONIACO,
    };

    /// <param name="iapID">the id under which the pack is given; a few goods are announced only under its first id</param>
    static void Give(Good good, Pack pack, string iapID)
    {
        var (name, amount) = good;
        var packId = pack.id_android;
        switch (name)
        {
            case "gold":
                Hub.gold += amount;
                Hub.totalgold += amount;
                var isSmall = packId == "daily_pack_1" || packId.EndsWith("_coins", StringComparison.Ordinal);
                Hub.Calls.WinEffect("coin", isSmall ? FewCoinIcons : ManyCoinIcons);
                break;
            case "horn":
                Hub.horns += amount;
                break;
            case var _ when fragments.TryGetValue(name, out var rarity):
                Hub.AddFragments(rarity, amount, showWinEffect: true, delayedEffect: true);
                break;
            case "remove_ads":
                Videos.RemoveAds = true;
                break;
            case "free_name":
                Hub.alreadyChooseName = false;
                break;
            case "jutsu_amaterasu":
                Hub.HalfEnemies = true;
                // The bundle holds both scrolls and shows them together.
                ShowScrolls(packId == name ? "Icons/scroll-half" : "Icons/scroll-both");
                break;
            case "jutsu_kage":
                Hub.DoubleTraveller = true;
                if (packId == name)
                    ShowScrolls("Icons/scroll-two");
                break;
            case "primordial_egg":
                for (var i = 0; i < amount; i++)
                    Hub.eggsQueued.Add(EggType.PRIMORDIAL);
                if (packId == "mountly_pack_2")
                    Hub.Calls.Won("Images/UI/Pets/tipos de ovos/PRIMORDIAL", "primordial_egg_earned", "");
                if (iapID == "mountly_pack_2")
                    FirebaseManager.instance?.SendPrimordialEgg();
                break;
            case "devil_fruit":
                FruitOpenScreenManager.ShowInTurn(
                    packId == "hiding_treasure" ? "PURCHASE_HIDING_TREASURE" : "PURCHASE_CHAMPION_TREASURE",
                    amount
                );
                break;
            case var _ when good.ComesAsFragments:
                var owned = MainBehaviour.effectiveItems[name];
                Hub.AddFragments(Rarity.ULTRA_RARO, amount, showWinEffect: owned.slotType != ItemType.MOUNT, delayedEffect: true);
                if (owned.slotType == ItemType.MOUNT)
                    owned.Unlock();
                owned.EquipMount();
                break;
            case "shark" when iapID == pack.id_ios:
                Hub.OwnMount(MainBehaviour.effectiveItems[name]);
                break;
            case var _ when Orbs.TryGetValue(name, out var kind):
                Hub.AddOrbs(kind, amount, showWinEffect: false, delayedEffect: false);
                Hub.Calls.WinEffect(name, OrbIcons);
                break;
            default:
                Hub.Recieve(name, amount);
                break;
        }
    }

    static void ShowScrolls(string picture) => Hub.Calls.Won(picture, "scrolls_unlocked", "");
}
