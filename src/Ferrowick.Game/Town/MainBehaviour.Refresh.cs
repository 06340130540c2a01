namespace Ferrowick;

/// <summary>What follows every change of the economy: the counter runs after the rubies, and the next building, hero or upgrade comes on offer.</summary>
public sealed partial class MainBehaviour
{
    /// <param name="instantValue">what a tap has just earned: the counter shows it at once</param>
    /// <param name="rows">false for strikes, which come too often to redraw the lists</param>
    /// <param name="power">false where no combat power can have come</param>
    public void UpdateUI(BigInteger? instantValue = null, bool rows = true, bool power = true)
    {
        CountRubies(instantValue);
        if (power)
            GetOnlineTotalStrenght(false);
        if (rows)
            Calls.AllRows();
    }

    // The ruby counter

    /// <summary>The run is counted in whole steps, since the rubies outgrow a double.</summary>
    const long CountSteps = 1L << 52;

    static readonly BigInteger rubyLimit = BigInteger.Pow(10, 123); // beyond it nobody sees the digits run

    (BigInteger From, BigInteger To, double Since) count = (0, 0, -1);
    BigInteger lastTap;

    /// <summary>The rubies that the counter shows. After an income it runs for a second.</summary>
    public BigInteger displayedCookieCount
    {
        get
        {
            var part = World.Current.Game.Now - count.Since;
            return part >= 1 ? count.To : count.From + ((count.To - count.From) * (long)(part * CountSteps) / CountSteps);
        }
    }

    /// <summary>The counter stops running and shows all there is.</summary>
    public void CountAtOnce()
    {
        count = (rubiesCount, rubiesCount, -1);
        lastTap = 0;
    }

    void CountRubies(BigInteger? tap)
    {
        var now = World.Current.Game.Now;
        var rubies = rubiesCount;
        var running = now - count.Since < 1;
        if (tap > 10)
            lastTap = tap.Value; // the next run starts lower by a tap, so that it is seen
        if (rubies > rubyLimit || (tap != null && !running))
            count = (rubies, rubies, -1);
        else if (tap is { } more)
            count = (count.From + more, rubies, count.Since); // seen at once, on top of what still runs
        else
        {
            count = (displayedCookieCount - lastTap, rubies, now);
            lastTap = 0;
        }
    }

    // Offers

    /// <summary>The next building and the next hero come on offer once the one before has a level.</summary>
    public void PossibilityCheck()
    {
        if (allBuyedBuildings.Count == 0)
        {
            ShowBuildingPossibility(buildingsList[0]);
            ShowBuildingPossibility(buildingsList[1]);
        }
        for (var i = 2; i < buildingsList.Count; i++)
            if (!HasBuilding(buildingsList[i].originalName) && BuildingCount(buildingsList[i - 1]) > 0)
                ShowBuildingPossibility(buildingsList[i]);

        if (allBuyedHeroes.Count == 0)
        {
            ShowHeroPossibility(heroesList[0]);
            allBuyedHeroes[heroesList[0]] = 1; // the player's own fighter needs no hiring
            ShowHeroPossibility(heroesList[1]);
        }
        for (var i = 2; i < heroesList.Count; i++)
            if (!HasHero(heroesList[i].name) && IsOpen(heroesList[i]) && IsOpen(heroesList[i - 1]) && HeroCount(heroesList[i - 1]) > 0)
                ShowHeroPossibility(heroesList[i]);

        foreach (var hero in heroesList)
            if (!hero.inScene && HeroCount(hero) > 0 && IsOpen(hero))
            {
                hero.inScene = true;
                BattleBehaviour.instance?.SpawnEntity(hero);
            }
    }

    bool IsOpen(Hero hero) => !hero.locked || unlockedHeroes.Contains(hero.name);

    /// <summary>After a rebirth, a journey or a conquered land everything is counted anew.</summary>
    public void DelayedGeneralCheck()
    {
        RecalculateRates();
        UpdateUI();
        PossibilityCheck();
        UpgradesPossibilityCheck();
        OpenPets();
    }
}
