namespace Ferrowick;

/// <summary>The chests opened in all, and since the last hero of each guaranteed rarity.</summary>
public sealed partial class SaveFile
{
    void TakeChests()
    {
        sharedWithFriend = Hub.sharedWithFriend;
        sharedWithFriendTwo = Hub.sharedWithFriendTwo;
        totalNormalChestsOpened = Hub.totalNormalChestsOpened;
        totalRareChestsOpened = Hub.totalRareChestsOpened;
        totalLegendaryChestsOpened = Hub.totalLegendaryChestsOpened;
        totalRareChestsOpenedWithoutSuperRare = Hub.totalRareChestsOpenedWithoutSuperRare;
        totalLegendaryChestsOpenedWithoutUltraRare = Hub.totalLegendaryChestsOpenedWithoutUltraRare;
        totalLegendaryChestsOpenedWithoutLegendary = Hub.totalLegendaryChestsOpenedWithoutLegendary;
        legendaryGuarenteedZone = Hub.GuaranteedLegendaryZone;
        showClickSeeHeroRate = Hub.showClickSeeHeroRate;
    }

    void GiveChests()
    {
        Hub.sharedWithFriend = sharedWithFriend;
        Hub.sharedWithFriendTwo = sharedWithFriendTwo;
        Hub.totalNormalChestsOpened = totalNormalChestsOpened;
        Hub.totalRareChestsOpened = totalRareChestsOpened;
        Hub.totalLegendaryChestsOpened = totalLegendaryChestsOpened;
        Hub.totalRareChestsOpenedWithoutSuperRare = totalRareChestsOpenedWithoutSuperRare;
        Hub.totalLegendaryChestsOpenedWithoutUltraRare = totalLegendaryChestsOpenedWithoutUltraRare;
        Hub.totalLegendaryChestsOpenedWithoutLegendary = totalLegendaryChestsOpenedWithoutLegendary;
        Hub.GuaranteedLegendaryZone = legendaryGuarenteedZone;
        Hub.showClickSeeHeroRate = showClickSeeHeroRate;
    }
}
