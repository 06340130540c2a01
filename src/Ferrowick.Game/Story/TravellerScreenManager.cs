namespace Ferrowick;

/// <summary>What the time traveller says and brings. The reward can be taken at once, or twice after a video.</summary>
public sealed partial class TravellerScreenManager : Popup<TravellerScreenManager>
{
    const float SecondsBeforeClosing = 0.5f;
    const int FlyingIcons = 10;
    const int FlyingHorns = 20;

    readonly TravellerDialog reference;
    readonly TravellerController? controlleReference;

    /// <summary>The video is running. Meanwhile no button may pay, and the popup stays open.</summary>
    bool watching;
    bool rated;
    bool given;

    /// <summary>Returns false if another visit or the bar's guard is still open.</summary>
    public static bool Show(TravellerDialog dialog, TravellerController? controller)
    {
        if (instance is not null || GuardScreenManager.instance is not null)
            return false;
        FutureTravellerBehaviour.instance!.ProcessDialog(dialog);
        FutureTravellerBehaviour.instance.unpaid = dialog.buttonRecieve.Length > 0 ? dialog.tag : "";
        Analytics.LogEvent("viajante");
        Open(new TravellerScreenManager(dialog, controller));
        return true;
    }

    void RecieveGift(bool doubleGift)
    {
        if (closing || watching)
            return;
        Hub.Calls.Sound(Sfx.Press);
        if (!doubleGift || given)
        {
            Close();
            return;
        }
        watching = true;
        Videos.ShowAd(watched =>
        {
            watching = false;
            Reward(watched ? 2 : 1);
            if (!watched)
            {
                Close();
                return;
            }
            Analytics.LogEvent("video_viajante");
            After(World.Current.Real, SecondsBeforeClosing, Close);
        });
    }

    void Reward(int times)
    {
        given = true;
        FutureTravellerBehaviour.instance!.unpaid = "";
        if (reference.giftIcon.Length > 0)
            Hub.itemsCount[reference.giftIcon] = 1;
        var value = (BigInteger)MathF.Round(reference.rewardValue * times);
        switch (reference.rewardIcon)
        {
            case TravellerDialog.Coins:
                Hub.gold += value; // not counted in the total of all time
                Hub.Calls.WinEffect("coin", FlyingIcons * times);
                break;
            case TravellerDialog.Rubies:
                Hub.AddRubies(IncomeOf(reference.rewardValue) * times, showEffect: false);
                Hub.Calls.WinEffect("rubi", FlyingIcons * times);
                break;
            case TravellerDialog.Horns:
                Hub.horns += value;
                Hub.Calls.WinEffect("horn", FlyingHorns);
                break;
        }
    }

    /// <summary>What the town earns in so many whole minutes.</summary>
    static BigInteger IncomeOf(float minutes) => Hub.rubiesPerSecond * TimeSpan.SecondsPerMinute * (int)minutes;

    /// <summary>The player follows a link, or agrees to rate the game. The visit ends a moment later.</summary>
    void RateGame()
    {
        if (closing || rated)
            return;
        rated = true;
        Hub.Calls.Sound(Sfx.Press);
        After(World.Current.Real, SecondsBeforeClosing, Close);
        if (Array.Find(CrossPromotion.Rows, entry => entry.Tag == reference.tag) is { } link)
        {
            link.Follow();
            return;
        }
        if (reference.tag == "Traveller 5")
            Unlock("Traveller 6");
        else if (reference.tag == "Traveller 19")
            Unlock("Traveller 20");
        Hub.CallReviewScreen();
        Analytics.LogEvent("avaliar");
    }

    void DontRate()
    {
        if (closing || rated)
            return;
        Hub.Calls.Sound(Sfx.Press);
        Close();
    }

    static void Unlock(string visit) => FutureTravellerBehaviour.instance!.unlockeds.Add(visit);

    protected override bool MayClose() => !watching;

    protected override void OnCreated()
    {
        base.OnCreated();
        Hub.Ending += Leave;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Hub.Ending -= Leave;
    }

    /// <summary>
    /// However the player closes the popup, even by ending the game, he gets the reward. Who left the question open is asked again at another
    /// visit, like one who said no.
    /// </summary>
    void Leave()
    {
        if (!given && reference.buttonRecieve.Length > 0)
            Reward(1);
        if (!rated && reference.tag == "Traveller 5")
            Unlock("Traveller 19");
    }

    protected override void OnClosing()
    {
        Leave();
        if (controlleReference.OrNone() is { } traveller)
            traveller.forceGoAway = true;
    }
}
