namespace Ferrowick;

/// <summary>All about one land: what is different there, what can be fetched, and the way to it.</summary>
public sealed partial class ExpeditionInfoScreenManager : Popup<ExpeditionInfoScreenManager>
{
    readonly Expedition land;
    readonly Slider enemiesKilledSlider;
    readonly Text enemiesKilledText;
    readonly PushButton claimHeroBtn;
    readonly Image claimHeroCheck,
        claimHeroAlert;

    public static void Show(int expeditionID) => Open(new ExpeditionInfoScreenManager(Lands.expeditions[expeditionID]));

    protected override void OnFrame()
    {
        var owned = Hub.HasHero(land.heroesToWin);
        claimHeroBtn.Active = !owned;
        claimHeroCheck.Active = owned;
        claimHeroAlert.Active = land.CanClaimHero;
        claimHeroBtn.Face = land.CanClaimHero ? "green" : "grey";
    }

    void ShowKills(BigInteger kills)
    {
        enemiesKilledSlider.Value = (int)BigInteger.Min(10000, kills * 10000 / land.enemiesToDefeat) / 10000f;
        enemiesKilledText.Value = $"{Short(kills)}/{Short(land.enemiesToDefeat)}";

        static string Short(BigInteger number) => MainBehaviour.FormatNumber(number, true, true);
    }

    void ClaimHero()
    {
        Hub.Calls.Sound(Sfx.Press);
        if (land.CanClaimHero)
            Hub.Recieve(land.heroesToWin, 1);
        else
            Hub.Refuse("cant_claim_hero");
    }

    void Travel()
    {
        Hub.Calls.Sound(Sfx.Press);
        Lands.RebirthAndSetExpedition(land.id);
    }

    // What is different there

    /// <summary>What is good for the player comes first.</summary>
    static IEnumerable<(string Icon, string Text, bool Good)> Differences(Expedition land)
    {
        var rows = All(land).ToList();
        return rows.Where(row => row.Good).Reverse().Concat(rows.Where(row => !row.Good));
    }

    static IEnumerable<(string Icon, string Text, bool Good)> All(Expedition land)
    {
        if (land.rubyProdutionFactor != 1)
            yield return Row("30icones_", "30icones_ 1", "ruby_production", land.rubyProdutionFactor > 1, 100 * land.rubyProdutionFactor);
        if (land.monsterLifeFactor != 1)
            yield return Row("29icones_", "29icones_ 1", "monster_life", land.monsterLifeFactor > 1, land.monsterLifeFactor, less: true);
        if (land.heroesLevelLimit != 5000)
            yield return Row("28icones_", "28icones_ 1", "level_max", land.heroesLevelLimit > 5000, land.heroesLevelLimit);
        if (land.atkSpeedFactor != 1)
            yield return Row(
                "1icones_",
                "1icones_ 1",
                "atk_speed",
                land.atkSpeedFactor > 1,
                100 * land.atkSpeedFactor,
                less: true,
                turned: true
            );
        if (land.bossHornDropFactor != 1)
            yield return Row("131icones_", "128icones_", "boss_horn_drop", land.bossHornDropFactor > 1, 100 * land.bossHornDropFactor);
        if (land.lagrimaDropFactor != 1)
            yield return Row("123icones_", "122icones_", "lagrima_drop", land.lagrimaDropFactor > 1, 100 * land.lagrimaDropFactor);
        if (land.waveMonsterLimit != 50)
            yield return Row("27icones_", "27icones_1", "wave_quantity", land.waveMonsterLimit > 50, land.waveMonsterLimit, less: true);
    }

    /// <param name="less">less of it is better</param>
    /// <param name="turned">a higher number is called a decrease: more time between two blows is less speed</param>
    static (string, string, bool) Row(
        string higher,
        string lower,
        string what,
        bool more,
        float value,
        bool less = false,
        bool turned = false
    )
    {
        var text = World.Current.Texts[$"{what}_{(more != turned ? "increase" : "decrease")}_expedition"];
        return (
            $"Images/UI/Expedicao/Asset {(more ? higher : lower)}",
            text.Replace("value", value.ToString("N0", World.Current.Texts.Culture)),
            more != less
        );
    }
}
