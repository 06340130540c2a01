using System.Globalization;

namespace Ferrowick;

/// <summary>
/// One gift of a letter, written as a code and an amount: "gold;500". The kinds of gift are tried in a fixed order, and the first that
/// knows the code gives it.
/// </summary>
public sealed class LetterReward
{
    /// <summary>A larger number of chests is taken for the operator's typing mistake: opening them would hold up the game.</summary>
    const int MostChests = 1000;

    // These are recognised anywhere in the text.
    static readonly string[] dice = ["red_d_dice", "purple_d_dice", "meteor_d_dice"];
    static readonly string[] eggs = ["divine_egg", "demonic_egg", "primordial_egg"];
    static readonly string[] orbs = ["orb_comum", "orb_incomum", "orb_epico", "orb_mitico", "orb_divino", "orb_demoniaco"];

    // And these are whole codes.
    static readonly string[] onlyOnce = ["unlock_menus", "change_name", "golden_d_dice", "secret_order_acess"];
    static readonly string[] chests = ["bau_normal", "bau_raro", "bau_lendario"];

    // csharpier-ignore
    static readonly string[] counted =
    [
        "gold", "total_gold", "rubi", "lagrima", "total_lagrima", "horn", "boss_horn", "fragment_n", "fragmento_r", "fragmento_sr", "fragmento_ur",
        "iap_level",
    ];

    readonly string text;

    /// <summary>Null when the amount is missing or is not a 32-bit number.</summary>
    readonly int? quantity;

    public LetterReward(string text)
    {
        this.text = text;
        var parts = text.Split(';');
        Code = parts[0];
        Amount = parts.ElementAtOrDefault(1) ?? "";
        quantity = int.TryParse(Amount, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : null;
    }

    public string Code { get; }

    /// <summary>As the operator wrote it.</summary>
    public string Amount { get; }

    /// <summary>Whether it asks to replace the game with the stored copy that <see cref="Amount"/> names.</summary>
    public bool IsRecovery => Code == "save" && Amount.Length > 0;

    public string Picture =>
        Code == "horn" ? "Icons/horn"
        : Code == "change_name" ? "Icons/quill"
        : MainBehaviour.items.GetValueOrDefault(Code)?.imgPath ?? "Icons/gift";

    /// <summary>Answers false, and gives nothing, when the code is unknown or lacks the amount that it needs.</summary>
    public bool Grant()
    {
        if (GrantByWord() || GrantCounted() || GrantPet())
            return true;
        return text.Contains(';') && (GrantFromTables() || GrantFixed());
    }

    /// <summary>Gives the gifts that are recognised by a word anywhere in the text and take no amount.</summary>
    bool GrantByWord()
    {
        if (text.Contains("remove_remove_ads"))
            Videos.RemoveAds = false;
        else if (text.Contains("pet_slot"))
            Hub.Recieve(text, 1);
        else if (Array.Find(dice, text.Contains) is { } die)
            Hub.GiveGoods(die, 1);
        else if (Array.Find(eggs, text.Contains) is { } egg)
        {
            Reward.Rows[egg].Give(1);
            Reward.Rows[egg].AnnounceEgg();
        }
        else
            return false;
        return true;
    }

    bool GrantCounted()
    {
        if (quantity is not { } count)
            return false;
        if (Array.Find(orbs, text.Contains) is { } orb)
            Reward.Rows[orb].Give(count);
        else if (MainBehaviour.allBagItems.ContainsKey(Code) && count > 0)
            Bag.AddAnItem(Code, count);
        else
            return false;
        return true;
    }

    bool GrantPet()
    {
        if (!MainBehaviour.pets.ContainsKey(Code))
            return false;
        if (Hub.petsSettings.TryAdd(Code, (Level: 0, Slot: 0)))
            Hub.Calls.Won($"Images/UI/Pets/Pets/{Code}", "new_pet_unlocked", "");
        return true;
    }

    bool GrantFromTables()
    {
        if (MyIAPManager.Iaps.Any(pack => pack.id_android == Code))
            Packs.Process(Code, restorePurchase: true);
        else if (LookTables.allTitles.Any(title => title.name == Code))
            Hub.title = AddOnce(Hub.titles);
        else if (MainBehaviour.IsBorder(Code))
            Hub.borda = AddOnce(Hub.bordas);
        else if (Code == "devil_fruit")
            FruitOpenScreenManager.Show("MAIL_BOX");
        else if (InnateAbility.Rows.Any(talent => talent.attrName == Code))
            AddOnce(Hub.unlockedInnateAbilities);
        else if (Hub.IsGiftHero(Code))
            Hub.GiveHero(Code);
        else if (MainBehaviour.IsWing(Code))
            Hub.WearNewWing(Code);
        else if (MainBehaviour.effectiveItems.TryGetValue(Code, out var mount))
            Hub.OwnMount(mount);
        else if (ItemTable.NamesAchievement(Code))
            Hub.GiveAchievement(Code);
        else if (MainBehaviour.travellerItems.ContainsKey(Code))
            Hub.itemsCount[Code] = 1;
        else
            return false;
        return true;
    }

    bool GrantFixed()
    {
        if (onlyOnce.Contains(Code))
            Hub.GiveGoods(Code, 1);
        else if (quantity is { } count && (counted.Contains(Code) || (chests.Contains(Code) && count is > 0 and <= MostChests)))
            Hub.GiveGoods(Code, count);
        else
            return false;
        return true;
    }

    /// <summary>Adds the code unless it is owned already, since a second entry would give its bonus twice. Answers the code.</summary>
    string AddOnce(List<string> owned)
    {
        if (!owned.Contains(Code))
            owned.Add(Code);
        return Code;
    }
}
