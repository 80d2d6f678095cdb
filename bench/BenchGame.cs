using Engine;

namespace Bench;

/// <summary>A game without a window or a server, with its content and managers, in a folder that goes with it.</summary>
sealed class BenchGame : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public BenchGame()
    {
        App.DataFolder = folder;
        Runtime.Start(new());
        FirstScene.Open(static game => game.firstState = -1);
        ResourcesManager.Instance.StartCheck();
        while (ResourcesManager.Instance.CurrentStatus != EnumUpdateStatus.LOAD_SERVER_SWITCH) Runtime.Frame(.02f);
        foreach (var table in Package.Open(Path.Combine(AppConst.GetDataPath(), ResourceAssetbundleDefine.PKG_CONFIG))!.LoadAll<TextAsset>())
            PrototypeManager.Instance.LoadText(table.Name, table.Text);
        AssetBundleManager.Instance.LoadAtlas();
        SingletonManager.InitAll();
    }

    public void Dispose()
    {
        Runtime.Stop();
        Directory.Delete(folder, true);
    }
}
