using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// Smoke over the chimneys and a glint on a ruby now and then. It moves in step with the figures, so it causes no extra frames.
/// </summary>
sealed class Ambience : SceneObject
{
    const float Steps = FighterFigure.PicturesPerSecond;
    const float SmokeLife = 5;
    const float Rise = 84;
    const float GlintEvery = 1.3f;
    const float GlintLife = 0.6f;

    /// <summary>Each glint is this many rubies further on, so that neighbours do not glint one after the other.</summary>
    const int GlintStride = 5;
    const int Puffs = 5;

    // The chimneys of the town, the forest and the snow. Each region has two stretches of picture.
    static readonly Vector2[][] chimneys =
    [
        [new(312, 246), new(860, 276), new(1165, 176)],
        [new(212, 246), new(365, 176), new(907, 282), new(1100, 276)],
        [],
        [new(665, 348)],
        [new(118, 236), new(397, 312), new(950, 321), new(1225, 226)],
        [new(572, 312)],
    ];

    // The rubies of the mine, counted from its middle and from the upper edge of the town.
    static readonly Vector2[] rubies =
    [
        new(88, 862),
        new(-358, 852),
        new(362, 880),
        new(-292, 962),
        new(196, 916),
        new(280, 806),
        new(560, 802),
        new(158, 1012),
        new(-561, 982),
    ];
    static readonly SKPath glint = SKPath.ParseSvgPathData("M0 -20Q2 -2 20 0Q2 2 0 20Q-2 2 -20 0Q-2 -2 0 -20Z")!;

    readonly float lift;
    readonly Backdrop country;
    readonly SKPaint paint = new() { IsAntialias = true, Color = SKColors.White };
    float age;

    public Ambience(Backdrop country, float lift)
        : base("Ambience")
    {
        this.country = country;
        this.lift = lift;
        Place = Place.Fill;
        Touchable = false;
    }

    protected override void OnFrame()
    {
        var before = (int)(age * Steps);
        age += World.Current.Real.Delta;
        if ((int)(age * Steps) != before && Hub.effectsState)
            Redraw();
    }

    protected override void OnDraw(Painter painter)
    {
        if (!Hub.effectsState)
            return;
        var seconds = MathF.Floor(age * Steps) / Steps;
        foreach (var (x, second) in new Landscape.Pieces((painter.Size.X - Landscape.Across) / 2 - country.Gone, painter.Size.X))
        foreach (var chimney in chimneys[2 * Lands.CurrentExpedition + (second ? 1 : 0)])
            Smoke(x - painter.Size.X / 2 + chimney.X, chimney.Y, chimney.X);

        var turn = (int)(seconds / GlintEvery);
        var shine = (seconds - turn * GlintEvery) / GlintLife;
        if (shine >= 1)
            return;
        var at = rubies[turn * GlintStride % rubies.Length];
        var canvas = painter.FreeCanvas();
        canvas.Translate(painter.Size.X / 2 + at.X, at.Y - lift);
        canvas.Scale(MathF.Sin(shine * MathF.PI));
        canvas.DrawPath(glint, paint);

        // Each puff grows, fades and drifts to the right as it rises. The seed keeps the chimneys out of step.
        void Smoke(float x, float y, float seed)
        {
            if (MathF.Abs(x) > painter.Size.X / 2)
                return;
            for (var puff = 0; puff < Puffs; puff++)
            {
                var t = (seconds / SmokeLife + (float)puff / Puffs + 0.0037f * seed) % 1;
                var colour = new SKColor(0xFF, 0xF1, 0xE2, (byte)(150 * (1 - t) * Math.Min(1, t * 8)));
                var radius = 8 + 15 * t;
                var middle = new Vector2(painter.Size.X / 2 + x + 26 * t * t + 5 * MathF.Sin(6 * t + seed), y - lift - Rise * t);
                painter.Box(colour, middle.X - radius, middle.Y - radius, 2 * radius, 2 * radius, radius);
            }
        }
    }
}
