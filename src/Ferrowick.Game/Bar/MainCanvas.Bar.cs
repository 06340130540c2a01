namespace Ferrowick;

/// <summary>The way from the main screen to the bar.</summary>
public sealed partial class MainCanvas
{
    const float BarAlertPeriod = 0.3f;

    void BindBarButton()
    {
        topView.barButton.Opens = ShowBar;
        topView.barButton.CallSoftly();
        Every(
            0,
            BarAlertPeriod,
            () =>
            {
                topView.barButton.ShutUntil(Hub.MayVisitBar ? null : MainBehaviour.FirstDayInBar);
                topView.barButton.alert.Active = Hub.MayVisitBar && Hub.HasDuelsLeft;
            }
        );
    }

    public void ShowBar()
    {
        if (!Hub.AcceptInteraction())
            return;
        if (Hub.MayVisitBar)
            BarScreenManager.Show();
        else
            BarPieces.Refuse("PVPPets/bar_must_have_lvl");
    }
}
