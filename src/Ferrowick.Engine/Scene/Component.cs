namespace Ferrowick.Engine;

/// <summary>A small behaviour that can be attached to any object, such as an animator or a hotkey.</summary>
public abstract class Component : Actor
{
    public SceneObject Object { get; internal set; } = null!;
    public bool Enabled
    {
        get;
        set
        {
            field = value;
            Object?.Refresh();
        }
    } = true;
    public override string Where => $"{Object?.Where}:{GetType().Name}";

    public void Destroy()
    {
        Object.Remove(this);
        End();
    }
}
