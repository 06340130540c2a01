namespace Ferrowick;

/// <summary>The small movements of the duel's screen. They go by game time, so that skipping speeds them up with the fight.</summary>
static class Motion
{
    /// <summary>Moves a thing once. The pose hears how far the time has gone, from 0 to 1, and hears the 0 at once.</summary>
    public static Animator Animate(this SceneObject thing, float seconds, Action<float> pose, Action? ended = null)
    {
        var animator = thing.Attach(new Animator { ["Play"] = new(seconds, pose) });
        pose(0);
        animator.Play(
            "Play",
            ended: () =>
            {
                animator.Destroy();
                ended?.Invoke();
            }
        );
        return animator;
    }

    /// <summary>Jumps in, stays for so long, fades, and is gone.</summary>
    /// <param name="meanwhile">What else it does, by its age in seconds.</param>
    public static void PopAndFade(this SceneObject thing, float stays, Action<float>? meanwhile = null)
    {
        const float Pop = 0.15f;
        const float Fade = 0.2f;
        var life = Pop + stays + Fade;
        thing.Animate(
            life,
            t =>
            {
                var age = t * life;
                thing.Scale = new(Popping(age / Pop));
                thing.Opacity = Math.Min(1, (life - age) / Fade);
                meanwhile?.Invoke(age);
            },
            thing.Destroy
        );
    }

    /// <summary>The size of something that jumps in: half at 0, a little too large, and exactly whole from 1 on.</summary>
    public static float Popping(float t) => t >= 1 ? 1 : Ease.Between(0.5f, 1, Ease.Back(Math.Max(0, t)));

    /// <summary>How much of a stretch of time has passed, from 0 to 1.</summary>
    public static float Part(float age, float begins, float lasts) => Math.Clamp((age - begins) / lasts, 0, 1);

    /// <summary>From 0 up to 1 and back.</summary>
    public static float ThereAndBack(float t) => t >= 1 ? 0 : MathF.Sin(t * MathF.PI);

    /// <summary>Between -1 and 1, once in a period.</summary>
    public static float Wave(float age, float period) => MathF.Sin(age / period * MathF.Tau);

    /// <summary>A box of that size around its parent's corner, for things that are put in place by their middle.</summary>
    public static Place Around(float width, float height) => new(-width / 2, -height / 2, width, height);
}
