namespace Ferrowick;

/// <summary>
/// A hero wins a star: his fragments fly to him, his numbers climb, the star finds its place. Only at the very end are the fragments spent,
/// so nothing is lost if the screen goes before.
/// </summary>
public sealed partial class StatsScreen
{
    const int Pieces = 20;

    void TryStar(Hero hero)
    {
        Hub.Calls.Sound(Sfx.Press);
        if (hero.HeroCount() > 0 && hero.CanEvolve() && Hub.NextStar(hero) is { } next) { Start(WinStar(hero, next)); return; }
        Hub.Calls.Warning("not_fragment");
        Hub.Calls.Sound(Sfx.Refused);
    }

    IEnumerator<Wait> WinStar(Hero old, Hero next)
    {
        evolving = true;
        try
        {
            Hub.Calls.Sound(Sfx.Popup);
            Hub.Calls.Statistic($"evoluiu_heroi_{old.name}");
            for (var i = 0; i < Pieces; i++)
            {
                Fly(old.rarity.Fragment(), 56, fragments, portrait);
                yield return Wait.Seconds(0.05f);
            }
            yield return Wait.Seconds(1);

            Hub.Calls.Sound("botao_upar_construcao_e_herois_opcao1");
            var panel = upgradeArea.Add(new LevelUpPanel(old, next, upgradeArea.Size));
            yield return Wait.Seconds(1);
            for (var line = 0; line < LevelUpPanel.Lines; line++)
                for (float t = 0; t < 1;)
                {
                    t = Math.Min(1, t + World.Current.Game.Delta);
                    panel.Count(line, t);
                    yield return Wait.Frame;
                }

            Hub.Calls.Sound(Sfx.Popup);
            Fly("Icons/star", 76, panel, stars[old.stars]);
            yield return Wait.Seconds(0.75f);
            stars[old.stars].Picture = "Icons/star";
            if (old.rarity == Rarity.ULTRA_RARO) EvolutionScreen.Show(old, next);
            panel.Destroy();
            yield return Wait.Seconds(0.25f);
            Hub.Calls.Sound("quando_clica_botao_evolve_construcao_e_heroi");
            MainCanvas.instance!.Explosion(portrait, "Icons/star", 18);
            yield return Wait.Seconds(0.5f);

            Hub.Evolve(old);
            hero = Hub.Heroes[old.name];
            board.Below<Figure>().First().Stars = hero.stars;
        }
        finally { (evolving, seen) = (false, -1); }
    }

    /// <summary>One icon from here to there, over this screen.</summary>
    void Fly(string icon, float size, SceneObject from, SceneObject to) =>
        Add(new Flight(icon, size, to, () => Hub.Calls.Sound("count"))).From = MainCanvas.Middle(from);
}

/// <summary>What a star makes of a hero: four numbers that climb, and by how much.</summary>
sealed class LevelUpPanel : Image
{
    public const int Lines = 4;

    readonly (string Icon, double From, double To, Func<double, string> Write)[] lines;
    readonly Text[] values;

    public LevelUpPanel(Hero old, Hero next, Vector2 size) : base("LevelUpScreenObject", "Kit/panel-dark")
    {
        var (width, step) = (size.X, (size.Y - 60) / Lines);
        Place = new(0, 0, size.X, size.Y);
        Catches = true;
        lines =
        [
            ("sword", (double)old.strenght, (double)next.strenght, n => $"{(long)n}"),
            ("speed", 1 / old.atkSpeed, 1 / next.atkSpeed, n => $"{n:0.00}/s"),
            ("power", old.criticalPower, next.criticalPower, n => $"×{(int)n}"),
            ("bolt", old.criticalChance, next.criticalChance, n => $"{Math.Round(n):0}%"),
        ];
        values = new Text[Lines];
        for (var i = 0; i < Lines; i++)
        {
            var (icon, from, to, write) = lines[i];
            var y = 30 + i * step + (step - 100) / 2;
            Add(new Image("Icon", "Icons/" + icon) { Place = new(60, y + 8, 84, 84) });
            Add(values[i] = new Text("Value", Type.Reward with { Size = 56, Align = Align.Left }) { Value = write(from), Place = new(180, y, width * 0.4f, 100) });
            if (to != from) Add(new Text("Plus", Type.Title with { Colour = Type.Mint, Align = Align.Right }) { Value = "+" + write(to - from).TrimStart('×'), Place = new(width * 0.55f, y, width * 0.45f - 60, 100) });
        }
    }

    public void Count(int line, float t)
    {
        var (_, from, to, write) = lines[line];
        var text = write(from + (to - from) * t);
        if (values[line].Value == text) return;
        values[line].Value = text;
        Hub.Calls.Sound("count");
    }
}
