namespace Karvell.Net;

/// <summary>What the game asks of its connection: send messages, and get those that arrive on the main thread.</summary>
public interface ISimpleNet
{
    /// <summary>Called when the connection has ended.</summary>
    Action? OnDisconnected { get; set; }

    /// <summary>Kept for whoever set it; sending doesn't call it.</summary>
    NetSendDelegate? DoNetSend { get; set; }

    (int Port, int Sent, int Arrived) Traffic { get; }

    bool IsConnecting { get; }

    void Connect(string host, int port, Action<bool>? onConnected);
    void DisConnect(int timeout);

    /// <summary>Hands on no more messages, nor the connection's end. It can still send.</summary>
    void StopListening();

    void Send(PacketDistributed data);
    void Register<T>(int msgId, MsgPBCallbackDelegate<T> callback) where T : PacketDistributed;
    void UpdateNetwork(float deltaTime);
}
