namespace Ferrowick.Engine;

public class Image(string name, string picture) : SceneObject(name)
{
    public string Picture { get; set; } = picture;
}

public class Text(string name, float size) : SceneObject(name)
{
    public float Size { get; } = size;
    public string Value { get; set; } = "";
}

/// <summary>Reads a number of the game, less what is still flying to it. Nobody has to tell it.</summary>
public sealed class Counter(string name, Func<System.Numerics.BigInteger> number) : Text(name, 62)
{
    public System.Numerics.BigInteger Flying { get; set; }
    protected override void OnFrame() => Value = $"{number() - Flying}";
}

public class Button(string name, string picture) : Image(name, picture)
{
    public Action? Pressed { private get; init; }       // the layout's own answer, there for good
    public Action? Clicked { private get; set; }        // what the game binds, and binds anew
    public void Click() { if (Running) { Pressed?.Invoke(); Clicked?.Invoke(); } }
}

public class Slider(string name, string fill) : Image(name, fill)
{
    public float Min { get; set; }
    public float Max { get; set; } = 1;
    public float Value { get => Math.Clamp(field, Min, Max); set; }
}
