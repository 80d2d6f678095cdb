/// <summary>Looking up, hanging and removing scene objects.</summary>
public static partial class Util
{
    /// <summary>The first object of that name in the tree, itself included.</summary>
    public static Node? FindBone(Node trans, string name)
    {
        if (trans.Name == name) return trans;
        foreach (var child in trans.Children)
            if (FindBone(child, name) is { } found) return found;
        return null;
    }

    /// <summary>Hangs an object on another, without an offset of its own.</summary>
    public static Node? _EquipObj(Node? ObjInstance, Node? Tr)
    {
        if (ObjInstance == null || Tr == null) return null;
        ObjInstance.SetParent(Tr, keepWorld: false);
        (ObjInstance.LocalPosition, ObjInstance.LocalRotation, ObjInstance.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
        return ObjInstance;
    }

    public static void DeleteObjsChildren(Node node, float time)
    {
        foreach (var child in node.Children) child.Destroy(time);
    }

    /// <summary>Empties the children of that name; they themselves stay.</summary>
    public static void DeleteObjsChildren(Node node, string name, float time)
    {
        foreach (var child in node.Children)
            if (child.Name == name) DeleteObjsChildren(child, time);
    }

    public static void DeleteObjsChildrenImmediate(Node? node)
    {
        while (node is { Children.Count: > 0 }) node.Children[^1].DestroyNow();
    }

    public static string GetSkinnedMeshRenderName(Node node) => node.GetBelow<FigureRenderer>()?.Name ?? "";

    /// <summary>Takes over another figure's bones and skin, found by their paths, in place of its own.</summary>
    public static void ChangeMeshAndMat(Node? srcObj, Node desObj, string srcName, string desName, string boneName)
    {
        if (srcObj == null) return;
        Exchange(boneName, boneName);
        Exchange(srcName, desName);

        void Exchange(string old, string name)
        {
            srcObj.Find(old)?.DestroyNow();
            if (desObj.Find(name) is not { } piece) return;
            piece.Parent = srcObj;
            (piece.Name, piece.LocalPosition) = (name, Vector3.One);
        }
    }

    public static Node? GetObjParent(Node? obj) => obj == null ? null : obj.Root;

    /// <summary>Whether the second object is the first, stands above it, or is a direct child of either.</summary>
    public static bool IsRelation(Node? obj, Node? child)
    {
        if (obj == null || child == null) return false;
        for (var above = obj; above is not null; above = above.Parent)
            if (above == child || above == child.Parent) return true;
        return false;
    }

    /// <summary>The names from the root down, like "/R/A/B"; without the root "A/B".</summary>
    public static string? GetObjPath(Node? obj, bool ignoreParent, bool ignoreSelf)
    {
        if (obj == null) return null;
        string path = ignoreParent && obj.Parent is not null ? obj.Path[(obj.Root.Name.Length + 1)..] : "/" + obj.Path;
        if (!ignoreSelf) return path;
        path = path[..^obj.Name.Length];
        return path == "/" ? null : path.TrimEnd('/');
    }

    public static void SetLayer(Node trans, int layer) => ObjectCommon.SetObjectAndChildrenLayer(trans, layer);

    public static void SetObjActive(Node? obj, bool active) => ObjectCommon.SetObjActive(obj, active);

    public static void SetObjActive<T>(T? mono, bool active) where T : Component
    {
        if (mono != null) mono.Node.Active = active;
    }

    /// <summary>Lets the effects below an object emit, or not; one on the object itself goes on as before.</summary>
    public static void SwitchEffect(Node node, bool active)
    {
        foreach (var emitter in node.GetAllBelow<Emitter>(inactiveToo: true))
            if (emitter.Node != node) emitter.Emits = active;
    }
}
