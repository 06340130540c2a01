namespace Ferrowick;

/// <summary>
/// One building or one hero in depth: his picture, his numbers, his eight upgrades, and the way to his next form.
/// Its layout is in StatsScreen.Layout.cs, and the sequence in which a hero wins a star is in StatsScreen.Stars.cs.
/// </summary>
public sealed partial class StatsScreen : Screen<StatsScreen>, ICeremony
{
    readonly Building? building;
    Hero? hero;

    /// <summary>The hub's <see cref="MainBehaviour.rowsVersion"/> at the last writing. -1 has the screen written again.</summary>
    int seen = -1;

    // While a star is being won, the screen cannot be closed.
    bool evolving;

    /// <summary>Opens the details for a pressed row, or says why they cannot be shown.</summary>
    public static void ShowStatScreen(Building building) =>
        TryOpen(building.originalName == "anao" || building.BuildingCount() > 0, "not_building", () => new(building, null));

    public static void ShowStatScreen(Hero hero) =>
        TryOpen(hero.name == "player" || hero.HeroCount() > 0, "not_hero", () => new(null, hero));

    static void TryOpen(bool known, string otherwise, Func<StatsScreen> make)
    {
        if (!MainCanvas.instance!.OnTop)
            return;
        if (!Hub.AcceptInteraction())
            return;
        if (known)
            Open(make());
        else
            Hub.Refuse(otherwise);
    }

    IReadOnlyList<Upgrade> Upgrades => Hub.AllUpgrades(building?.originalName ?? hero!.name);
    int Level => building?.BuildingCount() ?? hero!.HeroCount();

    protected override bool MayClose() => !evolving;

    protected override void OnFrame()
    {
        base.OnFrame();
        if (evolving || seen == Hub.rowsVersion)
            return;
        seen = Hub.rowsVersion;
        Write();
    }

    void TryEvolve()
    {
        if (evolving || closing)
            return;
        if (hero != null)
        {
            TryStar(hero);
            return;
        }
        if (!Hub.TryEvolve(building!))
            return;
        Hub.Calls.Sound(Sfx.Popup);
        Destroy();
        EvolutionScreen.Show(building!, Hub.GetBuilding(building!.originalName));
    }

    // The texts

    static string Short(BigInteger number) => MainBehaviour.FormatNumber(number, true, false);

    void Write()
    {
        var texts = World.Current.Texts;
        var key = building != null ? "Buildings/" + building.name : "Heroes/" + hero!.originalName;
        nameText.Value = texts[key];
        descText.Value = texts[building != null ? "Buildings/" + building.buildingDesc : "Heroes/" + hero!.heroDesc];
        var limit =
            building != null ? Lands.CurrentExpeditionSettings.constructionLevelLimit : Lands.CurrentExpeditionSettings.heroesLevelLimit;
        levelText.Value = $"{texts["nv"]} {(Level < limit ? $"{Level}" : texts["max"])}";
        bar.Show(Level, limit);
        if (building != null)
            WriteBuilding(building);
        else
            WriteHero(hero!);
        upgradeArea.Write();
        WritePages();
    }

    void WriteBuilding(Building building)
    {
        var texts = World.Current.Texts;
        var dwarf = building.originalName == "anao";
        facts[0].Value = "+" + Short(dwarf ? Hub.ShownTapValue : building.TotalCookiesPerSecond) + (dwarf ? "" : "/s");
        // An evolved form shows how much more it earns than the first, and the combat power that it adds.
        if (facts.Length > 1)
            facts[1].Value = $"×{MainBehaviour.InFull(building.FormFactor)}" + (building.extraCP > 0 ? $" · +{building.extraCP}" : "");
        var last = Hub.NextForm(building) == null;
        needText.Value =
            last ? texts["last_outfit"]
            : building.specialEvolveCondition.Length > 0 ? MainBehaviour.WhatEvolvingNeeds(building)
            : Translate("next_outfit", $"{building.evolveLvl}");
        WriteEvolve(last, Hub.CanEvolve(building));
    }

    void WriteHero(Hero hero)
    {
        var texts = World.Current.Texts;
        facts[0].Value = Short(hero.ShownDamage);
        facts[1].Value = $"{1 / hero.TotalAtkSpeed:0.00}/s";
        facts[2].Value = $"{hero.TrueCriticalChance:0.##}% ×{hero.TrueCriticalPower:0.##}";
        DetailPage.Light(stars, hero.stars);
        var have = Hub.Fragments(hero.rarity);
        var need = MainBehaviour.FragmentToEvolve(hero.rarity);
        var last = Hub.NextStar(hero) == null;
        fragments.Max = Math.Max(1, need);
        fragments.Value = have;
        fragmentText.Value = hero.rarity.FragmentProgress();
        needText.Value =
            hero.name == "player" ? NextOutfit()
            : last ? texts["last_star"]
            : Translate("next_star", $"{hero.stars + 1}");
        WriteEvolve(last, hero.HeroCount() > 0 && hero.CanEvolve());
        if (hero.name == "player")
            WriteOwn();
        else
            rarityTopImage.Picture = hero.rarity.Badge();
    }

    /// <summary>The line that names the level of the player's next outfit.</summary>
    static string NextOutfit() =>
        Hub.NextEvolution is { } next ? $"{Translate("next_level")}{next.reachLevelMin}</color>" : Translate("last_outfit");

    void WriteEvolve(bool last, bool possible)
    {
        evolveButton.Active = !last;
        evolveButton.Face = possible ? "green" : "grey";
        alert.Active = possible;
    }
}
