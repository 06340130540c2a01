namespace Ferrowick.Engine;

/// <summary>A line for the player to write in. A press on it takes the keyboard, a press elsewhere or Enter gives it back.</summary>
public class InputField : Image
{
    const float Blink = 0.5f;
    const float Margin = 26;
    const float CaretGap = 3;
    const float CaretWidth = 4;
    const float CaretToField = 0.52f;

    readonly Text text;
    bool caret;

    public InputField(string name, string picture, TextStyle style)
        : base(name, picture)
    {
        Catches = true;
        Children = [text = new Text("Text", style) { Place = new(Margin, 0, -2 * Margin, 0) { Anchors = new(0, 0, 1, 1) } }];
    }

    public string Value
    {
        get => text.Value;
        set => text.Value = value.Length > Limit ? value[..Limit] : value;
    }

    /// <summary>The most characters that it holds.</summary>
    public int Limit { get; init; } = 100;

    /// <summary>Which characters may be typed into it.</summary>
    public Func<char, bool> Accepts { get; init; } = sign => !char.IsControl(sign);

    /// <summary>What Enter does, beyond giving the keyboard back.</summary>
    public Action? Entered { private get; set; }

    public bool Writing
    {
        get => World.Current.Input.Writer == this;
        set => World.Current.Input.Writer = value ? this : null;
    }

    protected internal override void OnPressed(System.Numerics.Vector2 at) => Writing = true;

    protected override void OnDisabled()
    {
        if (Writing)
            Writing = false;
    }

    protected override void OnFrame()
    {
        var input = World.Current.Input;
        if (Writing)
        {
            Value += string.Concat(input.Text.Where(Accepts));
            foreach (var key in input.Keys)
                if (key == Key.Backspace && Value.Length > 0)
                    Value = Value[..^1];
                else if (key is Key.Enter or Key.PadEnter)
                {
                    Writing = false;
                    Entered?.Invoke();
                }
        }
        var shows = Writing && World.Current.Real.Now % (2 * Blink) < Blink;
        if (caret == shows)
            return;
        caret = shows;
        Redraw();
    }

    protected internal override void OnDraw(Painter painter)
    {
        base.OnDraw(painter);
        if (!caret)
            return;
        var textEnd = Margin + (Value.Length > 0 ? text.Ink.X : 0);
        var caretHeight = Height * CaretToField;
        painter.Box(text.Colour, textEnd + CaretGap, (Height - caretHeight) / 2, CaretWidth, caretHeight);
    }
}
