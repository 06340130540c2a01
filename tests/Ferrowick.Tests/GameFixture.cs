using SkiaSharp;

namespace Ferrowick.Tests;

/// <summary>A game without a window: time passes when the test says so, and clicks go through the real input.</summary>
public sealed class GameFixture : IDisposable
{
    const float Frame = 1 / 60f;

    public World World { get; }

    public GameFixture(bool wide = true, int? width = null, int? height = null)
    {
        World = Game.Open(new Device(), wide, width ?? (wide ? 1920 : 1080), height ?? (wide ? 1080 : 1920));
        Play(0.1f);
    }

    public void Play(float seconds)
    {
        for (var end = World.Real.Now + seconds - 0.0001; World.Real.Now < end;) World.Step(Frame);
    }

    public bool Until(Func<bool> condition, float within)
    {
        for (var end = World.Real.Now + within; World.Real.Now < end && !condition();) World.Step(Frame);
        return condition();
    }

    /// <summary>The screen as a PNG, with all its pictures ready.</summary>
    public void Picture(string file)
    {
        World.Stage.Picture().Dispose();
        World.Pictures.Finish();
        using var image = World.Stage.Picture();
        using var data = image.Encode(SKEncodedImageFormat.Png, 90);
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        File.WriteAllBytes(file, data.ToArray());
    }

    /// <summary>Any error of the game fails the test that met it.</summary>
    public void Dispose() => Assert.Empty(World.Errors.Select(e => $"{e.Where}: {e.Error}"));
}
