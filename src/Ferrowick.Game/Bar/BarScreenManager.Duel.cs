using static Ferrowick.BarPieces;

namespace Ferrowick;

/// <summary>Starting a duel from the hall, and showing what came of it.</summary>
public sealed partial class BarScreenManager
{
    static readonly TimeSpan OnlineTimeStaysFresh = TimeSpan.FromMinutes(1);

    DateTime lastOnlineDateTime;
    DateTime lastLocalDateTime;

    /// <summary>The row from which the last duel was started.</summary>
    SocialPlayerBar? socialPlayerBarReference
    {
        get => field.OrNone();
        set;
    }

    static bool DuelIsOpen => PvpBattleManager.instance is { closing: false };

    /// <param name="opponent">none for a made-up opponent</param>
    public void StartBattle(SocialPlayer? opponent, BarSocialPlayer? entry, SocialPlayerBar row, bool isVastoLord)
    {
        if (!insideBar)
            return;
        socialPlayerBarReference = row;
        Hub.Calls.Sound(Sfx.Press);
        if (!Hub.HasDuelsLeft && !isVastoLord)
            RefuseUntilTomorrow();
        else if (!Manager.Reachable)
            Refuse("no_internet_boss");
        else
            PvpBattleManager.Show(opponent, entry, isVastoLord);
    }

    /// <summary>The day's duels are fought, and new ones come with the next day.</summary>
    public static void RefuseUntilTomorrow() => Refuse(Translate("PVPPets/daily_pvp_limit", DailyDuels.TimeToReset()));

    /// <summary>Starts the opponent's cooldown, and tells the others the player's new count of duels.</summary>
    public void DuelEnded()
    {
        socialPlayerBarReference?.UpdatePlayerInfo(null);
        Hall.VastoLordItem.OnlyCheckCanFight();
        UpdateEnterBar();
    }

    void UpdateEnterBar() =>
        Manager.SendEnteredBar(
            (written, pushKey) =>
            {
                if (written)
                    MyPushKey = pushKey;
            },
            MyPushKey
        );

    /// <summary>Answers with the cloud's time. Rows ask often, so an answer serves for a minute.</summary>
    public void AskOnlineTime(bool forceFetch, Action<DateTime> answer)
    {
        var device = World.Current.Device;
        if (!forceFetch && (device.Now() - lastLocalDateTime).Duration() < OnlineTimeStaysFresh)
        {
            answer(lastOnlineDateTime);
            return;
        }
        Manager.Start(TimeFetcher.GetUtcTimeCoroutine(Keep, noFail: false));

        void Keep(DateTime now)
        {
            lastLocalDateTime = device.Now();
            lastOnlineDateTime = now;
            answer(now);
        }
    }

    public void ShowScore(int score) => Taproom.Score = score;

    public void ShowLostScore(int score)
    {
        MainCanvas.instance!.Explosion(meatRect.Icon, "Icons/meat");
        UpdateFameSum(score);
    }

    /// <summary>Shows a new score, then asks the cloud what it has kept. Without an answer the score stays as it is shown.</summary>
    public void UpdateFameSum(int score)
    {
        ShowScore(score);
        Manager.PegarRankDoPlayer(
            Manager.GetUserID,
            rank =>
            {
                if (rank != PvpRank.Failed)
                    ShowRank(rank);
            }
        );
    }

    /// <summary>Shows and keeps the player's own "score;letter", and answers with the letter.</summary>
    string ShowRank(string rank)
    {
        Hub.myPVPRankValues = PvpRank.OrBeginner(rank);
        var (score, letter) = PvpRank.ReadToShow(rank);
        if (insideBar)
        {
            ShowScore(score);
            Taproom.ShowRank(letter);
        }
        Hall.Stranger.ShowStrangerOfRank(letter);
        return letter;
    }
}
