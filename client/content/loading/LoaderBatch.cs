/*
 * Gathers several assets under their names, taking parked copies from the pools and asking
 * LoaderManager for the rest. CreateBatch starts it all: when loading at once it fills the
 * dictionary before it returns, and in the background each load reports to CheckComplete, which
 * records the asset. Once all loaders are done, HandleInitiateComplete passes the dictionary to
 * the callback, or sends the copies back if the owner is gone.
 */
using System.Collections;

public delegate void BatchComplete(Dictionary<string, EngineObject?> assets, object?[] param);

/// <summary>Assets that are needed together: it reports once, when all are there. What the pools have needs no load.</summary>
public sealed class LoaderBatch
{
    readonly List<Loader> m_LoaderList = [];
    readonly Dictionary<string, EngineObject?> _loadAssertList = [];
    object?[] m_BatchParams = [];
    BatchComplete? completeHandler;
    object? asyncObject;
    /// <summary>
    /// callCompleted keeps CheckComplete from ending the batch twice; a second pass would find no
    /// handler and give back copies already handed out.
    /// </summary>
    bool isObjectInstance, callCompleted;

    /// <summary>The assets by name.</summary>
    public Dictionary<string, EngineObject?> LoadAssertList => _loadAssertList;

    public object?[] batchParams => m_BatchParams;
    public bool isDone => m_LoaderList.TrueForAll(loader => loader.isDone);
    public bool isError => m_LoaderList.Exists(loader => loader.error.Length > 0);

    /// <summary>Without those that came from the pools.</summary>
    public int assetCount => m_LoaderList.Count;
    public int completeCount => m_LoaderList.Count(loader => loader.isDone);
    /// <summary>
    /// The cast keeps the fraction: 3 of 4 done gives 0.75, where whole numbers would give 0.
    /// </summary>
    public float progress => assetCount == 0 ? 0 : (float)completeCount / assetCount;

    public static LoaderBatch CreateBatch(AssetBundleBatch[] assets, bool isInPool, bool isInstance, bool isAsync, object? asyncObject,
        BatchComplete? completeFun, int poolWarmupCount, EResType resType, object?[]? arms)
    {
        var batch = new LoaderBatch();
        if (isAsync)
        {
            if (completeFun is not null)
                (batch.completeHandler, batch.asyncObject, batch.isObjectInstance) = (completeFun, asyncObject, isInstance);
            if (arms is { Length: > 0 }) batch.m_BatchParams = [.. arms];
        }
        foreach (var asset in assets)
        {
            var pooled = isInstance
                ? PoolManager.Instance.Spawn(asset.AssetName, Vector3.Zero, Quaternion.Identity, poolWarmupCount)
                : null;
            // The batch itself is the request's owner, so results still arrive when asyncObject is
            // gone, and their copies can be given back at the end.
            if (pooled is not null) batch.AddLoadAssert(asset.AssetName, pooled);
            else if (LoaderManager.Instance.Load(asset, isInPool, isInstance, isAsync, batch, null,
                batch.CheckComplete, poolWarmupCount, resType) is { } loader)
                batch.AddLoader(loader);
        }
        // With no loader to wait for, nothing would call CheckComplete, so the batch ends here.
        // Loads within the call have dropped their requests without calling back, so their results
        // are read from MainObject.
        if (batch.m_LoaderList.Count == 0) batch.HandleInitiateComplete();
        else if (!isAsync)
            foreach (var loader in batch.m_LoaderList) batch.AddLoadAssert(loader.url, loader.MainObject);
        return batch;
    }

    public void AddLoader(Loader loader)
    {
        // Two entries for one asset can join the same loader, which then counts once.
        if (!m_LoaderList.Contains(loader)) m_LoaderList.Add(loader);
    }

    /// <summary>Records an asset. A second one of the same name is not kept; if it is a copy, it goes back.</summary>
    public void AddLoadAssert(string path, EngineObject? asset)
    {
        if (string.IsNullOrEmpty(path)) LogCtrl.Error("loaderbatch 缓存已加载数据时  路径为null");
        else if (!_loadAssertList.TryAdd(path, asset))
        {
            LogCtrl.Error("loaderbatch 缓存已加载数据时，路径已存在 {0}", path);
            if (isObjectInstance) GiveBack(asset);
        }
    }

    public void CheckComplete(string path, EngineObject? asset)
    {
        AddLoadAssert(path, asset);
        if (callCompleted || !isDone) return;
        callCompleted = true;
        HandleInitiateComplete();
    }

    /// <summary>Calls back, or gives the copies back when the one who asked is gone.</summary>
    public void HandleInitiateComplete()
    {
        var (handler, owner) = (completeHandler, asyncObject);
        (completeHandler, asyncObject) = (null, null);
        // Lives is false for null too, so without an owner the callback doesn't come.
        if (handler is not null && Callbacks.Lives(owner)) handler(_loadAssertList, m_BatchParams);
        else if (isObjectInstance)
            foreach (var asset in _loadAssertList.Values) GiveBack(asset);
    }

    /// <summary>
    /// The index counts loaders, not requested assets: if the first of two came from the pool, 0 is
    /// the second.
    /// </summary>
    public Loader? GetAsset(int index) => m_LoaderList.ElementAtOrDefault(index);

    public T? GetParameter<T>(int index) => m_BatchParams.ElementAtOrDefault(index) is T parameter ? parameter : default;

    /// <summary>A routine that ends when all is loaded.</summary>
    public IEnumerator Wating()
    {
        while (!isDone) yield return null;
    }

    static void GiveBack(EngineObject? asset)
    {
        if (asset is Node copy) ResourcesManager.Instance.Delete(copy, false);
    }
}
