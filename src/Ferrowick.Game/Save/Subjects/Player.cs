namespace Ferrowick;

/// <summary>Who plays, and how he likes it.</summary>
public sealed partial class SaveFile
{
    void TakePlayer()
    {
        language = Hub.language;
        (sfxState, bgmState, effectsState) = (Hub.sfxState, Hub.bgmState, Hub.effectsState);
        buyMultiplier = Hub.buyMultiplier;
        (bgmState, sfxState, effectsState) = (Hub.bgmState, Hub.sfxState, Hub.effectsState);
        findCalcinha = Hub.findCalcinha;
        travellerItems = Hub.itemsCount;
    }

    void GivePlayer()
    {
        Hub.language = language;
        (Hub.sfxState, Hub.bgmState, Hub.effectsState) = (sfxState, bgmState, effectsState);
        Hub.buyMultiplier = 1;                  // a hundred levels at one press must be asked for anew
        Hub.effectsState = effectsState;        // the sounds are this machine's own: see its preferences
        Hub.findCalcinha = findCalcinha;
        Hub.itemsCount = travellerItems;
    }
}
