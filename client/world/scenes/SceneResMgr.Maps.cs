namespace Karvell.Common.Resource;

public sealed partial class SceneResMgr
{
    /// <summary>Opens the package with a map's data, before this call returns, and lets go of the last map's.</summary>
    public void LoadSceneAssetbundle(SceneMapPrototype smp)
    {
        if (smp.PrototypeId == mCurrentSceneId && AssetBundleManager.Instance.IsContainsAssetBundle(mapDataPackage)) return;
        // A package that also holds the scene goes with the scene.
        if (mapDataPackage.Length > 0 && mapDataPackage != mCurrentAssetbundleName)
            AssetBundleManager.Instance.UnloadAssetBundle(mapDataPackage);
        (mCurrentSceneId, mapDataPackage) = (smp.PrototypeId, smp.AssetBundleName);
        if (mapDataPackage.Length > 0) AssetBundleManager.Instance.LoadAssetBundle(mapDataPackage);
    }
}
