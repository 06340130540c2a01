namespace Ferrowick;

/// <summary>The six tabs over the lists. The chosen one covers the edge of the panel, the others end behind it.</summary>
public sealed class Tabs : Canvas
{
    static readonly (string Name, string Icon)[] Faces =
        [("buildings", "house"), ("heroes", "helmet"), ("upgrades", "hammer"), ("rebirth", "ghost-dwarf"), ("store", "chest-gold"), ("pets", "paw")];

    public readonly Tab[] all;

    public Tabs() : base("BottonButtons")
    {
        Place = ListArea.Panel with { Height = 140 };
        if (MainCanvas.Wide) Place = Place with { Y = Place.Y, Anchors = new(1, 0, 1, 0) };
        var step = MainCanvas.Wide ? 116 : 174.6f;
        Children = all = [.. Faces.Select((face, i) => new Tab(i, face.Name, $"Icons/{face.Icon}") { Place = new(18 + i * step, 0, step - 3, 118) })];
    }
}

/// <summary>One tab with its three faces: waiting, chosen, locked.</summary>
public sealed class Tab : Button
{
    public readonly SceneObject clicked, unclicked;     // the face while another tab is chosen, and the face while this one is
    public readonly Image alert;

    public Tab(int index, string key, string icon) : base($"Tab{index}")
    {
        Travel = 0;
        Children =
        [
            clicked = new SceneObject("Clicked")
            {
                Place = new(0, 8, 0, -15) { Anchors = new(0, 0, 1, 1) },
                Clips = true,
                Children =
                [
                    new Image("Face", "Kit/tab-inactive") { Place = new(0, 0, 0, 12) { Anchors = new(0, 0, 1, 1) } },
                    new Image("BtnSpr", icon) { Place = Place.At(0.5f, 0, 56, 56, 0, 8) },
                    new Text("Text", Type.TabAway) { Key = key, Place = new(6, 62, -12, 30) { Anchors = new(0, 0, 1, 0) } },
                    new SceneObject("LockedText") { Place = Place.Fill, Active = false },
                ],
            },
            unclicked = new SceneObject("Unclicked")
            {
                Place = new(-3, 0, 6, 4) { Anchors = new(0, 0, 1, 1) },
                Active = false,
                Children =
                [
                    new Image("Face", "Kit/tab-active") { Place = Place.Fill },
                    new Image("BtnSpr", icon) { Place = Place.At(0.5f, 0, 60, 60, 0, 10) },
                    new Text("Text", Type.Tab) { Key = key, Place = new(8, 72, -16, 30) { Anchors = new(0, 0, 1, 0) } },
                ],
            },
            alert = new Image("Alert", "Kit/badge") { Place = Place.At(1, 0, 36, 36, 10, -6), Active = false },
        ];
    }

    public bool Chosen { set => (clicked.Active, unclicked.Active) = (!value, value); }
}
