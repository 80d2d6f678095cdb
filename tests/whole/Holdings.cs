/*
 * Walks breadth-first through the client's objects by reflection, starting from its static fields.
 * Now takes one thing after another from a queue, PartsOf names what each leads to, and IsFollowed
 * decides where the walk goes on. As the first way to an object is the one kept, it is one with
 * the fewest steps. The result itself holds the objects, so they stay alive as long as it does.
 */
using System.Reflection;

namespace Tests.Whole;

/// <summary>
/// Finds the objects of the game that its static fields keep alive: managers, modules, listeners, and all that they hold.
/// </summary>
static class Holdings
{
    /// <summary>
    /// Private fields of a base type don't show up on the derived one, so each type is asked for
    /// its own alone and Lineage supplies the bases.
    /// </summary>
    const BindingFlags own = BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic;

    static readonly Assembly client = typeof(Game).Assembly, protocol = typeof(com.quarn.common.message.ChatInfo).Assembly;

    /// <summary>Each with the way to it.</summary>
    public static Dictionary<object, string> Now()
    {
        var found = new Dictionary<object, string>(ReferenceEqualityComparer.Instance);
        var waiting = new Queue<(object? Thing, string Way)>(Roots()
            .Select(root => (root.GetValue(null), $"{root.DeclaringType}.{root.Name}")));
        while (waiting.TryDequeue(out var next))
        {
            // TryAdd comes last, so that only followed things are stored; its refusal of a known
            // object is what ends cycles.
            if (next.Thing is not { } thing || !IsFollowed(thing) || !found.TryAdd(thing, next.Way)) continue;
            foreach (var (part, name) in PartsOf(thing)) waiting.Enqueue((part, next.Way + name));
        }
        // Structs, arrays and library collections were only passages to the client's own objects.
        return found.Where(one => one.Key.GetType() is { IsClass: true, IsArray: false } type && IsOurs(type))
            .ToDictionary(one => one.Key, one => one.Value, ReferenceEqualityComparer.Instance);
    }

    /// <summary>The paths of web content are left alone: reading them would fix them to this test's folder.</summary>
    static IEnumerable<FieldInfo> Roots() => client.GetTypes().Where(type => type != typeof(Karvell.Common.Load.WWWPathManager))
        .SelectMany(Lineage).Distinct().Where(type => IsOurs(type) && !type.ContainsGenericParameters)
        .SelectMany(type => type.GetFields(own | BindingFlags.Static)).Where(field => !field.FieldType.IsValueType);

    /// <summary>
    /// A delegate leads to its targets, which is how listeners are found. Fields inside library
    /// types add nothing to the way, so an item of a list in field "rows" reads ".rows".
    /// </summary>
    static IEnumerable<(object?, string)> PartsOf(object thing) => thing switch
    {
        Delegate call => call.GetInvocationList().Select(one => (one.Target, $" > {one.Method.Name}")),
        Array all => all.GetType().GetElementType()!.IsPrimitive ? [] : all.Cast<object?>().Select(item => (item, "")),
        _ => Lineage(thing.GetType()).SelectMany(type => type.GetFields(own | BindingFlags.Instance))
            .Where(field => !field.FieldType.IsPrimitive)
            .Select(field => (field.GetValue(thing), IsOurs(field.DeclaringType!) ? $".{field.Name}" : "")),
    };

    /// <summary>Rows of tables belong to nobody.</summary>
    static bool IsFollowed(object thing) => thing is not (BasePrototype or Enum)
        && (thing is Delegate or Array or System.Runtime.CompilerServices.ITuple
            || IsOurs(thing.GetType()) || thing.GetType().Namespace?.StartsWith("System.Collections") == true);

    static bool IsOurs(Type type) => type.Assembly == client || type.Assembly == protocol;

    static IEnumerable<Type> Lineage(Type? type)
    {
        for (; type is not null; type = type.BaseType) yield return type;
    }
}
