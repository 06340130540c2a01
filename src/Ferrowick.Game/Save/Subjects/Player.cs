namespace Ferrowick;

/// <summary>Who plays, and how he likes it.</summary>
public sealed partial class SaveFile
{
    void TakePlayer()
    {
        language = Hub.language;
        (sfxState, bgmState, effectsState) = (Hub.sfxState, Hub.bgmState, Hub.effectsState);
        buyMultiplier = Hub.buyMultiplier;
        findCalcinha = Hub.findCalcinha;
        travellerItems = Hub.itemsCount;
    }

    void GivePlayer()
    {
        Hub.language = language;
        (Hub.sfxState, Hub.bgmState, Hub.effectsState) = (sfxState, bgmState, effectsState);
        Hub.buyMultiplier = 1; // a hundred levels at one press must be asked for anew
        Hub.findCalcinha = findCalcinha;
        Hub.itemsCount = travellerItems;
    }
}
