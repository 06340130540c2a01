namespace Ferrowick;

/// <summary>The player's standing on the main screen: his place in the world and his medal.</summary>
public sealed partial class MainCanvas
{
    const float SecondsBetweenRankQuestions = 60;
    const float SecondsBetweenRankTries = 3;

    /// <summary>
    /// The label hops when the place changes, and also after this many unchanged answers, to show that it is still updated.
    /// </summary>
    const int AnswersBetweenHops = 4;

    bool firstLoginTry;
    int tryForceUpdateCount;

    /// <summary>"#" and his place on the fame board, as the main screen shows it.</summary>
    public Text globalRank => topView.cityThings.standing.globalRank;

    public void ShowGlobalLeaderboard()
    {
        if (Hub.AcceptInteraction())
            LeaderboardManager.Show(0, isDayPontuation: false);
    }

    public void ShowCurrentIapRank()
    {
        if (Packs.GetCurrentIapMedal() != null)
            IapRankScreenManager.Show(Packs.IapLevel, onlyVisual: true);
    }

    void BindStanding()
    {
        topView.cityThings.standing.rankButton.Clicked = ShowGlobalLeaderboard;
        topView.cityThings.standing.medalButton.Clicked = ShowCurrentIapRank;
        Hub.Calls.MedalWon += rank => IapRankScreenManager.Show(rank, onlyVisual: false);
        Start(UpdateGlobalRank());
    }

    IEnumerator<Wait> UpdateGlobalRank()
    {
        var cloud = FirebaseManager.instance!;
        yield return Wait.Until(() => Hub.isSecureToSave && cloud.initialized);
        while (true)
        {
            if (cloud.initializedDatabase && cloud.Reachable)
            {
                string? place = null;
                cloud.MinhaPosicaoNoPlacar(cloud.GetUserID, answer => place = answer, expeditionID: 0, isDayPontuation: false);
                yield return Wait.Until(() => place is not null || !cloud.BoardsReady);
                if (place is not null)
                    ShowRank(place);
                if (place != FirebaseManager.PlaceNotRead)
                {
                    yield return Wait.RealSeconds(SecondsBetweenRankQuestions);
                    continue;
                }
            }
            yield return Wait.RealSeconds(SecondsBetweenRankTries);
            if (!cloud.Authenticated && !firstLoginTry)
            {
                firstLoginTry = true;
                World.Current.Device.SignIn();
            }
        }
    }

    void ShowRank(string place)
    {
        var before = globalRank.Value;
        topView.cityThings.standing.Show(place);
        var hops = globalRank.Value != before;
        if (!hops)
        {
            hops = tryForceUpdateCount >= AnswersBetweenHops;
            tryForceUpdateCount = hops ? 1 : tryForceUpdateCount + 1;
        }
        if (hops && !Hub.Sleeping)
            topView.cityThings.standing.Hop();
    }
}
