namespace Ferrowick;

/// <summary>Describes one region: how its rules differ, which rewards it holds, and the button that travels there.</summary>
public sealed partial class ExpeditionInfoScreenManager : Popup<ExpeditionInfoScreenManager>
{
    /// <summary>The bar of beaten enemies moves in so many steps.</summary>
    const int BarSteps = 10_000;

    readonly Expedition region;
    readonly Slider enemiesKilledSlider;
    readonly Text enemiesKilledText;
    readonly PushButton claimHeroBtn;
    readonly Image claimHeroCheck;
    readonly Image claimHeroAlert;

    public static void Show(int expeditionID) => Open(new ExpeditionInfoScreenManager(Lands.expeditions[expeditionID]));

    protected override void OnFrame()
    {
        var owned = Hub.IsHired(region.heroesToWin);
        claimHeroBtn.Active = !owned;
        claimHeroCheck.Active = owned;
        claimHeroAlert.Active = region.CanClaimHero;
        claimHeroBtn.Face = region.CanClaimHero ? "green" : "grey";
    }

    void ShowKills(BigInteger kills)
    {
        enemiesKilledSlider.Value = (float)BigInteger.Min(BarSteps, kills * BarSteps / region.enemiesToDefeat) / BarSteps;
        enemiesKilledText.Value = $"{Short(kills)}/{Short(region.enemiesToDefeat)}";

        static string Short(BigInteger number) => MainBehaviour.FormatNumber(number, true, true);
    }

    void ClaimHero()
    {
        Hub.Calls.Sound(Sfx.Press);
        if (region.CanClaimHero)
            Hub.Recieve(region.heroesToWin, 1);
        else
            Hub.Refuse("cant_claim_hero");
    }

    void Travel()
    {
        Hub.Calls.Sound(Sfx.Press);
        Lands.RebirthAndSetExpedition(region.id);
    }

    /// <summary>The rules of the region that differ from the usual ones. Those that favour the player come first.</summary>
    static IEnumerable<(string Icon, string Text, bool Good)> Differences(Expedition region)
    {
        var rows = RegionRule.Rows.Where(rule => rule.Differs(region)).Select(rule => rule.Describe(region)).ToList();
        return rows.Where(row => row.Good).Reverse().Concat(rows.Where(row => !row.Good));
    }
}
