namespace Ferrowick;

/// <summary>The two sides: who stands where, who is nearest, who moves up, and what is left of the wave.</summary>
public sealed partial class BattleBehaviour
{
    /// <summary>How the enemies of the current wave stand.</summary>
    Formation formation = Formation.For(1, 1, heroes: 1);

    bool recalculatingPos;

    /// <summary>How far right of the middle the street can be seen, which is where enemies enter. A wide window shows more.</summary>
    public float Edge
    {
        get => Math.Max(field, Formation.Half);
        set;
    }

    /// <summary>Puts a hero into the street. The first is the player himself, who stands nearest to the enemies.</summary>
    public void SpawnEntity(Hero hero)
    {
        alies[hero.name] = new BattleEntity(hero, isMain: alies.Count == 0);
        Line();
    }

    /// <summary>Gives every hero his place: the short ones in front, the tall ones behind.</summary>
    public void Line()
    {
        var line = Formation.For(alies.Count, -1, alies.Count);
        var fighters = alies.Values.OrderBy(fighter => fighter.main ? -1 : fighter.tall).ToList();

        var placed = 0;
        for (var row = 0; row < line.Rows; row++)
        for (var place = row; place < fighters.Count; place += line.Rows)
            fighters[placed++].Stand(line, place);
    }

    public EnemyEntity? FindClosestEnemy(BattleEntity whoWant)
    {
        EnemyEntity? closest = null;
        var least = float.MaxValue;
        foreach (var enemy in enemies)
            if (enemy.IsAlive() && Vector2.DistanceSquared(enemy.position, whoWant.position) is var distance && distance < least)
            {
                closest = enemy;
                least = distance;
            }
        return closest;
    }

    int FreeSlot()
    {
        var slot = 0;
        while (IsTaken(slot))
            slot++;
        return slot;
    }

    bool IsTaken(int slot)
    {
        foreach (var enemy in enemies)
            if (enemy.slot == slot)
                return true;
        return false;
    }

    /// <summary>After a death the other enemies move up into free columns nearer to the heroes, one enemy in each frame.</summary>
    public void RecalculateEnemiesPos()
    {
        if (!recalculatingPos && Running)
            Start(MoveUp());
    }

    IEnumerator<Wait> MoveUp()
    {
        recalculatingPos = true;
        try
        {
            for (var i = 0; i < enemies.Count; i++)
            {
                CheckNextPosition(enemies[i]);
                yield return Wait.Frame;
            }
        }
        finally
        {
            recalculatingPos = false;
        }
    }

    void CheckNextPosition(EnemyEntity enemy)
    {
        if (enemy.currentLife <= 0)
            return;
        for (var slot = 0; slot < enemy.slot; slot++)
        {
            if (formation.Cell(slot).Column >= enemy.column || IsTaken(slot))
                continue;
            enemy.slot = slot;
            enemy.Stand(formation, slot);
            enemy.Advance();
            return;
        }
    }

    // What is left of the wave

    public void UpdateDaySlider(BigInteger damage) => dayCurLife -= damage;

    /// <summary>The part of the wave's life that is left, from 0 to 1.</summary>
    public float LifePart => Math.Clamp(dayCurLife.PartOf(dayLife), 0, 1);
}
