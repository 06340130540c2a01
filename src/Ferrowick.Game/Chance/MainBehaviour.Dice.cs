namespace Ferrowick;

/// <summary>Dice. A die pays at the moment it is thrown, and one that was not thrown is saved, so closing the game loses nothing.</summary>
public sealed partial class MainBehaviour
{
    const int HighestMultiplier = 2;
    const int FewDieIcons = 10;

    /// <summary>What a side pays at once and in numbers.</summary>
    // csharpier-ignore
    static readonly string[] dieGoods =
        ["gold", "coin", "rubi", "lagrima", "fragment_n", "fragmento_r", "fragmento_sr", "fragmento_ur", "primordial_egg"];

    /// <summary>The die that lies on the table and waits for its throw.</summary>
    public Dice? dieInHand { get; set; }

    /// <summary>The dice that come to the table after the one that lies there. Each waiting reward is one throw.</summary>
    public IEnumerable<Dice> WaitingDice => waitingRewards.Select(reward => DieTable.Named(reward.Split(';')[0])).OfType<Dice>();

    /// <summary>All chests and dice that are won and not yet opened, the die on the table first.</summary>
    public List<string> OwedRewards => dieInHand is { } die ? [$"{die.Name()};1", .. waitingRewards] : waitingRewards;

    /// <summary>The table has closed. Opens what comes next: a better die if that was the prize, else whatever waits.</summary>
    public void LeaveTable()
    {
        waitingRewards = OwedRewards;
        dieInHand = null;
        OpenNext();
    }

    /// <summary>How much a side pays. A ring doubles goods and chests, but no potions, heroes or dice.</summary>
    public static int CountOf(DieFace face, int times) =>
        dieGoods.Contains(face.item) || face.item.StartsWith("bau_", StringComparison.Ordinal)
            ? face.Count * Math.Clamp(times, 1, HighestMultiplier)
            : face.Count;

    /// <summary>Pays the side that the thrown die will show. The icons fly later, in <see cref="ShowFace"/>.</summary>
    /// <param name="times">2 if it comes to rest in an unlocked ring</param>
    public void WinFace(DieFace face, int times)
    {
        var count = CountOf(face, times);
        dieInHand = DieTable.Named(face.item);
        switch (face.item)
        {
            case var goods when dieGoods.Contains(goods):
                Reward.Rows[goods].Give(count);
                break;
            case "bau_normal" or "bau_raro" or "bau_lendario":
                // The chests open when the table has closed.
                waitingRewards.Add($"{face.item};{count}");
                break;
            case "hero":
                GiveHero(face.amount);
                break;
            case "meteor_d_dice":
                FirebaseManager.instance?.SendMeteorDie();
                break;
            default:
                if (BagItem.Rows.Any(item => item.name == face.item))
                    Bag.AddAnItem(face.item, count);
                break;
        }
        SaveGameManager.instance?.Save(uploadToCloud: true);
    }

    /// <summary>Lets the icons of a prize that is already paid fly to its counter.</summary>
    public void ShowFace(DieFace face)
    {
        if (dieGoods.Contains(face.item))
            Reward.Rows[face.item].Show(face.item is "rubi" or "lagrima" ? FlyingIcons : FewDieIcons);
    }
}
