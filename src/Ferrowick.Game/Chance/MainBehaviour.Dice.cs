namespace Ferrowick;

/// <summary>Dice: a thrown one has paid before it has stopped rolling, and one that was not thrown is still there tomorrow.</summary>
public sealed partial class MainBehaviour
{
    const int MostFromDie = 2; // times, in a doubling ring

    /// <summary>It lies on the table and waits for its throw.</summary>
    public Dice? dieInHand { get; set; }

    /// <summary>All that the player has won and not opened, the die before him first.</summary>
    public List<string> OwedRewards => dieInHand is { } die ? [$"{die.Name()};1", .. waitingRewards] : waitingRewards;

    /// <summary>The next one can have it: a better die, if that was the prize, and then whatever else waits.</summary>
    public void LeaveTable()
    {
        waitingRewards = OwedRewards;
        dieInHand = null;
        OpenNext();
    }

    /// <summary>The die in hand was thrown and will show this side. What flies to the counters comes when the player has seen it: see <see cref="ShowFace"/>.</summary>
    /// <param name="times">2 if it comes to rest in a doubling ring. Potions, heroes and better dice come once all the same</param>
    public void WinFace(DieFace face, int times)
    {
        var count = face.Count * Math.Clamp(times, 1, MostFromDie);
        dieInHand = DieTable.Named(face.item);
        switch (face.item)
        {
            case "gold" or "coin":
                gold += count;
                totalgold += count;
                break;
            case "rubi":
                AddRubies(count, showEffect: false);
                break;
            case "lagrima":
                lagrima += count;
                totalLagrima += count;
                break;
            case "fragment_n" or "fragmento_r" or "fragmento_sr" or "fragmento_ur":
                AddFragments(FragmentOf(face.item), count, showWinEffect: false, delayedEffect: false);
                break;
            case "bau_normal" or "bau_raro" or "bau_lendario":
                waitingRewards.Add($"{face.item};{count}"); // it opens when the table is put away
                break;
            case "primordial_egg":
                for (var egg = 0; egg < times; egg++)
                    eggsQueued.Add(EggType.PRIMORDIAL);
                break;
            case "hero":
                unlockedHeroes.Add(face.amount);
                WinHero(face.amount);
                break;
            case "meteor_d_dice": // the die itself is thrown next
                FirebaseManager.instance?.SendMeteorDie();
                break;
            default:
                if (BagItem.Rows.Any(item => item.name == face.item))
                    Bag.AddAnItem(face.item, face.Count);
                break;
        }
        SaveGameManager.instance?.Save(uploadToCloud: true);
    }

    /// <summary>What was won flies to its counter.</summary>
    public void ShowFace(DieFace face)
    {
        switch (face.item)
        {
            case "gold" or "coin":
                Calls.WinEffect("coin", 10);
                break;
            case "rubi" or "lagrima":
                Calls.WinEffect(face.item, Icons);
                break;
            case "fragment_n" or "fragmento_r" or "fragmento_sr" or "fragmento_ur":
                Calls.WinEffect("fragment_" + FragmentOf(face.item).ToString().ToLowerInvariant(), 10);
                break;
        }
    }
}
