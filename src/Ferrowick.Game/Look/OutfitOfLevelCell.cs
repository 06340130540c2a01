namespace Ferrowick;

/// <summary>
/// The first cell of the weapons and of the armors: the outfit that the player's level gives him. It is worn as a whole, so both lists
/// show all of it, on his own figure.
/// </summary>
sealed class OutfitOfLevelCell : WardrobeCell
{
    /// <summary>The tallest hats and swords reach a little out of the window, into the cell's own margin.</summary>
    const float FigureToWindow = 1.04f;

    readonly Image figure;

    public OutfitOfLevelCell(float width, float height)
        : base("OutfitOfLevel", "outfit_of_level", width, height)
    {
        window.Clips = false;
        var side = window.Place.Height * FigureToWindow;
        figure = window.Add(new Image("Figure") { Place = Place.At(0.5f, 0.5f, side, side) });
    }

    public override bool IsWorn => !Hub.applyLook;

    public override void Refresh()
    {
        base.Refresh();
        var outfit = Hub.OwnLook with { mount = "", armor = PlayerLook.OfStage, weapon = PlayerLook.OfStage };
        figure.Picture = "figure " + outfit.Recipe();
    }
}
