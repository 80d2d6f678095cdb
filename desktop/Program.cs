using System.Runtime.InteropServices;
using Engine;
using Engine.Hardware;
using Server;

// Without an address elsewhere the game's servers run in the window that came first; the game only knows their address.
var settings = DeviceSettings.FromEnvironment();
if (!settings.ShowLog) Log.Least = LogLevel.Warning;
Words.ReadsChinese = () => Engine.UI.Fonts.Language.StartsWith("zh");
string data = App.DataFolder;
OwnerOnly.Begin(data);
var joining = Task.Run(() => settings.WebAddress == "" ? SharedServer.Join(ServerSettings.ForPlay(Path.Combine(data, "server"))) : null);
using var window = WindowFolder.Take(data);
App.DataFolder = window.Path;
Game.SpeakLike(Path.Combine(data, "store.json"));
WarmUp.PrepareFirstScreen();
try { Runtime.Start(RealDevices.Open("灯火长路 · The Lamplit Road", 1280, 720, fits: true)); }
catch (NoWindowException e)
{
    Log.Error(e.Message);
    return 1;
}
using var interrupted = EndWellAt(PosixSignal.SIGINT);
using var terminated = EndWellAt(PosixSignal.SIGTERM);
using var hungUp = EndWellAt(PosixSignal.SIGHUP);
using var server = AwaitServer();       // it has started while the window opened
DeviceSettings.Current = server is null ? settings
    : settings with { WebAddress = server.Address, Till = true, UseUpdate = settings.UseUpdate && server.HasOurContent };
SystemSettingManager.Instance.IsTouchOperator = true;       // who has a mouse expects a click to walk, until he switches it off
var game = FirstScene.Open();
game.StartRoutine(WarmUp.BeginAtLogin());
long begin = Clock.Machine.GetTimestamp();
for (double last = 0, now = 0; !Runtime.Quitting; last = now)
{
    now = Clock.Machine.GetElapsedTime(begin).TotalSeconds;
    Runtime.Frame((float)(now - last));
}
game.DestroyNow();      // before its screens: those that are open may have something to store
Runtime.Stop();
RealDevices.Close();
return 0;

// Ctrl+C in the terminal, or the end of the session, saves like the closed window does. The second time it can't wait.
static PosixSignalRegistration EndWellAt(PosixSignal signal) => PosixSignalRegistration.Create(signal, static order =>
{
    order.Cancel = !Runtime.Quitting;
    Runtime.Quit();
});

// The first screen tells the player of a folder that takes nothing.
SharedServer? AwaitServer()
{
    try { return joining.GetAwaiter().GetResult(); }
    catch (UnwritableFolderException e)
    {
        Log.Error(e.Message);
        settings = settings with { UnwritableFolder = e.Folder, HasNewerCharacters = e is NewerCharactersException };
        return null;
    }
}
