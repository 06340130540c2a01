using SkiaSharp;

namespace Ferrowick;

/// <summary>The ribbon of a won day with what it paid. It goes by itself.</summary>
public sealed class VictoryScreen : Banner
{
    public VictoryScreen(IReadOnlyList<(string Icon, BigInteger Number)> rewards) : base("VictoryScreen", BattleBehaviour.Banner)
    {
        Place = Place.At(0.5f, 0, 640, 210, 0, 200);
        Children =
        [
            new Image("Ribbon", "Kit/ribbon-gold")
            {
                Place = new(0, 0, 640, 106),
                Children = [new Text("Title", Type.Title with { Size = 64, Rim = 6 }) { Key = "victory", Place = new(60, 4, 520, 80) }],
            },
            new Image("Rewards", "Kit/chip")
            {
                Place = Place.At(0.5f, 0, 222 * rewards.Count, 86, 0, 112),
                Active = rewards.Count > 0,
                Children = [.. rewards.SelectMany((reward, i) => Reward(reward, 222 * i, 222))],
            },
        ];
    }

    static IEnumerable<SceneObject> Reward((string Icon, BigInteger Number) reward, float left, float width) =>
    [
        new Image("Icon", reward.Icon) { Place = new(left + width / 2 - 84, 17, 52, 52) },
        new Text("Number", Type.Counter with { Size = 38, Colour = Type.Gold }) { Value = $"+{MainBehaviour.FormatNumber(reward.Number, true, false)}", Place = new(left + width / 2 - 24, 4, width / 2 + 16, 74) },
    ];
}

/// <summary>A board that warns of a boss, or says that he was too strong today.</summary>
public sealed class WarningScreenView : Banner
{
    public WarningScreenView(string title, string text, float life) : base("WarningScreenView", life)
    {
        Place = Place.At(0.5f, 0, 500, 158, -96, 226);
        Children =
        [
            new Image("Board", "Kit/board-danger") { Place = Place.Fill },
            new Image("Skull", "Icons/skull") { Place = new(24, 32, 96, 96) },
            new Text("Title", Type.Title with { Size = 58, Colour = new(0xFF, 0x8A, 0x3D) }) { Key = title, Place = new(130, 18, 346, 66) },
            new Text("Text", Type.Toast with { Size = 27, Wrap = true }) { Value = text, Place = new(130, 84, 346, 58) },
        ];
    }
}

/// <summary>A word over the street that jumps in, stays a little and fades, by the game's clock.</summary>
public abstract class Banner(string name, float life) : SceneObject(name)
{
    const float In = 0.3f, Out = 0.2f;
    float age;

    protected override void OnCreated() => (Touchable, Scale) = (false, new(0.7f));

    protected override void OnFrame()
    {
        age += World.Current.Game.Delta;
        if (age >= life || Hub.Sleeping) { Destroy(); return; }
        Scale = new(0.7f + 0.3f * Ease.Back(Math.Min(1, age / In)));
        Opacity = Math.Min(Math.Min(1, age / 0.1f), (life - age) / Out);
    }
}

/// <summary>Light and coloured paper over the street after a victory.</summary>
public sealed class Confetti : SceneObject
{
    const int Scraps = 70;
    const float Life = 2.6f, Top = 150;
    static readonly SKColor[] colours = [new(0xE0, 0x24, 0x4E), new(0xFF, 0xC8, 0x3D), new(0x4F, 0xC3, 0xF7), new(0x6C, 0xC0, 0x4A), new(0x8E, 0x55, 0xC9), SKColors.White];
    readonly (float X, float Y, float Speed, float Sway, float Size)[] scraps = new (float, float, float, float, float)[Scraps];
    readonly SKPaint paper = new() { IsAntialias = true };
    float age;

    public Confetti() : base("Confetti")
    {
        (Place, Touchable) = (Place.Fill, false);
        for (var i = 0; i < Scraps; i++) scraps[i] = (Some(), -0.35f * Some(), 260 + 160 * Some(), MathF.Tau * Some(), 10 + 8 * Some());
    }

    static float Some() => Random.Shared.NextSingle();

    protected override void OnFrame()
    {
        age += World.Current.Game.Delta;
        if (age >= Life) Destroy(); else Redraw();
    }

    protected override void OnDraw(Painter painter)
    {
        Rays(painter);
        var canvas = painter.Free();
        for (var i = 0; i < Scraps; i++)
        {
            var (x, y, speed, sway, size) = scraps[i];
            var down = Top + y * 400 + speed * age;
            if (down is < Top or > BattleField.Ground - 20) continue;
            canvas.Save();
            canvas.Translate(x * painter.Size.X + 18 * MathF.Sin(3 * age + sway), down);
            canvas.RotateRadians(2 * age + sway);
            var thin = 0.2f + 0.4f * MathF.Abs(MathF.Cos(5 * age + sway));      // turning in the air
            paper.Color = colours[i % colours.Length];
            canvas.DrawRect(-size / 2, -size * thin / 2, size, size * thin, paper);
            canvas.Restore();
        }
    }

    void Rays(Painter painter)
    {
        const int Number = 16;
        const float Bright = 0.28f, Far = 1100;
        if (age >= BattleBehaviour.Banner) return;
        var light = Math.Min(1, Math.Min(age, BattleBehaviour.Banner - age) / 0.25f);
        var (middle, turn) = (new SKPoint(painter.Size.X / 2, 300), 0.15f * age);
        using var rays = new SKPathBuilder();
        for (var i = 0; i < Number; i++)
        {
            var way = MathF.Tau * i / Number + turn;
            rays.MoveTo(middle);
            rays.LineTo(middle.X + Far * MathF.Cos(way), middle.Y + Far * MathF.Sin(way));
            rays.LineTo(middle.X + Far * MathF.Cos(way + 0.17f), middle.Y + Far * MathF.Sin(way + 0.17f));
            rays.Close();
        }
        using var path = rays.Detach();
        using var paint = new SKPaint { Color = new(0xFF, 0xF3, 0xC0, (byte)(255 * Bright * light)), IsAntialias = true };
        painter.Clip(0, -100, painter.Size.X, BattleField.Ground + 100);
        painter.Free().DrawPath(path, paint);
        painter.Restore();
    }
}

/// <summary>The light goes plum when a boss is in the street.</summary>
public sealed class Dusk : SceneObject
{
    const float Deep = 0.38f;
    float dark;

    public Dusk() : base("Dusk") => (Place, Touchable) = (Place.Fill, false);

    protected override void OnFrame()
    {
        var wanted = Battle.enemies.Exists(enemy => enemy.IsBoss && enemy.act != Act.Die) ? Deep : 0;
        if (dark == wanted) return;
        dark = Math.Clamp(dark + Math.Sign(wanted - dark) * World.Current.Game.Delta * 0.6f, Math.Min(dark, wanted), Math.Max(dark, wanted));
        Redraw();
    }

    protected override void OnDraw(Painter painter)
    {
        if (dark <= 0) return;
        var (stage, corner) = (painter.World.Stage, ToLocal(new(0, painter.World.Stage.Height)));
        painter.Box(new(0x46, 0x2A, 0x6B, (byte)(255 * dark)), corner.X, corner.Y, stage.Width, painter.Size.Y - corner.Y);
    }
}
