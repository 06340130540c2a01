namespace Ferrowick;

/// <summary>The next achievement on each counter, and the points that claimed ones have brought.</summary>
public sealed partial class AchievmentsScreenManager : Popup<AchievmentsScreenManager>
{
    const float SecondsBetweenUpdates = 1;

    public static void Show()
    {
        if (instance is null)
            Open(new AchievmentsScreenManager());
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var achievement in Hub.OpenAchievements.ToList())
            content.Add(new AchievmentSlot(achievement, RowWidth));
        UpdateLayout();
        Every(SecondsBetweenUpdates, SecondsBetweenUpdates, UpdateLayout);
    }

    public void UpdateLayout()
    {
        foreach (var slot in content.Children.OfType<AchievmentSlot>())
            slot.UpdateLayout();
        var points = Hub.achievementsPoints;
        totalCompleteSlider.Value = points;
        sliderText.Value = $"{points}/{MainBehaviour.PointsForPay}";
        for (var i = 0; i < stars.Length; i++)
            stars[i].Picture = points > i ? "Icons/star" : "Icons/star-empty";
        clainCoinsButton.Payable = alert.Active = points >= MainBehaviour.PointsForPay;
    }

    /// <summary>Redraws the screen and lets the bar of points pulse.</summary>
    public void ShowChangedPoints()
    {
        UpdateLayout();
        sliderAnimator.Play("Play");
    }

    void Claim()
    {
        Hub.Calls.Sound(Sfx.Press);
        if (!Hub.TryExchangePoints())
        {
            Hub.Refuse("cant_claim_achievement");
            return;
        }
        Hub.Calls.Sound("quando_clica_botao_evolve_construcao_e_heroi");
        MainCanvas.instance!.Explosion(clainCoinsButton, "Icons/coin");
        ShowChangedPoints();
    }
}
