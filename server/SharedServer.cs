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

    string PortsFile => Path.Combine(folder, "ports");

    /// <exception cref="UnwritableFolderException">No server can run from that folder.</exception>
    public static SharedServer Join(ServerSettings settings)
    {
        const int mostTries = 300;
        var shared = new SharedServer(settings);
        Database.RequireWritable(shared.folder);
        for (int tries = 0; tries < mostTries; tries++)
        {
            if (shared.TryRun([]) || shared.TryJoin()) return shared;
            Thread.Sleep(pause);        // the other window is just starting, or ending
        }
        throw new IOException($"Another window holds {shared.folder}, but its server doesn't answer. Close it and start again.");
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
            File.Delete(PortsFile);
            Own = GameServer.Start(settings with { Ports = ports });
        }
        catch
        {
            claim.Dispose();        // another window may have more luck
            throw;
        }
        Address = Own.Web.Address;
        try
        {
            File.WriteAllText(PortsFile + ".new", string.Join(',', Own.Ports));
            File.Move(PortsFile + ".new", PortsFile);
        }
        catch (IOException e) { settings.Log($"No other window can join this one: {e.Message}"); }
        return true;
    }

    bool TryJoin()
    {
        int[] ports;
        try
        {
            ports = Columns.Read<int[]>(File.ReadAllText(PortsFile));
            using var knock = new TcpClient();
            knock.Connect(IPAddress.Loopback, ports[0]);
        }
        catch (Exception e) when (e is IOException or SocketException) { return false; }
        Address = WebServer.AddressOf(ports[0]);
        HasOurContent = Content.IsOurs(Address);
        heir = new(() => Inherit(ports)) { IsBackground = true, Name = "server heir" };
        heir.Start();
        return true;
    }

    void Inherit(int[] ports)
    {
        try
        {
            while (!ended.Wait(pause) && !TryRun(ports)) { }
        }
        catch (Exception e) when (e is SocketException or HttpListenerException or UnwritableFolderException)
        {
            settings.Log($"The first window's server has ended and can't be started again here ({e.Message}). Start the game anew.");
        }
    }
}
