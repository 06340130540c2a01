namespace Ferrowick;

/// <summary>A ghost of the dwarf at every building and hero but the first. He strikes the price, and a moment later the row has grown.</summary>
public sealed class SkillGhosts() : SceneObject("SkillGhosts")
{
    const string Called = "SpectralDwarf";
    const float Tall = 84,
        Swing = 0.3f;
    bool here;

    static IEnumerable<ListRow> Rows =>
        MainCanvas.instance!.listAreas.Take(2).SelectMany(area => area.content.Children.OfType<ListRow>().Skip(1));

    protected override void OnCreated() => Hub.Calls.GhostsStrike += Strike;

    protected override void OnFrame()
    {
        if (here == Hub.spectralDwarf)
            return;
        here = Hub.spectralDwarf;
        foreach (var row in Rows)
            if (here)
                Ghost(row);
            else
                row.Find(Called)?.Destroy();
    }

    void Strike()
    {
        if (Hub.Sleeping)
            return;
        foreach (var row in Rows)
            Ghost(row).Play("attack", from: Swing);
    }

    /// <summary>A row that has just come gets one too.</summary>
    static Figure Ghost(ListRow row) =>
        row.Find(Called) as Figure
        ?? row.Add(
            new Figure(Called, "Spectral dwarf")
            {
                Canvas = 112,
                Speed = 1.6f,
                Opacity = 0.85f,
                Place = new(row.buyButton.Place.X - Tall + 12, -Tall - 6, Tall, Tall) { Anchors = new(1, 1, 1, 1) },
            }
        );
}
