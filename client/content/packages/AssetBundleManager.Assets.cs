/// <summary>Single assets and batches of them.</summary>
public sealed partial class AssetBundleManager
{
    const int hurriedLoads = 8;

    readonly List<AssetBundleAsyncLoadOperation> lsInProgressOperations = [];
    readonly List<AssetBundleAsyncLoadOperation> lsBatchInProgressOperations = [];

    /// <summary>A picture covers the game: a long frame does no harm.</summary>
    public bool IsHurried { get; set; }

    /// <summary>Loads an asset at once, its package too if need be; none when there is no such asset.</summary>
    public T? LoadAsset<T>(string assetBundleName, string assetName) where T : EngineObject
    {
        if (string.IsNullOrEmpty(assetBundleName) || string.IsNullOrEmpty(assetName)) return null;
        if (GetLoadedAssetBundle(assetBundleName) is null)
        {
            Log.Error("还没有加载AssetBundle:" + assetBundleName);
            LoadAssetBundle(assetBundleName);
        }
        return GetLoadedAssetBundle(assetBundleName)?.AB.Load<T>(assetName);
    }

    /// <summary>A new copy of an asset that is a scene object.</summary>
    public Node? LoadAssetSyncWithInstantiate<T>(string assetbundleName, string assetName) where T : EngineObject =>
        ResourcesManager.Instance.ResourcesInstance(LoadAsset<T>(assetbundleName, assetName));

    /// <summary>Loads an asset in the background. After a failure the callback gets none.</summary>
    /// <param name="owner">The callback doesn't come when it is gone. A method knows its own; a lambda has to be given it.</param>
    public void LoadAssetAsync(string packageName, string assetName, Action<EngineObject?>? callback, object? owner = null)
    {
        string name = Utilities.GetFileNameWithoutExtension(assetName);
        var pending = lsInProgressOperations.Find(o => o.Current.AssetBundleName == packageName && o.Current.AssetName == name);
        if (pending is null)
        {
            LoadAssetBundleAsync(packageName);
            lsInProgressOperations.Add(pending = new(new AssetBundleBatch(packageName, name)));
        }
        pending.AddCallback(callback, owner);
    }

    /// <summary>Loads several assets one after the other; the callback gets those that exist.</summary>
    public void LoadAssetBatchAsync(AssetBundleBatch[] entries, Action<EngineObject?[]>? callback)
    {
        foreach (var entry in entries) LoadAssetBundleAsync(entry.AssetBundleName);
        var batch = new AssetBundleAsyncLoadOperation(entries);
        batch.AddBatchCallback(callback);
        lsBatchInProgressOperations.Add(batch);
    }

    /// <summary>Those who wait for an asset of a package that has closed get none.</summary>
    void GiveUpLoadsFrom(string packageName)
    {
        foreach (var operation in lsInProgressOperations.FindAll(o => o.Current.AssetBundleName == packageName))
        {
            lsInProgressOperations.Remove(operation);
            operation.ExecuteCallback(null);
        }
    }

    /// <summary>One after the other, so that no frame gets long; several at once while nobody sees the frames.</summary>
    void LoadSingleAssets()
    {
        while (dictLoadingFiles.Count == 0 && lsInProgressOperations is [var operation, ..])
        {
            operation.Request ??= Begin(operation.Current);
            if (operation.Request is { Done: false })
            {
                if (IsHurried) foreach (var next in lsInProgressOperations.Take(hurriedLoads)) next.Request ??= Find(next.Current);
                return;
            }
            lsInProgressOperations.RemoveAt(0);
            operation.ExecuteCallback(operation.Request?.Asset);
        }
    }

    void LoadFirstBatch()
    {
        if (dictLoadingFiles.Count > 0 || lsBatchInProgressOperations is not [var batch, ..] || batch.Request is { Done: false }) return;
        if (batch.Request is { } finished)
        {
            LogCtrl.Debug("加载完毕。");
            if (finished.Asset is { } asset) batch.Assets.Add(asset);
            batch.CurrentBatchIndex++;
        }
        for (; batch.CurrentBatchIndex < batch.LoadBatches.Count; batch.CurrentBatchIndex++)
            if ((batch.Request = Begin(batch.Current)) is not null)
            {
                LogCtrl.Debug("开始加载：" + batch.Current.AssetName);
                return;
            }
        LogCtrl.Debug("批次全部加载完毕");
        lsBatchInProgressOperations.RemoveAt(0);
        batch.ExecuteBatchCallback();
    }

    AssetLoad<EngineObject>? Begin(AssetBundleBatch wanted)
    {
        var load = Find(wanted);
        if (load is null) LogCtrl.Error("AssetBundle:{0}没有{1}素材！", wanted.AssetBundleName, wanted.AssetName);
        return load;
    }

    AssetLoad<EngineObject>? Find(AssetBundleBatch wanted) =>
        GetLoadedAssetBundle(wanted.AssetBundleName)?.AB is { } package && package.Contains(wanted.AssetName)
            ? package.LoadAsync<EngineObject>(wanted.AssetName)
            : null;
}
