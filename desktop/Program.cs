using System.Diagnostics;
using Engine;
using Engine.Raylib;
using Server;

// The game's servers run in this process; the game itself only knows their address.
using var server = GameServer.Start();
DeviceSettings.Current = new() { WebAddress = server.Web.Address };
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
