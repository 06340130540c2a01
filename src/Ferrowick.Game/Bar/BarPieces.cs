using SkiaSharp;

namespace Ferrowick;

/// <summary>The small things that all screens of the bar are laid out with.</summary>
static class BarPieces
{
    public static readonly SKColor Wine = new(0xA3, 0x15, 0x42);
    public static readonly SKColor DarkLine = new(0x46, 0x3A, 0x6B);
    public static readonly SKColor Sunlight = new(0xF5, 0xA4, 0x0E);

    /// <summary>The red of a warning on parchment, in the form of a colour tag.</summary>
    public const string Red = "#C4173F";

    /// <summary>The width of the wood around a <see cref="Framed"/> scene.</summary>
    public const float FrameWidth = 12;
    public const float MarkSide = 38;

    /// <summary>What a <see cref="ScrollingList"/> leaves free beside its rows.</summary>
    public const float ScrollbarRoom = 28;

    const int PercentLostByDuel = 10;

    public static Image Picture(string picture, float x, float y, float width, float height) =>
        new(Path.GetFileName(picture), picture) { Place = new(x, y, width, height) };

    public static Image Icon(string icon, float x, float y, float side) => Picture("Icons/" + icon, x, y, side, side);

    public static Image IconAround(string icon, float middleX, float middleY, float side) =>
        Icon(icon, middleX - side / 2, middleY - side / 2, side);

    /// <summary>A piece of the interface kit, with what lies on it.</summary>
    public static Image Piece(string piece, float x, float y, float width, float height, params SceneObject[] children) =>
        new(piece, "Kit/" + piece) { Place = new(x, y, width, height), Children = children };

    /// <summary>The same, for a popup that places it.</summary>
    public static Image Piece(string piece, params SceneObject[] children) => Piece(piece, 0, 0, 0, 0, children);

    public static SceneObject Group(string name, float x, float y, float width, float height, params SceneObject[] children) =>
        new(name) { Place = new(x, y, width, height), Children = children };

    /// <summary>The text of a key.</summary>
    public static Text Words(string key, TextStyle style, float x, float y, float width, float height) =>
        new("Text", style) { Key = key, Place = new(x, y, width, height) };

    /// <summary>A text that the game fills in.</summary>
    public static Text Blank(string name, TextStyle style, float x, float y, float width, float height, string value = "") =>
        new(name, style) { Value = value, Place = new(x, y, width, height) };

    /// <summary>The red dot on something that needs attention.</summary>
    public static Dot Mark(float x, float y) => new() { Place = new(x, y, MarkSide, MarkSide) };

    /// <summary>Somebody of the cast on his shadow, with his feet on that point.</summary>
    public static Standing Standing(string who, float x, float feet, float canvas, bool mirrored = false) =>
        new(who, x, feet, canvas, facesLeft: mirrored);

    /// <summary>A button with the text of a key, and before it an icon if one is named.</summary>
    public static PushButton Push(string name, string key, string colour, Place place, Action clicked, float size = 32, string icon = "")
    {
        var button =
            icon.Length > 0
                ? new IconButton(name, colour, "Icons/" + icon, key, size)
                : new PushButton(name, colour, Lettering.Button with { Size = size }, key);
        if (icon.Length == 0)
            button.label.Place = new(14, 6, -28, -20) { Anchors = new(0, 0, 1, 1) };
        button.Place = place;
        button.Clicked = clicked;
        return button;
    }

    public static RoundButton Round(string name, string icon, string? key, float x, float y, Action clicked, float side = 96) =>
        new(name, "Icons/" + icon, side, key) { Place = new(x, y, side, side), Opens = clicked };

    /// <summary>A framed window on a scene that is larger than it.</summary>
    public static SceneObject Framed(float x, float y, float width, float height, params SceneObject[] scene) =>
        new FramedScene("Window", scene) { Rim = FrameWidth, Place = new(x, y, width, height) };

    /// <summary>The same, for a popup that places it.</summary>
    public static SceneObject Framed(params SceneObject[] scene) => Framed(0, 0, 0, 0, scene);

    /// <summary>A list that scrolls, with room for its scrollbar to the right of its rows.</summary>
    public static ScrollView ScrollingList(string name, Place place, float gap, float barRoom = ScrollbarRoom)
    {
        const float BarOverhang = 2;
        var bar = ListEdges.Scrollbar(gap: BarOverhang - ListEdges.ScrollbarWidth);
        return new(name, new Column("Content") { Gap = gap, Place = new(0, 0, place.Width - barRoom, 0) }, bar) { Place = place };
    }

    /// <summary>A combat power, and what the day's duels have taken off it.</summary>
    public static string PowerLine(int power, int duels) =>
        duels > 0 ? $"CP: {power} <color={Red}>(-{PercentLostByDuel * duels}%)</color>" : $"CP: {power}";

    /// <summary>Hours, minutes and seconds. Whole days are not shown.</summary>
    public static string Countdown(TimeSpan left) => $"{left.Hours:D2}:{left.Minutes:D2}:{left.Seconds:D2}";

    /// <summary>Whole seconds from the machine's clock until a time in UTC. Negative once it has passed.</summary>
    public static long SecondsUntil(DateTime time) => (long)Math.Floor((time - World.Current.Device.Now().ToUniversalTime()).TotalSeconds);

    /// <summary>Says no to a press: a toast and the sound for it.</summary>
    public static void Refuse(string text)
    {
        Hub.Calls.Warning(text);
        Hub.Calls.Sound(Sfx.Refused);
    }

    /// <summary>A picture of the empty taproom. It stands in the place of a list while the bar is closed.</summary>
    public static SceneObject AfterHours(float width, float height)
    {
        const float Across = 1010;
        const float Down = 800;
        const float Caption = 120;
        const float BelowCaption = 8;
        var room = Group(
            "Room",
            (width - 2 * FrameWidth - Across) / 2,
            height - Caption - 2 * FrameWidth - Down,
            Across,
            Down,
            Picture("Art/bar-closed", 0, 0, Across, Down),
            Standing("Otto + mop", 706, 756, 260, mirrored: true)
        );
        return Group(
            "SeasonEnded",
            0,
            0,
            width,
            height,
            Framed(0, 0, width, height - Caption, room),
            Words("bar_after_hours", Lettering.Body with { Size = 32 }, 0, height - Caption, width, Caption - BelowCaption)
        );
    }
}
