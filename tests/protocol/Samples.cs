/*
 * Builds test messages by reflection, so that a new message needs no code here. Filled creates an
 * empty message for an id; Fill walks its field names in number order, sets or adds what Value
 * draws, and comes back through Value for nested messages. The draws come from the caller's one
 * Random, so the same seed and order of calls give the same messages.
 */
using System.Reflection;
using com.quarn.common.message;

namespace Tests.Protocol;

/// <summary>Messages filled with random values, the awkward ones often.</summary>
static class Samples
{
    static readonly long[] numbers = [0, 1, -1, 127, 128, int.MinValue, int.MaxValue, long.MinValue, long.MaxValue];
    /// <summary>
    /// In UTF-8 the last two take 130 and 129 bytes, just past 127, where a length prefix grows to
    /// two bytes.
    /// </summary>
    static readonly string[] texts = ["", "a", "灯火长路", "🏮", new('x', 130), new('路', 43)];

    public static PacketDistributed Filled(MessageID id, Random random) => Fill(PacketDistributed.CreatePacket(id)!, random);

    /// <summary>The schema's names of a message's fields, in the order of their numbers.</summary>
    public static IEnumerable<string> Fields(Type type) =>
        from constant in type.GetFields(BindingFlags.Public | BindingFlags.Static)
        orderby (int)constant.GetRawConstantValue()!
        select constant.Name[..^"FieldNumber".Length];

    public static string Upper(string name) => char.ToUpperInvariant(name[0]) + name[1..];

    static PacketDistributed Fill(PacketDistributed message, Random random)
    {
        var type = message.GetType();
        foreach (string name in Fields(type))
            if (type.GetProperty(Upper(name)) is { } value)
            {
                if (random.Next(4) > 0) value.SetValue(message, Value(value.PropertyType, random));
            }
            else
            {
                // Without a property of its plain name a field is repeated, and gets none to three
                // elements.
                var add = type.GetMethod("Add" + Upper(name))!;
                for (int i = random.Next(4); i > 0; i--) add.Invoke(message, [Value(add.GetParameters()[0].ParameterType, random)]);
            }
        return message;
    }

    static object Value(Type type, Random random)
    {
        if (type == typeof(string)) return texts[random.Next(texts.Length)];
        if (type.IsSubclassOf(typeof(PacketDistributed))) return Fill((PacketDistributed)Activator.CreateInstance(type)!, random);
        // The shift by 0 to 63 bits gives small numbers as good a chance as huge ones.
        long number = random.Next(2) == 0 ? numbers[random.Next(numbers.Length)] : random.NextInt64() >> random.Next(64);
        return type == typeof(int) ? (object)(int)number : number;
    }
}
