namespace Ferrowick;

/// <summary>A duellist's mount that comes to his help: it trots in from his edge, runs over, butts, runs back and leaves.</summary>
public sealed class HelperEntity : FighterView
{
    // For a duellist of full size: the mount's canvas, where it waits, where it butts from, and how far it throws itself.
    const float FullSize = 440;
    const float BesideItsOwner = 110;
    const float BeforeTheOther = 370;
    const float Butt = 90;

    /// <summary>It passes in front of its owner.</summary>
    const float Nearer = -26;
    const float Lean = 9;

    /// <summary>The share of a butt in which it lunges. In the rest it draws back.</summary>
    const float Lunging = 0.15f;

    // In seconds.
    const float Butting = 0.4f;
    const float Entering = 0.8f;
    const float Leaving = 1.5f;

    readonly DuelFighter owner;
    Animator? way;

    HelperEntity(DuelFighter owner, string mount)
        : base("Helper", new FighterFigure(mount) { size = FullSize * DuelYard.Zoom, facesLeft = owner.Mirrored })
    {
        this.owner = owner;
        Active = false;
    }

    /// <summary>None for a duellist without a mount, or with one that nobody knows.</summary>
    public static HelperEntity? Of(DuelFighter owner) =>
        LookTables.mounts.TryGetValue(owner.Duellist.Player.mountedIdWithoutLevel, out var mount) ? new(owner, mount) : null;

    Vector2 Outside => new(-owner.Facing * (World.Current.Stage.Width / 2 + Figure.size / 2), Nearer);
    Vector2 Waiting => owner.Home + owner.Offset(BesideItsOwner, Nearer);
    Vector2 Striking => -owner.Home + owner.Offset(-BeforeTheOther, Nearer);

    public void SpawnEntity()
    {
        Active = true;
        Index = int.MaxValue;
        Shift = Outside;
        Walk(Waiting, Entering, Act.Out);
    }

    public void RunOver() => Walk(Striking, Duel.Run, Act.Go, Lean);

    public void Attack()
    {
        way?.Destroy();
        way = this.Animate(
            Butting,
            t =>
            {
                var thrown = t < Lunging ? t / Lunging : 1 - Ease.Out((t - Lunging) / (1 - Lunging));
                Shift = Striking + owner.Offset(Butt * thrown, 0);
                Turn = -owner.Facing * 2 * Lean * thrown;
            }
        );
    }

    public void RunBack() => Walk(Waiting, Duel.Run, Act.Out);

    public void Leave()
    {
        Walk(Outside, Leaving, Act.Out);
        After(Leaving, () => Active = false);
    }

    void Walk(Vector2 to, float seconds, Act act, float lean = 0)
    {
        var from = Shift;
        way?.Destroy();
        Play(act);
        way = this.Animate(
            seconds,
            t =>
            {
                Shift = Vector2.Lerp(from, to, Ease.Out(t));
                Turn = -owner.Facing * lean * Motion.ThereAndBack(t);
            },
            () => Play(Act.Idle)
        );
    }
}
