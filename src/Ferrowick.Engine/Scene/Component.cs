namespace Ferrowick.Engine;

/// <summary>A small rule that can hang on any object: an animator, a hotkey, a marker.</summary>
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
