/// <summary>Finds the pieces of a scene-object tree, and copies, shows and layers them.</summary>
public static partial class ObjectCommon
{
    /// <summary>
    /// A descendant by its path, or by its name alone: the direct children first, then the whole tree of the first
    /// child, of the second and so on. A path isn't looked for deeper down.
    /// </summary>
    public static Node? GetChild(Node? go, string? name, bool includeSelf = false)
    {
        if (go == null || string.IsNullOrEmpty(name)) return null;
        if (includeSelf && go.Name == name) return go;
        if (go.Find(name) is { } found) return found;
        return name.Contains('/') ? null : Deeper(go, name);

        static Node? Deeper(Node go, string name)
        {
            foreach (var child in go.Children)
                if ((child.Find(name) ?? Deeper(child, name)) is { } found) return found;
            return null;
        }
    }

    public static T? GetChildComponent<T>(Node? go, string? name) where T : class => GetChild(go, name)?.Get<T>();

    /// <summary>As <see cref="GetChildComponent{T}"/>; an object without the component gets one.</summary>
    public static T? AddChildComponent<T>(Node? go, string? name) where T : Component, new() => GetChild(go, name)?.Need<T>();

    public static T? GetComponentAddIfNotExist<T>(Node? go) where T : Component, new() => go == null ? null : go.Need<T>();

    public static Node? GetDirectChild(Node? go, string name) =>
        go == null ? null : go.Children.FirstOrDefault(child => child.Name == name);

    /// <summary>The nearest object of that name above.</summary>
    public static Node? GetParentObject(Node? childObj, string name)
    {
        var above = childObj == null ? null : childObj.Parent;
        while (above is not null && above.Name != name) above = above.Parent;
        return above;
    }

    public static Node? FindTranForName(Node[]? transforms, string? tranName) =>
        string.IsNullOrEmpty(tranName) ? null : transforms?.FirstOrDefault(tran => tran.Name == tranName);

    /// <summary>
    /// Copies an object below another, shown, at its middle and in its natural size. The copy wakes before it gets its place.
    /// </summary>
    public static Node Instantiate(Node go, Node parent) => Place(go.Copy(), parent);

    public static T Instantiate<T>(T go, Node parent) where T : Component
    {
        var copy = Node.Copy(go);
        Place(copy.Node, parent);
        return copy;
    }

    public static void SetObjActive(Node? go, bool active)
    {
        if (go != null) go.Active = active;
    }

    /// <summary>Switches the object and everything below it, children first.</summary>
    public static void SetActive(Node? gobj, bool active)
    {
        if (gobj == null) return;
        SetChildrenActive(gobj, active);
        gobj.Active = active;
    }

    public static void SetChildrenActive(Node? gobj, bool active)
    {
        if (gobj == null) return;
        for (int i = 0; i < gobj.Children.Count; i++) SetActive(gobj.Children[i], active);
    }

    public static void SetObjLayer(Node? tran, int layer, bool recursively)
    {
        if (tran == null) return;
        if (recursively) SetObjectAndChildrenLayer(tran, layer);
        else tran.Layer = layer;
    }

    public static bool SetObjAllChildLayer(Node? parentObj, int layer)
    {
        SetObjectAndChildrenLayer(parentObj, layer);
        return parentObj != null;
    }

    public static void SetObjectAndChildrenLayer(Node? gObj, int layer)
    {
        if (gObj == null) return;
        gObj.Layer = layer;
        foreach (var child in gObj.Children) SetObjectAndChildrenLayer(child, layer);
    }

    /// <summary>Leaves the object without children at once; they are gone when the frame ends.</summary>
    public static void DestoryChildren(Node gobj)
    {
        Node[] children = [.. gobj.Children];
        foreach (var child in children) DestoryChildren(child);
        gobj.DetachChildren();
        foreach (var child in children)
        {
            child.Active = false;
            child.Destroy();
        }
    }

    static Node Place(Node copy, Node parent)
    {
        copy.Active = true;
        copy.Parent = parent;
        (copy.LocalPosition, copy.LocalScale) = (Vector3.Zero, Vector3.One);
        return copy;
    }
}
