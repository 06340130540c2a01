namespace Ferrowick;

/// <summary>What a pet can do from a certain level on. Until then it is a secret behind a lock.</summary>
sealed class PetSkill : Image
{
    public const float RowHeight = 46;
    const float Inset = 16;
    const float LevelWidth = 150;
    const float LockSide = 32;

    readonly Text level;
    readonly Text value;
    readonly Image locked;

    /// <param name="key">the text that names the level</param>
    public PetSkill(string key)
        : base(key, "Kit/panel-inset") =>
        Children = [
            level = new Text("Level", Lettering.Value with { Size = 25 }) { Key = key, Place = new(Inset, 2, LevelWidth, RowHeight - 4) },
            locked = new Image("Locked", "Kit/lock") { Place = Place.At(1, 0.5f, LockSide, LockSide, -Inset, -1) },
            value = new Text("Value", Lettering.Value with { Size = 25, Align = Align.Right }),
        ];

    /// <param name="effect">null while the pet has not reached the level</param>
    public void Show(string? effect)
    {
        var isKnown = effect != null;
        value.Value = effect ?? "?????";
        value.Colour = isKnown ? Lettering.Better : Lettering.Note;
        level.Colour = isKnown ? Lettering.Brown : Lettering.Note;
        value.Place = Place.Inside(Inset + LevelWidth, 2, isKnown ? Inset : Inset + LockSide + 8, 2);
        locked.Active = !isKnown;
    }
}
