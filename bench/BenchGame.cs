using System.Numerics;
using Engine;
using Tests.ClientRoom.World;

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

    /// <summary>The city, with the player in it and the plates over all heads.</summary>
    public void EnterCity(Vector3 place)
    {
        Package.Open(Path.Combine(AppConst.GetDataPath(), "pkg_scenefile_richu.dud"));
        for (var load = Scenes.Load("Scene_RiChu"); !load.Done;) Runtime.Frame(.02f);
        UIControlCenter.UIManager.OpenUI(EnumUIType.HeadUI);
        Runtime.Frame(.02f);
        Runtime.Frame(.02f);
        EntityManager.Instance.CreateUser(Records.Player(1, place));
    }

    public void Dispose()
    {
        Runtime.Stop();
        Directory.Delete(folder, true);
    }
}
