using System.Collections.Concurrent;

namespace com.quarn.common.message;

/// <summary>The number of each message class: that of the same name.</summary>
public static class MessageNumbers
{
    static readonly ConcurrentDictionary<Type, MessageID> numbers = [];

    /// <summary>Also for a message that was made with its constructor and carries no number itself.</summary>
    public static MessageID Of(PacketDistributed message) => numbers.GetOrAdd(message.GetType(), type => Enum.Parse<MessageID>(type.Name));
}
