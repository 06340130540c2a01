namespace Ferrowick;

/// <summary>Five pages to look things up in. What stands on them is in <see cref="HeropediaPages"/>.</summary>
public sealed class HeropediaScreenManager : Popup<HeropediaScreenManager>
{
    static readonly string[] screenNames = ["rankings", "cp_combat_power", "cp_attrs", "cp_season", "pets"];

    const float Top = 72,
        Bottom = 44;

    static float Across => Wide ? 1810 : 1040;
    static float Down => Wide ? 944 : 1720;

    Table? page;

    public static void Show()
    {
        if (instance is null)
            Open(new HeropediaScreenManager());
    }

    HeropediaScreenManager()
        : base("HeropediaScreen", screenNames[0], Across, Down)
    {
        board.Add(new RoundButton("Previous", "Icons/back", 84) { Opens = () => Leaf(-1), Place = new(Across / 2 - 424, -44, 84, 84) });
        board.Add(new RoundButton("Next", "Icons/next", 84) { Opens = () => Leaf(1), Place = new(Across / 2 + 340, -44, 84, 84) });
        Build();
    }

    public int screenIndex { get; private set; }

    void Leaf(int by)
    {
        Hub.Calls.Sound(Sfx.Press);
        screenIndex = (screenIndex + by + screenNames.Length) % screenNames.Length;
        title.Key = screenNames[screenIndex];
        Build();
    }

    void Build()
    {
        page?.Destroy();
        var size = new Vector2(Across - 2 * Margin, Down - Top - Bottom);
        page = board.Add(HeropediaPages.Make(screenIndex, size));
        page.Place = new(Margin, Top, size.X, size.Y);
        board.Place = Place.At(0.5f, 0.5f, Across, Down, 0, 20) with { Height = Math.Min(Down, Top + page.Needed + Bottom) }; // the arrows stay where the finger is
    }
}
