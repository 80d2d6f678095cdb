namespace Engine;

/// <summary>The components that templates can name: those of the engine and of every assembly that uses it.</summary>
public static class ComponentTypes
{
    static readonly Lazy<Dictionary<string, List<Type>>> byName = new(Collect);

    /// <summary>The type of that name; none if there is none. Of several in different rooms, templates can't name any.</summary>
    public static Type? Find(string name) => byName.Value.GetValueOrDefault(name) is [var type] ? type : null;

    public static IEnumerable<string> Names => byName.Value.Keys;

    static Dictionary<string, List<Type>> Collect()
    {
        var engine = typeof(Component).Assembly;
        var found = new Dictionary<string, List<Type>>();
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
        {
            if (assembly != engine && !assembly.GetReferencedAssemblies().Any(a => a.Name == engine.GetName().Name)) continue;
            foreach (var type in assembly.GetTypes())
            {
                if (type.IsAbstract || type.ContainsGenericParameters || !type.IsSubclassOf(typeof(Component))
                    || type.GetConstructor([]) is null) continue;
                if (!found.TryGetValue(type.Name, out var same)) found[type.Name] = same = [];
                same.Add(type);
            }
        }
        return found;
    }
}
