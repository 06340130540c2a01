namespace Ferrowick;

public enum ChestType { Normal, Rare, Legendary }

/// <summary>Rewards that are opened on a screen of their own. While another one is open there they wait, and they keep waiting if the game is closed.</summary>
public sealed partial class MainBehaviour
{
    public List<(ChestType Kind, int Count)> enqueuedChests { get; } = [];
    public int enqueuedGoldenDice { get; set; }

    public void OpenChests(ChestType kind, int count)
    {
        enqueuedChests.Add((kind, count));
        UnenqueueChests();
    }

    /// <summary>A screen that closes asks whether there is more.</summary>
    public void CheckEnqueueChests()
    {
        if (enqueuedChests.Count > 0) After(0.3f, UnenqueueChests);
    }

    void UnenqueueChests()
    {
        if (enqueuedChests.Count > 0 && Calls.OpenChests(enqueuedChests[0].Kind, enqueuedChests[0].Count)) enqueuedChests.RemoveAt(0);
    }

    public void ThrowGoldenDice(int times)
    {
        enqueuedGoldenDice += times;
        if (enqueuedGoldenDice > 0 && Calls.ThrowGoldenDice()) enqueuedGoldenDice--;
    }
}
