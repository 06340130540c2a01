namespace Ferrowick;

/// <summary>The small movements that anything on a screen can make. They go by real time, so a fight or a pause does not change them.</summary>
static class Moves
{
    /// <summary>
    /// Moves something once, in real time. It ends in its last pose even if it is switched off on the way, and takes it at once if it is off
    /// already.
    /// </summary>
    public static Routine Move(this SceneObject mover, float seconds, Action<float> pose, float delay = 0)
    {
        return (mover.Running ? mover : World.Current).Start(Steps());

        IEnumerator<Wait> Steps()
        {
            var start = World.Current.Real.Now + delay;
            try
            {
                while (mover.Running && World.Current.Real.Now - start < seconds)
                {
                    pose((float)Math.Max(0, (World.Current.Real.Now - start) / seconds));
                    yield return Wait.Frame;
                }
            }
            finally
            {
                pose(1);
            }
        }
    }

    /// <summary>Shakes something that was tapped.</summary>
    public static void Wobble(this SceneObject thing) => thing.Move(0.3f, t => thing.Turn = 2 * (1 - t) * Sway.Wave(2 * t));

    /// <summary>Lets something appear with a small bounce.</summary>
    public static void Pop(this SceneObject thing, float delay = 0) => thing.Move(0.18f, t => thing.Scale = new(Ease.Back(t)), delay);
}
