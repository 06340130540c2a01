namespace Ferrowick.Engine;

/// <summary>A screen or manager of which a world has at most one. <see cref="instance"/> is the newest living one, or null.</summary>
public abstract class Single<T> : Canvas
    where T : Single<T>
{
    // The rules ask for the instance all the time, so each thread remembers its last answer.
    [ThreadStatic]
    static World? world;

    [ThreadStatic]
    static T? newest;

    protected Single(string name)
        : base(name)
    {
        world = World.Current;
        world.Singles[typeof(T)] = newest = (T)this;
    }

    public static T? instance
    {
        get
        {
            if (world != World.Current)
            {
                world = World.Current;
                newest = World.Current.Singles.GetValueOrDefault(typeof(T)) as T;
            }
            return newest.OrNone();
        }
    }
}
