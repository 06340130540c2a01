namespace Ferrowick;

/// <summary>One visit of the time traveller: what he says, what he brings, and when he may say it.</summary>
public sealed record TravellerDialog(string tag)
{
    public string title { get; init; } = "traveller";
    public string description { get; init; } = ""; // keys of texts; what is empty is left out
    public string largeDescription { get; init; } = "";
    public string giftIcon { get; init; } = ""; // a present, by its name
    public string rewardIcon { get; init; } = ""; // its picture says what the reward is: see below
    public float rewardValue { get; init; } // coins or horns, or minutes of rubies
    public string buttonRecieve { get; init; } = "";
    public string buttonRecieveDoubled { get; init; } = "";
    public string buttonDontRate { get; init; } = "";
    public string buttonRate { get; init; } = "";
    public bool appearOnce { get; init; }
    public bool startLocked { get; init; } // until another visit has opened it
    public int forceAppearAt { get; init; } // at exactly this meeting, and never by chance
    public string[] toUnlock { get; init; } = [];
    public string[] specialCondition { get; init; } = []; // "evolved_building;helga"

    public const string Coins = "Images/UI/gold",
        Rubies = "Images/UI/icone_ruby_colorido_botao",
        Horns = "Images/UI/BossMundial/boss_horn";

    public bool FitSpecialCondition()
    {
        foreach (var condition in specialCondition)
            if (condition.Split(';') is ["evolved_building", var building])
                return Hub.allBuyedBuildingsName.TryGetValue(building, out var owned) && owned.name.Contains('1');
        return true;
    }
}
