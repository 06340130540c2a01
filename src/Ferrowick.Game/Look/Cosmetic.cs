namespace Ferrowick;

/// <summary>What can be changed about the player's fighter and his profile.</summary>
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

/// <summary>
/// One look: a hair, a colour, an armor, a weapon, a border, a title or a background. It may have a price and a condition.
/// One without a currency is not sold: the player owns it from the start or wins it as a reward.
/// </summary>
/// <param name="words">what it adds to the recipe of the wearer's figure; for a border or a background, its picture</param>
/// <param name="CPEarned">the combat power that it adds while it is owned</param>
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

    /// <summary>Its position in the table of its kind.</summary>
    public int Position => Array.IndexOf(LookTables.All(kind), this);

    /// <summary>The text key of its name.</summary>
    public string Title =>
        kind switch
        {
            CustomItemType.WEAPON_SKIN => "Weapons/" + name,
            CustomItemType.TITLES when !IsNone => name,
            CustomItemType.BORDER when IsNone => "Looks/plain_border",
            _ => "Looks/" + name,
        };

    /// <summary>Only a reward gives it. The wardrobe does not offer it, even when its condition is met.</summary>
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

    /// <summary>The first entry of the borders and of the titles, which stands for having none.</summary>
    public bool IsNone => name == MainBehaviour.NoOrnament;

    bool AlwaysOwned => IsNone || name == MainBehaviour.DefaultBackground;

    /// <summary>Whether the player owns it. What everybody owns enters his list when it is first asked for.</summary>
    public bool Has
    {
        get
        {
            var owned = Hub.Owned(kind);
            if (AlwaysOwned && !owned.Contains(name))
                owned.Add(name);
            return owned.Contains(name);
        }
    }

    bool CompleteRequires() => trigger.Met(triggerValue, look: true);

    public bool CanBuy() => Hub.Purse(buyType) >= buyPrice;

    /// <summary>The price panel has a button that buys or claims it.</summary>
    public bool ForSale => buyType != BuyType.NONE && !Withheld && CompleteRequires();

    /// <summary>
    /// It can be claimed for free right now, and so gets a red dot. This is asked often, so the cheapest tests come first.
    /// </summary>
    public bool IsNew =>
        buyPrice == 0
        && !Withheld
        && (kind != CustomItemType.BACKGROUNDS || trigger != AchievementTrigger.NONE)
        && !Has
        && CompleteRequires();

    /// <summary>What stands in place of a price: that he owns it, or what he still has to do for it.</summary>
    public string Standing =>
        IsNone && kind == CustomItemType.TITLES ? World.Current.Texts["wears_none"]
        : Has ? World.Current.Texts["all_yours"]
        : Condition;

    /// <summary>The condition that is not met yet and the player's progress towards it, in his language.</summary>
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
            return Translate(key, $"{GetGoal()}/{TriggerValue}");
        }
    }

    /// <summary>The player's progress. The days that he has reached are written with a suffix only for a weapon.</summary>
    string GetGoal() =>
        trigger == AchievementTrigger.DAY_REACH && kind == CustomItemType.WEAPON_SKIN
            ? MainBehaviour.FormatNumber(trigger.Now(look: true), true, true)
            : trigger.NowText(look: true);

    string TriggerValue =>
        trigger == AchievementTrigger.DAY_REACH ? MainBehaviour.FormatNumber(triggerValue, true, true) : trigger.Text(triggerValue);

    /// <summary>Pays for it and makes it the player's. The caller has checked the price and the condition.</summary>
    public void ProcessPurchase()
    {
        Hub.Pay(buyType, buyPrice);
        if (!Has)
            Hub.Owned(kind).Add(name);
        Hub.UpdateCombatPower();
    }
}

static class CustomItemTypes
{
    public static readonly CustomItemType[] All = Enum.GetValues<CustomItemType>();

    /// <summary>Armor and weapon, which are worn only while <see cref="MainBehaviour.applyLook"/> is on.</summary>
    public static bool IsOutfit(this CustomItemType kind) => kind is CustomItemType.ARMOR_SKIN or CustomItemType.WEAPON_SKIN;
}

static class BuyTypes
{
    /// <summary>The rarity that one of the four fragment currencies stands for.</summary>
    public static Rarity FragmentRarity(this BuyType type) => type - BuyType.FRAGMENT_N + Rarity.NORMAL;

    public static string Icon(this BuyType type) =>
        type switch
        {
            BuyType.RUBI => "Icons/ruby",
            BuyType.TEAR => "Icons/tear",
            BuyType.COIN => "Icons/coin",
            BuyType.BOSS_HORN => "Icons/horn",
            >= BuyType.FRAGMENT_N => type.FragmentRarity().Fragment(),
            _ => "",
        };
}
