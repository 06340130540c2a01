namespace Ferrowick.Engine;

/// <summary>Words on the screen. With a key they follow the language; what players typed is shown with markup off.</summary>
public class Text(string name, TextStyle style) : SceneObject(name)
{
    TextLayout? laid;
    (string, TextStyle, float, float) of;
    int language = -1;

    public TextStyle Style
    {
        get;
        set => SetAndRedraw(ref field, value);
    } = style;
    public SKColor Colour
    {
        get => Style.Colour;
        set => Style = Style with { Colour = value };
    }

    public string Value
    {
        get;
        set => SetAndRedraw(ref field, value);
    } = "";

    /// <summary>The text of this key in the player's language, now and after every switch.</summary>
    public string? Key
    {
        get;
        set
        {
            field = value;
            language = -1;
            Redraw();
        }
    }
    public bool Upper { get; init; }

    /// <summary>How wide and high the letters are at the moment.</summary>
    public System.Numerics.Vector2 Ink
    {
        get
        {
            var ink = Lay(Size);
            return new(ink.Width, ink.Height);
        }
    }

    protected internal override void OnDraw(Painter painter)
    {
        var ink = Lay(painter.Size);
        painter.Text(ink, 0, 0);
    }

    private protected TextLayout Lay(System.Numerics.Vector2 size)
    {
        if (Key is { } key && World.Current.Texts.Version != language)
        {
            language = World.Current.Texts.Version;
            var text = World.Current.Texts[key];
            Value = Upper ? text.ToUpper(World.Current.Texts.Culture) : text;
        }
        var wanted = (Value, Style, size.X, size.Y);
        if (laid != null && of == wanted)
            return laid;
        of = wanted;
        laid = TextLayout.Make(Value, Style, size.X, size.Y);
        if (laid.Shortened && Key != null)
            Missing.Note("room for", $"{Key} ({World.Current.Texts.Culture.Name}) in {Where}");
        return laid;
    }
}

/// <summary>
/// A text that reads a value of the game every frame, and is written anew only when the value or the language has changed.
/// </summary>
public class Reading<T>(string name, TextStyle style, Func<T> read, Func<T, string> write) : Text(name, style)
{
    T? seen;
    int language = -1;

    protected override void OnFrame()
    {
        var now = read();
        var version = World.Current.Texts.Version;
        if (language == version && EqualityComparer<T>.Default.Equals(now, seen))
            return;
        seen = now;
        language = version;
        Value = write(now);
    }
}
