namespace Ferrowick.Engine;

/// <summary>
/// A node of the scene: a name, a place and children in order. Widgets, rows and screens are subclasses, and their constructor is their
/// layout. SceneObject.Looks.cs holds how it is placed and drawn.
/// </summary>
public partial class SceneObject(string name = "") : Actor
{
    /// <summary>The array is replaced and never changed, so that children may come and go while it is being walked.</summary>
    SceneObject[] children = [];
    Component[] components = [];

    public string Name { get; set; } = name;
    public SceneObject? Parent { get; private set; }
    public IReadOnlyList<SceneObject> Children
    {
        get => children;
        init
        {
            foreach (var child in value)
                Add(child);
        }
    }
    public IReadOnlyList<Component> Components
    {
        get => components;
        init
        {
            foreach (var component in value)
                Attach(component);
        }
    }
    public override string Where => Parent is null or World ? Name : $"{Parent.Where}/{Name}";

    /// <summary>
    /// Its own switch. It acts and shows only if all its parents are active too, which <see cref="Actor.Running"/> tells.
    /// </summary>
    public bool Active
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Refresh();
            Redraw();
            Parent?.ChildrenChanged();
        }
    } = true;

    /// <summary>Off while a list has rolled it out of sight: it lives, but neither acts nor draws.</summary>
    public bool InView { get; set; } = true;

    /// <summary>Its position among the children of its parent. The last is drawn on top.</summary>
    public int Index
    {
        get => Parent is { } parent ? Array.IndexOf(parent.children, this) : 0;
        set
        {
            if (Parent is not { } parent || value == Index)
                return;
            var others = parent.children.Where(c => c != this).ToList();
            others.Insert(Math.Clamp(value, 0, others.Count), this);
            parent.children = [.. others];
            parent.ChildrenChanged();
        }
    }

    /// <summary>Makes an object the last child of this one. If this one is running, so is the child when the call returns.</summary>
    public T Add<T>(T child)
        where T : SceneObject
    {
        if (Destroyed)
        {
            child.Destroy();
            return child;
        }
        child.Leave();
        child.Parent = this;
        children = [.. children, child];
        child.Refresh();
        ChildrenChanged();
        return child;
    }

    public T Attach<T>(T component)
        where T : Component
    {
        component.Object = this;
        components = [.. components, component];
        Refresh();
        return component;
    }

    internal void Remove(Component component) => components = [.. components.Where(c => c != component)];

    /// <summary>Follows names from child to child, also through what is switched off.</summary>
    public SceneObject? Find(string path)
    {
        SceneObject? at = this;
        foreach (var name in path.Split('/'))
            at = at is null ? null : Array.Find(at.children, c => c.Name == name);
        return at;
    }

    /// <summary>This object or one of its components, if it is of that type.</summary>
    public T? Get<T>()
        where T : class => this as T ?? components.OfType<T>().FirstOrDefault();

    public T? Above<T>()
        where T : class => Get<T>() ?? Parent?.Above<T>();

    public IEnumerable<T> Below<T>()
        where T : class => children.SelectMany(c => c.Below<T>()).Prepend(Get<T>()).OfType<T>();

    public void Destroy()
    {
        Leave();
        End();
    }

    public void Destroy(float after) => After(after, Destroy);

    public void Clear()
    {
        foreach (var child in children)
            child.Destroy();
    }

    protected virtual void OnChildrenChanged() { }

    void ChildrenChanged()
    {
        Redraw();
        if (Running)
            World.Current.Try(OnChildrenChanged, this);
    }

    internal override void End()
    {
        if (Destroyed)
            return;
        base.End();
        foreach (var component in components)
            component.End();
        foreach (var child in children)
            child.End();
    }

    internal void Walk()
    {
        if (!Running || !InView)
            return;
        Frame();
        foreach (var component in components)
            component.Frame();
        foreach (var child in children)
            child.Walk();
    }

    internal void Refresh()
    {
        Switch(Active && !Destroyed && (Parent?.Running ?? this is World));
        foreach (var component in components)
            component.Switch(Running && component.Enabled);
        foreach (var child in children)
            child.Refresh();
    }

    void Leave()
    {
        if (Parent is not { } parent)
            return;
        var index = Array.IndexOf(parent.children, this);
        parent.children = [.. parent.children.AsSpan(0, index), .. parent.children.AsSpan(index + 1)];
        Parent = null;
        parent.ChildrenChanged();
    }
}
