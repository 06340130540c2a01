namespace Ferrowick;

/// <summary>Duels of the day, and the lords whom the player has met.</summary>
public sealed partial class SaveFile
{
    void TakeDuels()
    {
        dailyPvpBattle = Hub.maxDailyPvpBattle;
        activePvpBonuses = Hub.activePvpBonuses;
        knownVastoLord = Hub.knownVastoLords;
        defeatedVastoLord = Hub.defeatedVastoLords;
    }

    void GiveDuels()
    {
        Hub.maxDailyPvpBattle = dailyPvpBattle;
        Hub.activePvpBonuses = activePvpBonuses;
        Hub.knownVastoLords = knownVastoLord;
        Hub.defeatedVastoLords = defeatedVastoLord;
    }
}
