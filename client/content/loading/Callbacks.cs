using System.Collections.Concurrent;
using System.Reflection;

/// <summary>Calls back those who wait for an asset.</summary>
public static class Callbacks
{
    static readonly ConcurrentDictionary<Type, FieldInfo?> outerObjects = new();

    /// <summary>Makes a call whose failure must not keep the others from theirs.</summary>
    public static void Run(Action call)
    {
        try { call(); }
        catch (Exception e) { LogCtrl.Error(e.ToString()); }
    }

    /// <summary>False for a callback of a destroyed object, and for one that belongs to no object at all.</summary>
    public static bool OwnerLives(this Delegate callback)
    {
        object? owner = callback.Target;
        // A lambda that also uses local variables belongs to an object of the compiler's, which knows the one it was written in.
        if (owner is not null && outerObjects.GetOrAdd(owner.GetType(), FindOuter) is { } outer) owner = outer.GetValue(owner);
        return owner is not (null or EngineObject { Destroyed: true });
    }

    static FieldInfo? FindOuter(Type type) =>
        type.Name.StartsWith("<>c", StringComparison.Ordinal) ? type.GetFields().FirstOrDefault(f => f.Name.EndsWith("__this", StringComparison.Ordinal)) : null;
}
