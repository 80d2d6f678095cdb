namespace Karvell.Net;

/// <summary>Handles one kind of server message.</summary>
public delegate void MsgPBCallbackDelegate<T>(int msgId, T data) where T : PacketDistributed;
