namespace Ferrowick;

/// <summary>
/// The record and the game. Each subject has a file in Subjects with two halves: what is taken from the game before every save, and what the game gets back at the start.
/// A new member is one line in each. What no half names stays in the record as it was loaded.
/// </summary>
public sealed partial class SaveFile
{
    /// <summary>In the order in which the game gets them: first the land, for much else belongs to it.</summary>
    (Action Take, Action Give)[] Subjects =>
        [
            (TakeLands, GiveLands),
            (TakePlayer, GivePlayer),
            (TakeBattle, GiveBattle),
            (TakeMoney, GiveMoney),
            (TakeTown, GiveTown),
            (TakeUpgrades, GiveUpgrades),
            (TakeClocks, GiveClocks),
            (TakePets, GivePets),
            (TakeMenus, GiveMenus),
            (TakeBelongings, GiveBelongings),
            (TakeLooks, GiveLooks),
            (TakeStory, GiveStory),
            (TakeTraveller, GiveTraveller),
            (TakeAchievements, GiveAchievements),
            (TakeLetters, GiveLetters),
            (TakeInvitations, GiveInvitations),
            (TakePacks, GivePacks),
            (TakeDuels, GiveDuels),
            (TakeBar, GiveBar),
            (TakeStanding, GiveStanding),
            (TakeOffers, GiveOffers),
        ];

    /// <summary>Takes everything from the game. A subject that fails keeps what it had, and the others are saved all the same.</summary>
    public void Init()
    {
        foreach (var (take, _) in Subjects)
            Try(take);
    }

    /// <summary>Gives everything to the game. Answers false when a part of it was refused: then the file must be kept.</summary>
    public bool SelectValues()
    {
        var whole = Try(Renew);
        foreach (var (_, give) in Subjects)
            whole &= Try(give);
        return whole;
    }

    static bool Try(Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception error)
        {
            World.Current.Report(error, SaveGameManager.instance);
            return false;
        }
    }
}
