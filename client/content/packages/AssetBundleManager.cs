/// <summary>
/// Keeps content packages open as long as somebody needs them. A direct load counts once, however often it is repeated;
/// each package that needs another adds one to that one; at zero a package closes with all that was loaded from it.
/// </summary>
public sealed partial class AssetBundleManager : ComponentSingleton<AssetBundleManager>
{
    readonly Dictionary<string, LoadedAssetBundle> dictLoadedBundles = [];
    readonly Dictionary<string, AssetBundleAsyncLoader> dictLoadingFiles = [];
    readonly Dictionary<string, List<string>> dictDependencies = [];

    public List<string> ActiveVariants { get; set; } = [];

    /// <summary>Opens a package and those it needs before this call returns, also when it is being read at this moment.</summary>
    public void LoadAssetBundle(string name)
    {
        if (dictLoadedBundles.ContainsKey(name)) return;
        if (dictLoadingFiles.ContainsKey(name))
        {
            foreach (string other in dictDependencies.GetValueOrDefault(name, [])) OpenNow(other);      // they are counted already
            OpenNow(name);
        }
        else if (OpenNow(name)) LoadDependencies(name, isAsync: false);
    }

    /// <summary>Opens a package and those it needs in the background. The callback also comes after a failure.</summary>
    public void LoadAssetBundleAsync(string name, Action? callback = null)
    {
        if (dictLoadedBundles.ContainsKey(name)) callback?.Invoke();
        else if (dictLoadingFiles.TryGetValue(name, out var loader)) loader.Callback += callback;
        else
        {
            dictLoadingFiles[name] = new(Package.OpenAsync(PackageFolder.Local(name)), callback);
            LoadDependencies(name, isAsync: true);
        }
    }

    /// <summary>Takes one from the package's count and from those it was loaded with.</summary>
    public void UnloadAssetBundle(string name)
    {
        Release(name);
        if (!dictDependencies.Remove(name, out var needed)) return;
        foreach (string other in needed) Release(other);
    }

    /// <summary>An open package; none while one that it needs is missing.</summary>
    public LoadedAssetBundle? GetLoadedAssetBundle(string name)
    {
        if (!dictLoadedBundles.TryGetValue(name, out var bundle)) return null;
        return dictDependencies.TryGetValue(name, out var needed) && !needed.TrueForAll(dictLoadedBundles.ContainsKey) ? null : bundle;
    }

    public bool IsContainsAssetBundle(string name) => dictLoadedBundles.ContainsKey(name);

    /// <summary>Asset work waits while packages are read, and batches wait for single assets.</summary>
    public override void OnUpdate(float deltaTime)
    {
        TakeInPackages();
        LoadSingleAssets();
        if (lsInProgressOperations.Count == 0) LoadFirstBatch();
    }

    void LoadDependencies(string name, bool isAsync)
    {
        if (ResourcesManager.Instance.CurrentVersionInfo is not { } version)
        {
            LogCtrl.Error("本地版本文件为空！");
            return;
        }
        var needed = version.GetDepend(name);
        if (needed.Count == 0) return;
        dictDependencies[name] = needed;
        foreach (string other in needed)
        {
            if (dictLoadedBundles.TryGetValue(other, out var bundle)) bundle.ReferenceCount++;
            else
            {
                if (dictLoadingFiles.TryGetValue(other, out var loader)) loader.ReferenceCount++;
                else if (isAsync) dictLoadingFiles[other] = new(Package.OpenAsync(PackageFolder.Local(other)), null);
                if (!isAsync) OpenNow(other);
            }
        }
    }

    /// <summary>Opens a package for somebody who can't wait. A read of it that is under way only tells those who wait for it.</summary>
    bool OpenNow(string name)
    {
        if (dictLoadedBundles.ContainsKey(name)) return true;
        if (Package.Open(PackageFolder.Local(name)) is not { } package) return false;
        dictLoadingFiles.Remove(name, out var late);
        dictLoadedBundles[name] = new(package, late?.ReferenceCount ?? 1);
        if (late is not null) late.Request.Finished += () =>
        {
            late.Request.Package?.Close();
            late.Callback?.Invoke();
        };
        return true;
    }

    void Release(string name)
    {
        if (GetLoadedAssetBundle(name) is not { } bundle || --bundle.ReferenceCount > 0) return;
        bundle.AB.Close();
        dictLoadedBundles.Remove(name);
        GiveUpLoadsFrom(name);
        Log.Debug("成功移除了AB：" + name);
    }

    void TakeInPackages()
    {
        if (dictLoadingFiles.Count == 0) return;
        foreach (var (name, loader) in dictLoadingFiles.Where(l => l.Value.Request.Done).ToArray())
        {
            if (!dictLoadingFiles.Remove(name)) continue;       // a callback could not wait for it
            if (loader.Request.Package is { } package) dictLoadedBundles[name] = new(package, loader.ReferenceCount);
            else Log.Error(name + "是一个不合法的AssetBundle");
            loader.Callback?.Invoke();
        }
    }
}
