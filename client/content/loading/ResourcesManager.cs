/// <summary>
/// The one door through which features load what they show. A copy is asked of the pools first; screens, controls and
/// interface textures are never copied.
/// </summary>
public sealed partial class ResourcesManager : ComponentSingleton<ResourcesManager>
{
    public static readonly string uiTexturePath = @"UI\Texture";

    /// <summary>Whether what is loaded under a path is copied for its caller.</summary>
    public bool IsResourceInstance(string path) =>
        !string.IsNullOrEmpty(path) && !path.Contains("Prefabs/UI/", StringComparison.Ordinal)
            && !path.Contains(uiTexturePath, StringComparison.Ordinal);

    public bool IsResourcePutInPool(string path) => IsResourceInstance(path);

    /// <summary>A copy of a scene object; none of anything else.</summary>
    public Node? ResourcesInstance(EngineObject? asset) => (asset as Node)?.Copy();

    public Node? ResourcesInstance(EngineObject? asset, Vector3 position, Quaternion rotation)
    {
        var copy = ResourcesInstance(asset);
        if (copy is null) return null;
        (copy.Position, copy.Rotation) = (position, rotation);
        return copy;
    }

    /// <summary>Loads what is built into the program, by its path.</summary>
    public EngineObject? Load(string path, bool isInstance = false, bool isInPool = false, int warmUpCount = 0,
        EResType resourceType = EResType.AssetType_Default)
    {
        if (TakeFromPool(path, ref isInstance, ref isInPool, warmUpCount) is { } pooled) return pooled;
        return LoaderManager.Instance.Load(path, isInPool, isInstance, isAsync: false, poolWarmupCount: warmUpCount,
            resType: resourceType)?.MainObject;
    }

    /// <summary>Loads an asset of a content package.</summary>
    public EngineObject? Load(string packageName, string assetName, bool isInstance = false, bool isInPool = false, int warmUpCount = 0)
    {
        if (assetName.AsSpan().ContainsAny('/', '\\')) assetName = FilePathHelper.GetFileNameWithoutExtension(assetName);
        if (TakeFromPool(assetName, ref isInstance, ref isInPool, warmUpCount) is { } pooled) return pooled;
        var asset = AssetBundleManager.Instance.LoadAsset<EngineObject>(packageName, assetName);
        return isInstance ? Copy(asset, assetName, isInPool, warmUpCount) : asset;
    }

    /// <summary>Loads several assets; the first one's name decides whether they are copied.</summary>
    public Dictionary<string, EngineObject?> Load(AssetBundleBatch[] assets, bool isInstance =
        false, bool isInPool = false, int warmUpCount = 0,
        EResType resourceType = EResType.AssetType_Default)
    {
        Decide(assets, ref isInstance, ref isInPool);
        return LoaderManager.Instance.LoadBatchAsset(assets, isInPool, isInstance, isAsync: false,
            poolWarmupCount: warmUpCount, resType: resourceType).LoadAssertList;
    }

    /// <summary>
    /// Loads an asset of a content package in the background; the name has neither folder nor extension. The callback gets
    /// none when the load failed, and doesn't come when its owner, <paramref name="asyncObject"/>, is gone.
    /// </summary>
    public void LoadAsync(string packageName, string assetName, ObjectLoadComplete? callback, object? asyncObject =
        null, bool isInstance = false,
        bool isInPool = false, int warmUpCount = 0)
    {
        if (callback is null)
        {
            LogCtrl.Error("异步加载没有设置回调！！！");
            return;
        }
        if (TakeFromPool(assetName, ref isInstance, ref isInPool, warmUpCount) is { } pooled)
        {
            callback(assetName, pooled);
            return;
        }
        var request = new AssetBundleAsyncData
        {
            AssetBundleName = packageName, AssetName = assetName, Callback = callback,
            IsInPool = isInPool, IsInstance = isInstance, WarmUpCount = warmUpCount,
        };
        AssetBundleManager.Instance.LoadAssetAsync(packageName, assetName, asset => Finish(request, asset), asyncObject ?? callback.Target);
    }

    /// <summary>Withdrawn: only packages load in the background.</summary>
    public void LoadAsync(string path, ObjectLoadComplete? callback, object? asyncObject = null, bool isInstance =
        false, bool isInPool = false,
        int warmUpCount = 0, EResType resourceType = EResType.AssetType_Default) =>
        LogCtrl.Error("这个方法已经弃用啦~~~~~~~ 如果你看到了这个 请刷新特效！");

    /// <summary>Loads several assets in the background and calls back once, when all are there.</summary>
    public void LoadAsync(AssetBundleBatch[] assets, BatchComplete? callback, object? asyncObject, bool isInstance =
        false, bool isInPool = false,
        int warmUpCount = 0, EResType resourceType = EResType.AssetType_Default, params object?[] parameters)
    {
        if (callback is null)
        {
            LogCtrl.Error("异步加载没有设置回调！！！");
            return;
        }
        Decide(assets, ref isInstance, ref isInPool);
        LoaderManager.Instance.LoadBatchAsset(assets, isInPool, isInstance, isAsync: true, asyncObject,
            callback, warmUpCount, resourceType, parameters);
    }

    /// <summary>Gives a copy back: to its pool, or to its end.</summary>
    public void Delete(Node? obj, bool isImmediate = false) => PoolManager.Instance.Despawn(obj, isImmediate);

    void Finish(AssetBundleAsyncData request, EngineObject? asset) =>
        request.Callback!(request.AssetName, request.IsInstance
            ? Copy(asset, request.AssetName, request.IsInPool, request.WarmUpCount)
            : asset);

    static void Decide(AssetBundleBatch[] assets, ref bool isInstance, ref bool isInPool)
    {
        bool copied = (isInstance || isInPool) && assets.Length > 0 && Instance.IsResourceInstance(assets[0].AssetName);
        (isInstance, isInPool) = (copied, copied && isInPool);
    }

    /// <summary>Settles what becomes of the asset, and gives a parked copy if there is one.</summary>
    Node? TakeFromPool(string name, ref bool isInstance, ref bool isInPool, int warmUpCount)
    {
        bool copied = (isInstance || isInPool) && IsResourceInstance(name);
        (isInstance, isInPool) = (copied, copied && isInPool);
        return copied ? PoolManager.Instance.Spawn(name, Vector3.Zero, Quaternion.Identity, warmUpCount) : null;
    }

    /// <summary>Scene objects are copied; textures, sounds and texts are shared.</summary>
    EngineObject? Copy(EngineObject? asset, string name, bool isInPool, int warmUpCount)
    {
        if (asset is not Node original) return asset;
        var copy = ResourcesInstance(original);
        if (isInPool) PoolManager.Instance.Cache(copy, name, warmUpCount);
        return copy;
    }
}
