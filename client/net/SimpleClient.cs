/// <summary>
/// The game's connection in messages: encodes and sends them, and hands those that arrived to their handlers once a frame.
/// </summary>
public sealed class SimpleClient : ISimpleNet
{
    readonly TcpClient m_TcpClient = new();
    /// <summary>
    /// Each Connect puts a new reader here, so the reference also tells one connection from the
    /// next.
    /// </summary>
    FrameReader received = new();
    int sent;
    Action<bool>? m_OnConnctedNotify;

    public SimpleClient()
    {
        m_TcpClient.ConnectedNotify = OnConnected;
        m_TcpClient.ConnectionClosedNotify = OnConnectionClosed;
    }

    /// <summary>The connection is up and its messages reach their handlers.</summary>
    public bool IsActive { get; private set; }

    /// <summary>
    /// Both counts begin again at zero with each Connect.
    /// </summary>
    public (int Port, int Sent, int Arrived) Traffic => (m_TcpClient.Port, sent, received.Count);

    public bool IsConnecting => m_TcpClient.Status == ConnectionStatus.TRY_CONNECTING;

    public Action? OnDisconnected { get; set; }

    public NetSendDelegate? DoNetSend { get; set; }

    public void Connect(string host, int port, Action<bool>? onConnected)
    {
        // Also stops a Dispatch loop that is still running when a message handler calls Connect.
        IsActive = false;
        m_OnConnctedNotify = onConnected;
        (received, sent) = (new FrameReader(), 0);
        // Must be set before the call below, which captures it for the new receive thread; a late
        // read of the old connection then still goes to the old reader.
        m_TcpClient.OnReceiveDataNotify = received.DoReceiveDataFromNet;
        m_TcpClient.Connect(host, port);
    }

    public void DisConnect(int timeout)
    {
        // OnDisconnected stays set, so the next DoFrameUpdate still leads to it unless the caller
        // cleared it first, as NetManager.DisConnect does.
        IsActive = false;
        m_TcpClient.Close();
    }

    /// <summary>
    /// The socket stays open, so Send still works while Dispatch hands out nothing more.
    /// </summary>
    public void StopListening() => (IsActive, OnDisconnected) = (false, null);

    public void Send(PacketDistributed data)
    {
        var number = MessageNumbers.Of(data);
        var frame = Packet.Encode((int)number, data, ServerDataType.protobuf, isHeader: true);
        if (m_TcpClient.SendData(frame, frame.Length, number)) sent++;
    }

    public void Register<T>(int msgId, MsgPBCallbackDelegate<T> callback) where T : PacketDistributed =>
        MessageDataFactory.RegisterDeserializeDataType(msgId, callback);

    public void UpdateNetwork(float deltaTime)
    {
        // Comes first because it may report the new connection and set IsActive, which lets
        // Dispatch deliver in this same frame.
        m_TcpClient.DoFrameUpdate();
        Dispatch();
    }

    void OnConnected(bool isConnected)
    {
        // Set before the callback, which may itself call Connect and needs its false to last.
        IsActive = isConnected;
        m_OnConnctedNotify?.Invoke(isConnected);
    }

    void OnConnectionClosed()
    {
        var ended = received;
        Dispatch();                             // the server's last words before it hung up
        if (received != ended) return;          // one of them led to another server
        IsActive = false;
        OnDisconnected?.Invoke();
    }

    void Dispatch()
    {
        // Both fields are read afresh for each message, since a handler may disconnect or connect
        // elsewhere; a frame without a message goes on as a refusal with its code.
        while (IsActive && received.Next() is { Nothing: false } next)
            if (next.Message is { } message) MessageDataFactory.DispatcherMessageData(next.Number, message);
            else NetManager.Refused(next.Number, next.RetCode);
    }
}
