namespace Ferrowick;

/// <summary>
/// How the kingdom grows: a land beside a conquered one opens by itself, each further step costs horns, and the last one brings a reward.
/// </summary>
public sealed partial class MainBehaviour
{
    /// <summary>So many lands may be missing, and the kingdom still counts as whole.</summary>
    const int NearlyAll = 3;

    /// <summary>So many may be missing when a conquest brings the ghost dwarf's congratulation.</summary>
    const int MissingForGhost = 5;

    const int ChestsOfALand = 5;
    const int DiceOfALand = 3;
    const float SecondsToGeneralCheck = 0.5f;

    /// <summary>So many conquered lands bring the first dark treasure.</summary>
    const int LandsForDarkTreasure = 2;

    /// <summary>With so many mounts and wings unlocked, a witch's land brings the second dark treasure.</summary>
    const int MountsForDarkTreasure = 3;

    public int LandSteps(LandUpgrade land) => allBuyedLandUpgrades.GetValueOrDefault(land.upgradeName);

    public bool IsConquered(LandUpgrade land) => LandSteps(land) >= LandUpgrade.Steps;

    public bool IsReached(LandUpgrade land) => allBuyedLandUpgrades.ContainsKey(land.upgradeName);

    public bool KingdomIsWhole => TotalConqueredLands >= landUpgrades.Count - NearlyAll;

    public bool ConquestWakesGhost => TotalConqueredLands >= landUpgrades.Count - MissingForGhost;

    /// <summary>Horns for its next step.</summary>
    public int LandStepPrice(LandUpgrade land) => LandStepPrice(land.tier, LandSteps(land));

    public bool CanPayNextStep(LandUpgrade land) =>
        IsReached(land) && !IsConquered(land) && !IsGuarded(land) && horns >= LandStepPrice(land);

    /// <summary>A land that leads to a region stays closed until the boss of the region before that one is beaten.</summary>
    public bool IsGuarded(LandUpgrade land) =>
        Lands.GetExpedition(land.affected) is { id: > 0 } beyond && !Lands.expeditions[beyond.id - 1].BossDefeated;

    /// <summary>
    /// The first step into a land is free once a land beside it is conquered. Returns the lands that have just been reached.
    /// </summary>
    public List<LandUpgrade> ReachLands()
    {
        List<LandUpgrade> reached =
        [
            .. LandUpgradeTable.Rows.Where(land =>
                !IsReached(land) && (KingdomMap.AtCapital(land) || KingdomMap.Neighbours(land).Any(IsConquered))
            ),
        ];
        foreach (var land in reached)
            allBuyedLandUpgrades[land.upgradeName] = 1;
        if (reached.Count > 0)
        {
            ResetCachedHeroCount();
            After(SecondsToGeneralCheck, DelayedGeneralCheck);
        }
        return reached;
    }

    /// <summary>Buys one step. Returns whether it was bought.</summary>
    public bool Reconquest(LandUpgrade land)
    {
        if (!IsReached(land) || IsConquered(land))
            return false;
        Calls.Sound(Sfx.LevelUp);
        var price = LandStepPrice(land);
        if (horns < price)
        {
            Refuse("dont_have_horns");
            return false;
        }
        horns -= price;
        allBuyedLandUpgrades[land.upgradeName] = LandSteps(land) + 1;
        ResetCachedHeroCount();
        if (IsConquered(land))
            RewardLand(land);
        After(SecondsToGeneralCheck, DelayedGeneralCheck);
        return true;
    }

    void RewardLand(LandUpgrade land)
    {
        var waiting = waitingRewards.Count;
        switch (land.affected)
        {
            case "5_chest_common":
                Recieve("bau_normal", ChestsOfALand);
                break;
            case "5_chest_rare":
                Recieve("bau_raro", ChestsOfALand);
                break;
            case "5_chest_legendary":
                Recieve("bau_lendario", ChestsOfALand);
                break;
            case "golden_d_dice":
                for (var i = 0; i < DiceOfALand; i++)
                    Recieve(land.affected, 1);
                // The first throw opens the table, where the others follow.
                waiting += DiceOfALand - 1;
                break;
            default:
                foreach (var name in land.affected.Split(';'))
                    if (effectiveItems.TryGetValue(name, out var mount))
                        mount.Unlock();
                break;
        }
        if (waitingRewards.Count > waiting)
            Calls.Warning("reward_waits");
        if (land.IsExpeditionLandUpgrade)
            Calls.Won(land.upgradeImgPath, "new_expedition_unlocked", "");
        OfferDarkTreasure(land);
        if (KingdomIsWhole)
            ReportAchievement("achievement_conquer_kingdom");
    }

    void OfferDarkTreasure(LandUpgrade land)
    {
        var lands = TotalConqueredLands;
        var firstIsDue = lands >= LandsForDarkTreasure && !WasOffered("dark_treasure_1");
        if (firstIsDue || (lands >= LandsForDarkTreasure1Again && !darkTreasure1SecondTry))
            Offer("dark_treasure_1");
        else if (lands >= LandsForDarkTreasure2Again && !darkTreasure2SecondTry)
            Offer("dark_treasure_2");
        if (land.IsWitchShopLandUpgrade && allUnlockedEfectiveItems.Count >= MountsForDarkTreasure && !WasOffered("dark_treasure_2"))
            Offer("dark_treasure_2");
    }
}
