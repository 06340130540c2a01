namespace Ferrowick;

/// <summary>
/// Moves the state between the record and the game. Each file in Subjects has a pair of methods: Take… copies from the game before every
/// save, and Give… copies into the game at the start. A member that neither names stays in the record as it was loaded.
/// </summary>
public sealed partial class SaveFile
{
    /// <summary>In the order of loading. The regions come first, because much of the rest belongs to the current region.</summary>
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

    /// <summary>Copies the game into the record. A subject that fails keeps its earlier values, and the others are still saved.</summary>
    public void Init()
    {
        foreach (var (take, _) in Subjects)
            Try(take);
    }

    /// <summary>Copies the record into the game. Returns false if a subject failed; the file must then be kept aside.</summary>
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
