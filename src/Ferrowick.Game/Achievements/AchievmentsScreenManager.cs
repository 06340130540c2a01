namespace Ferrowick;

/// <summary>The next achievement on each counter, and the points that claimed ones have brought.</summary>
public sealed partial class AchievmentsScreenManager : Popup<AchievmentsScreenManager>
{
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
        Every(1, 1, UpdateLayout);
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

    /// <summary>The points have changed: the bar hops.</summary>
    public void Pop()
    {
        UpdateLayout();
        sliderAnimator.Play("Play");
    }

    void Claim()
    {
        Hub.Calls.Sound(Sfx.Press);
        if (!Hub.TryExchangePoints())
        {
            Hub.Calls.Sound(Sfx.Refused);
            Hub.Calls.Warning("cant_claim_achievement");
            return;
        }
        Hub.Calls.Sound("quando_clica_botao_evolve_construcao_e_heroi");
        MainCanvas.instance!.Explosion(clainCoinsButton, "Icons/coin");
        Pop();
    }
}
