namespace Ferrowick.Cloud;

/// <summary>The steps that read and write in one transaction, so that no other writer can come between.</summary>
static class Steps
{
    public static bool Has(this Store store, string path) => store.Read(new(path), new(Values: 0)).Count > 0;

    /// <summary>Whatever is there and is no whole number counts as 0.</summary>
    public static void Add(this Store store, string path, long amount) =>
        store.Holding(
            [path],
            () =>
            {
                var before = store.Read(new(path), new(Values: 1)) is [{ Path: "", Value: long whole }] ? whole : 0;
                store.Write([Write.Of(path, before + amount)]);
            }
        );

    public static bool Create(this Store store, Write write)
    {
        var absent = false;
        store.Holding(
            [write.Path],
            () =>
            {
                absent = !store.Has(write.Path);
                if (absent)
                    store.Write([write]);
            }
        );
        return absent;
    }

    public static List<Leaf> Take(this Store store, string path)
    {
        List<Leaf> taken = [];
        store.Holding(
            [path],
            () =>
            {
                taken = store.Read(new(path));
                if (taken.Count > 0)
                    store.Write([new(path, [])]);
            }
        );
        return taken;
    }
}
