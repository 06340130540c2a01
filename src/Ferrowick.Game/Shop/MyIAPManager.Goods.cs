namespace Ferrowick;

/// <summary>Gives the player the goods of a pack. Those without a rule of their own here are granted like any other reward.</summary>
public sealed partial class MyIAPManager
{
    const int OrbIcons = 5;
    const int FewCoinIcons = 20;
    const int ManyCoinIcons = 50;

    /// <param name="iapID">the id under which the pack is given; a few goods are announced only under its first id</param>
    static void Give(Good good, Pack pack, string iapID)
    {
        var (name, amount) = good;
        var packId = pack.id_android;
        switch (name)
        {
            case "gold":
                Reward.Rows[name].Give(amount);
                var isSmall = packId == "daily_pack_1" || packId.EndsWith("_coins", StringComparison.Ordinal);
                Reward.Rows[name].Show(isSmall ? FewCoinIcons : ManyCoinIcons);
                break;
            case "horn" or "remove_ads" or "free_name":
                Reward.Rows[name].Give(amount);
                break;
            case var _ when Reward.FragmentOf(name) is { } rarity:
                Hub.AddFragments(rarity, amount, showWinEffect: true, delayedEffect: true);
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
                Reward.Rows[name].Give(amount);
                if (packId == "mountly_pack_2")
                    Reward.Rows[name].AnnounceEgg();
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
            case "orb_comum" or "orb_incomum" or "orb_epico" or "orb_mitico" or "orb_divino" or "orb_demoniaco":
                Reward.Rows[name].Give(amount);
                Reward.Rows[name].Show(OrbIcons);
                break;
            default:
                Hub.Recieve(name, amount);
                break;
        }
    }

    static void ShowScrolls(string picture) => Hub.Calls.Won(picture, "scrolls_unlocked", "");
}
