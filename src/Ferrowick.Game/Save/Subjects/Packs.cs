namespace Ferrowick;

/// <summary>The packs that were taken, and the rank that they brought.</summary>
public sealed partial class SaveFile
{
    void TakePacks()
    {
        allBuyedIap = Hub.allBuyedIaps;
        buyiedPacks = Hub.buyiedPacks;
        resetableSeasonIaps = Hub.allBuyedResetableIaps;
        iapExp = Packs.IapExp;
        iapLevel = Packs.IapLevel;

        // Despite its name, this says that the rank has been counted from the packs, which every start does.
        firstBuy = true;
    }

    void GivePacks()
    {
        Hub.allBuyedIaps = allBuyedIap;
        Hub.buyiedPacks = buyiedPacks;
        Hub.allBuyedResetableIaps = resetableSeasonIaps;
        Packs.IapExp = iapExp;
        Packs.IapLevel = iapLevel;

        // Older builds saved only the packs, so the rank is counted from them.
        if (iapExp == 0)
            foreach (var iap in allBuyedIap)
                Packs.AddIap(iap.iapName, showLayout: false);
    }
}
