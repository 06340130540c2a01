namespace Ferrowick;

/// <summary>Watches a value. When it changes it is written anew, and the object that this hangs on swells for a moment.</summary>
public sealed class Pulse<T>(Func<T> read, Action<T>? write = null) : Component
{
    const float Seconds = 0.2f;

    T? seen;
    float age = Seconds;

    protected override void OnEnabled()
    {
        seen = read();
        write?.Invoke(seen);
    }

    protected override void OnFrame()
    {
        var now = read();
        if (!EqualityComparer<T>.Default.Equals(now, seen))
        {
            seen = now;
            write?.Invoke(now);
            // A pulse that is under way goes on, or a value that changes in every frame would never be seen to swell.
            if (age >= Seconds)
                age = 0;
        }
        age += World.Current.Real.Delta;
        Object.Scale = age < Seconds ? Flourish.Swell(age / Seconds) : Vector2.One;
    }
}
