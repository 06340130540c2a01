namespace Ferrowick;

/// <summary>What can be changed about the player's fighter and his card.</summary>
public enum CustomItemType
{
    SKIN_COLOR,
    HAIR_COLOR,
    HAIR_STYLE,
    ARMOR_SKIN,
    WEAPON_SKIN,
    BORDER,
    TITLES,
    BACKGROUNDS,
}

/// <summary>What a look is paid with.</summary>
public enum BuyType
{
    NONE,
    RUBI,
    TEAR,
    COIN,
    BOSS_HORN,
    FRAGMENT_N,
    FRAGMENT_R,
    FRAGMENT_SR,
    FRAGMENT_UR,
}

/// <summary>Something to wear or to show. It is owned, or it has a price, or something must be reached first; what has none of these is won elsewhere.</summary>
/// <param name="words">what it adds to the wearer's line of the cast; of an ornament, its picture</param>
/// <param name="CPEarned">combat power while it is owned</param>
public sealed record Cosmetic(
    string name,
    string words = "",
    BuyType buyType = BuyType.NONE,
    int buyPrice = 0,
    AchievementTrigger trigger = AchievementTrigger.NONE,
    int triggerValue = 0,
    int CPEarned = 0
)
{
    public CustomItemType kind { get; init; }

    /// <summary>Key of what it is called.</summary>
    public string Title =>
        kind switch
        {
            CustomItemType.WEAPON_SKIN => "Weapons/" + name,
            CustomItemType.TITLES when name != "none" => name,
            _ => "Looks/" + name,
        };

    /// <summary>Won elsewhere: neither sold nor given away here, even if nothing else is missing.</summary>
    bool Withheld =>
        kind switch
        {
            CustomItemType.HAIR_STYLE => MainBehaviour.l1.Contains(name),
            CustomItemType.WEAPON_SKIN => MainBehaviour.l2.Contains(name),
            CustomItemType.BORDER => MainBehaviour.l3.Contains(name),
            CustomItemType.TITLES => MainBehaviour.l4.Contains(name),
            CustomItemType.ARMOR_SKIN => MainBehaviour.l5.Contains(name),
            _ => false,
        };

    /// <summary>Without any border or title, and in the arena, everybody may stand.</summary>
    bool Everybodys => (kind is CustomItemType.BORDER or CustomItemType.TITLES && name == "none") || name == "background_arena";

    public bool Has
    {
        get
        {
            var owned = Hub.Owned(kind);
            if (Everybodys && !owned.Contains(name))
                owned.Add(name);
            return owned.Contains(name);
        }
    }

    public bool CompleteRequires() => trigger.Met(triggerValue, look: true);

    public bool CanBuy() => Hub.Purse(buyType) >= buyPrice;

    /// <summary>There is a way to get it here: the price panel has a button for it.</summary>
    public bool ForSale => buyType != BuyType.NONE && !Withheld && CompleteRequires();

    /// <summary>It can be had now, and for nothing: worth a red dot. Asked often, and mostly for nothing: the cheapest questions come first.</summary>
    public bool IsNew =>
        buyPrice == 0
        && !Withheld
        && (kind != CustomItemType.BACKGROUNDS || trigger != AchievementTrigger.NONE)
        && !Has
        && CompleteRequires();

    /// <summary>What is missing, in the player's language, with how far he is.</summary>
    public string Condition
    {
        get
        {
            var key = name switch
            {
                "borda_top_pvp_bar" or "drunk_fighter" => "toppvp_trigger_type",

                "vasto_lord" => "vasto_lord_pvp_trigger_type",
                _ when Withheld || trigger == AchievementTrigger.NONE => "locked",
                _ when trigger == AchievementTrigger.ACHIEVEMENTS => "complete_all_achievements_trigger_type",
                _ => MainBehaviour.achievementTriggerTexts[(int)trigger],
            };
            return World.Current.Texts[key].Replace("value", $"{GetGoal()}/{TriggerValue}");
        }
    }

    /// <summary>How far the player is. Only a weapon shortens the days that he has reached.</summary>
    string GetGoal() =>
        trigger == AchievementTrigger.DAY_REACH && kind == CustomItemType.WEAPON_SKIN
            ? MainBehaviour.FormatNumber(trigger.Now(look: true), true, true)
            : trigger.NowText(look: true);

    string TriggerValue =>
        trigger == AchievementTrigger.DAY_REACH ? MainBehaviour.FormatNumber(triggerValue, true, true) : trigger.Text(triggerValue);

    /// <summary>Whoever asks has looked at the price and at the condition.</summary>
    public void ProcessPurchase()
    {
        Hub.Pay(buyType, buyPrice);
        if (!Has)
            Hub.Owned(kind).Add(name);
        Hub.GetOnlineTotalStrenght(false);
    }
}

static class BuyTypes
{
    public static string Icon(this BuyType type) =>
        type switch
        {
            BuyType.RUBI => "Icons/ruby",
            BuyType.TEAR => "Icons/tear",
            BuyType.COIN => "Icons/coin",
            BuyType.BOSS_HORN => "Icons/horn",
            >= BuyType.FRAGMENT_N => (type - BuyType.FRAGMENT_N + Rarity.NORMAL).Fragment(),
            _ => "",
        };
}
