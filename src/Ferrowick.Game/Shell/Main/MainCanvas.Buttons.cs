namespace Ferrowick;

/// <summary>What the buttons of the main screen open.</summary>
public sealed partial class MainCanvas
{
    void BindButtons()
    {
        topView.optionsButton.Opens = ShowOptions;
        topView.cpButton.Clicked = ShowCPScreen;
        topView.landIconBtn.Clicked = ShowKingdomMap;
    }

    public void ShowOptions() { if (MayOpen()) OptionsScreenManager.Show(); }

    public void ShowCPScreen() { if (MayOpen()) CPScreenManager.Show(); }

    public void ShowKingdomMap() { if (MayOpen()) LandScreenManager.Show(); }

    static bool MayOpen()
    {
        if (!Hub.CanInteractWithButtons) Hub.Calls.Warning("wait_for_rebirth_simulation");
        return Hub.CanInteractWithButtons;
    }
}
