namespace Ferrowick;

/// <summary>The player's options, and what he has found or been given.</summary>
public sealed partial class SaveFile
{
    void TakePlayer()
    {
        language = Hub.ChosenLanguage;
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
        // The buy step is not restored, so that the first press cannot buy a hundred levels by surprise.
        Hub.buyMultiplier = 1;
        Hub.findCalcinha = findCalcinha;
        Hub.itemsCount = travellerItems;
    }
}
