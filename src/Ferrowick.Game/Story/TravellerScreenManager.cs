namespace Ferrowick;

/// <summary>What the time traveller says and brings. The reward can be taken at once, or twice after a video.</summary>
public sealed partial class TravellerScreenManager : Popup<TravellerScreenManager>
{
    const float SecondsBeforeClosing = 0.5f;

    readonly TravellerDialog reference;
    readonly TravellerController? controlleReference;
    bool watching,
        rated,
        given;

    /// <summary>Answers false when he has to wait, because another one is still talking.</summary>
    public static bool Show(TravellerDialog dialog, TravellerController? controller)
    {
        if (instance is not null || GuardScreenManager.instance is not null)
            return false;
        FutureTravellerBehaviour.instance!.ProcessDialog(dialog);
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
        watching = true; // neither button may pay a second time meanwhile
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
        if (reference.giftIcon.Length > 0)
            Hub.itemsCount[reference.giftIcon] = 1;
        var value = (BigInteger)MathF.Round(reference.rewardValue * times);
        switch (reference.rewardIcon)
        {
            case TravellerDialog.Coins:
                Hub.gold += value;
                Hub.Calls.WinEffect("coin", 10 * times);
                break;
            case TravellerDialog.Rubies:
                Hub.AddRubies(Minutes(reference.rewardValue) * times, showEffect: false);
                Hub.Calls.WinEffect("rubi", 10 * times);
                break;
            case TravellerDialog.Horns:
                Hub.horns += value;
                Hub.Calls.WinEffect("horn", 20);
                break;
        }
    }

    /// <summary>What the town earns in so many whole minutes.</summary>
    static BigInteger Minutes(float value) => Hub.rubiesPerSecond * 60 * (int)value;

    /// <summary>The player follows his advice, or says that he likes the town. The visit ends a moment later.</summary>
    void RateGame()
    {
        if (closing || rated)
            return;
        rated = true;
        Hub.Calls.Sound(Sfx.Press);
        After(World.Current.Real, SecondsBeforeClosing, Close);
        if (Array.Find(CrossPromotion.Rows, entry => entry.Tag == reference.tag) is { } advice)
        {
            advice.Follow();
            return;
        }
        Unlock(
            reference.tag switch
            {
                "Traveller 5" => "Traveller 6",
                "Traveller 19" => "Traveller 20",
                _ => "",
            }
        );
        Hub.CallReviewScreen();
        Analytics.LogEvent("avaliar");
    }

    void DontRate()
    {
        if (closing || rated)
            return;
        Hub.Calls.Sound(Sfx.Press);
        if (reference.tag == "Traveller 5")
            Unlock("Traveller 19");
        Close();
    }

    static void Unlock(string visit)
    {
        if (visit.Length > 0)
            FutureTravellerBehaviour.instance!.unlockeds.Add(visit);
    }

    protected override bool MayClose() => !watching;

    /// <summary>However the player closes it: what was brought is his.</summary>
    protected override void OnClosing()
    {
        if (!given && reference.buttonRecieve.Length > 0)
            Reward(1);
        if (controlleReference.OrNone() is { } traveller)
            traveller.forceGoAway = true;
    }
}
