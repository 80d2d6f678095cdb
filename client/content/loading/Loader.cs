using System.Collections;

public delegate void LoaderComplete(Loader loader);

/// <summary>Loads one asset for all who asked for it.</summary>
public abstract class Loader
{
    /// <summary>One request: who asked, what to call, and whether it gets a copy of its own.</summary>
    internal readonly record struct Request(ObjectLoadComplete? Callback, bool IsInstance, object? Owner);

    protected bool m_IsDone;
    protected string m_strError = "";

    internal readonly List<Request> Requests = [];
    internal LoaderComplete? loadCompleteNext;

    public LoaderComplete? completeHandler;

    /// <summary>The asset's name or path; requests for the same one join.</summary>
    public string url = "";
    public string bundleName = "";

    /// <summary>Counts requests; later ones are served first.</summary>
    public long nPRI;
    public EResType resType;
    public AssetPathType pathType = AssetPathType.Type_RunAssets;
    public int poolWarmupCount;
    public bool isPutInPool;

    /// <summary>Seconds since it began.</summary>
    public float loadTime;

    public bool isDone => m_IsDone;

    /// <summary>Why there is no asset; empty when all is well.</summary>
    public string error => m_strError;

    public abstract float progress { get; }
    public abstract EngineObject? MainObject { get; }
    public abstract IEnumerator BeginLoadAsync();
    public abstract void BeginLoad();
    public virtual void UnLoad(bool unloadAllLoadedObjects) { }

    /// <summary>Forgets the requests' wishes; asset and error stay for those who hold the loader.</summary>
    public virtual void Clear()
    {
        isPutInPool = false;
        completeHandler = null;
        nPRI = 0;
        resType = EResType.AssetType_Default;
        pathType = AssetPathType.Type_RunAssets;
    }

    /// <summary>Ends the load: tells everybody, then lets the next one begin.</summary>
    public virtual void loadComplete()
    {
        m_IsDone = true;
        m_strError = MainObject is null ? "ResLoad Failed" : "";
        ActionComplete();
        DestoryLoader();
    }

    public void ActionComplete()
    {
        if (completeHandler is { } handler) Callbacks.Run(() => handler(this));
        InstantiatePoolComplete();
        loadCompleteNext?.Invoke(this);
    }

    public void DestoryLoader() => Clear();

    /// <summary>Gives every request the asset or its own copy of it. A copy that nobody waits for any more goes back.</summary>
    public void InstantiatePoolComplete()
    {
        foreach (var request in Requests)
        {
            var asset = MainObject;
            var copy = request.IsInstance && asset is Node original ? original.Copy(LoaderManager.Instance.tran) : null;
            if (copy is not null && isPutInPool) PoolManager.Instance.Cache(copy, url, poolWarmupCount);
            if (request.Callback is { } callback && Callbacks.Lives(request.Owner)) Callbacks.Run(() => callback(url, copy ?? asset));
            else if (copy is not null) ResourcesManager.Instance.Delete(copy, false);
        }
        Requests.Clear();
    }

    /// <summary>
    /// For loads that end within the call: the requests' copies are made of the asset, and the last one is what the loader gives.
    /// </summary>
    protected EngineObject? CopyForRequests(EngineObject? asset)
    {
        foreach (var request in Requests)
        {
            if (!request.IsInstance || asset is not Node original) continue;
            var copy = ResourcesManager.Instance.ResourcesInstance(original);
            if (isPutInPool) PoolManager.Instance.Cache(copy, url, poolWarmupCount);
            asset = copy;
        }
        Requests.Clear();
        return asset;
    }
}
