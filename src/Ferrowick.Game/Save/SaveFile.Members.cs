using Ferrowick.Format;

namespace Ferrowick;

/// <summary>The list of all members, by which the record is written, read and copied.</summary>
public sealed partial class SaveFile
{
    /// <summary>Copies the members of another record. Both then share the same lists and maps.</summary>
    public void PopulateWithOtherSave(SaveFile other)
    {
        // No build has ever copied this member, and nothing reads it.
        var own = championTreasure5;
        Members(new Copying(other));
        championTreasure5 = own;
    }

    sealed class Copying(SaveFile from) : IMembers
    {
        readonly Queue<object?> values = Take(from);

        public void Next<T>(ref T member, string name) => member = (T)values.Dequeue()!;

        public static Queue<object?> Take(SaveFile from)
        {
            var taking = new Taking();
            from.Members(taking);
            return taking.Values;
        }

        sealed class Taking : IMembers
        {
            public Queue<object?> Values { get; } = [];

            public void Next<T>(ref T member, string name) => Values.Enqueue(member);
        }
    }

    /// <summary>The members in the order of the file.</summary>
    public void Members(IMembers each)
    {
        each.Next(ref playtime);
        each.Next(ref removeAds);
        each.Next(ref lastSimulate);
        each.Next(ref doubleRubyProdTime);
        each.Next(ref doubleAtkTime);
        each.Next(ref playerName);
        each.Next(ref maxReachedDay);
        each.Next(ref maxReachedDayExpeditions);
        each.Next(ref genre);
        each.Next(ref gold);
        each.Next(ref lagrima);
        each.Next(ref lagrimaExpeditions);
        each.Next(ref lagrimaDiff);
        each.Next(ref lagrimaDiffExpeditions);
        each.Next(ref lagrimaWinOnRebirth);
        each.Next(ref lagrimaWinOnRebirthBig);
        each.Next(ref lagrimaWinOnRebirthBigExpeditions);
        each.Next(ref rubis);
        each.Next(ref rubisBI);
        each.Next(ref rubisBIExpeditions);
        each.Next(ref normalFrag);
        each.Next(ref raroFrag);
        each.Next(ref superRaroFrag);
        each.Next(ref ultraRaroFrag);
        each.Next(ref orbComum);
        each.Next(ref orbIncomum);
        each.Next(ref orbEpico);
        each.Next(ref orbMitico);
        each.Next(ref orbDivino);
        each.Next(ref orbDemoniaco);
        each.Next(ref buildings);
        each.Next(ref heroes);
        each.Next(ref rebirthUpgrades);
        each.Next(ref rebirthUpgradesExpeditions);
        each.Next(ref storeUpgrades);
        each.Next(ref upgrades);
        each.Next(ref finishedDialogues);
        each.Next(ref finishedQuests);
        each.Next(ref activeQuests);
        each.Next(ref unlockedHeroes);
        each.Next(ref buyMultiplier);
        each.Next(ref sfxState);
        each.Next(ref bgmState);
        each.Next(ref effectsState);
        each.Next(ref language);
        each.Next(ref day);
        each.Next(ref totalRebirths);
        each.Next(ref expeditionRebirths);
        each.Next(ref dayLife);
        each.Next(ref dayCurLife);
        each.Next(ref allEnemies);
        each.Next(ref b_dayLife);
        each.Next(ref b_dayCurLife);
        each.Next(ref b_allEnemies);
        each.Next(ref battleIsLocked);
        each.Next(ref currentDialogue);
        each.Next(ref unlockedHeroesMenu);
        each.Next(ref unlockedUpgradesMenu);
        each.Next(ref unlockedRebirthMenu);
        each.Next(ref unlockedShopMenu);
        each.Next(ref unlockedAchievementsList);
        each.Next(ref unlockTraveller);
        each.Next(ref hair);
        each.Next(ref evolution_id);
        each.Next(ref hair_color);
        each.Next(ref skin_color);
        each.Next(ref buyedHairColors);
        each.Next(ref buyedBodyColor);
        each.Next(ref buyedHairs);
        each.Next(ref evolvedBuildings);
        each.Next(ref evolvedHeroes);
        each.Next(ref unlockedTravellers);
        each.Next(ref appearedTravellers);
        each.Next(ref readLetters);
        each.Next(ref claimedLetters);
        each.Next(ref travellerMeetsCount);
        each.Next(ref totalNormalChestsOpened);
        each.Next(ref totalRareChestsOpened);
        each.Next(ref totalLegendaryChestsOpened);
        each.Next(ref totalRareChestsOpenedWithoutSuperRare);
        each.Next(ref totalLegendaryChestsOpenedWithoutUltraRare);
        each.Next(ref alreadyChooseName);
        each.Next(ref unlockedSkills);
        each.Next(ref dailyWatchQuantity);
        each.Next(ref allBuyedIap);
        each.Next(ref utcTime);
        each.Next(ref claimChestTime);
        each.Next(ref canClaimChest);
        each.Next(ref showClickSeeHeroRate);
        each.Next(ref touchCount);
        each.Next(ref b_touchCount);
        each.Next(ref daysLogin);
        each.Next(ref lastCheckDayOfTheYear);
        each.Next(ref killedEnemies);
        each.Next(ref b_killedEnemies);
        each.Next(ref totalGold);
        each.Next(ref totalLagrima);
        each.Next(ref b_totalLagrima);
        each.Next(ref totalRubiesProducted);
        each.Next(ref b_totalRubiesProducted);
        each.Next(ref completedAchievements);
        each.Next(ref achievementsPoints);
        each.Next(ref watchedAds);
        each.Next(ref currentTravellerSpawnTime);
        each.Next(ref sharedWithFriend);
        each.Next(ref sharedWithFriendTwo);
        each.Next(ref firstBuy);
        each.Next(ref globalOrderAcess);
        each.Next(ref lastBardsSing);
        each.Next(ref totalHorns);
        each.Next(ref bossJoinCoint);
        each.Next(ref travellerItems);
        each.Next(ref stolenTreasure1);
        each.Next(ref stolenTreasure2);
        each.Next(ref stolenTreasure3);
        each.Next(ref stolenTreasure4);
        each.Next(ref stolenTreasure5);
        each.Next(ref stolenTreasure1Forest);
        each.Next(ref stolenTreasure2Forest);
        each.Next(ref stolenTreasure1Snow);
        each.Next(ref stolenTreasure2Snow);
        each.Next(ref stolenTreasure4Forest);
        each.Next(ref stolenTreasure4Snow);
        each.Next(ref landUpgrades);
        each.Next(ref totalDamagePerSecond);
        each.Next(ref b_totalDamagePerSecond);
        each.Next(ref allEfectiveItems);
        each.Next(ref mountName);
        each.Next(ref mountEvolves);
        each.Next(ref allUnlockedEfectiveItems);
        each.Next(ref checkNewMountAlert);
        each.Next(ref checkNewMountShopAlert);
        each.Next(ref darkTreasure1);
        each.Next(ref darkTreasure2);
        each.Next(ref darkTreasure3);
        each.Next(ref darkTreasure4);
        each.Next(ref darkTreasure5);
        each.Next(ref knockDoor);
        each.Next(ref totalLegendaryChestsOpenedWithoutLegendary);
        each.Next(ref legendaryGuarenteedZone);
        each.Next(ref dailyRevealWatchQuantity);
        each.Next(ref buyiedCpRewards);
        each.Next(ref stolenTreasure1SecondTry);
        each.Next(ref stolenTreasure4SecondTry);
        each.Next(ref darkTreasure1SecondTry);
        each.Next(ref darkTreasure2SecondTry);
        each.Next(ref trueGenre);
        each.Next(ref findCalcinha);
        each.Next(ref secretEvolvedBuildings);
        each.Next(ref crosspromotionAccept);
        each.Next(ref kingAwayPopup);
        each.Next(ref kingdomShowsFirstTime);
        each.Next(ref dailyPvpBattle);
        each.Next(ref claimedDailyPvpReward);
        each.Next(ref activePvpBonuses);
        each.Next(ref claimedGrowthRewards);
        each.Next(ref claimedGrowthRewardsForest);
        each.Next(ref claimedGrowthRewardsSnow);
        each.Next(ref growthRewardSeeItems);
        each.Next(ref growthRewardSeeItemsForest);
        each.Next(ref growthRewardSeeItemsSnow);
        each.Next(ref pvpHistorics);
        each.Next(ref fakeHero1);
        each.Next(ref fakeHero2);
        each.Next(ref fakeHero3);
        each.Next(ref installReferrer);
        each.Next(ref canUseFastTravel);
        each.Next(ref myPVPRankValues);
        each.Next(ref lastRebirthUsedFastTravel);
        each.Next(ref halloweenEventInvitedFriends);
        each.Next(ref halloweenEventInvitedFriendsReward1);
        each.Next(ref halloweenEventInvitedFriendsReward2);
        each.Next(ref halloweenEventInvitedFriendsReward3);
        each.Next(ref simulatedShares);
        each.Next(ref wing);
        each.Next(ref buyedWings);
        each.Next(ref claimedSeasonRewards);
        each.Next(ref championTreasure1);
        each.Next(ref championTreasure2);
        each.Next(ref championTreasure3);
        each.Next(ref championTreasure4);
        each.Next(ref championTreasure5);
        each.Next(ref wingEvolves);
        each.Next(ref wingId);
        each.Next(ref checkNewWingAlert);
        each.Next(ref pvpPenallity);
        each.Next(ref unlockedInnateAbilities);
        each.Next(ref resetableSeasonIaps);
        each.Next(ref secretChestInMissionBoard);
        each.Next(ref checkNewSkillAlert);
        each.Next(ref seasonedDevilFruitsBuyied);
        each.Next(ref seasonedPrimordialEggBuyied);
        each.Next(ref titles);
        each.Next(ref title);
        each.Next(ref bordas);
        each.Next(ref borda);
        each.Next(ref backgrounds);
        each.Next(ref background);
        each.Next(ref crosspromotionDiscordAccept);
        each.Next(ref crosspromotionInstagramdAccept);
        each.Next(ref doubleTraveller);
        each.Next(ref halfEnemies);
        each.Next(ref canWatchToShowTraveller);
        each.Next(ref claimTravellerTime);
        each.Next(ref watchHalfEnemies);
        each.Next(ref buyedArmors);
        each.Next(ref armor);
        each.Next(ref buyedWeapons);
        each.Next(ref weapon);
        each.Next(ref applyLook);
        each.Next(ref mainHeroAlreadyGet1000);
        each.Next(ref wasTop3WorldBoss);
        each.Next(ref barResetGUID);
        each.Next(ref knownVastoLord);
        each.Next(ref defeatedVastoLord);
        each.Next(ref lastVastoLordUID);
        each.Next(ref normalEventInvitedFriends);
        each.Next(ref normalEventInvitedFriendsReward1);
        each.Next(ref normalEventInvitedFriendsReward2);
        each.Next(ref normalEventInvitedFriendsReward3);
        each.Next(ref simulatedNormalShares);
        each.Next(ref claimedExpeditionSimpleRewards);
        each.Next(ref claimedExpeditionBossRewards);
        each.Next(ref expeditionBossDefeated);
        each.Next(ref currentExpedition);
        each.Next(ref timeToBattleExpeditionBoss);
        each.Next(ref killedEnemiesExpedition);
        each.Next(ref expeditionBossLife);
        each.Next(ref bagItems);
        each.Next(ref fastTravelTime);
        each.Next(ref visitedExpeditions);
        each.Next(ref unlockedBag);
        each.Next(ref inUseItems);
        each.Next(ref extraHeroesBaseStrenghtCP);
        each.Next(ref firstTimeTravelled);
        each.Next(ref buyiedPacks);
        each.Next(ref purchaseRestored);
        each.Next(ref iapExp);
        each.Next(ref iapLevel);
        each.Next(ref petSettings);
        each.Next(ref videosToWinEgg);
        each.Next(ref eggSlots);
        each.Next(ref hatchingEgg);
        each.Next(ref buyFirstIncubator);
        each.Next(ref unlockPetSlot3);
        each.Next(ref unlockPetSlot4);
        each.Next(ref unlockPetSlot5);
        each.Next(ref eggsQueued);
        each.Next(ref unlockedPetsMenu);
        each.Next(ref canAcessPets);
        each.Next(ref totalOpenedAngelicEggs);
        each.Next(ref totalOpenedDevilEggs);
        each.Next(ref totalOpenedPrimordialEggs);
        each.Next(ref reprocessHidingTreasure);
        each.Next(ref waitingRewards);
        each.Next(ref unclaimedRubies);
        each.Next(ref unclaimedSeconds);
    }
}
