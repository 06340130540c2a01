namespace Ferrowick;

/// <summary>The daily state of the bar, and what was claimed and bought there in each season.</summary>
public sealed partial class SaveFile
{
    void TakeBar()
    {
        barResetGUID = Hub.barResetGUID;
        claimedDailyPvpReward = Hub.claimedDailyPvpReward;
        pvpPenallity = Hub.pvpPenallity;
        claimedSeasonRewards = Hub.claimedSeasonRewards;
        seasonedDevilFruitsBuyied = Hub.seasonedDevilFruitsBuyied;
        seasonedPrimordialEggBuyied = Hub.seasonedPrimordialEggBuyied;
        secretChestInMissionBoard = Hub.secretChestInMissionBoard;
        lastVastoLordUID = Hub.lastVastoLordUID;
        fakeHero1 = Hub.fakeHero1;
        fakeHero2 = Hub.fakeHero2;
        fakeHero3 = Hub.fakeHero3;
    }

    void GiveBar()
    {
        Hub.barResetGUID = barResetGUID;
        Hub.claimedDailyPvpReward = claimedDailyPvpReward;
        Hub.pvpPenallity = pvpPenallity;
        Hub.claimedSeasonRewards = claimedSeasonRewards;
        Hub.seasonedDevilFruitsBuyied = seasonedDevilFruitsBuyied;
        Hub.seasonedPrimordialEggBuyied = seasonedPrimordialEggBuyied;
        Hub.secretChestInMissionBoard = secretChestInMissionBoard;
        Hub.lastVastoLordUID = lastVastoLordUID;
        Hub.fakeHero1 = fakeHero1;
        Hub.fakeHero2 = fakeHero2;
        Hub.fakeHero3 = fakeHero3;
    }
}
