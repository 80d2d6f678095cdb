/*
 * Fills requests with random values by reflection. Make calls a message's own set_ and Add
 * methods, Value finds an argument for the parameter's type and returns to Make for nested
 * messages, and Number mixes extremes with ids from the tables and from around the sender. One
 * seeded Random makes all the choices, and files, methods and things are sorted first, so that
 * their order doesn't change what a seed gives.
 */
using System.Reflection;
using System.Xml.Linq;
using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

/// <summary>Makes requests that no honest client sends: fields missing, extreme, or with real ids in the wrong places.</summary>
sealed class Nonsense(int seed, Func<Player> sender)
{
    /// <summary>
    /// int.MaxValue / 2 + 1 is 1,073,741,824, the smallest int whose double no longer fits into an
    /// int.
    /// </summary>
    static readonly long[] extremes = [-1, int.MinValue, int.MaxValue, int.MaxValue / 2 + 1, 65_536, 10_000, long.MaxValue, long.MinValue];
    static readonly string[] texts =
        ["", " ", "0", "-1", "scene2", "{0}{9}", "[FF0000]x", "'; DROP TABLE documents; --", "\0\n", new('灯', 3000)];

    /// <summary>The ids of each table but those of texts.</summary>
    static readonly long[][] tables =
    [
        .. Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "tables")).Order()
            .Where(file => Path.GetFileNameWithoutExtension(file) is not ("Translate" or "Message" or "UILabelLanguagePrototype"))
            .Select(file => XElement.Load(file).Elements().Select(row => (long?)row.Attribute("id") ?? 0).ToArray())
            .Where(ids => ids.Length > 0),
    ];

    readonly Random random = new(seed);

    public PacketDistributed Make(Type type, int depth = 0)
    {
        const int deepest = 3;
        var message = (PacketDistributed)Activator.CreateInstance(type)!;
        // Ends the recursion for messages that contain their own kind: at depth 4 they stay empty.
        if (depth > deepest) return message;
        // Half of the positions lie near the player, moved by the same -3 to 3 on both axes, so
        // that some get past checks of distance.
        if (message is Vector3Info && random.Next(2) == 0)
            return (sender().Position + new System.Numerics.Vector2(random.Next(-3, 4))).ToWire();
        var methods = type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly);
        foreach (var method in methods.OrderBy(one => one.Name))
        {
            // A setter is left out once in six times, as only a draw of 0 gives 0. A list gets 30
            // entries once in five.
            int times =
                method.Name.StartsWith("set_") ? Math.Min(1, random.Next(6)) : method.Name.StartsWith("Add") ? Pick([0, 1, 1, 2, 30]) : 0;
            for (int i = 0; i < times; i++) method.Invoke(message, [Value(method.GetParameters()[0].ParameterType, depth)]);
        }
        return message;
    }

    object Value(Type type, int depth) =>
        type == typeof(int) ? (int)Number(isLong: false)
        : type == typeof(long) ? (object)Number(isLong: true)
        : type == typeof(string) ? Pick(texts)
        : Make(type, depth + 1);

    long Number(bool isLong)
    {
        var player = sender();
        var stacks = player.Kept<Bag>().Stacks;
        // A quarter are extremes. Where a guard fails, as with an empty bag, the draw falls
        // through to 0 to 3.
        return (random.Next(8), isLong) switch
        {
            (0 or 1, _) => Pick(extremes),
            (2 or 3, true) when player.Place is { } place => Pick(place.Things.OrderBy(player.DistanceTo).Take(8).ToArray()).Id,
            (4 or 5, true) when stacks.Count > 0 => stacks[random.Next(Math.Min(4, stacks.Count))].Pid,
            (2 or 3, false) => Pick(Pick(tables)),
            (4, false) => (long)Pick(Purse.Currencies),
            _ => random.Next(4),
        };
    }

    T Pick<T>(T[] choice) => choice[random.Next(choice.Length)];
}
