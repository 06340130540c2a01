namespace Ferrowick.Engine;

/// <summary>The one source of chance for the rules. Tests feed it; what only looks random has its own.</summary>
public sealed class RandomSource(int? seed = null)
{
    readonly Random random = seed is { } known ? new(known) : new();
    readonly Queue<double> fed = [];

    /// <summary>The next draws, from 0 to 1.</summary>
    public void Feed(params double[] values)
    {
        foreach (var value in values)
            fed.Enqueue(value);
    }

    /// <summary>From 0 to 1, both possible.</summary>
    public float Value => (float)Draw();

    public float Range(float least, float most) => least + (most - least) * Value;

    /// <summary>A whole number; the least can come, the end cannot.</summary>
    public int Range(int least, int end) =>
        end <= least ? least : (int)Math.Min(end - 1, least + Math.Floor(Draw() * ((double)end - least)));

    public T Pick<T>(IReadOnlyList<T> from) => from[Range(0, from.Count)];

    double Draw() => fed.TryDequeue(out var next) ? next : random.Next(int.MaxValue) / (int.MaxValue - 1.0);
}
