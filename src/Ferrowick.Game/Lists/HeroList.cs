namespace Ferrowick;

/// <summary>The heroes: a row for each that is hired or on offer. Once the hero "anjo" is listed, the rows are sorted by rarity.</summary>
public sealed class HeroList : RowList
{
    public HeroList(ListArea area)
        : base(area)
    {
        var heading = Counted("heroes_hired", Hub.HeroCount, Hub.heroes.Count);
        area.Head(heading, steps: true);
        heading.Place = heading.Place with { Width = 206 };
        var news = new OneTimeAlert("all_heroes_seen") { Place = Place.At(1, 0, 20, 20, 2, -4), Wanted = true };
        heading.Parent!.Add(
            new Button("AllHeroes", "Kit/segment")
            {
                Place = new(248, 138, 52, 50),
                Travel = 3,
                Reach = 6,
                Children = [new Image("Icon", "Icons/grid") { Place = Place.Inside(9, 8, 9, 8) }, news],
                Does = () =>
                {
                    news.DismissAlert();
                    MainCanvas.ShowAllHeroes();
                },
            }
        );
        Hub.Calls.HeroRow += Row;
        Hub.Calls.HeroGrew += (hero, levels) => allHeroItems[hero.name].Grow(levels);
        Hub.Calls.HeroTenth += hero => allHeroItems[hero.name].ReachTenth();
        foreach (var hero in Hub.allBuyedHeroes.Keys)
            Row(hero);
    }

    public Dictionary<string, HeroItem> allHeroItems { get; } = [];

    void Row(Hero hero)
    {
        if (allHeroItems.TryGetValue(hero.name, out var row))
        {
            row.Build(hero);
            return;
        }
        allHeroItems[hero.name] = Content.Add(new HeroItem(hero));
        Sort();
    }

    void Sort()
    {
        if (!allHeroItems.ContainsKey("anjo"))
            return;
        var index = 0;
        foreach (var row in allHeroItems.Values.OrderBy(row => row.IsMain ? -1 : (int)row.reference.rarity))
            row.Index = index++;
    }
}
