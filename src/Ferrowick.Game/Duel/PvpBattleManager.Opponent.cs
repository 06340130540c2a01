namespace Ferrowick;

/// <summary>Before the fight: may the player duel at all, and against whom?</summary>
public sealed partial class PvpBattleManager
{
    /// <summary>Seconds after which the screen closes when no opponent has been found, also behind a dialog of the gate.</summary>
    const float MatchMakingLimit = 10;

    /// <summary>Most opponents are found within so many seconds, and the search for them is not worth a picture.</summary>
    const float QuietSearch = 1;
    const float SearchFadesIn = 0.2f;

    readonly SocialPlayer? spRef;
    readonly BarSocialPlayer? bspRef;
    readonly bool isVastoLord;
    DuelSearch? loadingBG;
    bool matchSucess;

    void InitPvp()
    {
        After(MatchMakingLimit, MatchMakingTimeout);
        After(World.Current.Real, QuietSearch, ShowSearch);
        SecurityCheck();
    }

    void ShowSearch()
    {
        if (matchSucess || closing)
            return;
        var search = loadingBG = board.Add(new DuelSearch((Hub.OwnLook with { mount = "" }).Recipe()));
        search.Move(SearchFadesIn, t => search.Opacity = t);
    }

    void MatchMakingTimeout()
    {
        if (!matchSucess)
            CloseBattle();
    }

    void SecurityCheck()
    {
        if (!FirebaseManager.instance!.ValidUser)
        {
            OnlineGate.ShowInvalidUser();
            return;
        }
        Start(
            OnlineGate.Check(passed =>
            {
                if (!passed || closing)
                {
                    CloseBattle();
                    return;
                }
                AudioFadeIn();
                FindPlayer();
            })
        );
    }

    void FindPlayer()
    {
        if (isVastoLord)
            Meet(spRef);
        else if (spRef is null || bspRef is null)
            Meet(SocialPlayer.GenerateFakeHero());
        else if (string.IsNullOrEmpty(bspRef.pushUID))
            Meet(spRef);
        else
            FirebaseManager.instance!.PegarInformacoesDoPlayer(spRef.uid, Meet);
    }

    /// <summary>Without an opponent the screen closes. An answer that comes after the screen has given up is dropped.</summary>
    void Meet(SocialPlayer? enemy)
    {
        if (closing)
            return;
        if (enemy is null)
        {
            CloseBattle();
            return;
        }
        matchSucess = true;
        duelRoutine = Start(Guarded(StartBattle(enemy)));
    }
}
