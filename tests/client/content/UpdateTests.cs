using System.Diagnostics;
using Engine;
using Server;

namespace Tests.ClientRoom.Content;

public sealed class UpdateTests : IDisposable
{
    readonly TestContent content = new();
    readonly GameServer server = GameServer.Start();
    readonly List<string> boxes = [];
    TestGame? game;

    public UpdateTests()
    {
        foreach (string folder in (string[])[content.Packaged, Served])
        {
            content.Package(folder, "pkg_config.dud", ["text table"]);
            content.Package(folder, "pkg_font.dud", ["text font"], ballast: 300_000);
            content.Package(folder, "pkg_shader.dud", ["text shader"]);
        }
        server.Web.Share("content", Served);
        Change("pkg_font.dud", "new font");
    }

    string Served => content["served"];

    static ResourcesManager Resources => ResourcesManager.Instance;

    public void Dispose()
    {
        game?.Dispose();
        server.Dispose();
        content.Dispose();
    }

    /// <summary>The server gets another content of a package.</summary>
    void Change(string package, string text) => content.Package(Served, package, ["text " + text], ballast: 400_000);

    TestGame Start(Func<DeviceSettings, DeviceSettings>? change = null)
    {
        game?.Dispose();
        boxes.Clear();
        var settings = new DeviceSettings { WebAddress = server.Web.Address };
        game = TestGame.Start(change?.Invoke(settings) ?? settings);
        MessageController.Instance.RemoveAllNotification();
        SingletonManager.InitFirst();
        MessageController.Instance.AddNotification(NotificationNames.UPDATE_ERROR_WINDOW, box => boxes.Add((string)box.Content!));
        MessageController.Instance.AddNotification(NotificationNames.UPDATE_NO_WIFI_DOWNLOAD, _ => Resources.StartDownloadUpdate());
        Resources.InitUpdateTips();
        Resources.StartCheck();
        return game;
    }

    void Finish()
    {
        game!.Until(() => Resources.CurrentStatus is EnumUpdateStatus.FINISH or EnumUpdateStatus.UPDATE_ERROR || boxes.Count > 0);
    }

    void AssertFresh()
    {
        Assert.Equal((EnumUpdateStatus.FINISH, 0), (Resources.CurrentStatus, boxes.Count));
        var (here, there) = (content.Version(content.Downloaded), content.Version(Served));
        Assert.Equal(there.ConfigVersion, here.ConfigVersion);
        Assert.Equal(there.ItemList.Select(i => i.Name + i.Hash), here.ItemList.Select(i => i.Name + i.Hash));
        foreach (var item in here.ItemList) Assert.Equal(item.Hash, PackageCheck.Hash(Path.Combine(content.Downloaded, item.Name)));
    }

    [Fact]
    public void A_first_start_lays_packages_down_and_fetches_what_is_newer()
    {
        Start();
        Finish();
        AssertFresh();
        var watch = Stopwatch.StartNew();
        Start();
        Finish();
        AssertFresh();
        Assert.InRange(watch.ElapsedMilliseconds, 0, 500);
    }
}
