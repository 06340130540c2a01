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

    static readonly string[] dice = ["red_d_dice", "purple_d_dice", "meteor_d_dice"];

    static readonly (string Code, EggType Kind)[] eggs =
    [
        ("divine_egg", EggType.ANGELIC),
        ("demonic_egg", EggType.DEMONIC),
        ("primordial_egg", EggType.PRIMORDIAL),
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
            Hub.Recieve(die, 1);
        else if (Array.Find(eggs, egg => text.Contains(egg.Code)) is { Code: not null } found)
        {
            Hub.eggsQueued.Add(found.Kind);
            Hub.Calls.Won($"Images/UI/Pets/tipos de ovos/{found.Kind}", $"{found.Code}_earned", "");
        }
        else
            return false;
        return true;
    }

    bool GrantCounted()
    {
        if (quantity is not { } count)
            return false;
        if (MyIAPManager.Orbs.Keys.FirstOrDefault(text.Contains) is { } orb)
            Hub.AddOrbs(MyIAPManager.Orbs[orb], count, showWinEffect: false, delayedEffect: false);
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
        switch (Code, quantity)
        {
            case ("unlock_menus", _):
                Hub.UnlockMenus();
                break;
            case ("change_name", _):
                Hub.alreadyChooseName = false;
                break;
            case ("golden_d_dice" or "secret_order_acess", _):
                Hub.Recieve(Code, 1);
                break;
            case ("gold" or "total_gold" or "rubi" or "lagrima" or "total_lagrima" or "horn" or "boss_horn" or "iap_level", { } count):
                Hub.Recieve(Code, count);
                break;
            case ("bau_normal" or "bau_raro" or "bau_lendario", > 0 and <= MostChests and { } count):
                Hub.Recieve(Code, count);
                break;
            case (_, { } count) when MainBehaviour.GiftFragments.TryGetValue(Code, out var rarity):
                Hub.AddFragments(rarity, count, showWinEffect: false, delayedEffect: false);
                break;
            default:
                return false;
        }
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
