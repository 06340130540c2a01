namespace Ferrowick;

/// <summary>The heroes: the records of all their star forms, the form that each has now, and their levels.</summary>
public sealed partial class MainBehaviour
{
    // The forms with 0 to 3 stars by key, in the order in which the heroes are offered.
    public Dictionary<string, Hero> heroes { get; } = HeroForms.Make(0);
    public Dictionary<string, Hero> heroesLevel1 { get; } = HeroForms.Make(1);
    public Dictionary<string, Hero> heroesLevel2 { get; } = HeroForms.Make(2);
    public Dictionary<string, Hero> heroesLevel3 { get; } = HeroForms.Make(3);

    /// <summary>The level of each hero who has a row, by the form that he has now. Level 0 means that he is on offer.</summary>
    public Dictionary<Hero, int> allBuyedHeroes { get; } = [];

    public HashSet<string> unlockedHeroes { get; set; } = [];
    public bool mainHeroAlreadyGet1000 { get; set; }

    /// <summary>The originalName of every form that has been evolved: "mimic", then "mimic1", then "mimic2".</summary>
    public List<string> evolvedHeroes { get; set; } = [];
    int evolvedHeroesCount = -1;

    /// <summary>Each hero in the form that the player has now.</summary>
    public Dictionary<string, Hero> Heroes
    {
        get
        {
            if (evolvedHeroesCount == evolvedHeroes.Count)
                return field;
            evolvedHeroesCount = evolvedHeroes.Count;
            field.Clear();
            foreach (var key in heroes.Keys)
                field[key] = FormNow(key);
            heroesList = [.. field.Values];
            return field;
        }
    } = [];

    public IReadOnlyList<Hero> heroesList
    {
        get
        {
            // Reading Heroes brings this list up to date.
            _ = Heroes;
            return field;
        }
        private set;
    } = [];

    Hero FormNow(string key) =>
        !evolvedHeroes.Contains(key) ? heroes[key]
        : evolvedHeroes.Contains(heroesLevel2[key].originalName) ? heroesLevel3[key]
        : evolvedHeroes.Contains(heroesLevel1[key].originalName) ? heroesLevel2[key]
        : heroesLevel1[key];

    Hero GetLevel1Hero(string heroName) => heroesLevel1[heroName];

    public Hero GetLevel2Hero(string heroName) => heroesLevel2[heroName];

    Hero GetLevel3Hero(string heroName) => heroesLevel3[heroName];

    public int HeroCount(Hero? hero) => hero == null ? 0 : allBuyedHeroes.GetValueOrDefault(hero);

    public int HeroCount(string? heroName) => heroName == null ? 0 : HeroCount(Heroes.GetValueOrDefault(heroName));

    /// <summary>Whether he has a row, hired or on offer.</summary>
    bool HasHero(Hero hero) => allBuyedHeroes.ContainsKey(hero);

    public bool HasHero(string heroName) => Heroes.TryGetValue(heroName, out var hero) && HasHero(hero);

    /// <summary>Whether he is the player's own. One who is only on offer is not.</summary>
    public bool IsHired(string heroName) => HeroCount(heroName) > 0;

    // Given a hero, HeroCount is his level. The overloads below count hired heroes instead.
    public int HeroCount() => HiredHeroes.Count();

    public int HeroCount(Rarity rarity) => HiredHeroes.Count(hero => hero.rarity == rarity);

    int HeroCount(Rarity rarity, int starCount) => HiredHeroes.Count(hero => hero.rarity == rarity && Heroes[hero.name].stars == starCount);
}
