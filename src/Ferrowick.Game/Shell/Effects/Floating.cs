namespace Ferrowick;

/// <summary>A number or a word that jumps up over the scene, fades and is gone.</summary>
public sealed class Floating : Canvas
{
    /// <summary>How far it jumps up.</summary>
    public const float Rise = 90;

    const float GrowSeconds = 0.1f;
    const float FadeSeconds = 0.3f;
    const float UsualLife = 0.8f;
    const float TextWidth = 600;
    const float TextHeight = 100;
    const float IconGap = 6;

    /// <summary>The size of the icon, as a share of the size of the letters.</summary>
    const float IconShare = 0.9f;

    readonly Text text;
    readonly float life;
    float age;

    /// <param name="icon">a picture before the words, or ""</param>
    public Floating(string name, string words, TextStyle style, string icon = "", float life = UsualLife)
        : base(name)
    {
        this.life = life;
        Touchable = false;
        Children =
        [
            text = new StillText("Value", style) { Value = words, Place = new(-TextWidth / 2, -TextHeight / 2, TextWidth, TextHeight) },
        ];
        if (icon.Length == 0)
            return;
        var size = style.Size * IconShare;
        var inkLeft = (TextWidth - text.Ink.X) / 2;
        text.Add(new Image("Icon", icon) { Place = new(inkLeft - IconGap - size, (TextHeight - size) / 2, size, size) });
        text.Place = text.Place with { X = (size - TextWidth) / 2 };
    }

    /// <summary>How wide its letters are.</summary>
    public float InkWidth => text.Ink.X;

    /// <summary>Gives the words a picture to stand on, which rises and fades with them.</summary>
    public void PutBehind(Image picture)
    {
        Add(picture).Index = 0;
        picture.Scale = text.Scale;
    }

    protected override void OnCreated() => text.Scale = Vector2.Zero;

    protected override void OnFrame()
    {
        age += World.Current.Game.Delta;
        if (age >= life)
        {
            Destroy();
            return;
        }
        for (var i = 0; i < Children.Count; i++)
        {
            Children[i].Shift = new(0, Rise * Ease.Out(age / life));
            Children[i].Scale = new(Ease.Back(Math.Min(1, age / GrowSeconds)));
            Children[i].Opacity = Math.Min(1, (life - age) / FadeSeconds);
        }
    }
}

/// <summary>The star of a blow: there at once, gone in a blink.</summary>
public sealed class HitStar : TiltedImage
{
    const float Life = 0.18f;
    const int Tilts = 5;
    const int DegreesBetweenTilts = 10;

    float age;

    public HitStar(float size)
        : base("Star", "Art/fx-hit")
    {
        Place = new(-size / 2, -size / 2, size, size);
        Tilt = DegreesBetweenTilts * Random.Shared.Next(Tilts);
    }

    protected override void OnFrame()
    {
        age += World.Current.Game.Delta;
        if (age >= Life)
        {
            Destroy();
            return;
        }
        Scale = new(0.75f + 0.35f * Ease.Out(age / Life));
        Opacity = Math.Min(1, 2 * (1 - age / Life));
    }
}
