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
        if (hero.HeroCount() == 0 || !hero.CanEvolve() || Hub.NextStar(hero) is not { } next)
        {
            Refuse("not_fragment");
            return;
        }
        Analytics.LogEvent($"evoluiu_heroi_{hero.name}");
        Start(
            WinStar(
                hero.rarity,
                HeroGains(hero, next),
                fragments,
                portrait,
                stars[hero.stars],
                () => Win(hero),
                reveal: () =>
                {
                    if (hero.rarity == Rarity.ULTRA_RARO)
                        EvolutionScreen.Show(hero, next);
                }
            )
        );
    }

    void Win(Hero old)
    {
        Hub.Evolve(old);
        hero = Hub.Heroes[old.name];
        board.Below<Figure>().First().Stars = hero.stars;
    }

    static Gain[] HeroGains(Hero old, Hero next) =>
        [
            new("sword", (double)old.strenght, (double)next.strenght, n => $"{(long)n}"),
            new("speed", 1 / old.atkSpeed, 1 / next.atkSpeed, n => $"{n:0.00}/s"),
            new("power", old.criticalPower, next.criticalPower, n => $"×{(int)n}"),
            new("bolt", old.criticalChance, next.criticalChance, n => $"{Math.Round(n):0}%"),
        ];

    /// <param name="pool">where the fragments lie</param>
    /// <param name="goal">whoever gets them</param>
    /// <param name="star">the place of the new star</param>
    IEnumerator<Wait> WinStar(
        Rarity rarity,
        Gain[] gains,
        SceneObject pool,
        SceneObject goal,
        Image star,
        Action win,
        Action? reveal = null
    )
    {
        evolving = true;
        try
        {
            Hub.Calls.Sound(Sfx.Popup);
            for (var i = 0; i < Pieces; i++)
            {
                Fly(rarity.Fragment(), 56, pool, goal);
                yield return Wait.Seconds(0.05f);
            }
            yield return Wait.Seconds(1);

            Hub.Calls.Sound("botao_upar_construcao_e_herois_opcao1");
            var panel = pages[page]!.Add(new LevelUpPanel(gains, pages[page]!.Size));
            yield return Wait.Seconds(1);
            for (var line = 0; line < gains.Length; line++)
            for (float t = 0; t < 1; )
            {
                t = Math.Min(1, t + World.Current.Game.Delta);
                panel.Count(line, t);
                yield return Wait.Frame;
            }

            Hub.Calls.Sound(Sfx.Popup);
            Fly("Icons/star", 76, panel, star);
            yield return Wait.Seconds(0.75f);
            star.Picture = "Icons/star";
            reveal?.Invoke();
            panel.Destroy();
            yield return Wait.Seconds(0.25f);
            Hub.Calls.Sound("quando_clica_botao_evolve_construcao_e_heroi");
            MainCanvas.instance!.Explosion(goal, "Icons/star", 18);
            yield return Wait.Seconds(0.5f);
            win();
        }
        finally
        {
            evolving = false;
            seen = -1;
        }
    }

    /// <summary>One icon from here to there, over this screen.</summary>
    void Fly(string icon, float size, SceneObject from, SceneObject to) =>
        Add(new GoToEffect(icon, size, to, () => Hub.Calls.Sound("count"))).From = MainCanvas.Middle(from);
}

/// <summary>A number that grows with a star.</summary>
readonly record struct Gain(string Icon, double From, double To, Func<double, string> Write);

/// <summary>What a star changes: numbers that climb, and by how much.</summary>
sealed class LevelUpPanel : Image
{
    readonly Gain[] gains;
    readonly Text[] values;

    public LevelUpPanel(Gain[] gains, Vector2 size)
        : base("LevelUpScreenObject", "Kit/panel-dark")
    {
        this.gains = gains;
        var width = size.X;
        var step = (size.Y - 60) / gains.Length;
        Place = new(0, 0, size.X, size.Y);
        Catches = true;
        values = new Text[gains.Length];
        for (var i = 0; i < gains.Length; i++)
        {
            var (icon, from, to, write) = gains[i];
            var y = 30 + i * step + (step - 100) / 2;
            Add(new Image("Icon", "Icons/" + icon) { Place = new(60, y + 8, 84, 84) });
            Add(
                values[i] = new Text("Value", Type.Reward with { Size = 56, Align = Align.Left })
                {
                    Value = write(from),
                    Place = new(180, y, width * 0.4f, 100),
                }
            );
            if (to != from)
                Add(
                    new Text("Plus", Type.Title with { Colour = Type.Mint, Align = Align.Right })
                    {
                        Value = "+" + write(to - from).TrimStart('×'),
                        Place = new(width * 0.55f, y, width * 0.45f - 60, 100),
                    }
                );
        }
    }

    public void Count(int line, float t)
    {
        var (_, from, to, write) = gains[line];
        var text = write(from + (to - from) * t);
        if (values[line].Value == text)
            return;
        values[line].Value = text;
        Hub.Calls.Sound("count");
    }
}
