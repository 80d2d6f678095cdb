/// <summary>Queues loads: one at a time runs in the background, and requests for the same asset join.</summary>
public sealed class LoaderManager : ComponentSingleton<LoaderManager>
{
    /// <summary>
    /// Background loads alone count against this limit; a load within the call enters neither list.
    /// </summary>
    const int m_MaxCount = 1;

    readonly List<Loader> m_LoaderWating = [];
    readonly List<Loader> m_LoaderLoading = [];
    long m_PRI;

    /// <summary>Loads a resource of the program by its path; none for an empty one.</summary>
    public Loader? Load(string path, bool isInPool, bool isInstance, bool isAsync, object? asyncObject =
        null, LoaderComplete? completeFun = null,
        ObjectLoadComplete? objectLoadCompleteFun = null, int poolWarmupCount = 0, EResType resType = EResType.AssetType_Default) =>
        string.IsNullOrEmpty(path) ? null
            : Load(CreateLoader, path, isInPool, new(objectLoadCompleteFun, isInstance, asyncObject),
                isAsync, completeFun, poolWarmupCount, resType);

    /// <summary>Loads an asset of a package; none when either name is empty.</summary>
    public Loader? Load(AssetBundleBatch asset, bool isInPool, bool isInstance, bool isAsync, object? asyncObject =
        null, LoaderComplete? completeFun = null,
        ObjectLoadComplete? objectLoadCompleteFun = null, int poolWarmupCount = 0, EResType resType = EResType.AssetType_Default) =>
        string.IsNullOrEmpty(asset.AssetBundleName) || asset.AssetName.Length == 0 ? null
            : Load(() => new AssetbundleLoader { bundleName = asset.AssetBundleName }, asset.AssetName, isInPool,
                new(objectLoadCompleteFun, isInstance, asyncObject), isAsync, completeFun, poolWarmupCount, resType);

    public LoaderBatch LoadBatchAsset(AssetBundleBatch[] assets, bool isInPool, bool isInstance, bool isAsync, object? asyncObject = null,
        BatchComplete? completeFun = null, int poolWarmupCount = 0, EResType resType = EResType.AssetType_Default,
        object?[]? param = null) =>
        LoaderBatch.CreateBatch(assets, isInPool, isInstance, isAsync, asyncObject, completeFun, poolWarmupCount, resType, param);

    public Loader CreateLoader() => SystemSwitchConfig.LoaderType switch
    {
        ELoaderType.LoaderType_Resources => new ResourceLoader(),
        ELoaderType.LoaderType_AssetBundle => new AssetbundleLoader(),
        _ => new WWWLoader(),
    };

    /// <summary>The load of that asset which runs or waits; one that is handing its asset out takes nobody in any more.</summary>
    public Loader? FindLoader(string path, string bundleName = "")
    {
        return m_LoaderLoading.Find(Fits) ?? m_LoaderWating.Find(Fits);

        // Both names must match, so equal asset names in two packages stay apart. A done loader is
        // passed over because its Requests are being walked, and adding to that list would break
        // the loop.
        bool Fits(Loader loader) => loader.url == path && loader.bundleName == bundleName && !loader.isDone;
    }

    public override void OnUpdate(float deltaTime)
    {
        foreach (var loader in m_LoaderLoading) loader.loadTime += deltaTime;
    }

    /// <summary>
    /// The loop ends only because DestroyNow is expected to take the child out of Children at once.
    /// </summary>
    public override void OnRelease()
    {
        while (Node.Children.Count > 0) Node.Children[^1].DestroyNow();
    }

    Loader Load(Func<Loader> create, string path, bool isInPool, Loader.Request request, bool isAsync, LoaderComplete? completeFun,
        int poolWarmupCount, EResType resType)
    {
        var wanted = create();
        // A load within the call gets a loader of its own, since joining one in the background
        // would mean waiting. When a request joins, the new loader has served just to compare
        // bundleName and is dropped.
        var loader = isAsync ? FindLoader(path, wanted.bundleName) ?? wanted : wanted;
        bool isNew = loader == wanted;
        loader.url = path;
        // A joining request also moves a waiting load: it gives it the newest number and
        // overwrites its kind.
        loader.nPRI = m_PRI++;
        loader.resType = resType;
        // The largest count wins: 2 joined by 5, then by 1, stays 5.
        loader.poolWarmupCount = Math.Max(loader.poolWarmupCount, poolWarmupCount);
        loader.isPutInPool = isInPool && ResourcesManager.Instance.IsResourcePutInPool(path);
        loader.Requests.Add(request);
        if (!isAsync)
        {
            // The request must be listed by now, as BeginLoad makes the copies from it. The caller
            // reads MainObject; neither callback is called.
            loader.BeginLoad();
            return loader;
        }
        loader.completeHandler += completeFun;
        if (!isNew) return loader;
        loader.loadCompleteNext = LoadNext;
        if (m_LoaderLoading.Count < m_MaxCount) Begin(loader);
        else m_LoaderWating.Add(loader);
        return loader;
    }

    void LoadNext(Loader finished)
    {
        // The finished loader keeps its place until its callbacks have run, so a background load
        // they ask for waits and is weighed here with the others.
        m_LoaderLoading.Remove(finished);
        if (m_LoaderWating.Count == 0) return;
        // The kind is compared first, then the number: AssetType_UI with 3 goes before
        // AssetType_Audio with 9, and of two UI loads the later one goes first.
        var next = m_LoaderWating.MaxBy(waiting => (waiting.resType, waiting.nPRI))!;
        m_LoaderWating.Remove(next);
        Begin(next);
    }

    void Begin(Loader loader)
    {
        // Listed before it starts, so that LoadNext can remove it even if the load ends at once.
        m_LoaderLoading.Add(loader);
        StartRoutine(loader.BeginLoadAsync());
    }
}
