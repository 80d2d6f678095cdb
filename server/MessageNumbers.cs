using System.Collections.Concurrent;
using com.quarn.common.message;

namespace Server;

/// <summary>The number of each message class: that of the same name.</summary>
static class MessageNumbers
{
    static readonly ConcurrentDictionary<Type, MessageID> numbers = [];

    public static MessageID Of(PacketDistributed message) => numbers.GetOrAdd(message.GetType(), type => Enum.Parse<MessageID>(type.Name));
}
