using System.Globalization;

namespace Ferrowick;

public enum ChestType
{
    Normal,
    Rare,
    Legendary,
}

/// <summary>
/// Chests and dice open on a screen of their own. While that screen is busy they wait in a queue, which is saved with the game.
/// </summary>
public sealed partial class MainBehaviour
{
    const float SecondsBetweenRewards = 0.3f;

    /// <summary>The chests' names as rewards, by <see cref="ChestType"/>.</summary>
    static readonly string[] chestNames = ["bau_normal", "bau_raro", "bau_lendario"];

    /// <summary>The queue, oldest first. Each entry is a name and a quantity: "bau_raro;3".</summary>
    public List<string> waitingRewards { get; set; } = [];

    /// <summary>A waiting reward is about to open, so nothing else may open in between.</summary>
    public bool NextRewardComes { get; private set; }

    /// <summary>Called at the start and when a chest screen closes: the next waiting reward opens a moment later.</summary>
    public void CheckEnqueueChests()
    {
        if (waitingRewards.Count > 0)
            Start(OpenNextInAMoment());
    }

    IEnumerator<Wait> OpenNextInAMoment()
    {
        NextRewardComes = true;
        try
        {
            // At the start the player first takes what the town has earned, and may watch a video that doubles it.
            while (Welcoming || RewardedAdController.instance is { CanShowAd: false })
                yield return Wait.Frame;
            yield return Wait.Seconds(SecondsBetweenRewards);
        }
        finally
        {
            NextRewardComes = false;
        }
        OpenNext();
    }

    /// <summary>The reward opens as soon as its screen is free.</summary>
    public void QueueReward(string name, int quantity)
    {
        waitingRewards.Add(string.Create(CultureInfo.InvariantCulture, $"{name};{quantity}"));
        OpenNext();
    }

    /// <summary>Opens the oldest waiting reward whose screen is free.</summary>
    void OpenNext()
    {
        for (var i = 0; i < waitingRewards.Count; i++)
        {
            if (!TryOpenWaitingReward(waitingRewards[i]))
                continue;
            waitingRewards.RemoveAt(i);
            return;
        }
    }

    /// <summary>Returns whether the entry may leave the queue: its screen has opened, or it cannot be read.</summary>
    bool TryOpenWaitingReward(string reward)
    {
        if (reward.Split(';') is not [var name, var number] || !int.TryParse(number, CultureInfo.InvariantCulture, out var quantity))
            return true;
        if (DieTable.Named(name) is { } die)
            return Calls.ThrowDie(die);
        if (Array.IndexOf(chestNames, name) is >= 0 and var chest)
            return Calls.OpenChests((ChestType)chest, quantity);

        // A newer version may know it, so it stays in the queue, and the others pass it.
        Missing.Note("reward", name);
        return false;
    }
}
