using SkiaSharp;

namespace Ferrowick;

/// <summary>What a fighter is doing.</summary>
public enum Act
{
    CharacterStart,
    Idle,
    Go,
    Attack,
    Out,
    Damage,
    Die,
}

/// <summary>
/// The figure of anybody who fights: in the street, against a region's boss, in a duel or against the world boss.
/// Its appearance comes from a player's look or a name of the cast. It plays one <see cref="Act"/> at a time.
/// The street draws all its figures in one pass. Every other screen wraps each figure in a <see cref="FighterView"/>.
/// </summary>
/// <param name="who">A name of the cast, or a recipe line.</param>
public class FighterFigure(string who = "")
{
    /// <summary>How often in a second a figure shows a new picture.</summary>
    public const int PicturesPerSecond = 12;

    const int DustClouds = 3;
    const int NarrowestShadowPixels = 8;

    /// <summary>How far above the feet the shadow begins, as a part of the canvas.</summary>
    const float ShadowRise = 0.05f;

    /// <summary>How far a picture may reach below the feet, as a part of the canvas.</summary>
    const float BelowFeet = 0.03f;

    /// <summary>How long the cloud of dust stays when somebody sets off.</summary>
    const float DustSeconds = 0.3f;

    /// <summary>The width of the shadow, as a part of the canvas.</summary>
    const float ShadowWidth = 0.46f;

    /// <summary>How long the white flash of a level-up takes to fade.</summary>
    const float ShineSeconds = 0.5f;

    static readonly SKColor DustColour = new(0xF3, 0xDC, 0xB4);

    /// <summary>Makes all colours nearly white, but leaves the dark outlines to be seen.</summary>
    // csharpier-ignore
    static readonly SKColorFilter Whitened = SKColorFilter.CreateColorMatrix(
    [
        1.2f, 0.6f, 0.3f, 0, 0.05f,
        0.6f, 1.2f, 0.3f, 0, 0.05f,
        0.6f, 0.6f, 0.9f, 0, 0.05f,
        0,    0,    0,    1, 0,
    ]);

    bool hasMount;

    public FighterFigure(PlayerLook look)
        : this() => Dress(look);

    /// <summary>A name of the cast, or a recipe line.</summary>
    public virtual string who { get; set; } = who;
    public virtual int stars { get; init; }

    /// <summary>The height of the canvas that he is drawn on, in units. A man fills three quarters of it.</summary>
    public float size { get; set; } = 168;

    /// <summary>True for enemies and rivals. The player's side faces right.</summary>
    public bool facesLeft { get; init; }

    /// <summary>A boss only rocks under a blow, and he stays on the ground when he has fallen.</summary>
    public bool IsBoss { get; init; }

    /// <summary>How many rows of a crowd stand in front of him. Each makes him a little paler.</summary>
    public int far { get; set; }

    public Act act { get; private set; }

    /// <summary>Seconds since his act began.</summary>
    public float since { get; private set; }

    /// <summary>The pose of the rig that he keeps between his acts: "idle", "walk" or "cheer".</summary>
    public virtual string rest { get; set; } = "idle";

    /// <summary>The pose of the rig in which he falls, and stays.</summary>
    public virtual string falling => "die";

    /// <summary>How far into his resting pose he starts, from 0 to 1, so that a crowd does not move in step.</summary>
    public float phase { get; set; }

    /// <summary>How far above his shadow he floats, in units.</summary>
    public float hover { get; set; }

    /// <summary>While this is set he is drawn nearly white, to show that he has just been hit.</summary>
    public bool flashes { get; set; }

    /// <summary>Whether he fades away as he falls, instead of staying on the ground.</summary>
    public virtual bool fadesWhenFallen => false;

    /// <summary>A rider has no shadow on the ground.</summary>
    public virtual bool rides => hasMount;

    /// <summary>How white he is after a level-up, from 1 down to 0.</summary>
    public float shine { get; private set; }

    public void Dress(PlayerLook look)
    {
        who = look.Recipe();
        hasMount = LookTables.mounts.ContainsKey(look.mount);
    }

    /// <summary>He flashes white and fades back.</summary>
    public void UpgradeAnim() => shine = 1;

    public void Play(Act act)
    {
        this.act = act;
        since = 0;
    }

    /// <summary>Lets time pass for him.</summary>
    public virtual void Move(float seconds)
    {
        since += seconds;
        shine = Math.Max(0, shine - seconds / ShineSeconds);
    }

    // Drawing

    /// <summary>Draws him with his feet at a point of the painter's box.</summary>
    /// <param name="patient">Draws nothing in place of a silhouette while he is still being painted.</param>
    public void Draw(Painter painter, Figures figures, Vector2 feet, in Posture posture, bool patient = false)
    {
        if (act == Act.Go && since < DustSeconds && Hub.effectsState)
            DrawDust(painter, feet);
        var frame = figures.Get(who, (int)MathF.Round(size * painter.Scale), stars, posture.Pose, posture.Time, facesLeft, far);
        if (patient && figures.IsSilhouette(frame))
            return;

        var unit = 1 / painter.Scale;
        // A falling figure's picture reaches below its feet, so it is lifted to stay above the ground.
        var lift = Math.Max(0, (frame.Y + frame.Height) * unit - BelowFeet * size);
        var left = feet.X + posture.Off.X + frame.X * unit;
        var top = feet.Y - posture.Off.Y - hover - lift + frame.Y * unit;
        painter.Image(frame.Image, left, top, frame.Width * unit, frame.Height * unit, posture.Opacity, flashes ? Whitened : null);
        if (shine > 0)
            painter.Image(frame.Image, left, top, frame.Width * unit, frame.Height * unit, shine * posture.Opacity, Whitened);
    }

    /// <summary>Has the poses of a blow painted and kept, so that they are there for his first one.</summary>
    public virtual void PrepareBlow(Painter painter, Figures figures)
    {
        Prepare(painter, figures, "walk");
        Prepare(painter, figures, "attack");
    }

    public void Prepare(Painter painter, Figures figures, string pose) =>
        figures.Prepare(who, (int)MathF.Round(size * painter.Scale), pose, facesLeft, stars, far);

    public void DrawShadow(Painter painter, Figures figures, Vector2 feet)
    {
        if (act == Act.Die || rides)
            return;
        var shadow = figures.GroundShadow(Math.Max(NarrowestShadowPixels, (int)(ShadowWidth * size * painter.Scale)));
        painter.Sprite(shadow, feet.X - ShadowWidth / 2 * size, feet.Y - ShadowRise * size);
    }

    /// <summary>The small clouds behind a figure that starts to walk. Each is larger than the last, and they grow as they fade.</summary>
    void DrawDust(Painter painter, Vector2 feet)
    {
        var age = since / DustSeconds;
        var behind = facesLeft ? 1 : -1;
        for (var i = 0; i < DustClouds; i++)
        {
            var across = size * (0.06f + 0.05f * i) * (0.6f + age);
            painter.Box(
                DustColour.WithAlpha((byte)(200 * (1 - age))),
                feet.X + behind * size * (0.12f + 0.1f * i + 0.1f * age) - across / 2,
                feet.Y - across * (0.7f + 0.5f * age),
                across,
                across,
                across / 2
            );
        }
    }
}
