using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// The world boss in person: his picture from the cloud, and how it moves. He has no life to lose; a blow only squashes him.
/// </summary>
public sealed class BossFigure : SceneObject
{
    /// <summary>Where the ground is in a boss's picture, as a part of its height.</summary>
    const float Ground = 786 / 800f;

    /// <summary>His large picture is costly to draw, so his breathing moves in steps, as the other figures do.</summary>
    const int PicturesPerSecond = 12;

    // How long each motion takes, in seconds.
    const float Rising = 1.2f;
    const float Breath = 2.4f;
    const float Squashed = 0.1f;
    const float Falling = 1.2f;
    const float Nod = 0.4f;

    // How far each motion goes, in parts of his height or in degrees.
    const float BreathDepth = 0.02f;
    const float SquashDepth = 0.015f;
    const float SwayDegrees = 3;
    const float NodDegrees = 2;
    const float FallDegrees = -50;

    /// <summary>A boss whose picture cannot be had is a dark shape.</summary>
    static readonly SKColor Silhouette = new(0x3A, 0x2A, 0x4E);

    readonly Animator animator;
    double lastHit = double.NegativeInfinity;

    public BossFigure(GlobalBossSettings boss, float x, float feet, float size)
        : base("Boss")
    {
        Place = new(x - size / 2, feet - size * Ground, size, size);
        Pivot = new(0.5f, 1 - Ground);
        Add(
            new StorageImage("BossImage", boss.PicturePath)
            {
                Place = Place.Fill,
                StandIn = "Art/boss-unknown",
                StandInTint = Silhouette,
            }
        );
        animator = Attach(
            new Animator
            {
                Unscaled = true,
                ["BossComming"] = new(Rising, t => Shift = new(0, -0.6f * size * (1 - Ease.Out(t)))),
                ["BossDie"] = new(Falling, Fall),
            }
        );
    }

    public bool Sways { get; set; }
    public bool Nods { get; set; }
    bool Dead => animator.State == "BossDie";

    public void Rise() => animator.Play("BossComming");

    public void Flinch() => lastHit = World.Current.Real.Now;

    public void Die()
    {
        animator.Play("BossDie");
        var feet = new Place(Place.X + Width / 2, Place.Y + Height * Ground, 0, 0);
        Parent!.Add(new Burst("Dust", number: 16, spread: 420, life: Falling, gravity: 300, size: 150, "Art/fx-dust") { Place = feet });
    }

    protected override void OnFrame()
    {
        if (Dead)
            return;
        var now = World.Current.Real.Now;
        var time = Math.Floor(now * PicturesPerSecond) / PicturesPerSecond;
        var squash = now - lastHit < Squashed ? SquashDepth : 0;
        Scale = new(1 + squash, 1 + BreathDepth * (1 + Wave(Breath)) / 2 - squash);
        Turn = (Sways ? SwayDegrees * Wave(Breath) : 0) + (Nods ? NodDegrees * Wave(Nod) : 0);

        float Wave(float period) => (float)Math.Sin(Math.Tau * time / period);
    }

    /// <summary>He trembles, tips to the right and drops out of the picture.</summary>
    void Fall(float t)
    {
        var fallen = Ease.In(t);
        Turn = FallDegrees * fallen;
        Shift = new(8 * MathF.Sin(60 * t) * (1 - t), -1.2f * Height * fallen);
        Opacity = Math.Min(1, 4 * (1 - t));
    }
}
