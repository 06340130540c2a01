namespace Ferrowick;

/// <summary>The two sides: who stands where, who is nearest, who moves up, and what is left of the wave.</summary>
public sealed partial class BattleBehaviour
{
    Formation formation = Formation.For(1, 1); // of the enemies
    bool recalculatingPos;

    /// <summary>How far from the middle the street can be seen: from there the enemies come. A wide window shows more of it.</summary>
    public float Edge
    {
        get => Math.Max(field, Formation.Half);
        set;
    }

    /// <summary>A hero joins. The first is the player himself and stands at the clash.</summary>
    public void SpawnEntity(Hero hero)
    {
        alies[hero.name] = new BattleEntity(hero, isMain: alies.Count == 0);
        Line();
    }

    /// <summary>Gives everybody his place: the small ones in front, hats and crowns behind.</summary>
    public void Line()
    {
        var line = Formation.For(alies.Count, -1);
        var rows = alies.Values.OrderBy(fighter => fighter.main ? -1 : fighter.tall).ToList();
        var columns = (alies.Count + line.Rows - 1) / line.Rows;
        for (int i = 0, row = 0, column = 0; i < rows.Count; i++)
        {
            rows[i].Stand(line, column * line.Rows + row);
            if (++column < columns && column * line.Rows + row < rows.Count)
                continue;
            (column, row) = (0, row + 1);
        }
    }

    public EnemyEntity? FindClosestEnemy(BattleEntity whoWant)
    {
        EnemyEntity? closest = null;
        var least = float.MaxValue;
        foreach (var enemy in enemies)
            if (enemy.IsAlive() && Vector2.DistanceSquared(enemy.position, whoWant.position) is var far && far < least)
            {
                closest = enemy;
                least = far;
            }
        return closest;
    }

    int FreeSlot()
    {
        var slot = 0;
        while (Holds(slot))
            slot++;
        return slot;
    }

    bool Holds(int slot)
    {
        foreach (var enemy in enemies)
            if (enemy.slot == slot)
                return true;
        return false;
    }

    /// <summary>Somebody has fallen: one a frame, the others move up into free columns nearer to the clash.</summary>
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
        for (var slot = 0; slot < enemy.slot && formation.Cell(slot).Column < enemy.column; slot++)
        {
            if (Holds(slot))
                continue;
            enemy.slot = slot;
            enemy.Stand(formation, slot);
            enemy.Advance();
            return;
        }
    }

    // What is left of the wave

    public void UpdateDaySlider(BigInteger damage) => dayCurLife -= damage;

    /// <summary>0 to 1, in steps that an eye can see.</summary>
    public float LifePart => dayLife.IsZero ? 0 : Math.Clamp((float)(dayCurLife * 10000 / dayLife) / 10000, 0, 1);
}
