namespace Ferrowick;

/// <summary>The street above the mine, where the day's battle is fought, with its confetti, damage numbers and banners.</summary>
public sealed class Street : SceneObject
{
    const float BossWarningSeconds = 4;
    const float BossStaysSeconds = 3;
    const int MostFlyingHorns = 12;

    /// <summary>From here on an enemy has no room for two numbers at his right, as a share of his side of the street.</summary>
    const float NearEdge = 0.4f;

    /// <summary>From a boss's feet to where his damage numbers start, as shares of his size.</summary>
    static readonly Vector2 BesideBoss = new(-0.46f, -0.6f);

    public readonly BattleField field;
    public readonly SceneObject middleBattlePoint;

    // Numbers start no higher in the scene, so that they have faded before they reach the quest, the effects or a banner's words.
    const float BelowQuest = 400;
    const float BelowBanner = 530;

    /// <summary>Counted from the last line of the effects.</summary>
    const float BelowEffects = 116;

    readonly List<Floating> gains = [];
    readonly SceneObject behind,
        over,
        mark;

    public Street()
        : base("CityArea") =>
        Children = [
            new Dusk(),
            behind = new SceneObject("Behind") { Place = Place.Fill, Touchable = false },
            field = new BattleField
            {
                Children =
                [
                    middleBattlePoint = new SceneObject("Middle") { Place = Place.At(0.5f, 0.85f, 2, 2) },
                    new SceneObject("Enemies") { Place = Place.Fill },
                ],
            },
            mark = new SceneObject("Mark"),
            over = new SceneObject("Over") { Place = Place.Fill, Touchable = false },
        ];

    protected override void OnCreated()
    {
        Hub.Calls.Gained += Gain;
        Hub.Calls.EnemyHit += Number;
        Hub.Calls.DayWon += Cheer;
        Hub.Calls.BossComes += boss =>
            Warn(
                "boss",
                boss.IsBossWithTimer ? Translate("boss_time", $"{boss.TimeLeft:0}") : World.Current.Texts["boss_comes"],
                BossWarningSeconds
            );
        Hub.Calls.BossComes += SuckPacifier;
        Hub.Calls.BossStays += _ => Warn("boss_stays", World.Current.Texts["boss_rests"], BossStaysSeconds);
        Hub.Calls.BossHeals += Heal;
        Hub.Calls.HeroGrew += (hero, _) => Shine(hero);
        Hub.Calls.PlayerEvolved += Dress;
    }

    float HighestNumber
    {
        get
        {
            var effectsEnd = MainCanvas.instance!.topView.cityThings.EffectsEnd;
            return Math.Max(HasWords ? BelowBanner : BelowQuest, effectsEnd + BelowEffects) - Place.Y;
        }
    }

    /// <summary>Shows the damage of a blow above the enemy.</summary>
    void Number(EnemyEntity enemy, BigInteger damage, bool critical)
    {
        var isKnockOut = damage.IsZero;
        if (!isKnockOut && !MainCanvas.instance!.OnTop)
            return;
        // A boss is too tall for that, so his numbers appear beside him.
        var at = enemy.IsBoss ? field.At(enemy) + BesideBoss * enemy.size : field.Above(enemy);
        mark.Place = new(at.X, Math.Max(at.Y, HighestNumber), 0, 0);
        // A second number must neither cover the boss's face nor leave the street.
        var isNearEdge = at.X > (1 + NearEdge) * field.Width / 2;
        MainCanvas.instance!.ShowHit(damage, mark, critical, side: enemy.IsBoss || isNearEdge ? -1 : 1);
    }

    /// <summary>Shows a day's gain at the player's fighter, once the rebirth tab is open. Horns also fly to their counter.</summary>
    void Gain(string what, BigInteger number)
    {
        if (Hub.Sleeping)
            return;
        gains.RemoveAll(gain => gain.Destroyed);
        if (what == "horn")
            Hub.Calls.WinEffect("horn", (int)BigInteger.Min(number, MostFlyingHorns));
        if (!Hub.unlockedRebirthMenu || !Battle.alies.TryGetValue("player", out var fighter))
            return;
        var (icon, lower) = what switch
        {
            "lagrima" => ("tear", 0),
            "horn" => ("horn", 0.3f),
            _ => ("flag", 0.6f),
        };
        var at = field.Above(fighter);
        mark.Place = new(at.X, Math.Max(at.Y, HighestNumber), 0, 0);
        gains.Add(MainCanvas.instance!.ShowGain(number, mark, icon, lower));
    }

    /// <summary>The pacifier potion lengthens a timed boss's time. Its sound plays when such a boss comes.</summary>
    static void SuckPacifier(EnemyEntity boss)
    {
        if (boss.IsBossWithTimer && Bag.ActiveEffect("pocao_chupeta"))
            Hub.Calls.TownSound("chupetinha");
    }

    /// <summary>Shows a banner. What the last day brought would fly over its words, and goes.</summary>
    public void Announce(Banner banner)
    {
        foreach (var gain in gains)
            gain.Destroy();
        gains.Clear();
        over.Add(banner);
    }

    /// <summary>Says which skill begins. A boss's warning hangs in the same place, and this is the player's answer to it.</summary>
    public void Announce(SkillBanner skill)
    {
        over.Find("WarningScreenView")?.Destroy();
        over.Add(skill).Place = skill.Place with { Y = TopView.AirTop - Place.Y };
    }

    /// <summary>Whether the praise for a task hangs where the task stood.</summary>
    public bool Announces => Shows<TaskDone>();

    /// <summary>Whether words hang in the middle of the street. The strip of active effects hides meanwhile.</summary>
    public bool HasWords => Shows<Banner>() || Shows<SkillBanner>();

    bool Shows<T>()
    {
        for (var i = 0; i < over.Children.Count; i++)
            if (over.Children[i] is T)
                return true;
        return false;
    }

    void Cheer()
    {
        over.Clear();
        behind.Add(new Confetti());
        MainCanvas.instance!.topView.cityThings.Add(new VictoryScreen());
    }

    /// <summary>A hero who has gained levels flashes white, and sparkles if effects are on.</summary>
    void Shine(Hero hero)
    {
        if (!Battle.alies.TryGetValue(hero.name, out var fighter))
            return;
        fighter.UpgradeAnim();
        if (Hub.Sleeping || !Hub.effectsState)
            return;
        var at = field.At(fighter);
        over.Add(
            new Burst("GoingUpParticle", number: 6, spread: 0.6f * fighter.size, life: 0.6f, gravity: -200, size: 26, "Icons/star")
            {
                Place = new(at.X, at.Y - 0.3f * fighter.size, 0, 0),
            }
        );
    }

    void Dress(PlayerEvolution stage)
    {
        if (Hub.Sleeping)
            return;
        // When one purchase passes several outfits, only the last is shown.
        over.Find("HeroEvolutionAnimation")?.Destroy();
        over.Add(new HeroEvolutionAnimation(stage));
        Hub.Calls.Sound("troca_de_espada");
    }

    void Warn(string title, string text, float life)
    {
        if (!Hub.Sleeping)
            Announce(new WarningScreenView(title, text, life));
    }

    void Heal(EnemyEntity boss)
    {
        if (Hub.Sleeping)
            return;
        var at = field.Above(boss);
        over.Add(
            new Burst("Healing", number: 16, spread: 220, life: 1.4f, gravity: -160, size: 44, "Icons/heart", "Icons/plus")
            {
                Place = new(at.X, at.Y + 0.4f * boss.size, 1, 1),
            }
        );
    }
}
