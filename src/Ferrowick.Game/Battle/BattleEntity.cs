namespace Ferrowick;

/// <summary>One of the player's heroes in the battle: when he strikes, whom, and how hard.</summary>
public sealed partial class BattleEntity : Fighter
{
    static readonly string[] CriticalPotions = ["pocao_chocolate", "pocao_amuleto"];

    /// <summary>Every hero strikes one critical blow in a hundred more than his chance says, so that nobody is without hope.</summary>
    const float LuckyPoint = 1;

    double lastAtkTime;

    /// <summary>Seconds between two blows.</summary>
    float atkSpeed;

    /// <summary>The player himself.</summary>
    public bool main { get; private set; }
    public Hero heroReference { get; private set; } = null!;

    /// <summary>
    /// How tall he is drawn, as a part of his canvas. <see cref="BattleField"/> measures it once he is painted; 0 until then.
    /// </summary>
    public float tall { get; set; }
    public override int stars => heroReference.stars;

    /// <summary>The player's own figure reads his current look, so a change needs no notification.</summary>
    public override string who => main ? Hub.OwnRecipe : base.who;

    public override bool rides => main && Hub.Mounted;
    public override string rest =>
        Battle.Cheering ? "cheer"
        : Battle.Marching ? "walk"
        : "idle";

    EnemyEntity? fightEnemy
    {
        get => field is { gone: false } ? field : null;
        set;
    }

    public BattleEntity(Hero hero, bool isMain) => Build(hero, isMain);

    /// <summary>Binds the fighter to a hero.</summary>
    public void Build(Hero hero, bool isMain)
    {
        main = isMain;
        // Heroes who run past the player to an enemy don't hide him.
        forward = isMain ? BeforeRunners : 0;
        heroReference = hero;
        atkSpeed = hero.TotalAtkSpeed;
        picture = hero.chatPath;
    }

    /// <summary>
    /// Starts an attack if one is due at this time of the battle's clock. A change of speed counts from the next interval on.
    /// </summary>
    public bool TryAttack(double time)
    {
        if (
            act == Act.CharacterStart
            || step == Step.Goes
            || time < lastAtkTime + atkSpeed * Lands.CurrentExpeditionSettings.atkSpeedFactor
        )
            return false;
        atkSpeed = heroReference.TotalAtkSpeed;
        lastAtkTime = time;
        return SetOut();
    }

    void Hit(EnemyEntity enemy)
    {
        var damage = Blow(heroReference, out var critical);
        if (!enemy.IsBoss && World.Current.Device.Random.Value <= KnockOutChance(heroReference.rarity))
        {
            damage = 0;
            critical = true;
        }
        enemy.DoDamage(damage, critical);
    }

    /// <summary>The damage of one blow of a hero, with critical hits, potions and upgrades.</summary>
    public static BigInteger Blow(Hero hero, out bool critical)
    {
        critical = hero.TrueCriticalChance + LuckyPoint >= World.Current.Device.Random.Range(0, 100f);
        var damage = hero.GetTotalStrenght;
        if (critical)
        {
            damage = (BigDecimal)damage * hero.TrueCriticalPower;
            foreach (var potion in CriticalPotions)
                if (Hub.PotionValue(potion) is > 0 and var more)
                    damage = (BigDecimal)damage * (1 + more);
        }
        return damage * Hub.TotalRebirthExtraDamage * Hub.StoreExtraDamage;
    }

    static float KnockOutChance(Rarity rarity) =>
        rarity switch
        {
            Rarity.NORMAL => Hub.LandExtraNormalKO,
            Rarity.RARO => Hub.LandExtraRareKO,
            Rarity.SUPER_RARO => Hub.LandExtraSuperRareKO,
            Rarity.ULTRA_RARO => Hub.LandExtraUltraRareKO,
            _ => Hub.LandExtraLegendaryKO,
        };
}
