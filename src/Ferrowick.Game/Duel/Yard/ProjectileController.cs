namespace Ferrowick;

/// <summary>
/// Something on its way from one duellist to the other: what his wings throw, his pickaxe or his fish.
/// It only flies; what it does when it lands is told by the duel.
/// </summary>
public sealed class ProjectileController : SceneObject
{
    // The wings throw from anywhere in this box, for a duellist of full size.
    const float WingsHeight = 330;
    const float WingsWidth = 200;
    const float WingsSpread = 140;

    /// <summary>How far above the straight line it flies.</summary>
    const float Arc = 70;

    readonly DuelProp prop;
    readonly bool mirrored;

    ProjectileController(DuelProp prop, DuelFighter attacker)
        : base("Projectile")
    {
        this.prop = prop;
        mirrored = attacker.Mirrored;
        Children = [prop.At(default, mirrored)];
    }

    /// <summary>What the attacker's wings throw. It leaves a trail of two after-images.</summary>
    public static void FromWings(SceneObject layer, DuelFighter attacker, DuelFighter target)
    {
        var luck = new Vector2(Random.Shared.NextSingle(), Random.Shared.NextSingle() - 0.5f);
        var from = attacker.Point(-WingsWidth * luck.X, WingsHeight + WingsSpread * luck.Y);
        var projectile = layer.Add(new ProjectileController(DuelProp.Projectile(attacker.Duellist.WingTag), attacker));
        projectile.Throw(from, target.HeartPos, turns: 0);
        if (!Hub.effectsState)
            return;
        projectile.After(0.4f * Duel.Flight, () => projectile.LeaveTrail(0.25f));
        projectile.After(0.7f * Duel.Flight, () => projectile.LeaveTrail(0.5f));
    }

    /// <param name="turns">How often it spins on its way.</param>
    public static void FromHand(SceneObject layer, DuelProp prop, DuelFighter attacker, DuelFighter target, float turns) =>
        layer.Add(new ProjectileController(prop, attacker)).Throw(attacker.Point(210, 340), target.HeartPos, -attacker.Facing * turns);

    void Throw(Vector2 from, Vector2 to, float turns) =>
        this.Animate(
            Duel.Flight,
            t =>
            {
                Shift = Vector2.Lerp(from, to, t) + new Vector2(0, Arc * Motion.ThereAndBack(t));
                Turn = 360 * turns * t;
            },
            Destroy
        );

    void LeaveTrail(float seconds)
    {
        var trail = Parent!.Add(prop.At(Shift, mirrored));
        trail.Animate(seconds, t => trail.Opacity = 0.35f * (1 - t), trail.Destroy);
    }
}
