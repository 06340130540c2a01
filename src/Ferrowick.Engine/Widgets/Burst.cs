using System.Numerics;

namespace Ferrowick.Engine;

/// <summary>Particles from one point. They fly, fall and shrink, and then the burst destroys itself.</summary>
public sealed class Burst : Canvas
{
    const float SizeStep = 8;

    /// <summary>The share of its life after which a particle is drawn at half its size.</summary>
    const float HalfSizeFrom = 0.75f;

    readonly (Vector2 Speed, float Size, float Late)[] grains;
    readonly string[] pictures;
    readonly Painted?[] painted;
    readonly float life,
        gravity;
    float age;

    public Burst(string name, int number, float spread, float life, float gravity, float size, params string[] pictures)
        : base(name)
    {
        this.life = life;
        this.gravity = gravity;
        this.pictures = pictures;
        painted = new Painted?[number];
        grains = new (Vector2, float, float)[number];
        for (var i = 0; i < number; i++)
        {
            var way = Random.Shared.NextSingle() * MathF.Tau;
            var far = spread * (0.4f + 0.6f * Random.Shared.NextSingle()) / life;
            grains[i] = (
                new(MathF.Cos(way) * far, MathF.Sin(way) * far + spread * 0.5f),
                size * (0.7f + 0.5f * Random.Shared.NextSingle()),
                0.15f * Random.Shared.NextSingle()
            );
        }
    }

    protected override void OnFrame()
    {
        age += World.Current.Game.Delta;
        if (age >= life)
            Destroy();
        else
            Redraw();
    }

    protected internal override void OnDraw(Painter painter)
    {
        for (var i = 0; i < grains.Length; i++)
        {
            var (speed, size, late) = grains[i];
            var t = Math.Max(0, age - late * life);
            // Rounded to a few sizes, so that few pictures are painted.
            var grown = MathF.Round(size / SizeStep) * SizeStep;
            if (t / life > HalfSizeFrom)
                grown *= 0.5f;
            var at = speed * life * Ease.Out(t / life) - new Vector2(0, gravity * t * t / 2);
            painter.Picture(ref painted[i], pictures[i % pictures.Length], at.X - grown / 2, -at.Y - grown / 2, grown, grown);
        }
    }
}
