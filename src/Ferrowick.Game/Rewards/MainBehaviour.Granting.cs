namespace Ferrowick;

/// <summary>Turns the name of a reward into what the player gets. <see cref="ItemTable"/> lists the names.</summary>
public sealed partial class MainBehaviour
{
    /// <summary>What comes in numbers, among the names that <see cref="Recieve"/> knows.</summary>
    // csharpier-ignore
    static readonly string[] goods =
    [
        "gold", "total_gold", "rubi", "lagrima", "total_lagrima", "horn", "boss_horn", "fragment_n", "fragmento_r", "fragmento_sr", "fragmento_ur",
        "bau_normal", "bau_raro", "bau_lendario", "golden_d_dice", "red_d_dice", "purple_d_dice", "meteor_d_dice", "iap_level", "secret_order_acess",
    ];

    public static Dictionary<string, Item> items => ItemTable.Rows;
    public static Dictionary<string, Item> travellerItems => ItemTable.Presents;

    // The pets' slots that only rewards open
    public bool unlockPetSlot3 { get; set; }
    public bool unlockPetSlot4 { get; set; }
    public bool unlockPetSlot5 { get; set; }

    /// <summary>The player may enter the Secret Order's chat.</summary>
    public bool globalOrderAcess { get; set; }

    /// <summary>
    /// Grants a reward. If the name belongs to several families, the first one tested counts; an unknown name gives nothing.
    /// </summary>
    public void Recieve(string name, int quantity)
    {
        if (name.Contains("pet_slot"))
            RecievePetSlot(name);
        else if (IsWing(name))
            RecieveWing(name);
        else if (IsHair(name))
            RecieveLook(name, BuyedHairs, "new_hair");
        else if (IsArmor(name))
            RecieveLook(name, allBuyedArmors, "new_armor");
        else if (IsBorder(name))
            RecieveLook(name, bordas, "new_border_1");
        else if (IsWeapon(name))
            RecieveWeapon(name);
        else if (Heroes.ContainsKey(name))
            RecieveHero(name);
        else if (IsBackground(name))
            RecieveLook(name, backgrounds, "new_background_unlocked");
        else if (effectiveItems.TryGetValue(name, out var mount))
            RecieveMount(mount);
        else
            RecieveGoods(name, quantity);
    }

    void RecieveGoods(string name, int quantity)
    {
        if (!goods.Contains(name))
            return;
        Reward.Rows[name].Give(quantity);
        Reward.Rows[name].Show(FlyingIcons);
    }

    public void EnterSecretOrder()
    {
        globalOrderAcess = true;
        FirebaseManager.instance?.EnterSecretOrder();
    }

    void RecievePetSlot(string name)
    {
        var isKnownSlot = true;
        if (name.Contains("pet_slot_3"))
            unlockPetSlot3 = true;
        else if (name.Contains("pet_slot_4"))
            unlockPetSlot4 = true;
        else if (name.Contains("pet_slot_5"))
            unlockPetSlot5 = true;
        else
            isKnownSlot = false;
        if (isKnownSlot)
            Calls.Won("Images/UI/Pets/layout/cp_slot_pet", "new_pet_slot_unlocked", "");
        SaveGameManager.instance?.Save(uploadToCloud: true);
    }

    void RecieveHero(string name)
    {
        GiveHero(name);
        Calls.Won(
            name.Contains("frieren") ? "Images/HistoryContent/frieren" : Heroes[name].evolutionPath,
            "new_hero_unlocked",
            $"Heroes/{name}"
        );
        Calls.HeroWon();
    }

    // Looks

    /// <summary>Grants a look free of charge. Returns false, and announces nothing, if the player already owns it.</summary>
    bool RecieveLook(string name, List<string> owned, string text)
    {
        if (owned.Contains(name))
            return false;
        owned.Add(name);
        UpdateCombatPower();
        Announce(name, text);
        return true;
    }

    void RecieveWeapon(string name)
    {
        if (RecieveLook(name, allBuyedWeapons, "new_weapon"))
            Calls.Sound("troca_de_espada");
    }

    void Announce(string name, string text)
    {
        if (items.TryGetValue(name, out var item))
            Calls.Won(item.bigPath, text, effectiveItems.ContainsKey(name) ? $"Misc/{name}" : "");
    }

    // Mounts and wings. One that is granted again keeps the stars that it has gained.

    void RecieveWing(string name)
    {
        WearNewWing(name);
        Announce(name, "new_wing");
    }

    public void WearNewWing(string name)
    {
        if (!buyedWings.Contains(name))
            buyedWings.Add(name);
        OwnWing(name);
        WingId = name;
        CheckNewWingAlert = true;
        RecalculatEffectiveAttrs();
    }

    void RecieveMount(EffectiveItem mount)
    {
        OwnMount(mount);
        Calls.Won(mount.imgPathHigh, "new_mount_unlocked", $"Misc/{mount.name}");
    }

    /// <summary>Buys a mount for coins. Returns false when the player has too few.</summary>
    public bool TryBuyMount(EffectiveItem mount)
    {
        if (gold < mount.goldPrice)
            return false;
        gold -= mount.goldPrice;
        OwnMount(mount);
        if (mount.name == "ancient_dragon")
            FirebaseManager.instance?.SendDragonTamed();
        return true;
    }

    /// <summary>Gives the player the mount and seats him on it, without an announcement.</summary>
    public void OwnMount(EffectiveItem mount)
    {
        if (!mount.Has)
            allPlayerEffectiveItems.Add(mount.name);
        mountEvolves[mount.name] = Math.Max(mount.Stars, mount.FirstStars);
        CheckNewMountAlert = true;
        RecalculatEffectiveAttrs();
        mount.Unlock();
        mount.EquipMount();
        UpdateCombatPower();
    }
}
