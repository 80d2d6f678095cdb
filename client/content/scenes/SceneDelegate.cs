namespace Karvell.Common.Resource;

/// <summary>A scene load has ended; the arguments are the caller's own.</summary>
public delegate void SceneDelegate(string sceneName, bool success, object?[]? args);

/// <summary>A scene that is wanted.</summary>
public sealed record SceneAssetbundleLoader(string AssetBundleName, string SceneName, SceneDelegate? CompleteFun, object?[]? Args);
