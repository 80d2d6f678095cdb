/// <summary>One asset, or a batch of them, that somebody waits for.</summary>
public sealed class AssetBundleAsyncLoadOperation(params AssetBundleBatch[] entries)
{
    readonly List<(Action<EngineObject?> Call, object? Owner)> callbacks = [];
    Action<EngineObject?[]>? batchCallback;

    public IReadOnlyList<AssetBundleBatch> LoadBatches { get; } = entries;

    /// <summary>What is being loaded for it at the moment.</summary>
    public AssetLoad<EngineObject>? Request { get; set; }

    /// <summary>The entry of a batch that is loaded now.</summary>
    public int CurrentBatchIndex { get; set; }

    /// <summary>A batch's assets so far, in the order of its entries; those that are missing are left out.</summary>
    public List<EngineObject> Assets { get; } = [];

    public AssetBundleBatch Current => LoadBatches[CurrentBatchIndex];

    public void AddCallback(Action<EngineObject?>? callback, object? owner = null)
    {
        if (callback is not null) callbacks.Add((callback, owner ?? callback.Target));
    }

    public void AddBatchCallback(Action<EngineObject?[]>? callback) => batchCallback = callback ?? batchCallback;

    /// <summary>Hands the asset, or none after a failure, to all whose owner still exists.</summary>
    public void ExecuteCallback(EngineObject? asset)
    {
        foreach (var (callback, owner) in callbacks)
            if (Callbacks.Lives(owner)) Callbacks.Run(() => callback(asset));
    }

    public void ExecuteBatchCallback() => Callbacks.Run(() => batchCallback?.Invoke([.. Assets]));
}
