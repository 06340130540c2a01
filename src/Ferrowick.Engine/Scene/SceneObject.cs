namespace Ferrowick.Engine;

/// <summary>One thing of the scene: a name, a place, children in order. Widgets, rows and screens are subclasses; a constructor is their layout. What it looks like stands in SceneObject.Looks.cs.</summary>
public partial class SceneObject(string name = "") : Actor
{
    SceneObject[] children = []; // replaced, never changed: whoever walks it is not disturbed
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

    /// <summary>Its own switch. Whether it acts and shows is Running.</summary>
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

    /// <summary>Its place among its brothers. The last is drawn on top.</summary>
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

    /// <summary>Puts a new object below this one, or moves one here. It is alive when this returns.</summary>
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

    /// <summary>Moves one here and leaves it where it stands on the screen.</summary>
    public void Adopt(SceneObject child)
    {
        var position = child.Position;
        Add(child);
        child.Position = position;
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
        parent.children = [.. parent.children.Where(c => c != this)];
        Parent = null;
        parent.ChildrenChanged();
    }
}
