namespace Ferrowick;

/// <summary>
/// The drawn people, animals and places. Read once for the whole program, by whoever needs them first, and never changed.
/// </summary>
public static class Cast
{
    static readonly string assets = Path.Combine(AppContext.BaseDirectory, "assets"),
        folder = Path.Combine(assets, "Cast");
    static readonly Lazy<Rig> rig = new(() => Rig.Load(Path.Combine(folder, "rig.json")));
    static readonly Lazy<Recipes> recipes = new(() => new(folder));
    static readonly Lazy<Composer> composer = new(() => new(new(folder, Rig)));
    static readonly Lazy<BuildingScene> places = new(() => new(Path.Combine(assets, "Images"), Composer, Recipes));
    static readonly Lazy<PictureBook> pictures = new(() => new(Path.Combine(assets, "Images")));

    public static Rig Rig => rig.Value;
    public static Recipes Recipes => recipes.Value;
    public static Composer Composer => composer.Value;
    public static BuildingScene Places => places.Value;
    public static PictureBook Pictures => pictures.Value;
}
