/// <summary>The one handler of each message number; the last one registered counts.</summary>
public static class MessageDataFactory
{
    public delegate void DoMsgCallbackDelegate(PacketDistributed data);

    /// <summary>
    /// There is no lock, so registering and dispatching belong on one thread.
    /// </summary>
    static readonly Dictionary<int, DoMsgCallbackDelegate> _messageDispatcheMap = [];

    /// <summary>The numbers that have a handler.</summary>
    public static IEnumerable<int> Handled => _messageDispatcheMap.Keys;

    public static void RegisterDeserializeDataType<T>(int messageId, MsgPBCallbackDelegate<T> receiveHandle) where T : PacketDistributed
    {
        // A negative number is passed over without a log.
        if (messageId < 0) return;
        _messageDispatcheMap[messageId] = data =>
        {
            // The cast stands inside the try, so a message of another type than T is logged just
            // as a handler's own exception is, and neither reaches the dispatcher's caller.
            try { receiveHandle(messageId, (T)data); }
            catch (Exception e) { Log.Error($"msgId={messageId},callback error={e}"); }
        };
    }

    /// <summary>
    /// Runs the handler before it returns, on the caller's thread; a number without a handler is
    /// logged and its message dropped.
    /// </summary>
    public static void DispatcherMessageData(int messageId, PacketDistributed msgData)
    {
        if (!_messageDispatcheMap.TryGetValue(messageId, out var handle))
        {
            Log.Error($"ignore unknown message,messageId={messageId}");
            return;
        }
        if (LogCtrl.IsDebug) LogCtrl.Warn("分发消息 {0}", msgData.GetType());
        handle(msgData);
    }
}
