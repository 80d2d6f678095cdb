using System.Diagnostics;
using Engine;
using Engine.Raylib;
using Server;

// Unless LAMPLIT_SERVER names web services elsewhere, the game's servers run in this process; the game only knows their address.
string elsewhere = Environment.GetEnvironmentVariable("LAMPLIT_SERVER") ?? "";
using var server = elsewhere == "" ? GameServer.Start(folder: Path.Combine(App.DataFolder, "server")) : null;
DeviceSettings.Current = new() { WebAddress = server?.Web.Address ?? elsewhere.TrimEnd('/') + "/" };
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
