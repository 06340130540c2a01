namespace Ferrowick;

/// <summary>
/// The shelves under a duellist's life bar: the pets of his slots 2 to 5, then his statuses with their stacks.
/// A shelf is as long as what stands on it, and grows from this thing's corner towards the middle of the screen.
/// </summary>
public sealed class PvpStatusController : SceneObject
{
    const int FirstShelvedSlot = 2;
    const int LastSlot = 5;

    /// <summary>Seconds after a change at which the icons follow.</summary>
    const float Delay = 0.1f;

    // The room of one thing on a shelf, and the shelf's own edge.
    const float Step = 82;
    const float Edge = 12;

    const float ThingSide = 80;
    const float ShelfHeight = 98;
    const float RowStep = 92;

    // How far below the shelf's upper edge a status and a pet begin.
    const float StatusTop = 8;
    const float PetTop = 3;

    readonly PvpStatuses statuses;
    readonly bool mirrored;
    readonly SceneObject shelves = new("Shelves");
    readonly List<Image> petsImg;
    readonly List<StatusIcon> icons;

    public PvpStatusController(Duellist duellist, bool mirrored)
        : base("Statuses")
    {
        statuses = duellist.Statuses;
        this.mirrored = mirrored;
        petsImg =
        [
            .. Enumerable
                .Range(FirstShelvedSlot, LastSlot - FirstShelvedSlot + 1)
                .Select(duellist.PetIn)
                .OfType<Pet>()
                .Select(pet => new Image(pet.petName, Duel.PetPicture(pet.petName))),
        ];
        icons = [.. StatusIcon.Rows.Select(row => new StatusIcon(row, ThingSide))];
        Children = [shelves, .. petsImg, .. icons];
    }

    protected override void OnCreated()
    {
        statuses.Changed += () => After(Delay, CheckPvpStatuses);
        CheckPvpStatuses();
    }

    public void CheerPet(string petName)
    {
        if (petsImg.Find(pet => pet.Name == petName) is { } pet)
            pet.Animate(0.5f, t => pet.Scale = new(1 + 0.6f * Motion.ThereAndBack(t)));
    }

    void CheckPvpStatuses()
    {
        foreach (var icon in icons)
            icon.Show(statuses);
        var shown = icons.Where(icon => icon.Active).Cast<Image>();
        var inRow = MainCanvas.Wide ? 8 : 6;
        // In portrait the statuses begin a shelf of their own.
        List<Image[]> rows = MainCanvas.Wide ? [.. petsImg.Concat(shown).Chunk(inRow)] : [.. petsImg.Chunk(inRow), .. shown.Chunk(inRow)];

        while (shelves.Children.Count < rows.Count)
            shelves.Add(new Image("Shelf", "Kit/chip"));
        for (var row = 0; row < shelves.Children.Count; row++)
        {
            shelves.Children[row].Active = row < rows.Count;
            if (row < rows.Count)
                Fill(shelves.Children[row], rows[row], row * RowStep);
        }
    }

    void Fill(SceneObject shelf, Image[] things, float top)
    {
        shelf.Place = Box(0, top, things.Length * Step + 2 * Edge, ShelfHeight);
        for (var i = 0; i < things.Length; i++)
            things[i].Place = Box(Edge + i * Step, top + (things[i] is StatusIcon ? StatusTop : PetTop), ThingSide, ThingSide);
    }

    Place Box(float x, float y, float width, float height) => new(mirrored ? -x - width : x, y, width, height);
}
