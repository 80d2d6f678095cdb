using System.Runtime.InteropServices;

namespace Engine;

/// <summary>An object of the scene tree: a place, an active flag, a layer, children and components.</summary>
public sealed partial class Node : EngineObject
{
    readonly List<Node> children = [];
    readonly List<Component> components = [];
    Node? parent;
    bool active = true;

    public Node(string name = "Node", Node? parent = null)
    {
        Name = name;
        if (parent is null) Scenes.Adopt(this);
        else SetParent(parent, keepWorld: false);
    }

    public string Tag { get; set; } = "";

    /// <summary>0 to 31; cameras and ray casts choose by it. <see cref="Layers"/> knows the names.</summary>
    public int Layer { get; set; }

    /// <summary>The scene that the root of this tree belongs to; none for what survives scene loads.</summary>
    public Scene? Scene { get => Root.scene; internal set => scene = value; }
    Scene? scene;

    public Node? Parent { get => parent; set => SetParent(value, keepWorld: true); }

    public IReadOnlyList<Node> Children => children;

    public IReadOnlyList<Component> Components => components;

    public Node Root
    {
        get
        {
            var node = this;
            while (node.parent is { } above) node = above;
            return node;
        }
    }

    /// <summary>The place among the brothers; setting it moves the node there.</summary>
    public int Index
    {
        get => parent is null ? 0 : parent.children.IndexOf(this);
        set
        {
            if (parent is null) return;
            parent.children.Remove(this);
            parent.children.Insert(Math.Clamp(value, 0, parent.children.Count), this);
            TreeChanges++;
            Moved();
        }
    }

    /// <summary>The node's own flag. What it and its parents say together is <see cref="ActiveInTree"/>.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value || Destroyed) return;
            active = value;
            if (parent is null || parent.ActiveInTree) SpreadActive();
        }
    }

    public bool ActiveInTree { get; private set; } = true;

    /// <summary>The names from the root down to this node, for messages.</summary>
    public string Path => parent is null ? Name : $"{parent.Path}/{Name}";

    public void SetParent(Node? value, bool keepWorld)
    {
        if (ReferenceEquals(value, parent) || Destroyed) return;
        for (var above = value; above is not null; above = above.parent)
            if (ReferenceEquals(above, this)) throw new InvalidOperationException($"{Path} can't hang below itself.");
        if (value is { Destroyed: true }) throw new InvalidOperationException($"{Name} can't hang below {value.Name}, which is destroyed.");
        var (position, rotation) = keepWorld ? (Position, Rotation) : (LocalPosition, LocalRotation);
        if (parent is null) Scenes.Forget(this); else parent.children.Remove(this);
        parent = value;
        if (value is null) Scenes.Adopt(this); else value.children.Add(this);
        if (keepWorld) (Position, Rotation) = (position, rotation);
        TreeChanges++;
        Moved();
        SpreadActive();
    }

    /// <summary>Makes a root of every child.</summary>
    public void DetachChildren()
    {
        while (children.Count > 0) children[^1].Parent = null;
    }

    /// <summary>Keeps the tree that this node belongs to when another scene is loaded.</summary>
    public void KeepAcrossScenes() => Scenes.Keep(Root);

    /// <summary>Adds a component; on an active node it wakes before this call returns.</summary>
    public T Add<T>() where T : Component, new() => (T)Add(new T());

    public Component Add(Type type) => Add((Component)Activator.CreateInstance(type)!);

    Component Add(Component component)
    {
        if (Destroyed) throw new InvalidOperationException($"{Name} is destroyed and takes no {component.GetType().Name}.");
        component.Node = this;
        components.Add(component);
        if (ActiveInTree) component.Activate();
        return component;
    }

    internal void Remove(Component component) => components.Remove(component);

    void SpreadActive()
    {
        bool now = active && (parent is null || parent.ActiveInTree);
        if (ActiveInTree == now) return;
        ActiveInTree = now;
        for (int i = 0; i < components.Count && ActiveInTree == now; i++)
            if (now) components[i].Activate(); else components[i].Deactivate();
        for (int i = 0; i < children.Count && ActiveInTree == now; i++) children[i].SpreadActive();
    }

    protected override void End()
    {
        while (children.Count > 0) children[^1].DestroyNow();
        while (components.Count > 0) components[^1].DestroyNow();
        if (parent is null) Scenes.Forget(this); else parent.children.Remove(this);
        parent = null;
        ActiveInTree = false;
    }

    internal ReadOnlySpan<Node> ChildSpan => CollectionsMarshal.AsSpan(children);

    internal ReadOnlySpan<Component> ComponentSpan => CollectionsMarshal.AsSpan(components);

    /// <summary>Rises whenever any node gets another parent or place among its brothers; the node then also counts as moved.</summary>
    internal static int TreeChanges { get; private set; }
}
