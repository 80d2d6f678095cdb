/*
 * Walks an object by reflection and yields each value in a member marked with a
 * ReferenceAttribute, also from the records it holds. Of asks MembersOf which members matter and
 * Values for their single values; a value from an unmarked member is a record, on which Of calls
 * itself. MembersOf and HoldsReferences call each other to sort types, with a shared cache.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Builder;

/// <summary>Finds everything that a row names, also in the records that it holds.</summary>
static class References
{
    static readonly ConcurrentDictionary<Type, List<(MemberInfo Member, ReferenceAttribute? Reference)>> known = new();

    public static IEnumerable<(MemberInfo Member, ReferenceAttribute Reference, object Named)> Of(object owner)
    {
        foreach (var (member, reference) in MembersOf(owner.GetType()))
            foreach (object value in
                Values(member is PropertyInfo property ? property.GetValue(owner) : ((FieldInfo)member).GetValue(owner)))
                if (reference is not null) yield return (member, reference, value);
                else foreach (var inner in Of(value)) yield return inner;
    }

    /// <summary>
    /// The order of the cases matters: a string is also a list of characters and a dictionary a
    /// list of pairs, so both must come before IEnumerable.
    /// </summary>
    static IEnumerable<object> Values(object? value) => value switch
    {
        null => [],
        string => [value],
        IDictionary pairs => pairs.Keys.Cast<object>(),
        IEnumerable list => list.Cast<object>(),
        _ => [value],
    };

    /// <summary>Those that name something, and those that hold records which do.</summary>
    static List<(MemberInfo, ReferenceAttribute?)> MembersOf(Type type)
    {
        if (known.TryGetValue(type, out var members)) return members;
        known[type] = members = [];         // at once, for a type that holds its own kind
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        // Reflection doesn't give a base class's private members for a derived type, so each level
        // is asked for its own, and DeclaredOnly keeps inherited ones from coming twice.
        for (var level = type; level is not null && level != typeof(object); level = level.BaseType)
            foreach (var member in level.GetMembers(own).Where(m => m is FieldInfo or PropertyInfo { GetMethod: not null }))
            {
                var reference = member.GetCustomAttribute<ReferenceAttribute>();
                if (reference is not null || HoldsReferences(member)) members.Add((member, reference));
            }
        return members;
    }

    static bool HoldsReferences(MemberInfo member)
    {
        // Only properties lead to records, since an auto-property's backing field would give the
        // same record again.
        if (member is not PropertyInfo { PropertyType: var type }) return false;
        if (type.IsGenericType) type = type.GetGenericArguments()[^1];
        return type.IsClass && type.Assembly == typeof(BasePrototype).Assembly && !type.IsSubclassOf(typeof(BasePrototype))
            && MembersOf(type).Count > 0;
    }
}
