namespace Ferrowick;

/// <summary>One visit of the time traveller: what he says, what he brings, and when he may say it.</summary>
public sealed record TravellerDialog(string tag)
{
    // The pictures that stand for the three kinds of reward.
    public const string Coins = "Images/UI/gold";
    public const string Rubies = "Images/UI/icone_ruby_colorido_botao";
    public const string Horns = "Images/UI/BossMundial/boss_horn";

    // Text keys. A text or button whose key is empty is not shown.
    public string title { get; init; } = "traveller";
    public string description { get; init; } = "";
    public string largeDescription { get; init; } = "";
    public string buttonRecieve { get; init; } = "";
    public string buttonRecieveDoubled { get; init; } = "";
    public string buttonDontRate { get; init; } = "";
    public string buttonRate { get; init; } = "";

    /// <summary>The name of the present that he brings, if any.</summary>
    public string giftIcon { get; init; } = "";

    /// <summary><see cref="Coins"/>, <see cref="Rubies"/>, <see cref="Horns"/>, or empty for no reward.</summary>
    public string rewardIcon { get; init; } = "";

    /// <summary>So many coins or horns, or so many minutes of the town's income in rubies.</summary>
    public float rewardValue { get; init; }
    public bool appearOnce { get; init; }

    /// <summary>It comes only after another visit has unlocked it.</summary>
    public bool startLocked { get; init; }

    /// <summary>Above 0, the visit comes at this meeting, or at the next one if another took its place, and is never drawn at random.</summary>
    public int forceAppearAt { get; init; }

    /// <summary>The tags of the visits that this one unlocks.</summary>
    public string[] toUnlock { get; init; } = [];

    /// <summary>Each is a kind and a value, such as "evolved_building;helga".</summary>
    public string[] specialCondition { get; init; } = [];

    public bool FitSpecialCondition()
    {
        foreach (var condition in specialCondition)
            if (condition.Split(';') is ["evolved_building", var building])
                return Hub.HasBuilding(building) && Hub.Buildings[building].name.Contains('1');
        return true;
    }
}
