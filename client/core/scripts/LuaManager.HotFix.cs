using Lua;

/// <summary>The scripts that correct the program, from the package that the update brought.</summary>
public sealed partial class LuaManager
{
    const string folder = "Assets/LuaScripts/", suffix = ".lua.txt";

    /// <summary>A script with this call corrects something and runs at the start; all others are there to be required.</summary>
    const string marker = "game.hotfix";

    /// <summary>Runs the package's scripts in its order. One that fails is logged, and the next has its turn.</summary>
    public void DoHotFix()
    {
        Env.ModuleLoader = new Modules();
        if (!IsVerified() || Scripts is not { } scripts) return;
        foreach (var script in scripts.LoadAll<TextAsset>())
        {
            if (!script.Text.Contains(marker)) continue;
            try { Run(script.Text); }
            catch (Exception e) { LogCtrl.Error($"The script {script.Name} failed: {e.Message}"); }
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
        const string name = "pkg_lua_hotfix.dud";
        string file = Path.Combine(AppConst.GetDataPath(), name);
        if (ResourcesManager.Instance.CurrentVersionInfo?.FindItem(name) is { } item && File.Exists(file)
            && PackageCheck.TailCrc(file) == item.CRC && PackageCheck.Hash(file) == item.Hash) return true;
        LogCtrl.Error($"No script of {name} runs: it isn't the one that the version file names.");
        return false;
    }

    sealed class Modules : ILuaModuleLoader
    {
        public bool Exists(string moduleName) => luaCustomLoader(ref moduleName) is not null;

        public ValueTask<LuaModule> LoadAsync(string moduleName, CancellationToken cancellationToken = default) =>
            new(new LuaModule(moduleName, luaCustomLoader(ref moduleName)!));
    }
}
