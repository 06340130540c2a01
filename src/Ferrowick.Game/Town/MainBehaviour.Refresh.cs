namespace Ferrowick;

/// <summary>
/// What follows a change of the economy: the ruby counter counts up, and the next building, hero or upgrade comes on offer.
/// </summary>
public sealed partial class MainBehaviour
{
    /// <param name="instantValue">what a tap has just earned: the counter shows it at once</param>
    /// <param name="rows">false for hits on the stone, which come too often to redraw the lists</param>
    /// <param name="power">false where the combat power cannot have changed</param>
    public void UpdateUI(BigInteger? instantValue = null, bool rows = true, bool power = true)
    {
        CountRubies(instantValue);
        if (power)
            UpdateCombatPower();
        if (rows)
            Calls.AllRows();
    }

    // The ruby counter

    const double CountSeconds = 1;

    /// <summary>A tap that earns no more than this is too small to make the counter move again.</summary>
    const int SmallTap = 10;

    /// <summary>A count-up is divided into this many steps and computed in whole numbers, since the rubies outgrow a double.</summary>
    const long CountSteps = 1L << 52;

    /// <summary>Above this many rubies the counter jumps instead of counting up.</summary>
    static readonly BigInteger rubyLimit = BigInteger.Pow(10, 123);

    (BigInteger From, BigInteger To, double Since) count = (0, 0, -CountSeconds);
    BigInteger lastTap;

    /// <summary>The rubies that the counter shows. After an income it counts up for a second.</summary>
    public BigInteger displayedCookieCount
    {
        get
        {
            var part = (World.Current.Game.Now - count.Since) / CountSeconds;
            return part >= 1 ? count.To : count.From + ((count.To - count.From) * (long)(part * CountSteps) / CountSteps);
        }
    }

    /// <summary>Ends the count-up: the counter shows all rubies at once.</summary>
    public void CountAtOnce()
    {
        count = (rubiesCount, rubiesCount, -CountSeconds);
        lastTap = 0;
    }

    void CountRubies(BigInteger? tap)
    {
        var now = World.Current.Game.Now;
        var rubies = rubiesCount;
        var running = now - count.Since < CountSeconds;
        if (tap > SmallTap)
            // The next count-up starts lower by this tap, so that the counter is seen to move.
            lastTap = tap.Value;
        if (rubies > rubyLimit || (tap != null && !running))
            count = (rubies, rubies, -CountSeconds);
        else if (tap is { } more)
            // A tap shows at once, on top of the count-up that is still running.
            count = (count.From + more, rubies, count.Since);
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
            if (!HasBuilding(buildingsList[i]) && BuildingCount(buildingsList[i - 1]) > 0)
                ShowBuildingPossibility(buildingsList[i]);

        if (allBuyedHeroes.Count == 0)
        {
            ShowHeroPossibility(heroesList[0]);
            // The player's own fighter is never hired: he starts at level 1.
            allBuyedHeroes[heroesList[0]] = 1;
            levelsAtStart = 1;
            ShowHeroPossibility(heroesList[1]);
        }
        for (var i = 2; i < heroesList.Count; i++)
            if (!HasHero(heroesList[i]) && IsOpen(heroesList[i]) && IsOpen(heroesList[i - 1]) && HeroCount(heroesList[i - 1]) > 0)
                ShowHeroPossibility(heroesList[i]);

        foreach (var hero in heroesList)
            if (!hero.inScene && HeroCount(hero) > 0 && IsOpen(hero))
            {
                hero.inScene = true;
                BattleBehaviour.instance?.SpawnEntity(hero);
            }
    }

    bool IsOpen(Hero hero) => !hero.locked || unlockedHeroes.Contains(hero.name);

    /// <summary>Recalculates everything after a rebirth, a journey to another region or a conquest.</summary>
    public void DelayedGeneralCheck()
    {
        RecalculateRates();
        UpdateUI();
        PossibilityCheck();
        UpgradesPossibilityCheck();
        OpenPets();
    }
}
