namespace Engine;

/// <summary>How nodes and components are found.</summary>
public sealed partial class Node
{
    /// <summary>The node at a path like "window/ok" below this one, inactive ones included.</summary>
    public Node? Find(string path)
    {
        var node = this;
        foreach (var part in path.AsSpan().Split('/'))
        {
            var name = path.AsSpan(part);
            Node? next = null;
            foreach (var child in node.ChildSpan)
                if (name.SequenceEqual(child.Name))
                {
                    next = child;
                    break;
                }
            if (next is null) return null;
            node = next;
        }
        return node;
    }

    /// <summary>The first node in the loaded scenes at a path like "MainGame/UIRoot".</summary>
    public static Node? FindInScenes(string path)
    {
        int slash = path.IndexOf('/');
        string first = slash < 0 ? path : path[..slash];
        foreach (var root in Scenes.Roots)
            if (root.Name == first && (slash < 0 ? root : root.Find(path[(slash + 1)..])) is { } found) return found;
        return null;
    }

    /// <summary>The first component of a type, derived types included.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found) return found;
        return null;
    }

    public IEnumerable<T> GetAll<T>() where T : class => components.OfType<T>();

    /// <summary>The component of a type, added when the node has none that stays.</summary>
    public T Need<T>() where T : Component, new()
    {
        foreach (var component in components)
            if (component is T { Ending: false } found) return found;
        return Add<T>();
    }

    /// <summary>The first component of a type on this node or what hangs below it, parents first.</summary>
    public T? GetBelow<T>(bool inactiveToo = false) where T : class
    {
        if (!inactiveToo && !ActiveInTree) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in children)
            if (child.GetBelow<T>(inactiveToo) is { } found) return found;
        return null;
    }

    /// <summary>All components of a type on this node and what hangs below it, parents first.</summary>
    public List<T> GetAllBelow<T>(bool inactiveToo = false) where T : class
    {
        var found = new List<T>();
        CollectBelow(found, inactiveToo);
        return found;
    }

    public void CollectBelow<T>(List<T> found, bool inactiveToo = false) where T : class
    {
        if (!inactiveToo && !ActiveInTree) return;
        foreach (var component in components)
            if (component is T wanted) found.Add(wanted);
        foreach (var child in children) child.CollectBelow(found, inactiveToo);
    }

    /// <summary>The nearest component of a type on this node or above it.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var node = this; node is not null; node = node.parent)
            if (node.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>Whether another node is this one, or hangs somewhere below it.</summary>
    public bool Holds(Node? other)
    {
        while (other is not null && !ReferenceEquals(other, this)) other = other.Parent;
        return other is not null;
    }

    /// <summary>The first component of a type in all loaded scenes, active nodes only.</summary>
    public static T? FindComponent<T>() where T : class
    {
        foreach (var root in Scenes.Roots)
            if (root.GetBelow<T>() is { } found) return found;
        return null;
    }

    /// <summary>All components of a type in all loaded scenes, active nodes only.</summary>
    public static List<T> FindComponents<T>() where T : class
    {
        var found = new List<T>();
        foreach (var root in Scenes.Roots) root.CollectBelow(found);
        return found;
    }
}
