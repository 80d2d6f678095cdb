using System.Runtime.ExceptionServices;
using System.Runtime.InteropServices;
using Engine;
using Engine.Hardware;
using Server;

const string title = "灯火长路 · The Lamplit Road";

// Without an address elsewhere the game's servers run in the window that came first; the game only knows their address.
var settings = DeviceSettings.FromEnvironment();
if (!settings.ShowLog) Log.Least = LogLevel.Warning;
Words.ReadsChinese = () => Engine.UI.Fonts.Language.StartsWith("zh");
string data = App.DataFolder;
OwnerOnly.Begin(data);
int frames = Environment.CurrentManagedThreadId;
ExceptionHandling.SetUnhandledExceptionHandler(Survives);
var joining = Task.Run(() => settings.WebAddress == "" ? SharedServer.Join(ServerSettings.ForPlay(Path.Combine(data, "server"))) : null);
using var window = WindowFolder.Take(data);
App.DataFolder = window.Path;
Game.SpeakLike(Path.Combine(data, "store.json"));
WarmUp.PrepareFirstScreen();
using var lamp = typeof(WindowFolder).Assembly.GetManifestResourceStream("lamp.ico");
try { Runtime.Start(RealDevices.Open(title, 1280, 720, fits: true, lamp)); }
catch (NoWindowException e)
{
    Log.Error(e.Message);
    if (OperatingSystem.IsWindows()) e.ShowBox(title);       // the published program has no terminal
    return 1;
}
using var interrupted = EndWellAt(PosixSignal.SIGINT);
using var terminated = EndWellAt(PosixSignal.SIGTERM);
using var hungUp = EndWellAt(PosixSignal.SIGHUP);
DeviceSettings.Current = settings;
DeviceSettings.Settled = joining.ContinueWith(joined => DeviceSettings.Current = Settle(joined), TaskScheduler.Default);
SystemSettingManager.Instance.IsTouchOperator = true;       // who has a mouse expects a click to walk, until he switches it off
var game = FirstScene.Open();
game.StartRoutine(WarmUp.BeginAtLogin());
game.StartRoutine(Trouble.Watch());
long begin = Clock.Machine.GetTimestamp();
for (double last = 0, now = 0; !Runtime.Quitting; last = now)
{
    now = Clock.Machine.GetElapsedTime(begin).TotalSeconds;
    Runtime.Frame((float)(now - last));
}
game.DestroyNow();      // before its screens: those that are open may have something to store
Runtime.Stop();
RealDevices.Close();
EndServer();
return 0;

// Ctrl+C in the terminal, or the end of the session, saves like the closed window does. The second time it can't wait.
static PosixSignalRegistration EndWellAt(PosixSignal signal) => PosixSignalRegistration.Create(signal, static order =>
{
    order.Cancel = !Runtime.Quitting;
    Runtime.Quit();
});

// It starts while the window opens. What keeps it from that is told on the first screen.
DeviceSettings Settle(Task<SharedServer?> joined)
{
    if (joined.Exception?.InnerException is { } fault)
    {
        Log.Error(fault.Message);
        var (tip, path) = fault switch
        {
            NewerCharactersException newer => (ResourceStringDefine.NEWER_CHARACTERS, newer.Folder),
            UnwritableFolderException unwritable => (ResourceStringDefine.CANT_WRITE, unwritable.Folder),
            TimeoutException => (ResourceStringDefine.SILENT_WINDOW, ""),
            _ => (ResourceStringDefine.NO_SERVER, fault.Message),
        };
        return settings with { StartTip = tip, StartTipPath = path };
    }
    if (joined.Result is not { } server) return settings;
    server.Missing += static _ => Trouble.Tell(ResourceStringDefine.SERVER_ENDED);
    var own = settings with { WebAddress = server.Address, Till = true, UseUpdate = settings.UseUpdate && server.HasOurContent };
    if (server.Own?.Damage is not { } damage) return own;
    int loss = damage.HasCopy ? ResourceStringDefine.CHARACTERS_RESTORED : ResourceStringDefine.CHARACTERS_LOST;
    return own with { StartTip = loss, StartTipPath = damage.File };
}

// Who closes the window while it still starts doesn't wait for long.
void EndServer()
{
    var patience = TimeSpan.FromSeconds(5);
    if (Task.WaitAny([joining], patience) == 0 && joining.IsCompletedSuccessfully) joining.Result?.Dispose();
}

// Only the frames' own thread takes the program with it.
bool Survives(Exception fault)
{
    Log.Error($"A thread has ended: {fault}");
    Trouble.Tell(ResourceStringDefine.PART_FAILED);
    return Environment.CurrentManagedThreadId != frames;
}
