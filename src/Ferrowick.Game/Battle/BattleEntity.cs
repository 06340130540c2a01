namespace Ferrowick;

/// <summary>One of the player's heroes in the battle: when he strikes, whom, and how hard.</summary>
public sealed partial class BattleEntity : Fighter
{
    static readonly string[] CriticalPotions = ["pocao_chocolate", "pocao_amuleto"];

    double lastAtkTime;
    float atkSpeed; // seconds between two blows

    /// <summary>The player himself.</summary>
    public bool main { get; private set; }
    public Hero heroReference { get; private set; } = null!;

    /// <summary>How high he is drawn, as a part of his canvas. The street tells it once he is painted.</summary>
    public float tall { get; set; }
    public override int stars => heroReference.stars;

    /// <summary>The player's own figure follows his look by itself: nobody has to tell it of a change.</summary>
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

    /// <summary>Binds him to a hero, again when that hero has gained a star.</summary>
    public void Build(Hero hero, bool isMain)
    {
        main = isMain;
        heroReference = hero;
        atkSpeed = hero.TotalAtkSpeed;
        picture = hero.chatPath;
    }

    /// <summary>Asked each frame with the clock of the battle. A faster hand counts from the next blow on.</summary>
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

    /// <summary>What one blow of a hero is worth, with all that makes it harder.</summary>
    public static BigInteger Blow(Hero hero, out bool critical)
    {
        critical = hero.TrueCriticalChance >= World.Current.Device.Random.Range(0, 100);
        var damage = hero.GetTotalStrenght;
        if (critical)
        {
            damage *= hero.TrueCriticalPower;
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
