/// <summary>Keeps copies that are out of use, by the path they were loaded under, and gives them out again.</summary>
public sealed class PoolManager : Singleton<PoolManager>
{
    public const float maxObjectStayTime = 30;      // all times in seconds
    const int maxObjectCount = 20;                  // parked under one path
    const float checkMaxStayTimeInterval = 5;
    /// <summary>
    /// The first is the longest time GCUpdate lets pass without a collection; the second, in spite
    /// of its name, spaces the calls of Collect that are not made by hand.
    /// </summary>
    const int gcTimeLimit = 180, gcManualTimeLimit = 5;

    /// <summary>
    /// A path has an entry only while something is parked under it, with a holder node of the same
    /// key in hierarchyRoots. IsInPool and the parked[^1] in Spawn rely on that, so whoever empties
    /// a list must call Drop.
    /// </summary>
    readonly Dictionary<string, List<InPoolObject>> instanceObjectPool = [];
    readonly Dictionary<string, Node> hierarchyRoots = [];
    Node? rootTransform;
    /// <summary>
    /// Seconds gathered since the last clean-up pass; it stands still while no pool exists.
    /// </summary>
    float currentMaxStayTimeInterval;
    /// <summary>
    /// The lowest value lets the first automatic Collect through, whatever the clock says.
    /// </summary>
    double nowGcTime, nowGcManualTime = double.MinValue;

    public override void On_Init()
    {
        rootTransform = new Node("ObjectPoolManager");
        rootTransform.KeepAcrossScenes();
    }

    public override void On_Destroy()
    {
        Clear();
        if (rootTransform == null) LogCtrl.Warn("On_Destroy : PoolManager");
        else rootTransform!.Destroy();
        rootTransform = null;
        base.On_Destroy();
    }

    public bool IsInPool(string path) => !string.IsNullOrEmpty(path) && instanceObjectPool.ContainsKey(path);

    /// <summary>Takes the copy out that was parked last; none when nothing is parked.</summary>
    public Node? Spawn(string path, Vector3 position, Quaternion rotation, int warmUpCount)
    {
        if (!instanceObjectPool.TryGetValue(path, out var parked)) return null;
        var entry = parked[^1];
        if (entry == null)
        {
            LogCtrl.Warn(path + " inPoolObject == null");       // the next clean-up drops it
            return null;
        }
        parked.RemoveAt(parked.Count - 1);
        var node = entry.Node;
        // The copy is moved and placed while still inactive, so it does not show at its resting
        // place.
        node.SetParent(LoaderManager.Instance.tran, keepWorld: false);
        (node.Position, node.Rotation, node.LocalScale) = (position, rotation, Vector3.One);
        node.Active = true;
        // If this stayed set, Despawn would refuse the copy as parked twice.
        entry.isInPool = false;
        // The copy has left the holder by now, so it is not destroyed with it. Cache may open the
        // path anew right after.
        if (parked.Count == 0) Drop(path);
        Cache(node, entry.path, warmUpCount);
        return node;
    }

    /// <summary>Marks a copy as one of the path's pool, and parks more copies until there are as many as wished.</summary>
    public void Cache(Node? instanceObject, string path, int warmUpCount)
    {
        if (instanceObject == null) return;
        // Despawn finds the pool through this mark and its path, so the node is marked before
        // copies are made of it.
        var mark = instanceObject!.Need<InPoolObject>();
        (mark.path, mark.stayTime) = (path, 0);
        // The node in hand counts as one: with a wish of 5 and 2 parked, 5 - 1 - 2 = 2 copies are
        // made. A wish of 0 or 1 makes none, and one of 50 is cut to 20, which parks 19 at most.
        // Other copies in use are not counted.
        int missing = Math.Min(warmUpCount, maxObjectCount) - 1 - (instanceObjectPool.GetValueOrDefault(path)?.Count ?? 0);
        for (; missing > 0; missing--)
        {
            var copy = ResourcesManager.Instance.ResourcesInstance(instanceObject, Vector3.Zero, Quaternion.Identity)!;
            copy.Name = instanceObject.Name;
            Despawn(copy, false);
        }
    }

    /// <summary>Parks a copy. What belongs to no pool, or finds its pool full, is destroyed.</summary>
    public void Despawn(Node? obj, bool isImmediate)
    {
        if (obj == null)
        {
            LogCtrl.Warn("内存池 缓存的对象为空");
            return;
        }
        if (obj!.Get<InPoolObject>() is not { } mark)
        {
            if (isImmediate) obj.DestroyNow(); else obj.Destroy();
            return;
        }
        // Listed twice, one node could be given out to two callers.
        if (mark.isInPool)
        {
            LogCtrl.Warn("重复往池子中添加obj");
            return;
        }
        // List and holder are made together, because the parking below looks up both.
        if (!instanceObjectPool.TryGetValue(mark.path, out var parked))
        {
            instanceObjectPool[mark.path] = parked = [];
            hierarchyRoots[mark.path] = new Node(mark.path, rootTransform);
        }
        if (parked.Count >= maxObjectCount)
        {
            obj.Destroy();
            return;
        }
        parked.Add(mark);
        (mark.stayTime, mark.isInPool) = (0, true);
        obj.Active = false;
        obj.SetParent(hierarchyRoots[mark.path], keepWorld: false);
        (obj.LocalPosition, obj.LocalRotation, obj.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
    }

    public void Clear()
    {
        foreach (var parked in instanceObjectPool.Values)
            foreach (var entry in parked)
                if (entry != null) entry.Node.Destroy();
        // The keys are copied first, as Drop takes them out of the table being walked. Copies in
        // use are untouched and open their path again when they are parked.
        foreach (string path in instanceObjectPool.Keys.ToArray()) Drop(path);
    }

    /// <summary>
    /// Frees memory: the pools if wished, then what nothing uses. Unless it is asked for by hand, at most every few seconds.
    /// </summary>
    public void Collect(bool clearPool, bool isManualCollect)
    {
        // An automatic call that comes too early does nothing at all, even if it wishes the pools
        // cleared: after one at 100 s, one at 103 s is dropped and one at 105 s runs.
        if (!isManualCollect)
        {
            if (Clock.RealTime - nowGcManualTime < gcManualTimeLimit) return;
            nowGcManualTime = Clock.RealTime;
        }
        nowGcTime = Clock.RealTime;
        if (clearPool) Clear();
        Package.ReleaseUnused();
    }

    public void GCUpdate()
    {
        // Passed as a call by hand, it skips the five-second limit; the pools stay. Any Collect
        // that runs starts the 180 seconds anew.
        if (Clock.RealTime - nowGcTime >= gcTimeLimit) Collect(false, true);
    }

    public override void On_Update(float ElapsedSeconds)
    {
        if (instanceObjectPool.Count == 0) return;
        currentMaxStayTimeInterval += ElapsedSeconds;
        if (currentMaxStayTimeInterval <= checkMaxStayTimeInterval) return;
        foreach (var (path, parked) in instanceObjectPool.ToArray())
        {
            parked.RemoveAll(entry => IsOver(entry, path));
            if (parked.Count == 0) Drop(path);
        }
        currentMaxStayTimeInterval = 0;
    }

    /// <summary>
    /// This test also ages and destroys, so it may run only once per entry and pass, and an entry
    /// it answers true for has to leave the list.
    /// </summary>
    bool IsOver(InPoolObject entry, string path)
    {
        if (entry == null)
        {
            LogCtrl.Warn(path + " inPoolObject == null || inPoolObject.gameObject == null");
            return true;
        }
        // The whole interval is added even to a copy parked a moment ago. With passes a little
        // over 5 s apart, the sixth exceeds 30, so a copy goes after roughly 25 to 30 s.
        entry.OnUpdate(currentMaxStayTimeInterval);
        if (!entry.CanDelete()) return false;
        entry.Node.Destroy();
        return true;
    }

    /// <summary>
    /// What still hangs under the holder goes with it, so copies to be kept must be moved out
    /// before.
    /// </summary>
    void Drop(string path)
    {
        instanceObjectPool.Remove(path);
        if (hierarchyRoots.Remove(path, out var holder)) holder.Destroy();
    }
}
