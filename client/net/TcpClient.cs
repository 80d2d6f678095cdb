using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;

/// <summary>
/// The one connection to a game server. It reads on a thread of its own, and tells of its beginning and end on the main
/// thread, in the frame after they happened.
/// </summary>
public sealed class TcpClient
{
    const int readLength = 1024 * 1024;

    static int receiveThreadId;

    readonly Lock gate = new();             // guards the three fields below where several change together
    volatile Socket? _socket;
    volatile ConnectionStatus _status;
    bool? unreportedResult;
    int ownPort, askedInFrame;

    /// <summary>Small messages come in crowds; a short pause after each read takes them together.</summary>
    public static bool ReadsInCrowds { get; set; } = true;

    public ConnectionStatus Status => _status;

    public bool IsConnected => _status == ConnectionStatus.CONNECTED && _socket is { Connected: true };

    /// <summary>The port at this end; 0 without a connection.</summary>
    public int Port => _status == ConnectionStatus.CONNECTED ? ownPort : 0;

    public Action<bool>? ConnectedNotify { get; set; }

    public Action? ConnectionClosedNotify { get; set; }

    /// <summary>
    /// Hears every read of a connection, on its receive thread. A connection keeps the one that was set when it was asked for.
    /// </summary>
    public DataProcess? OnReceiveDataNotify { get; set; }

    /// <summary>Ends the connection there is and begins another; <see cref="ConnectedNotify"/> tells how it went.</summary>
    public void Connect(string ip, int port)
    {
        Close();
        askedInFrame = Clock.Frame;
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        lock (gate) (_socket, _status) = (socket, ConnectionStatus.TRY_CONNECTING);
        LogCtrl.Debug("BeginConnect");
        _ = FinishConnect(socket, ip, port, OnReceiveDataNotify);
    }

    /// <summary>Ends the connection or the attempt. Any thread may call it; none is waited for.</summary>
    public void Close() => End(null);

    /// <summary>Sends one frame; false when it is lost. Frames arrive in the order of the calls.</summary>
    public bool SendData(byte[]? buf, int dataSize, MessageID messageID)
    {
        bool isTrying = _status == ConnectionStatus.TRY_CONNECTING;     // read first: the attempt may succeed at any moment
        if (_socket is not { Connected: true } socket)
        {
            LogCtrl.Error("!socket.Connected");
            if (!isTrying) Close();        // an attempt goes on: somebody waits to hear how it went
            return false;
        }
        if (buf is null || dataSize <= 0)
        {
            LogCtrl.Error("buf == null || dataSize <= 0");
            return false;
        }
        if (LogCtrl.IsDebug) LogCtrl.Warn("发送消息 {0}", messageID);
        try
        {
            var sending = socket.SendAsync(buf, SocketFlags.None, CancellationToken.None);
            if (sending.IsCompleted) sending.GetAwaiter().GetResult();
            else _ = FinishSend(sending);
            return true;
        }
        catch (Exception e) when (e is ObjectDisposedException
            or SocketException { SocketErrorCode: SocketError.Shutdown or SocketError.ConnectionReset or SocketError.ConnectionAborted
                or SocketError.OperationAborted })
        {
            // The line ended between the question and the sending: the same as if it had ended a moment earlier.
            LogCtrl.Error("!socket.Connected");
            Close();
            return false;
        }
        catch (Exception e)
        {
            Log.Error(e.Message);
            Close();
            throw;
        }
    }

    /// <summary>Tells what has changed since the last frame.</summary>
    public void DoFrameUpdate()
    {
        if (Clock.Frame == askedInFrame) return;
        bool? result;
        lock (gate) (result, unreportedResult) = (unreportedResult, null);
        if (result is { } connected) ConnectedNotify?.Invoke(connected);

        lock (gate)
        {
            if (_socket is not null || _status == ConnectionStatus.NONE) return;
            _status = ConnectionStatus.NONE;
        }
        ConnectionClosedNotify?.Invoke();
    }

    /// <summary>Replaces a host name by its address, an IPv6 one if there is any; what can't be resolved stays.</summary>
    public static void ChangeIPV6(ref string hostIp, int hostPort)
    {
        Log.Debug($"ChangeIPV6 : {hostIp}\t{hostPort}");
        try
        {
            var addresses = Dns.GetHostAddresses(hostIp);
            var address = addresses.FirstOrDefault(a => a.AddressFamily == AddressFamily.InterNetworkV6)
                ?? addresses.FirstOrDefault(a => a.AddressFamily == AddressFamily.InterNetwork);
            if (address is null)
            {
                Log.Error("解析不出ip地址");
                return;
            }
            hostIp = address.ToString();
            Log.Debug($"{(address.AddressFamily == AddressFamily.InterNetworkV6 ? "ipv6" : "ipv4")} ip: {hostIp} port: {hostPort}");
        }
        catch (Exception e) { Log.Error($"Dns.GetHostAddresses exception : {e}"); }
    }

    async Task FinishConnect(Socket socket, string ip, int port, DataProcess? receiver)
    {
        string? failure = null;
        try { await socket.ConnectAsync(ip, port).ConfigureAwait(false); }
        catch (Exception e) { failure = e.Message; }
        if (failure is not null && _socket == socket) Log.Error($"{ip}:{port}: {failure}");
        lock (gate)
        {
            if (_socket != socket) return;      // closed or replaced in the meantime
            if (failure is null) ownPort = ((IPEndPoint)socket.LocalEndPoint!).Port;
            _status = failure is null ? ConnectionStatus.CONNECTED : ConnectionStatus.CONNECT_FAILED;
            unreportedResult = failure is null;
        }
        if (failure is null)
            new Thread(() => Receive(socket, receiver)) { IsBackground = true, Name = $"receive {receiveThreadId++}" }.Start();
    }

    static async Task FinishSend(ValueTask<int> sending)
    {
        try { await sending.ConfigureAwait(false); }
        catch (Exception e) { Log.Error($"Send Message Failed: {e}"); }
    }

    void Receive(Socket socket, DataProcess? receiver)
    {
        try
        {
            var buffer = new byte[readLength];
            while (socket.Receive(buffer) is > 0 and var length)
            {
                if (LogCtrl.IsDebug) LogCtrl.Warn($"接受消息 {length} {BinaryPrimitives.ReadInt32BigEndian(buffer)}");
                if (_socket != socket) return;
                if (receiver?.Invoke(buffer, length) == false) throw new InvalidDataException("Invalid package length!");
                if (ReadsInCrowds) Thread.Sleep(1);
            }
        }
        catch (Exception e)
        {
            if (_socket == socket) Log.Error(e.Message);
        }
        End(socket);
    }

    /// <summary>Ends a connection if it is still there; null stands for whichever is there, and drops the news of its beginning.</summary>
    void End(Socket? socket)
    {
        lock (gate)
        {
            if (socket is null) (socket, unreportedResult) = (_socket, null);
            if (socket is null || _socket != socket) return;
            (_socket, _status) = (null, ConnectionStatus.CLOSED);
        }
        try { socket.Shutdown(SocketShutdown.Both); }
        catch (SocketException) { }         // it was never connected, or the other side was faster
        socket.Dispose();
    }
}
