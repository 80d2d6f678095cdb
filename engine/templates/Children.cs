/*
 * Fills fields marked with ChildAttribute by searching a node tree, or only reports what is
 * missing. Bind and the public Faults share one private pass: with an owner it sets the fields and
 * lets found components bind their own children, without one it only collects faults. The marked
 * fields of a type are read by reflection and then kept in known for later calls.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>Finds the children that a class names with <see cref="ChildAttribute"/>.</summary>
public static class Children
{
    static readonly ConcurrentDictionary<Type, (FieldInfo Field, ChildAttribute Child)[]> known = new();

    /// <summary>Sets the owner's fields from what hangs below a node. A missing child is logged, and its field stays as it is.</summary>
    public static void Bind(object owner, Node node)
    {
        if (!AreNamedBy(owner.GetType())) return;
        foreach (string fault in Faults(owner.GetType(), node, owner)) Log.Error(fault);
    }

    /// <summary>The node at a path, whose first part may stand at any depth.</summary>
    public static Node? Find(Node node, string path) => (Node?)Find(node, path, typeof(Node));

    /// <summary>Whether a class names any children.</summary>
    public static bool AreNamedBy(Type type) => Of(type).Length > 0;

    /// <summary>What a class needs and a node doesn't have, in words.</summary>
    public static IEnumerable<string> Faults(Type type, Node node) => Faults(type, node, null);

    static List<string> Faults(Type type, Node node, object? owner)
    {
        var faults = new List<string>();
        foreach (var (field, child) in Of(type))
        {
            var wanted = field.FieldType;
            object? found = wanted.IsArray ? FindAll(node, child, wanted.GetElementType()!) : Find(node, child.Path, wanted);
            // FindAll never returns null, so for arrays an empty one means missing. The field then
            // keeps its value, and only a child that isn't Optional becomes a fault.
            if (found is null or Array { Length: 0 })
            {
                string component = wanted == typeof(Node) ? "" : $" with a {(wanted.GetElementType() ?? wanted).Name}";
                if (!child.Optional) faults.Add($"{type.Name}.{field.Name} needs \"{child.Path}\"{component} in {node.Name}.");
                continue;
            }
            if (owner is null) continue;
            field.SetValue(owner, found);
            (found as Component)?.BindChildren();
        }
        return faults;
    }

    static Array FindAll(Node node, ChildAttribute child, Type type)
    {
        // Without {0}, children that lack the wanted component are dropped, so the array can be
        // shorter than the parent's list of children.
        var found = child.Path.Contains("{0}") ? Counted(node, child, type).ToList()
            : Find(node, child.Path, typeof(Node)) is Node parent ? parent.Children.Select(c => Pick(c, type))
                .OfType<object>().ToList() : [];
        var array = Array.CreateInstance(type, found.Count);
        for (int i = 0; i < found.Count; i++) array.SetValue(found[i], i);
        return array;
    }

    static IEnumerable<object> Counted(Node node, ChildAttribute child, Type type)
    {
        // Stops at the first gap: with First 1 and children slot1, slot2 and slot4, the path
        // slot{0} gives two.
        for (int number = child.First; Find(node, string.Format(null, child.Path, number), type) is { } found; number++) yield return found;
    }

    static object? Find(Node node, string path, Type type)
    {
        // The node itself is tried first, then each child's whole subtree in turn, so a deep match
        // under an earlier child beats a shallow one under a later child. A path that leads to a
        // node without the component doesn't end the search.
        if (node.Find(path) is { } there && Pick(there, type) is { } found) return found;
        foreach (var child in node.Children)
            if (Find(child, path, type) is { } deeper) return deeper;
        return null;
    }

    static object? Pick(Node node, Type type) => type == typeof(Node) ? node : node.Components.FirstOrDefault(type.IsInstanceOfType);

    static (FieldInfo, ChildAttribute)[] Of(Type type) => known.GetOrAdd(type, static t =>
    {
        // GetFields leaves out the private fields of base classes, so each class up the chain is
        // asked for just those it declares.
        var found = new List<(FieldInfo, ChildAttribute)>();
        for (var c = t; c is not null; c = c.BaseType)
            foreach (var field in
                c.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (field.GetCustomAttribute<ChildAttribute>() is { } child) found.Add((field, child));
        return [.. found];
    });
}
