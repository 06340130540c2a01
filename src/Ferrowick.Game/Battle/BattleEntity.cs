namespace Ferrowick;

/// <summary>One of the player's heroes in the battle: when he strikes, whom, and how hard.</summary>
public sealed partial class BattleEntity : Fighter
{
    static readonly string[] CriticalPotions = ["pocao_chocolate", "pocao_amuleto"];

    double lastAtkTime;
    float atkSpeed;                                         // seconds between two blows

    /// <summary>The player himself.</summary>
    public bool main { get; private set; }
    public Hero heroReference { get; private set; } = null!;

    /// <summary>How high he is drawn, as a part of his canvas. The street tells it once he is painted.</summary>
    public float tall { get; set; }
    public override int stars => heroReference.stars;
    public override string who => main ? Hub.OwnRecipe : base.who;

    EnemyEntity? fightEnemy { get => field is { gone: false } ? field : null; set; }

    public BattleEntity(Hero hero, bool isMain) => Build(hero, isMain);

    /// <summary>Binds him to a hero, again when that hero has gained a star.</summary>
    public void Build(Hero hero, bool isMain) => (main, heroReference, atkSpeed, picture) = (isMain, hero, hero.TotalAtkSpeed, hero.chatPath);

    /// <summary>Asked each frame with the clock of the battle. A faster hand counts from the next blow on.</summary>
    public bool TryAttack(double time)
    {
        if (act == Act.CharacterStart || step == Step.Goes || time < lastAtkTime + atkSpeed * Lands.CurrentExpeditionSettings.atkSpeedFactor) return false;
        atkSpeed = heroReference.TotalAtkSpeed;
        lastAtkTime = time;
        return SetOut();
    }

    void Hit(EnemyEntity enemy)
    {
        var (hero, random) = (heroReference, World.Current.Device.Random);
        var critical = hero.TrueCriticalChance >= random.Range(0, 100);
        var damage = hero.GetTotalStrenght;
        if (critical)
        {
            damage *= hero.TrueCriticalPower;
            foreach (var potion in CriticalPotions)
                if (Hub.PotionValue(potion) is > 0 and var more) damage = (BigDecimal)damage * (1 + more);
        }
        damage *= Hub.TotalRebirthExtraDamage * Hub.StoreExtraDamage;
        if (!enemy.IsBoss && random.Value <= KnockOutChance(hero.rarity)) (damage, critical) = (0, true);
        enemy.DoDamage(damage, critical);
    }

    static float KnockOutChance(Rarity rarity) => rarity switch
    {
        Rarity.NORMAL     => Hub.LandExtraNormalKO,
        Rarity.RARO       => Hub.LandExtraRareKO,
        Rarity.SUPER_RARO => Hub.LandExtraSuperRareKO,
        Rarity.ULTRA_RARO => Hub.LandExtraUltraRareKO,
        _                 => Hub.LandExtraLegendaryKO,
    };
}
