namespace Ferrowick;

/// <summary>
/// A board in the mine with four buttons, each in a fixed place so that the player learns where it is.
/// The board appears with its first button and replaces the decoration that stood there.
/// </summary>
public sealed class DoorBoard : SceneObject
{
    public const float BoardWidth = 256;
    public const float BoardHeight = 296;
    const int Columns = 2;
    const float Left = 24;
    const float Top = 22;
    const float ColumnStep = 110;
    const float LineStep = 130;

    readonly Image board;
    readonly SceneObject prop;
    readonly Door[] doors;

    /// <param name="prop">the decoration that is shown while none of the buttons is</param>
    /// <param name="places">line by line; each is a <see cref="Door"/> or holds one</param>
    public DoorBoard(string name, SceneObject prop, params SceneObject[] places)
        : base(name)
    {
        this.prop = prop;
        board = Add(new Image("Board", "Kit/door-board") { Place = Place.Fill, Active = false });
        foreach (var (i, place) in places.Index())
            Add(place).Place = new(Left + i % Columns * ColumnStep, Top + i / Columns * LineStep, Door.Diameter, Door.Diameter);
        doors = [.. Below<Door>()];
    }

    protected override void OnFrame()
    {
        board.Active = Array.Exists(doors, door => door.Active);
        prop.Active = !board.Active;
    }
}

/// <summary>A button of a <see cref="DoorBoard"/>. Its name is set narrow, so that it doesn't touch its neighbour's.</summary>
public sealed class Door : RoundButton
{
    public const float Diameter = 96;
    const float NameOverhang = 8;
    const float NameOverlap = 10;
    const float PadlockSide = 40;

    public static readonly TextStyle LabelStyle = Lettering.Label with { Size = 23 };
    public static readonly Place LabelPlace = new(-NameOverhang, Diameter - NameOverlap, Diameter + 2 * NameOverhang, 34);

    readonly string? key;
    readonly Text label;
    readonly Image padlock;

    public Door(string name, string icon, string? key = null)
        : base(name, icon, Diameter, key)
    {
        this.key = key;
        label = (Text)Find("Label")!;
        label.Style = LabelStyle;
        label.Place = LabelPlace;
        padlock = Add(new Image("Lock", "Kit/lock") { Place = Place.At(0.5f, 0.5f, PadlockSide, PadlockSide, 20, 12), Active = false });
    }

    /// <summary>Whether the icon can still be told without its colours. If not, it keeps them while the door is shut.</summary>
    public bool IsClearInGrey { private get; init; } = true;

    /// <summary>Shuts the door, as a locked tab is: pale, with a padlock and the day on which it opens. Without a day it is open.</summary>
    public void ShutUntil(int? day)
    {
        padlock.Active = day != null;
        icon.Grey = day != null && IsClearInGrey;
        icon.Opacity = day == null ? 1 : 0.6f;
        var wanted = day == null ? key : null;
        if (label.Key != wanted)
            label.Key = wanted;
        if (day != null)
            label.Value = $"{World.Current.Texts["day"]} {day}";
    }
}
