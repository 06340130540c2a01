namespace Ferrowick;

/// <summary>How the kingdom grows: a land beside a conquered one opens by itself, each further step costs horns, and the last one brings a reward.</summary>
public sealed partial class MainBehaviour
{
    /// <summary>So many lands may be missing, and the kingdom still counts as whole.</summary>
    const int NearlyAll = 3;

    /// <summary>So many may be missing when a conquest wakes the ghost dwarf.</summary>
    const int MissingForGhost = 5;

    public int LandSteps(LandUpgrade land) => allBuyedLandUpgrades.GetValueOrDefault(land.upgradeName);

    public bool IsConquered(LandUpgrade land) => LandSteps(land) >= LandUpgrade.Steps;

    public bool IsReached(LandUpgrade land) => allBuyedLandUpgrades.ContainsKey(land.upgradeName);

    public bool KingdomIsWhole => TotalConqueredLands >= landUpgrades.Count - NearlyAll;

    public bool ConquestWakesGhost => TotalConqueredLands >= landUpgrades.Count - MissingForGhost;

    /// <summary>Horns for its next step.</summary>
    public int LandStepPrice(LandUpgrade land) => LandStepPrice(land.tier, LandSteps(land));

    public bool CanPayNextStep(LandUpgrade land) => IsReached(land) && !IsConquered(land) && horns >= LandStepPrice(land);

    /// <summary>The way to another land is guarded by the boss of the land before it.</summary>
    public bool IsGuarded(LandUpgrade land) =>
        Lands.GetExpedition(land.affected) is { id: > 0 } beyond && !Lands.expeditions[beyond.id - 1].BossDefeated;

    /// <summary>The first step into a land is free once a land beside it is conquered. Answers those that are new.</summary>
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
            CountLandsAnew();
        return reached;
    }

    /// <summary>Buys one step. Answers whether it was bought.</summary>
    public bool Reconquest(LandUpgrade land)
    {
        if (!IsReached(land) || IsConquered(land))
            return false;
        Calls.Sound("botao_upar_construcao_e_herois_opcao1");
        var price = LandStepPrice(land);
        if (horns < price)
        {
            Refuse("dont_have_horns");
            return false;
        }
        horns -= price;
        allBuyedLandUpgrades[land.upgradeName] = LandSteps(land) + 1;
        CountLandsAnew();
        if (IsConquered(land))
            Reward(land);
        After(0.5f, DelayedGeneralCheck);
        return true;
    }

    void CountLandsAnew()
    {
        ResetConqueredLandChache();
        ResetCachedHeroCount();
    }

    void Reward(LandUpgrade land)
    {
        var waiting = waitingRewards.Count;
        switch (land.affected)
        {
            case "5_chest_common":
                Recieve("bau_normal", 5);
                break;
            case "5_chest_rare":
                Recieve("bau_raro", 5);
                break;
            case "5_chest_legendary":
                Recieve("bau_lendario", 5);
                break;
            case "golden_d_dice":
                for (var i = 0; i < 3; i++)
                    Recieve(land.affected, 1);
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
        if ((lands > 1 && !WasOffered("dark_treasure_1")) || (lands >= LandsForDarkTreasure1Again && !darkTreasure1SecondTry))
            Offer("dark_treasure_1");
        else if (lands >= LandsForDarkTreasure2Again && !darkTreasure2SecondTry)
            Offer("dark_treasure_2");
        if (land.IsWitchShopLandUpgrade && allUnlockedEfectiveItems.Count > 2 && !WasOffered("dark_treasure_2"))
            Offer("dark_treasure_2");
    }
}
