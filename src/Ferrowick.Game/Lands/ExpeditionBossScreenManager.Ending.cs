namespace Ferrowick;

/// <summary>How the fight ends: the boss falls, his victors cheer, and their hero climbs him. Or he stays.</summary>
public sealed partial class ExpeditionBossScreenManager
{
    const float RibbonStays = 5;
    const float RibbonFadeSeconds = 0.25f;
    const float ClimbSeconds = 0.6f;
    const float ClimbHeight = 130;

    /// <summary>The hero on top of the boss is larger than in the crowd.</summary>
    const float HeroSize = 300;

    const float GlorySize = 1900;
    const float GaugesFadeSeconds = 0.3f;

    /// <summary>How high the belly of each region's fallen boss is, as a share of his size.</summary>
    static readonly float[] bellies = [0.42f, 0.395f, 0.41f];

    /// <summary>How far from the middle of his place the belly is, as a share of his size.</summary>
    const float BellyAside = -0.1f;

    /// <summary>The point on the fallen boss where the hero stands.</summary>
    Vector2 Summit => new Vector2(boss.Place.X, boss.Place.Y) + new Vector2(BellyAside, -bellies[region.id]) * boss.Figure.size;

    /// <summary>Lying, he needs a shadow as long as he is.</summary>
    void LayDown()
    {
        const float ShadowHeight = 96;
        const float ShadowPart = 0.98f;
        const float BehindFeet = 40;
        var size = boss.Figure.size;
        var shadow = new Image("FallenShadow", "Art/shadow")
        {
            Place = new(boss.Place.X - size * 0.42f, boss.Place.Y - BehindFeet, size * ShadowPart, ShadowHeight),
        };
        stage.Add(shadow).Index = boss.Index;
        boss.Move(Posture.Falling, part => shadow.Opacity = part);
        Drop();
        gauges.Move(
            GaugesFadeSeconds,
            part =>
            {
                gauges.Opacity = 1 - part;
                gauges.Active = part < 1;
            }
        );
        foreach (var ally in allies.Values)
        {
            ally.IsReadyToStrike = false;
            ally.Figure.rest = "cheer";
        }
    }

    /// <summary>What he held whirls away over the roofs.</summary>
    void Drop()
    {
        const float Side = 0.5f;
        const float Spin = 700;
        var size = boss.Figure.size;
        var (hand, away) = (new Vector2(-0.25f, 0.3f) * size, new Vector2(1.1f, 1.9f) * size);
        var held = new Image("Dropped", $"Images/Dropped/{region.bossName}")
        {
            Place = new(boss.Place.X - Side * size / 2, boss.Place.Y - Side * size / 2, Side * size, Side * size),
        };
        stage.Add(held).Index = boss.Index;
        boss.Move(
            Posture.Falling,
            part =>
            {
                held.Shift = Vector2.Lerp(hand, away, part);
                held.Turn = Spin * part;
                held.Active = part < 1;
            }
        );
    }

    void Announce()
    {
        exitButton.Face = "green";
        if (fight.winBoss)
            Celebrate();
        else
        {
            // It hangs below the clock and the hint, clear of the boss.
            var middle = Wide ? new Vector2(550, 424) : new(ArenaStage.Room.X / 2, 468);
            Show(new ResultRibbon("land_boss_stays", won: false, middle));
        }
    }

    /// <summary>The ribbon fades at the end of its time, and leaves the view to the boss and his victor.</summary>
    void Show(ResultRibbon ribbon)
    {
        stage.Add(ribbon);
        ribbon.Move(RibbonFadeSeconds, part => ribbon.Opacity = 1 - part, delay: RibbonStays - RibbonFadeSeconds);
        After(World.Current.Real, RibbonStays, ribbon.Destroy);
    }

    void Celebrate()
    {
        var middle = ArenaStage.Room.X / 2;
        var ribbon = Wide ? 112 : 220;
        stage.Add(new Glory { Place = new(Summit.X - GlorySize / 2, Summit.Y - GlorySize / 2, GlorySize, GlorySize) }).Index = 0;
        stage.Add(new Image("Confetti", "Art/confetti") { Place = Place.At(0.5f, 0, 1920, 1080) }).Index = 1;
        Show(new ResultRibbon("victory", won: true, new(middle, ribbon), about: $"{region.name}_won"));
        exitButton.label.Key = "land_boss_home";
        if (region.bossRewards.Any(reward => reward.CanClaimFromBoss(region.id)))
            ShowPresents();
        var hero = allies.FirstOrDefault(ally => ally.Key.name == "player", allies.First()).Value;
        Climb(hero);
        Snore();
        if (!Wide)
            CloseRanks(allies.Values.Where(ally => ally != hero));
    }

    /// <summary>Three letters rise over the sleeper's head, one after the other.</summary>
    void Snore()
    {
        const float Seconds = 0.35f;
        var size = boss.Figure.size;
        foreach (var (i, (x, y, side)) in new[] { (0.32f, -0.54f, 0.08f), (0.38f, -0.63f, 0.1f), (0.45f, -0.74f, 0.12f) }.Index())
        {
            var letter = new Image($"Snore{i}", "Art/fx-snore")
            {
                Place = new(boss.Place.X + (x - side / 2) * size, boss.Place.Y + (y - side / 2) * size, side * size, side * size),
            };
            stage.Add(letter);
            letter.Move(Seconds * (i + 1), part => letter.Opacity = Math.Max(0, part * (i + 1) - i));
        }
    }

    /// <summary>In portrait the heroes fought on two sides. Now each row comes together in the middle.</summary>
    static void CloseRanks(IEnumerable<FighterView> crowd)
    {
        const float WidestStep = 0.84f;
        const float Margin = 70;
        const float Seconds = 0.5f;
        foreach (var (i, row) in crowd.GroupBy(ally => ally.Place.Y).OrderByDescending(row => row.Key).Index())
        {
            var line = row.OrderBy(ally => ally.Place.X).ToList();
            var step = Math.Min(WidestStep * line[0].Figure.size, (ArenaStage.Room.X - 2 * Margin) / line.Count);
            var stagger = i % 2 == 0 ? 0.25f : -0.25f;
            foreach (var (place, ally) in line.Index())
            {
                var way = ArenaStage.Room.X / 2 + step * (place - (line.Count - 1) / 2f + stagger) - ally.Place.X;
                ally.Move(Seconds, part => ally.Shift = new(way * Ease.Out(part), 0));
            }
        }
    }

    /// <summary>The hero leaps from the crowd onto the boss.</summary>
    void Climb(FighterView hero)
    {
        var way = new Vector2(Summit.X - hero.Place.X, hero.Place.Y - Summit.Y);
        hero.Index = hero.Parent!.Children.Count;
        var before = hero.Figure.size / HeroSize;
        hero.Figure.size = HeroSize;
        hero.Move(
            ClimbSeconds,
            part =>
            {
                hero.Shift = way * part + new Vector2(0, ClimbHeight * 4 * part * (1 - part));
                hero.Scale = new(Ease.Between(before, 1, part));
            }
        );
    }

    /// <summary>What the boss leaves behind, and where it waits.</summary>
    void ShowPresents()
    {
        const float Inset = 30;
        const float IconSide = 76;
        const float IconGap = 10;
        const float MostForQuantity = 150;
        const float WordsTop = 18;
        const float WordsHeight = 50;
        var place = Wide ? OnLedge(460, -20, 1000, 168) : OnLedge(24, -20, 1032, 180);
        var presents = stage.Add(new Image("Presents", "Kit/sign") { Place = place });
        presents.Add(
            new Text("Words", Lettering.Plaque with { Size = 42 })
            {
                Key = Lands.CanTravel ? "land_boss_gifts" : "land_boss_gifts_later",
                Place = Across.Of(WordsTop, WordsHeight, Inset),
            }
        );
        var row = presents.Add(
            new Row("Row")
            {
                Align = Align.Centre,
                Gap = 56,
                Place = Across.Of(WordsTop + WordsHeight + 2, IconSide, Inset),
            }
        );
        foreach (var reward in region.bossRewards)
        {
            var present = row.Add(new SceneObject(reward.itemName));
            present.Add(new Image("Icon", reward.item.imgPath) { Place = new(0, 0, IconSide, IconSide) });
            var quantity = present.Add(
                new Text("Quantity", Lettering.Button with { Align = Align.Left })
                {
                    Value = $"{reward.quantity}",
                    Place = new(IconSide + IconGap, 0, MostForQuantity, IconSide),
                }
            );
            present.Place = new(0, 0, IconSide + IconGap + quantity.Ink.X, IconSide);
        }
    }
}
