#pragma warning disable CS0618
namespace Ferrowick.Engine;
// Throw-away: stands for the lead's drawing side until it is on main.
public enum Key { None, A, B, C, Escape, Enter, Space, F1, Left, Right }
public sealed class Stage
{
    public int Width, Height;
    public bool Changed { get; set; } = true;
    readonly (float X, float Y, float V)[] balls = [.. Enumerable.Range(0, 105).Select(i => (Random.Shared.NextSingle(), Random.Shared.NextSingle(), .05f + .2f * Random.Shared.NextSingle()))];
    readonly SKPaint paint = new() { Color = SKColors.Crimson };
    readonly SKFont font = new(SKTypeface.FromFile(Path.Combine(AppContext.BaseDirectory, "Fonts", "OpenSans-ExtraBold.ttf")), 40);
    public SKPoint Pointer; public int Presses; public string Word = ""; public double Time; public bool Still;
    SKImage? sprite, back;
    public void Resize(int w, int h) { Width = w; Height = h; Changed = true; }
    public void Move(float s) { Time += s; if (!Still) Changed = true; }
    public void Draw(SKCanvas c)
    {
        if (sprite == null)
        {
            using var s = SKSurface.Create(new SKImageInfo(160, 160)); s.Canvas.DrawCircle(80, 80, 70, paint); sprite = s.Snapshot();
        }
        if (back == null || back.Width != Width || back.Height != Height)
        {
            back?.Dispose(); using var s = SKSurface.Create(new SKImageInfo(Width, Height)); s.Canvas.Clear(SKColors.SteelBlue); s.Canvas.DrawRect(0, 0, Width / 2, Height / 2, new SKPaint { Color = SKColors.Green });
            back = s.Snapshot();
        }
        using var src = new SKPaint { BlendMode = SKBlendMode.Src };
        c.DrawImage(back, 0, 0, src);
        foreach (var (x, y, v) in balls) c.DrawImage(sprite, (int)(x * Width + 100 * Math.Sin(Time * v * 10)), (int)(y * Height));
        c.DrawText($"{Presses} {Word} {Width}x{Height} {Time:0.00} {Pointer}", 20, 60, font, new SKPaint { Color = SKColors.White });
        Changed = false;
    }
}
public sealed class Input(Stage stage)
{
    public void Move(float x, float y) => stage.Pointer = new(x, y);
    public void Press() { stage.Presses++; Console.WriteLine($"press {stage.Pointer}"); stage.Changed = true; }
    public void Release() { }
    public void Wheel(float lines) { stage.Word = $"wheel {lines}"; stage.Changed = true; }
    public void KeyDown(Key key) { stage.Word = $"{key}"; stage.Changed = true; }
    public void KeyUp(Key key) { }
    public void Typed(string text) { stage.Word += text; stage.Changed = true; }
}
public sealed class Mixer
{
    double t;
    public void Read(Span<float> lr) { for (var i = 0; i < lr.Length; i += 2) lr[i] = lr[i + 1] = .1f * (float)Math.Sin(t += Math.Tau * 440 / 48000); }
}
