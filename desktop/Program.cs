using Engine;
using Engine.Raylib;

Runtime.Start(RaylibDevices.Open("灯火长路 · The Lamplit Road", 1280, 720));
Package.Open(Path.Combine(App.InstallFolder, "dud", "pkg_scenefile_denglu.dud"));
Scenes.Load("Scene_DengLu");
for (double last = 0, now = 0; !Runtime.Quitting; last = now)
{
    now = Environment.TickCount64 / 1000.0;
    Runtime.Frame((float)(last == 0 ? 0 : now - last));
}
Runtime.Stop();
RaylibDevices.Close();
