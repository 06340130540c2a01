namespace Ferrowick;

/// <summary>
/// The sequence in which a hero, a mount or a wing gains a star: fragments fly, the numbers count up, and the star lands.
/// The fragments are spent only at the very end, so nothing is lost if the screen is destroyed earlier.
/// </summary>
public sealed partial class StatsScreen
{
    const int Pieces = 20;
    const float PanelFade = 0.5f;
    const float HopSeconds = 0.2f;

    // The pauses of the sequence, in their order.
    const float FragmentsFlySeconds = 2;
    const float SecondsBeforeCounting = 1;
    const float SecondsBeforeSparks = 0.25f;
    const float SparksSeconds = 1;

    // Where the flights of an evolution begin and end, on the page that is open.

    ItemSheet? ItemSheet => (pages[page] as ItemArea)?.sheet;
    public SceneObject RarityFragment => ItemSheet?.fragments ?? fragments;
    public SceneObject? TopImgReference => (SceneObject?)ItemSheet?.picture ?? person;
    public SceneObject StarObject => pages[page]!;

    /// <summary>The first star that is not lit, if there is one.</summary>
    public Image? GetNextStarRect() => Array.Find(ItemSheet?.stars ?? stars, star => star.Picture != "Icons/star");

    /// <summary>The little jump of a portrait on which a fragment lands.</summary>
    public static Animator Hop(SceneObject portrait) => new() { ["Pop"] = new(HopSeconds, t => portrait.Shift = Flourish.Hop(t)) };

    void TryStar(Hero hero)
    {
        Hub.Calls.Sound(Sfx.Press);
        if (hero.HeroCount() == 0 || !hero.CanEvolve() || Hub.NextStar(hero) is not { } next)
        {
            Hub.Refuse("not_fragment");
            return;
        }
        Analytics.LogEvent($"evoluiu_heroi_{hero.name}");
        Start(
            WinStar(
                hero.rarity,
                HeroGains(hero, next),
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
        person!.Stars = hero.stars;
    }

    static Gain[] HeroGains(Hero old, Hero next) =>
        [
            new("sword", "base_damage", (double)old.strenght, (double)next.strenght, n => $"{(long)n}"),
            new("speed", "chest_speed", 1 / old.atkSpeed, 1 / next.atkSpeed, n => $"{n:0.00}/s"),
            new("power", "chest_critical", old.criticalPower, next.criticalPower, n => $"×{(int)n}"),
            new("bolt", "chest_chance", old.criticalChance, next.criticalChance, n => $"{Math.Round(n):0}%"),
        ];

    IEnumerator<Wait> WinStar(Rarity rarity, Gain[] gains, Action win, Action? reveal = null)
    {
        var canvas = MainCanvas.instance!;
        evolving = true;
        try
        {
            Hub.Calls.Sound(Sfx.Popup);
            canvas.ShowWinEffect($"fragment_{rarity}".ToLowerInvariant(), Pieces);
            yield return Wait.Seconds(FragmentsFlySeconds);

            Hub.Calls.Sound(Sfx.LevelUp);
            var panel = pages[page]!.Add(new LevelUpPanel(gains, pages[page]!.Size));
            yield return Wait.Seconds(SecondsBeforeCounting);
            for (var line = 0; line < gains.Length; line++)
            for (float t = 0; t < 1; )
            {
                t = Math.Min(1, t + World.Current.Game.Delta);
                panel.Count(line, t);
                yield return Wait.Frame;
            }

            Hub.Calls.Sound(Sfx.Popup);
            var star = GetNextStarRect()!;
            var flying = true;
            canvas.ShowWinEffect("star", 1, finished: () => flying = false);
            while (flying)
            {
                panel.Opacity = Math.Max(0, panel.Opacity - World.Current.Game.Delta / PanelFade);
                yield return Wait.Frame;
            }
            star.Picture = "Icons/star";
            panel.Destroy();
            reveal?.Invoke();
            yield return Wait.Seconds(SecondsBeforeSparks);
            Hub.Calls.Sound("quando_clica_botao_evolve_construcao_e_heroi");
            canvas.Explosion(TopImgReference!, "Icons/star", pieces: 18);
            yield return Wait.Seconds(SparksSeconds);
            win();
        }
        finally
        {
            evolving = false;
            seen = -1;
        }
    }
}

/// <summary>A number that grows with a star.</summary>
readonly record struct Gain(string Icon, string Key, double From, double To, Func<double, string> Write);

/// <summary>The panel on which the numbers count up to their values with the new star.</summary>
sealed class LevelUpPanel : Image
{
    /// <summary>The first number runs through many values, so only every third of its changes is heard.</summary>
    const int FirstCadence = 3;

    const float Padding = 30;
    const float Margin = 60;
    const float LineHeight = 100;
    const float IconSide = 84;
    const float WordsLeft = 180;
    const float NameHeight = 36;
    const float NameLift = 4;
    const float ValueTop = 30;

    // Shares of the panel's width.
    const float WordsShare = 0.4f;
    const float GainBegins = 0.55f;

    readonly Gain[] gains;
    readonly Text[] values;
    int firstChanges;

    public LevelUpPanel(Gain[] gains, Vector2 size)
        : base("LevelUpScreenObject", "Kit/panel-dark")
    {
        this.gains = gains;
        var width = size.X;
        var step = (size.Y - 2 * Padding) / gains.Length;
        Place = new(0, 0, size.X, size.Y);
        Catches = true;
        values = new Text[gains.Length];
        for (var i = 0; i < gains.Length; i++)
        {
            var (icon, key, from, to, write) = gains[i];
            var y = Padding + i * step + (step - LineHeight) / 2;
            Add(new Image("Icon", "Icons/" + icon) { Place = new(Margin, y + (LineHeight - IconSide) / 2, IconSide, IconSide) });
            Add(
                new Text("Name", Lettering.Plaque with { Size = 27, Align = Align.Left })
                {
                    Key = key,
                    Place = new(WordsLeft, y - NameLift, width * WordsShare, NameHeight),
                }
            );
            Add(
                values[i] = new Text("Value", Lettering.Reward with { Size = 56, Align = Align.Left })
                {
                    Value = write(from),
                    Place = new(WordsLeft, y + ValueTop, width * WordsShare, LineHeight - ValueTop),
                }
            );
            if (to != from)
                Add(
                    new Text("Plus", Lettering.Title with { Colour = Lettering.Mint, Align = Align.Right })
                    {
                        Value = "+" + write(to - from).TrimStart('×'),
                        Place = new(width * GainBegins, y, width * (1 - GainBegins) - Margin, LineHeight),
                    }
                );
        }
    }

    public void Count(int line, float t)
    {
        var (_, _, from, to, write) = gains[line];
        var text = write(from + (to - from) * t);
        if (values[line].Value == text)
            return;
        values[line].Value = text;
        if (line > 0 || firstChanges++ % FirstCadence == 0)
            Hub.Calls.Sound("count");
    }
}
