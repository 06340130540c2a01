namespace Ferrowick;

/// <summary>The packs that were taken, and the rank that they brought.</summary>
public sealed partial class SaveFile
{
    void TakePacks()
    {
        (allBuyedIap, buyiedPacks, resetableSeasonIaps) = (Hub.allBuyedIaps, Hub.buyiedPacks, Hub.allBuyedResetableIaps);
        (iapExp, iapLevel) = (Packs.IapExp, Packs.IapLevel);
    }

    void GivePacks()
    {
        (Hub.allBuyedIaps, Hub.buyiedPacks, Hub.allBuyedResetableIaps) = (allBuyedIap, buyiedPacks, resetableSeasonIaps);
        (Packs.IapExp, Packs.IapLevel) = (iapExp, iapLevel);
        if (iapExp == 0)
            foreach (var iap in allBuyedIap)
                Packs.AddIap(iap.iapName, showLayout: false); // older builds kept only the packs
    }
}
