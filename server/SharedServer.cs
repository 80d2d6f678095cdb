using System.Net;
using System.Net.Sockets;

namespace Server;

/// <summary>
/// One server for all windows that play from the same folder. Whoever holds the folder's lock runs it; the others join it,
/// and when it ends one of them starts it again on the same ports.
/// </summary>
public sealed class SharedServer : IDisposable
{
    static readonly TimeSpan pause = TimeSpan.FromMilliseconds(100);

    readonly ServerSettings settings;
    readonly string folder;
    readonly ManualResetEventSlim ended = new();
    Thread? heir;
    FileStream? claim;

    SharedServer(ServerSettings settings) => (this.settings, folder) = (settings, Path.GetFullPath(settings.Folder!));

    /// <summary>Where the web services are; it stays the same when another window takes over.</summary>
    public string Address { get; private set; } = "";

    /// <summary>None while another window runs it.</summary>
    public GameServer? Own { get; private set; }

    /// <summary>Whether it hands out this program's own packages; the window that runs it may be another version of the game.</summary>
    public bool HasOurContent { get; private set; } = true;

    /// <summary>The window that ran it has closed, and for some seconds no other could be started. This one tries on.</summary>
    public event Action<Exception>? Missing;

    string PortsFile => Path.Combine(folder, "ports");

    /// <exception cref="UnwritableFolderException">No server can run from that folder.</exception>
    /// <exception cref="TimeoutException">Another window holds the folder, but its server doesn't answer.</exception>
    public static SharedServer Join(ServerSettings settings)
    {
        var shared = new SharedServer(settings);
        Database.RequireWritable(shared.folder);
        for (var patience = Task.Delay(TimeSpan.FromSeconds(15)); !patience.IsCompleted; Thread.Sleep(pause))
            if (shared.TryRun([]) || shared.TryJoin()) return shared;       // else the other window is just starting, or ending
        throw new TimeoutException($"Another window holds {shared.folder}, but its server doesn't answer. Close it and start again.");
    }

    public void Dispose()
    {
        ended.Set();
        heir?.Join();
        Own?.Dispose();
        claim?.Dispose();
    }

    bool TryRun(int[] ports)
    {
        try { claim ??= File.Open(Path.Combine(folder, "server.lock"), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None); }
        catch (IOException) { return false; }
        catch (UnauthorizedAccessException e) { throw new UnwritableFolderException(folder, e); }
        try
        {
            WritePorts([]);
            Own = GameServer.Start(settings with { Ports = ports });
        }
        catch
        {
            claim.Dispose();        // another window may have more luck
            claim = null;
            throw;
        }
        Address = Own.Web.Address;
        WritePorts(Own.Ports);
        return true;
    }

    /// <summary>For the other windows. Without the file this one plays all the same.</summary>
    void WritePorts(int[] ports)
    {
        try
        {
            if (ports is []) File.Delete(PortsFile);
            else
            {
                File.WriteAllText(PortsFile + ".new", string.Join(',', ports));
                File.Move(PortsFile + ".new", PortsFile, overwrite: true);
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            settings.Log($"No other window can join this one: {e.Message}");
        }
    }

    bool TryJoin()
    {
        int[] ports;
        try
        {
            ports = Columns.Read<int[]>(File.ReadAllText(PortsFile));
            using var knock = new TcpClient();
            knock.Connect(IPAddress.Loopback, ports[0]);
            Address = WebServer.AddressOf(ports[0]);
            HasOurContent = Content.IsOurs(Address);
        }
        catch (Exception) { return false; }     // whatever lies there, it leads to no server
        heir = new(() => Inherit(ports)) { IsBackground = true, Name = "server heir" };
        heir.Start();
        return true;
    }

    void Inherit(int[] ports)
    {
        const int patience = 5;
        var longPause = TimeSpan.FromSeconds(1);
        int faults = 0;
        while (!ended.Wait(faults == 0 ? pause : longPause))
        {
            try
            {
                if (TryRun(ports)) return;
            }
            catch (Exception e)
            {
                if (++faults != patience) continue;
                settings.Log($"The first window's server has ended, and can't be started again here yet: {e.Message}");
                Missing?.Invoke(e);
            }
        }
    }
}
