namespace Ferrowick;

/// <summary>Chests opened, and since when the good ones have stayed away.</summary>
public sealed partial class SaveFile
{
    void TakeChests()
    {
        (sharedWithFriend, sharedWithFriendTwo) = (Hub.sharedWithFriend, Hub.sharedWithFriendTwo);
        (totalNormalChestsOpened, totalRareChestsOpened, totalLegendaryChestsOpened) = (
            Hub.totalNormalChestsOpened,
            Hub.totalRareChestsOpened,
            Hub.totalLegendaryChestsOpened
        );
        totalRareChestsOpenedWithoutSuperRare = Hub.totalRareChestsOpenedWithoutSuperRare;
        totalLegendaryChestsOpenedWithoutUltraRare = Hub.totalLegendaryChestsOpenedWithoutUltraRare;
        totalLegendaryChestsOpenedWithoutLegendary = Hub.totalLegendaryChestsOpenedWithoutLegendary;
        (legendaryGuarenteedZone, showClickSeeHeroRate) = (Hub.GuaranteedLegendaryZone, Hub.showClickSeeHeroRate);
    }

    void GiveChests()
    {
        (Hub.sharedWithFriend, Hub.sharedWithFriendTwo) = (sharedWithFriend, sharedWithFriendTwo);
        (Hub.totalNormalChestsOpened, Hub.totalRareChestsOpened, Hub.totalLegendaryChestsOpened) = (
            totalNormalChestsOpened,
            totalRareChestsOpened,
            totalLegendaryChestsOpened
        );
        Hub.totalRareChestsOpenedWithoutSuperRare = totalRareChestsOpenedWithoutSuperRare;
        Hub.totalLegendaryChestsOpenedWithoutUltraRare = totalLegendaryChestsOpenedWithoutUltraRare;
        Hub.totalLegendaryChestsOpenedWithoutLegendary = totalLegendaryChestsOpenedWithoutLegendary;
        (Hub.GuaranteedLegendaryZone, Hub.showClickSeeHeroRate) = (legendaryGuarenteedZone, showClickSeeHeroRate);
    }
}
