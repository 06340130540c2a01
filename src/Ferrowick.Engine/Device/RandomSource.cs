namespace Ferrowick.Engine;

/// <summary>The one source of chance for the rules, which tests can feed. Chance that only affects looks does not draw from it.</summary>
public sealed class RandomSource(int? seed = null)
{
    readonly Random random = seed is { } known ? new(known) : new();
    readonly Queue<double> fed = [];
    readonly Dictionary<string, Queue<double>> fedByName = [];

    /// <summary>Fixes the next draws, each from 0 to 1.</summary>
    public void Feed(params double[] values)
    {
        foreach (var value in values)
            fed.Enqueue(value);
    }

    /// <summary>Fixes the next draw that has this name, and no other.</summary>
    public void Feed(string name, double value)
    {
        if (!fedByName.TryGetValue(name, out var values))
            fedByName.Add(name, values = []);
        values.Enqueue(value);
    }

    /// <summary>From 0 to 1, both possible.</summary>
    public float Value => (float)Draw();

    /// <summary>A value for one purpose, which its name tells.</summary>
    public float Named(string name) => fedByName.TryGetValue(name, out var values) && values.TryDequeue(out var next) ? (float)next : Value;

    public float Range(float least, float most) => Between(least, most, Value);

    public float Range(float least, float most, string name) => Between(least, most, Named(name));

    /// <summary>A whole number from <paramref name="least"/> up to, but not including, <paramref name="end"/>.</summary>
    public int Range(int least, int end) =>
        end <= least ? least : (int)Math.Min(end - 1, least + Math.Floor(Draw() * ((double)end - least)));

    public T Pick<T>(IReadOnlyList<T> from) => from[Range(0, from.Count)];

    static float Between(float least, float most, float part) => least + (most - least) * part;

    double Draw() => fed.TryDequeue(out var next) ? next : random.Next(int.MaxValue) / (int.MaxValue - 1.0);
}
