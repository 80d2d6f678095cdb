/// <summary>The way to the game servers: features register one handler per message, and send their requests.</summary>
public sealed partial class NetManager : Singleton<NetManager>
{
    /// <summary>Seconds between two heartbeats while all is well.</summary>
    public const float heartbeatTimeNormal = 6;

    /// <summary>Seconds between two heartbeats now; shorter while the login flow tries to get the connection back.</summary>
    public static float heartbeatTime = heartbeatTimeNormal;

    /// <summary>The longest frame that can arrive.</summary>
    public static readonly int ReceiveLen = WireFrame.MaxLength;

    public delegate bool HandleReturnCodeDelegate(int returnCode, object[] arams);

    /// <summary>Hears, on the main thread, with which code the server refused a message; its number is the first parameter.</summary>
    public static HandleReturnCodeDelegate? HandleReturnCode;

    readonly ISimpleNet m_NetClient = new SimpleClient();

    public NetManager() => Register<GCPushErrorMsg>(handleErrorMsg);

    public NetSendDelegate? netSendDelegate { get => m_NetClient.DoNetSend; set => m_NetClient.DoNetSend = value; }

    /// <summary>The port at this end of the connection, and how many frames went each way over it.</summary>
    public (int Port, int Sent, int Arrived) Traffic => m_NetClient.Traffic;

    /// <summary>An attempt to connect is under way.</summary>
    public bool IsConnecting => m_NetClient.IsConnecting;

    /// <summary>Leaves the server there is for another one; the callback tells on the main thread whether it answered.</summary>
    public void Connect(string host, int port, Action<bool>? onConnected) => m_NetClient.Connect(host, port, onConnected);

    /// <summary>Ends the connection without calling the disconnect callback.</summary>
    public void DisConnect(int timeout = 0)
    {
        RegisterDisconnectDelegate(null);
        m_NetClient.DisConnect(timeout);
    }

    /// <summary>Whatever the server still says or does no longer counts; the game's own last words reach it.</summary>
    public void StopListening() => m_NetClient.StopListening();

    /// <summary>What to call when the connection ends otherwise than by <see cref="DisConnect"/>.</summary>
    public void RegisterDisconnectDelegate(Action? func) => m_NetClient.OnDisconnected = func;

    public void Send(PacketDistributed data) => m_NetClient.Send(data);

    public void Register<T>(MessageID msgId, MsgPBCallbackDelegate<T> callback) where T : PacketDistributed =>
        m_NetClient.Register((int)msgId, callback);

    /// <summary>For a handler that needn't be told the number, which is the one of the message's class.</summary>
    public void Register<T>(Action<T> handler) where T : PacketDistributed =>
        Register<T>(Enum.Parse<MessageID>(typeof(T).Name), (_, message) => handler(message));

    /// <summary>Whether the result field of a reply says that all went well.</summary>
    public static bool ResultSuccess(int result) => result == 1;

    public override void On_Update(float ElapsedSeconds) => m_NetClient.UpdateNetwork(ElapsedSeconds);

    public override void On_Destroy()
    {
        m_NetClient.DisConnect(0);
        base.On_Destroy();
    }

    internal static void Refused(int messageId, int returnCode)
    {
        try { HandleReturnCode?.Invoke(returnCode, [messageId]); }
        catch (Exception e) { Log.Error($"msgId={messageId},callback error={e}"); }
    }
}
