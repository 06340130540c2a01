using static Ferrowick.BarPieces;

namespace Ferrowick;

/// <summary>Going in and out: the checks at the door, telling the others, and the drink after hours.</summary>
public sealed partial class BarScreenManager
{
    const float PanelSlides = 24;
    const float SlideSeconds = 0.25f;

    bool checkingSecurity;
    bool firstOpen = true;

    /// <summary>Inside with the other players.</summary>
    public bool insideBar { get; private set; }

    /// <summary>Inside the closed bar, alone with the time traveller.</summary>
    public bool insideBarOffline { get; private set; }

    /// <summary>The key of the player's entry in the cloud, or "" when he has none.</summary>
    public string MyPushKey { get; private set; } = "";

    void EnterBar()
    {
        Hub.Calls.Sound(Sfx.Press);
        if (checkingSecurity || insideBar || insideBarOffline)
            return;
        if (Manager.ValidUser && !Manager.Reachable)
            Refuse("no_internet_boss");
        else if (!Manager.ValidUser)
            OnlineGate.ShowInvalidUser();
        else if (!CanEnterBar)
            GuardScreenManager.Show();
        else
            Start(SecurityCheck());
    }

    /// <summary>Passes the gate, then publishes the player's record and his presence. The first failure closes the bar.</summary>
    IEnumerator<Wait> SecurityCheck()
    {
        checkingSecurity = loadingBG.Active = true;
        try
        {
            bool? passed = null;
            Start(OnlineGate.Check(answer => passed = answer));
            yield return Wait.Until(() => passed is not null);
            if (passed == false)
            {
                Close();
                yield break;
            }

            bool? announced = null;
            Announce(answer => announced = answer);
            yield return Wait.Until(() => announced is not null);
            if (announced == false)
                CloseForNoAnswer();
            else if (CanEnterBar && !closing)
                SucessfulEnterBar();
        }
        finally
        {
            checkingSecurity = loadingBG.Active = false;
        }
    }

    void Announce(Action<bool> done) =>
        Manager.SendPlayerSocialStats(published =>
        {
            if (!published || closing)
            {
                done(false);
                return;
            }
            Manager.SendEnteredBar(
                (written, pushKey) =>
                {
                    MyPushKey = written ? pushKey : "";
                    done(written);
                },
                currentPushKey: ""
            );
        });

    /// <summary>The cloud did not answer something that the bar can't do without.</summary>
    public void CloseForNoAnswer()
    {
        if (closing)
            return;
        MyPushKey = "";
        Close();
        OnlineGate.ShowNoAnswer(again: MainCanvas.instance!.ShowBar);
    }

    void SucessfulEnterBar()
    {
        insideBar = true;
        StepInside();
        Hall.ShowVastoLord(Manager.GetCurrentVastoLord());
        if (firstOpen)
        {
            firstOpen = false;
            Manager.PegarInformacoesDoPlayerNoBar(() => MyPushKey, Hall.Fill);
        }
        Manager.PegarRankDoPlayer(
            Manager.GetUserID,
            rank =>
            {
                if (rank == PvpRank.Failed)
                    CloseForNoAnswer();
                else if (!closing)
                    Hub.CheckOffers(ShowRank(rank));
            }
        );
        Manager.LinkBar(Hall.OnArrival);
    }

    /// <summary>Enters the closed bar, which has no music and no opponents and sends nothing to the cloud.</summary>
    public void EnterOfflineBar()
    {
        if (CanEnterBar)
            return;
        insideBarOffline = true;
        StepInside();
    }

    void StepInside()
    {
        Hub.Calls.Sound("doorOpen");
        SeasonPanel.Active = false;
        Tabs.Open(insideBarOffline);
        Taproom.Open(insideBarOffline);
        SlideIn(Tabs);
        street.WalkIn();
    }

    void LeaveBar()
    {
        if (!insideBar && !insideBarOffline)
            return;
        insideBar = insideBarOffline = false;
        Manager.UnlickBar();
        Tabs.Active = false;
        SeasonPanel.Active = true;
        SlideIn(SeasonPanel);
        street.WalkOut(arrived: () => Taproom.Active = insideBar || insideBarOffline);
    }

    static void SlideIn(SceneObject page)
    {
        if (Hub.effectsState)
            page.Move(
                SlideSeconds,
                t => page.Shift = (Wide ? new Vector2(PanelSlides, 0) : new Vector2(0, -PanelSlides)) * (1 - Ease.Out(t))
            );
    }

    void SwitchScreen(BarScreens screen)
    {
        if (Hub.AcceptInteraction() && screen != Tabs.currentScreen)
        {
            Hub.Calls.Sound(Sfx.Press);
            Tabs.Show(screen);
        }
    }
}
