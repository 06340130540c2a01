using System.Globalization;

namespace Ferrowick;

/// <summary>All heroes face the boss. His life and the time are above them; their damage and his armor are on the ledge below.</summary>
public sealed partial class ExpeditionBossScreenManager
{
    /// <summary>How far above the ledge the front row stands.</summary>
    const float Feet = 30;

    /// <summary>More heroes than this are drawn smaller, in a row more.</summary>
    const int Many = 32;

    /// <summary>The time turns red when so many seconds are left.</summary>
    const int LastSeconds = 5;

    const float ClockWidth = 268;
    const float HintWidth = 820;
    const float HintHeight = 62;
    const float BoltSide = 88;

    // From the top of the life bar to that of the title above it, and to those of the clock and the hint below it.
    const float TitleAbove = 76;
    const float ClockBelow = 82;
    const float HintBelow = 180;

    static readonly string[] Arenas = ["Art/arena-town", "Art/arena-forest", "Art/arena-snow"];

    readonly SceneObject stage;
    readonly SceneObject effects = new("Effects");
    readonly Dictionary<Hero, FighterView> allies = [];
    readonly FighterView boss;
    readonly PushButton exitButton;
    readonly AudioSFX music = new("Battle");
    readonly Tally alliesTotalAtk;
    readonly Image hint;

    /// <summary>All that tells how the fight stands.</summary>
    readonly SceneObject gauges = new("Gauges") { Place = Place.Fill };
    readonly NumberFan damageNumbers = new(NumberPlaces());

    ExpeditionBossScreenManager()
        : base("ExpeditionBossScreenManager", new SceneObject("Screen") { Place = Place.Fill })
    {
        fight = Attach(NewFight());
        Add(music);
        var groundDepth = Wide ? 290 : 440;
        var horizon = LedgeTop - groundDepth;
        stage = board.Add(new ArenaStage("Arena", Arenas[region.id], horizon, size: Wide ? 1.25f : 1.1f, aside: Wide ? -200 : 50)).Block;
        boss = stage.Add(Boss());
        stage.Add(Gather());
        stage.Add(effects);
        stage.Add(ArenaStage.Ledge(LedgeTop));

        stage.Add(gauges);
        var bar = Wide ? new Place(70, 96, 960, 68) : new Place(94, 140, 920, 68);
        var barMiddle = bar.X + bar.Width / 2;
        gauges.Add(new Text("Title", Lettering.Title) { Key = "expedition_boss", Place = bar with { Y = bar.Y - TitleAbove } });
        gauges.Add(LifeBar(bar));
        gauges.Add(Clock(new(barMiddle - ClockWidth / 2, bar.Y + ClockBelow, ClockWidth, 84)));
        hint = gauges.Add(Hint(new(barMiddle - HintWidth / 2, bar.Y + HintBelow, HintWidth, HintHeight)));

        // The heroes' damage and the boss's armor lie on either side of the middle, with a bolt between them.
        var middle = ArenaStage.Room.X / 2;
        var tally = Wide ? new Vector2(500, 140) : new(506, 150);
        var fromMiddle = Wide ? 30 : 10;
        alliesTotalAtk = gauges.Add(
            new Tally("AlliesTotalAtk", "Icons/sword", "land_boss_attack", "")
            {
                Place = OnLedge(middle - fromMiddle - tally.X, 0, tally.X, tally.Y),
            }
        );
        alliesTotalAtk.number.Attach(
            new Pulse<BigInteger>(() => Hub.totalDamagePerSecond, damage => alliesTotalAtk.number.Value = ArenaStage.Short(damage))
        );
        gauges.Add(
            new Tally("BossArmor", "Icons/shield", "land_boss_armor", ArenaStage.Short(region.bossArmor))
            {
                Place = OnLedge(middle + fromMiddle, 0, tally.X, tally.Y),
            }
        );
        gauges.Add(new Image("Against", "Icons/bolt") { Place = OnLedge(middle - BoltSide / 2, 24, BoltSide, BoltSide) });

        var bagSide = Wide ? 106 : 124;
        gauges.Add(
            new RoundButton("Bag", "Icons/bag", bagSide, "bag")
            {
                Place = Wide ? OnLedge(150, 0, bagSide, bagSide) : OnLedge(70, 174, bagSide, bagSide),
                Clicked = () => LootBagPanel.Switch(this),
                Active = Hub.UnlockedBag,
            }
        );
        exitButton = stage.Add(
            new PushButton("Exit", "brown", Lettering.Main, "leave")
            {
                Place = Wide ? OnLedge(1580, 12, 300, 112) : OnLedge(300, 180, 480, 124),
                Clicked = ExitBattle,
            }
        );
    }

    /// <summary>A place whose y counts from the first row of things on the ledge.</summary>
    static Place OnLedge(float x, float y, float width, float height)
    {
        var kerb = Wide ? 36 : 50;
        return new(x, LedgeTop + kerb + y, width, height);
    }

    /// <summary>In landscape he stands in the front row. In portrait he stands behind the heroes.</summary>
    FighterView Boss()
    {
        const float BehindHeroes = 280;
        var figure = new RegionBossFigure(region.bossName) { size = Wide ? 790 : 830 };
        return new("Boss", figure) { Place = Wide ? new(1440, LedgeTop - Feet, 0, 0) : new(580, LedgeTop - BehindHeroes, 0, 0) };
    }

    /// <summary>Says that the boss's armor is too thick.</summary>
    static Image Hint(Place place) =>
        new("Hint", "Kit/chip")
        {
            Active = false,
            Place = place,
            Children =
            [
                new Text("Text", Lettering.Plaque with { Size = 27 }) { Key = "land_boss_too_thick", Place = Across.Of(0, HintHeight, 24) },
            ],
        };

    static float LedgeTop => Wide ? 886 : 1530;

    /// <summary>The middle of where the blows land on the boss.</summary>
    static Vector2 HitPoint => Wide ? new(1300, 720) : new(560, 1080);

    /// <summary>In landscape the heroes come from the portal at the left. In portrait they close in from both sides.</summary>
    SceneObject Gather()
    {
        var crowd = new SceneObject("Allies");
        var count = fight.Heroes.Count;
        var rows = count > Many ? 5 : 4;
        var size = count > Many ? (Wide ? 136 : 116) : (Wide ? 164 : 150);
        var onTheLeft = Wide ? count : (count + 1) / 2;
        foreach (var (i, hero) in fight.Heroes.Index())
        {
            var feet =
                i < onTheLeft
                    ? ArenaStage.PlaceInCrowd(i, onTheLeft, Wide ? 1060 : 430, Wide ? 140 : 90, LedgeTop - Feet, size, rows)
                    : ArenaStage.PlaceInCrowd(i - onTheLeft, count - onTheLeft, 650, 990, LedgeTop - Feet, size, rows);
            var figure = new FighterFigure(hero.name == "player" ? Hub.OwnRecipe : hero.name)
            {
                size = size,
                stars = hero.stars,
                phase = 0.37f * i % 1,
                facesLeft = i >= onTheLeft,
            };
            allies[hero] = ArenaStage.Stand(crowd, hero.name, figure, feet);
        }
        return crowd;
    }

    Slider LifeBar(Place place)
    {
        const float PercentWidth = 330;
        const float PercentRoom = 360;
        const float WordsTop = 8;
        const float WordsHeight = 52;
        var life = new Text("BossHpText", Lettering.Button) { Place = Across.Between(70, PercentRoom, WordsTop, WordsHeight) };
        var percent = new Text("BossLifePercentage", Lettering.Button with { Size = 28, Align = Align.Right })
        {
            Place = Place.At(1, 0, PercentWidth, WordsHeight, -28, WordsTop),
        };
        var bar = new Slider("BossLife", "Kit/bar-track", "Kit/bar-fill-ruby", 8)
        {
            Max = 100,
            Place = place,
            Children = [new Image("Skull", "Icons/skull") { Place = new(-34, -16, 96, 96) }, life, percent],
        };
        life.Attach(new Pulse<int>(() => fight.CountedHits, _ => Write()));
        return bar;

        // Rounding must hide neither the first damage nor the boss's last bit of life.
        void Write()
        {
            var left = 100 * (double)fight.Life / (double)region.bossLife;
            life.Value = $"{ArenaStage.Short(fight.Life)} / {ArenaStage.Short(region.bossLife)}";
            var shown =
                fight.Life.IsZero ? 0
                : fight.Life >= region.bossLife ? 100
                : Math.Clamp(left, 0.01, 99.99);
            percent.Value = string.Create(CultureInfo.InvariantCulture, $"{shown:0.00}%");
            bar.Value = (float)left;
        }
    }

    Chip Clock(Place place)
    {
        var time = new Text("BossTimeLeftText", Lettering.Counter with { Size = 50 });
        time.Attach(new Pulse<int>(() => (int)Math.Ceiling(Math.Max(0, fight.TimeLeft.TotalSeconds)), Write));
        return new("TimeLeft", "Icons/hourglass", time, place.Height) { Place = place };

        void Write(int seconds)
        {
            time.Value = $"{seconds / 60 % 60:00}:{seconds % 60:00}";
            time.Colour = seconds <= LastSeconds ? Lettering.Refused : Lettering.Counter.Colour;
        }
    }

    /// <summary>A grid over the boss whose cells leave a number room to rise. The cells nearest to the blows come first.</summary>
    static Vector2[] NumberPlaces()
    {
        const int Columns = 4;
        const int Rows = 4;
        var cell = new Vector2(240, 146);
        var topLeft = Wide ? new Vector2(1070, 360) : new(180, 780);
        var places =
            from column in Enumerable.Range(0, Columns)
            from row in Enumerable.Range(0, Rows)
            let stagger = column % 2 / 2f
            select topLeft + cell * new Vector2(column, row - stagger);
        return [.. places.OrderBy(place => Vector2.Distance(place, HitPoint))];
    }

    /// <summary>Every blow shows its number. One that the armor takes whole shows it on a shield, and no star.</summary>
    void ShowDamage(BigInteger damage, bool critical)
    {
        const float ShieldSize = 96;
        var style =
            critical && !damage.IsZero ? Lettering.Critical with { Size = 48, Rim = 6 } : Lettering.Damage with { Size = 40, Rim = 5 };
        var number = effects.Add(new Floating("Damage", ArenaStage.Short(damage), style));
        var at = damageNumbers.Admit(number);
        number.Place = new(at.X, at.Y, 0, 0);
        if (damage.IsZero)
            number.PutBehind(new Image("Shield", "Icons/shield") { Place = Place.At(0.5f, 0.5f, ShieldSize, ShieldSize, 0, 4) });
        else if (Hub.effectsState)
            ShowStar(critical);
    }

    /// <summary>A star flashes somewhere on the boss, behind the numbers.</summary>
    void ShowStar(bool critical)
    {
        var spread = Wide ? new Vector2(130, 110) : new(220, 90);
        var at = HitPoint + spread * new Vector2(2 * Random.Shared.NextSingle() - 1, 2 * Random.Shared.NextSingle() - 1);
        effects.Add(new HitStar(critical ? 150 : 110) { Shift = new(at.X, -at.Y) }).Index = 0;
    }

    /// <summary>While no hero can get through the armor, their damage is red and a line says why.</summary>
    void ShowBlocked(bool blocked)
    {
        hint.Active = blocked;
        alliesTotalAtk.number.Colour = blocked ? Lettering.Refused : Lettering.TapValue.Colour;
    }
}
