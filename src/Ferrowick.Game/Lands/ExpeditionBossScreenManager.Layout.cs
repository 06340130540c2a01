using SkiaSharp;

namespace Ferrowick;

/// <summary>The land's street, larger than at home: the heroes at the left, the boss at the right, his life above them. Below, in the earth, what counts in this fight.</summary>
public sealed partial class ExpeditionBossScreenManager
{
    const float BarWidth = 860;

    static float Grown => Wide ? 1.3f : 1; // against the street of the town
    static float Sky => Wide ? 0 : 600; // above that street
    static Vector2 Room => Wide ? new(1920, 1080) : new(1080, 1920);

    readonly SceneObject stage;
    readonly List<Ally> allies = [];
    readonly FighterView boss;
    readonly PushButton exitButton;
    readonly AudioSFX music;
    readonly Slider bossLifeSlider;

    ExpeditionBossScreenManager()
        : base("ExpeditionBossScreenManager", new SceneObject("Screen") { Place = Place.Fill })
    {
        fight = Attach(NewFight());
        Add(music = new AudioSFX("Battle"));
        var ground = Sky + BattleField.Ground * Grown;
        board.Add(
            stage = new SceneObject("Stage")
            {
                Place = Place.At(0.5f, 0.5f, Room.X, Room.Y),
                Children = [new Backdrop(Room.X / 2, Sky, Grown)],
            }
        );
        boss = new FighterView(
            "Boss",
            new FighterFigure(land.bossName)
            {
                size = Formation.Boss.Size * Grown,
                facesLeft = true,
                IsBoss = true,
            }
        )
        {
            Place = Feet(Formation.Boss.Place(0), 0),
        };
        Gather();
        stage.Add(boss);

        var below = Sky + 654 * Grown + (Wide ? 52 : 90);
        var middle = Room.X / 2;
        stage.Add(
            bossLifeSlider = new Slider("BossLife", "Kit/bar-track", "Kit/bar-fill-ruby", 8)
            {
                Value = LifePart,
                Place = new(middle - BarWidth / 2, Wide ? 36 : 260, BarWidth, 68),
                Children =
                [
                    new Image("Skull", "Icons/skull") { Place = new(-18, -16, 96, 96) },
                    new Reading<BigInteger>(
                        "BossHpText",
                        Type.Price with
                        {
                            Size = 36,
                        },
                        () => fight.Life,
                        life => $"{Short(life)} / {Short(land.bossLife)}"
                    )
                    {
                        Place = Place.Inside(8),
                    },
                ],
            }
        );
        stage.Add(
            new Reading<BigInteger>("BossLifePercentage", Type.Main, () => fight.Life, _ => $"{100 * LifePart:0.##}%")
            {
                Place = new(middle - 200, Wide ? 108 : 332, 400, 52),
            }
        );
        stage.Add(
            new Chip(
                "TimeLeft",
                "Icons/hourglass",
                new Reading<int>(
                    "BossTimeLeftText",
                    Type.Counter,
                    () => (int)Math.Ceiling(Math.Max(0, fight.TimeLeft.TotalSeconds)),
                    WriteTime
                ),
                62
            )
            {
                Place = new(middle - 100, Wide ? 168 : 396, 200, 62),
            }
        );

        var chip = Wide ? 300 : 420;
        stage.Add(
            new Chip(
                "AlliesTotalAtk",
                "Icons/sword",
                new Reading<BigInteger>("Value", Type.Counter, () => Hub.totalDamagePerSecond, Short),
                62
            )
            {
                Place = new(middle - chip - 10, below, chip, 62),
            }
        );
        stage.Add(
            new Chip("BossArmor", "Icons/shield", new Text("Value", Type.Counter) { Value = Short(land.bossArmor) }, 62)
            {
                Place = new(middle + 10, below, chip, 62),
            }
        );
        stage.Add(
            exitButton = new PushButton("Exit", "brown", Type.Main, "leave")
            {
                Place = new(middle - 190, below + (Wide ? 76 : 130), 380, 100),
                Clicked = ExitBattle,
            }
        );
        stage
            .Add(
                new RoundButton("Bag", "Icons/bag", 106, "bag")
                {
                    Place = new(Wide ? 140 : 60, below + (Wide ? 20 : 124), 106, 106),
                    Opens = () => LootBagPanel.Switch(this),
                }
            )
            .Active = Hub.UnlockedBag;

        Place Feet(Vector2 place, float size) => new(Room.X / 2 + place.X * Grown, ground - place.Y * Grown, 0, 0);

        void Gather()
        {
            var heroes = fight.Heroes;
            var formation = Formation.For(heroes.Count, -1);
            foreach (
                var (hero, place) in heroes.Select((hero, place) => (hero, place)).OrderByDescending(one => formation.Cell(one.place).Row)
            )
            {
                var who = hero.name == "player" ? Hub.OwnRecipe : hero.name;
                var figure = new FighterView(
                    hero.name,
                    new FighterFigure(who)
                    {
                        size = formation.Size * Grown,
                        stars = hero.stars,
                        phase = 0.37f * place,
                    }
                )
                {
                    Place = Feet(formation.Place(place), formation.Size),
                };
                stage.Add(figure);
                allies.Add(new Ally(hero, figure));
            }
        }
    }

    float LifePart => (int)(fight.Life * 10000 / land.bossLife) / 10000f;

    static string Short(BigInteger number) => MainBehaviour.FormatNumber(number, true, true);

    string WriteTime(int seconds)
    {
        var time = $"{seconds / 60 % 60:00}:{seconds % 60:00}";
        return seconds <= LastSeconds ? $"<color=#FF8A8A>{time}</color>" : time;
    }

    /// <summary>A few numbers are enough to read.</summary>
    void ShowDamage(BigInteger damage, bool critical)
    {
        bossLifeSlider.Value = LifePart;
        if (World.Current.Real.Now - lastNumber < 0.25)
            return;
        lastNumber = World.Current.Real.Now;
        var at = boss.Place;
        var aside = 160 * (Random.Shared.NextSingle() - 0.5f);
        stage.Add(
            new Floating("Damage", Short(damage), critical ? Type.Critical : Type.Damage with { Size = 44 })
            {
                Place = new(at.X + aside, at.Y - 0.9f * boss.Figure.size, 0, 0),
            }
        );
        stage
            .Add(
                new SceneObject("Hit")
                {
                    Place = new(at.X - 0.2f * boss.Figure.size, at.Y - 0.35f * boss.Figure.size + aside / 2, 0, 0),
                    Children = [new HitStar(96 * Grown)],
                }
            )
            .Destroy(1);
    }

    void Announce()
    {
        exitButton.Face = "green";
        stage.Add(
            new Image("Result", fight.winBoss ? "Kit/ribbon-gold" : "Kit/ribbon")
            {
                Place = new(Room.X / 2 - 380, Sky + (Wide ? 300 : 60), 760, 126),
                Children =
                [
                    new Text("VictoryText", Type.Title with { Size = 64, Rim = 6 })
                    {
                        Key = fight.winBoss ? "victory" : "land_boss_stays",
                        Place = new(70, 6, 620, 92),
                    },
                ],
            }
        );
        if (fight.winBoss)
            stage.Add(
                new Burst("Confetti", 30, 700, 1.4f, 500, 52, "Icons/star", "Icons/flag", "Icons/horn")
                {
                    Place = new(Room.X / 2, Sky + 420, 0, 0),
                }
            );
    }

    protected override void OnEscape() => exitButton.Click();
}
