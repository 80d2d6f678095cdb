/// <summary>The parked instances of one component type, inactive below a root of their own.</summary>
public sealed class ComponentCache(Type cpType)
{
    readonly Type mType = cpType;
    readonly List<Component> mFreeList = [];
    Node? mRootTran;
    Component? m_Templete;

    public string templeteName { get; } = cpType.Name;

    public Node rootTran => mRootTran != null ? mRootTran! : mRootTran = new Node(templeteName + "_Pool", RootUtility.poolRootTran);

    internal Component templete
    {
        get
        {
            if (m_Templete != null) return m_Templete!;
            var node = new Node(templeteName + "_t", rootTran) { Active = false };
            return m_Templete = node.Add(mType);
        }
    }

    /// <summary>Takes everything else off the instance's node and parks it; says whether it isn't free yet.</summary>
    public bool PrepareAdd(Component instance)
    {
        var node = instance.Node;
        for (int i = node.Components.Count - 1; i >= 0; i--)
            if (node.Components[i] != instance) node.Components[i].Destroy();
        node.Active = false;
        node.Name = templeteName;
        node.SetParent(rootTran, keepWorld: false);
        (node.LocalAngles, node.LocalPosition, node.LocalScale) = (Vector3.Zero, Vector3.Zero, Vector3.One);
        return !mFreeList.Contains(instance);
    }

    public void DoAdd(Component instance)
    {
        if (!mFreeList.Contains(instance)) mFreeList.Add(instance);
    }

    /// <summary>The instance that was parked last, or a new one; inactive either way.</summary>
    public Component GetPooledComponent()
    {
        while (mFreeList.Count > 0)
        {
            var free = mFreeList[^1];
            mFreeList.RemoveAt(mFreeList.Count - 1);
            if (free != null) return free;
        }
        var made = Node.Copy(templete);
        made.Node.Name = templeteName;
        return made;
    }

    public void Clear()
    {
        mRootTran?.Destroy();
        (mRootTran, m_Templete) = (null, null);
        mFreeList.Clear();
    }
}
