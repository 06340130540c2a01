using System.Globalization;

namespace Ferrowick;

/// <summary>
/// The popup of one land of the map: its bonus, its steps so far, and the next step for horns. The bonus of a land that is out of reach
/// can be revealed with a video.
/// </summary>
public sealed partial class LandStatScreenManager : Popup<LandStatScreenManager>, ICeremony
{
    const int RevealsPerDay = 3;

    readonly LandItem reference;
    readonly LandStepScene scene;
    readonly Image conquestedIcon;
    readonly Text bonusDesc;
    readonly Text levelText;
    readonly Text costText;
    readonly Text dailyRevealLimit;
    readonly PushButton buyButton;
    readonly PushButton revealButton;
    readonly PushButton doneButton;
    readonly Animator conquestedFallButton;
    bool revealed;

    LandUpgrade Land => reference.land;

    public static void Show(LandItem land)
    {
        Hub.Calls.Sound(Sfx.Press);
        if (instance is not null || LandScreenManager.instance is not { closing: false } map)
            return;
        map.Focus(land.Spot);
        Open(new LandStatScreenManager(land));
    }

    protected override void OnFrame()
    {
        var payable = Hub.CanPayNextStep(Land);
        buyButton.Face = payable ? "green" : "grey";
        costText.Style = costText.Style.Priced(payable);
    }

    void Build()
    {
        var steps = Hub.LandSteps(Land);
        var state = KingdomGround.StateOf(Land);
        var isKnown = state != LandState.Hidden || revealed;
        title.Key = TitleOf(Land);
        levelText.Value = $"{Translate("nv")} {steps}/{LandUpgrade.Steps}";
        conquestedIcon.Picture = isKnown ? Land.upgradeImgPath : "Icons/cloud";
        bonusDesc.Value = isKnown ? BonusAt(revealed ? LandUpgrade.Steps : steps) : Translate("land_unknown_desc");
        costText.Value = $"{Hub.LandStepPrice(Land)}";
        dailyRevealLimit.Value = $"{Translate("daily_watch")} {Hub.maxDailyRevealWatch}/{RevealsPerDay}";
        buyButton.Active = state == LandState.Reached;
        revealButton.Active = !isKnown;
        doneButton.Active = state == LandState.Won || revealed;
        doneButton.label.Value = revealed ? $"{Translate("ok")} · {dailyRevealLimit.Value}" : Translate("land_ours");
    }

    /// <summary>The text of the bonus. A land that leads to another region adds a warning about that region.</summary>
    string BonusAt(int steps)
    {
        var key = "Territorios/" + Land.upgradeName;
        var bonus = Translate(key, Land.ValueAt(steps).ToString(CultureInfo.InvariantCulture));
        return Land.IsExpeditionLandUpgrade ? $"{bonus}\n<color=#C21F3F>{Translate(key + "_desc")}</color>" : bonus;
    }

    void Reconquest()
    {
        if (!Hub.Reconquest(Land))
            return;
        Hub.Calls.Sound("quando_clica_botao_evolve_construcao_e_heroi");
        reference.Build();
        scene.Step();
        Build();
        if (Hub.IsConquered(Land))
            Celebrate();
    }

    void Celebrate()
    {
        conquestedFallButton.Play("Fall", ended: () => Hub.Calls.Sound(Sfx.Landing));
        board.Add(new Burst("Conquered", 22, 520, 1.1f, 500, 48, "Icons/flag", "Icons/star") { Place = new(BoardWidth / 2, 300, 0, 0) });
        reference.Celebrate();
        LandScreenManager.instance?.Reach();
        if (Hub.ConquestWakesGhost)
            LandScreenManager.Congratulate();
    }

    void RevealOnce()
    {
        if (Hub.maxDailyRevealWatch >= RevealsPerDay)
        {
            Hub.Refuse("daily_watch_limit");
            return;
        }
        scene.SendGoose();
        Videos.ShowAd(Reveal);
    }

    void Reveal(bool watched)
    {
        if (watched)
        {
            Hub.maxDailyRevealWatch++;
            revealed = true;
        }
        if (!Running)
            return;
        scene.CallGooseBack();
        Build();
    }
}
