namespace Ferrowick;

/// <summary>Who plays, and how he likes it.</summary>
public sealed partial class SaveFile
{
    void TakePlayer()
    {
        language = Hub.language;
        sfxState = Hub.sfxState;
        bgmState = Hub.bgmState;
        effectsState = Hub.effectsState;
        buyMultiplier = Hub.buyMultiplier;
        findCalcinha = Hub.findCalcinha;
        travellerItems = Hub.itemsCount;
    }

    void GivePlayer()
    {
        Hub.language = language;
        Hub.sfxState = sfxState;
        Hub.bgmState = bgmState;
        Hub.effectsState = effectsState;
        Hub.buyMultiplier = 1; // a hundred levels at one press must be asked for anew
        Hub.findCalcinha = findCalcinha;
        Hub.itemsCount = travellerItems;
    }
}
