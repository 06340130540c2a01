using System.Globalization;

namespace Ferrowick;

public enum ChestType
{
    Normal,
    Rare,
    Legendary,
}

/// <summary>Rewards that open on a screen of their own. While another one is open there they wait, and they go on waiting if the game is closed.</summary>
public sealed partial class MainBehaviour
{
    static readonly string[] chestNames = ["bau_normal", "bau_raro", "bau_lendario"];

    /// <summary>In the order in which they came: "bau_raro;3".</summary>
    public List<string> waitingRewards { get; set; } = [];

    /// <summary>A screen that closes asks whether there is more.</summary>
    public void CheckEnqueueChests()
    {
        if (waitingRewards.Count > 0)
            After(0.3f, OpenNext);
    }

    void Queue(string name, int quantity)
    {
        waitingRewards.Add(string.Create(CultureInfo.InvariantCulture, $"{name};{quantity}"));
        OpenNext();
    }

    /// <summary>Each screen takes the oldest of its own.</summary>
    void OpenNext()
    {
        for (var i = 0; i < waitingRewards.Count; i++)
        {
            if (!Opens(waitingRewards[i]))
                continue;
            waitingRewards.RemoveAt(i);
            return;
        }
    }

    bool Opens(string reward)
    {
        if (reward.Split(';') is not [var name, var number] || !int.TryParse(number, CultureInfo.InvariantCulture, out var quantity))
            return true;
        return DieTable.Named(name) is { } die
            ? Calls.ThrowDie(die)
            : Calls.OpenChests((ChestType)Array.IndexOf(chestNames, name), quantity);
    }
}
