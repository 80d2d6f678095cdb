using Lua;

/// <summary>
/// The scripts of the package that the update brought. With game.hotfix one of them replaces an operation for the scripts
/// that call it; the program's own calls stay as they are.
/// </summary>
public sealed partial class LuaManager
{
    const string folder = "Assets/LuaScripts/", suffix = ".lua.txt";

    /// <summary>A script with this call runs at the start; all others are there to be required.</summary>
    const string marker = "game.hotfix";

    /// <summary>Runs the package's scripts in its order. One that fails is logged, and the next has its turn.</summary>
    public void DoHotFix()
    {
        Env.ModuleLoader = new Modules();
        if (!IsVerified()) return;
        if (Scripts is not { } scripts)
        {
            Log.Error($"No script of {ResourceAssetbundleDefine.PKG_LUA_HOTFIX} runs: it isn't loaded.");
            return;
        }
        foreach (var script in scripts.LoadAll<TextAsset>())
        {
            if (!script.Text.Contains(marker)) continue;
            try { Run(script.Text); }
            catch (Exception e) { Log.Error($"The script {script.Name} failed: {e.Message}"); }
        }
    }

    /// <summary>The bytes of a module by the name under which scripts require it; none for an unknown one.</summary>
    public static byte[]? luaCustomLoader(ref string filepath)
    {
        string path = folder + filepath + suffix;
        return Scripts is { } scripts && scripts.Entries.Any(e => e.Path == path) ? scripts.LoadPath<TextAsset>(path)?.Bytes : null;
    }

    static Package? Scripts => AssetBundleManager.Instance.GetLoadedAssetBundle(ResourceAssetbundleDefine.PKG_LUA_HOTFIX)?.AB;

    /// <summary>Whether the package is byte for byte the one that the version file names.</summary>
    static bool IsVerified()
    {
        string name = ResourceAssetbundleDefine.PKG_LUA_HOTFIX;
        var item = ResourcesManager.Instance.CurrentVersionInfo?.FindItem(name);
        if (item is not null && PackageCheck.IsWhole(PackageFolder.Local(name), item)) return true;
        Log.Error($"No script of {name} runs: it isn't the one that the version file names.");
        return false;
    }

    sealed class Modules : ILuaModuleLoader
    {
        public bool Exists(string moduleName) => luaCustomLoader(ref moduleName) is not null;

        public ValueTask<LuaModule> LoadAsync(string moduleName, CancellationToken cancellationToken = default) =>
            new(new LuaModule(moduleName, luaCustomLoader(ref moduleName)!));
    }
}
