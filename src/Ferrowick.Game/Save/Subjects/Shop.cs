namespace Ferrowick;

/// <summary>What was bought and offered.</summary>
public sealed partial class SaveFile
{
    void TakeShop()
    {
        (stolenTreasure1Forest, stolenTreasure2Forest, stolenTreasure4Forest) = (Hub.stolenTreasure1Forest, Hub.stolenTreasure2Forest, Hub.stolenTreasure4Forest);
        (stolenTreasure1Snow, stolenTreasure2Snow, stolenTreasure4Snow) = (Hub.stolenTreasure1Snow, Hub.stolenTreasure2Snow, Hub.stolenTreasure4Snow);
        halfEnemies = Hub.HalfEnemies;
    }

    void GiveShop()
    {
        (Hub.stolenTreasure1Forest, Hub.stolenTreasure2Forest, Hub.stolenTreasure4Forest) = (stolenTreasure1Forest, stolenTreasure2Forest, stolenTreasure4Forest);
        (Hub.stolenTreasure1Snow, Hub.stolenTreasure2Snow, Hub.stolenTreasure4Snow) = (stolenTreasure1Snow, stolenTreasure2Snow, stolenTreasure4Snow);
        Hub.HalfEnemies = halfEnemies;
    }
}
