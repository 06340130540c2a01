namespace Ferrowick;

/// <summary>
/// A ghost of the dwarf at every building and hero but the first. He strikes the price, and a moment later the row has grown.
/// Rows that appear after the ghosts have come stay without one.
/// </summary>
public sealed class SkillGhosts() : SceneObject("SkillGhosts")
{
    static float GhostSide => MainCanvas.Wide ? 66 : 84;

    const float CanvasPerSide = 4 / 3f;
    const float GhostOverlap = 12;
    const float GhostBottomMargin = 6;
    const float PressSeconds = 0.2f;

    readonly List<Figure> ghosts = [];

    static IEnumerable<ListRow> RowsOf(MainScreens list) => MainCanvas.instance!.listAreas[(int)list].content.Children.OfType<ListRow>();

    protected override void OnCreated()
    {
        Hub.Calls.GhostsCome += Appear;
        Hub.Calls.GhostsStrike += Strike;
        Hub.Calls.GhostBoughtBuilding += (building, isFirstLevel) =>
            ShowPurchase(MainScreens.RUBI, building, isFirstLevel ? Hub.Calls.NewBuilding : null);
        Hub.Calls.GhostBoughtHero += (hero, isFirstLevel) =>
        {
            // A hero's ghost is heard also while his row is out of sight.
            Hub.Calls.TownSound("dwarf_hit");
            ShowPurchase(MainScreens.HEROIS, hero, isFirstLevel ? Hub.Calls.NewHero : null);
        };
    }

    protected override void OnFrame()
    {
        if (!Hub.spectralDwarf)
            Vanish();
    }

    void Appear()
    {
        Vanish();
        foreach (var row in RowsOf(MainScreens.RUBI).Skip(1).Concat(RowsOf(MainScreens.HEROIS).Skip(1)))
            ghosts.Add(row.Add(Ghost(row)));
    }

    void Vanish()
    {
        foreach (var ghost in ghosts)
            ghost.Destroy();
        ghosts.Clear();
    }

    void Strike()
    {
        if (Hub.Sleeping)
            return;
        foreach (var ghost in ghosts)
            ghost.Play("attack", from: Posture.WindUp);
    }

    /// <summary>Only a row in view shows the purchase. The announcement is a screen, so it never opens over another.</summary>
    static void ShowPurchase<T>(MainScreens list, T bought, Action<T>? announce)
        where T : class
    {
        var row = RowsOf(list).OfType<LevelRow<T>>().FirstOrDefault(row => row.reference == bought);
        if (Hub.Sleeping || row is not { Running: true, InView: true })
            return;
        row.buyButton.LookPressed(PressSeconds);
        if (!MainCanvas.instance!.OnTop)
            return;
        Hub.Calls.Sound("dwarf_hit");
        announce?.Invoke(bought);
    }

    /// <summary>
    /// He stands beside the button in portrait. In landscape the row's values need that room, so he stands at the end of its picture.
    /// </summary>
    static Figure Ghost(ListRow row)
    {
        var end = MainCanvas.Wide ? row.PictureArea.X + row.PictureArea.Width : row.buyButton.Place.X + GhostOverlap;
        return new("SpectralDwarf", "Spectral dwarf")
        {
            Canvas = GhostSide * CanvasPerSide,
            Speed = 1.6f,
            Opacity = 0.85f,

            // Measured from the top, because the time traveller may stand below the row's card.
            Place = new(end - GhostSide, ListRow.RowHeight - GhostSide - GhostBottomMargin, GhostSide, GhostSide)
            {
                Anchors = MainCanvas.Wide ? default : new(1, 0, 1, 0),
            },
        };
    }
}
