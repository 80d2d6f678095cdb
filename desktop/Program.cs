using System.Diagnostics;
using Engine;
using Engine.Raylib;
using Server;

// Without an address elsewhere the game's servers run in this process; the game only knows their address.
var settings = DeviceSettings.FromEnvironment();
if (!settings.ShowLog) Log.Least = LogLevel.Warning;
using var server = settings.WebAddress == "" ? GameServer.Start(ServerSettings.ForPlay(Path.Combine(App.DataFolder, "server"))) : null;
DeviceSettings.Current = server is null ? settings : settings with { WebAddress = server.Web.Address };
Runtime.Start(RaylibDevices.Open("灯火长路 · The Lamplit Road", 1280, 720));
FirstScene.Open();
var watch = Stopwatch.StartNew();
for (double last = 0, now = 0; !Runtime.Quitting; last = now)
{
    now = watch.Elapsed.TotalSeconds;
    Runtime.Frame((float)(now - last));
}
Runtime.Stop();
RaylibDevices.Close();
