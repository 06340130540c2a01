namespace Ferrowick;

/// <summary>
/// The outfit that the player's level gives him. It is worn as a whole, so it stands across the list, above the single weapons or armors.
/// </summary>
sealed class OutfitOfLevelCell : WardrobeCell
{
    public const float StripHeight = 140;

    /// <summary>The tallest hats and swords reach a little out of the window, into the cell's own margin.</summary>
    const float FigureSide = 116;
    const float FigureLeft = 14;
    const float NameLeft = FigureLeft + FigureSide + 10;
    const float NameHeightAcross = 48;
    const float NoteHeight = 40;
    const float WordsTop = 12;

    readonly Image figure;

    public OutfitOfLevelCell(float width)
        : base("OutfitOfLevel", "outfit_of_level", width, StripHeight, nameRoom: 0)
    {
        Apart = true;
        window.Clips = false;
        figure = window.Add(new Image("Figure") { Place = Place.At(0, 0.5f, FigureSide, FigureSide, FigureLeft) });
        window.Add(
            new Text("Name", Lettering.Heading with { Size = 32 })
            {
                Key = "outfit_of_level",
                Place = Across.Between(NameLeft, right: 0, WordsTop, NameHeightAcross),
            }
        );
        window.Add(
            new Text("Note", Lettering.Remark with { Size = 28 })
            {
                Key = "outfit_of_level_note",
                Place = Across.Between(NameLeft, right: 0, WordsTop + NameHeightAcross, NoteHeight),
            }
        );
    }

    public override bool IsWorn => !Hub.applyLook;

    public override void Refresh()
    {
        base.Refresh();
        var outfit = Hub.OwnLook with { mount = "", armor = PlayerLook.OfStage, weapon = PlayerLook.OfStage };
        figure.Picture = "figure " + outfit.Recipe();
    }
}
