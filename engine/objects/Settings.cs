/*
 * Finds the marked fields and properties of a type by reflection, once per type, and wraps each in
 * an accessor that reads and writes it on any instance. Node.Copy first builds the whole new tree
 * and a map from old objects to new ones, then has each setting carry its value across. Values
 * that hold references pass through Counterpart, which consults that map and calls back into
 * Settings.Of for plain classes, so nested data is copied to any depth.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>The settings of each component type, and of the plain classes that lists in them hold; looked up once.</summary>
public static class Settings
{
    static readonly ConcurrentDictionary<Type, Setting[]> known = new();

    /// <summary>
    /// All settings of a type, those of its base types first; one that a type overrides counts once, where it comes from.
    /// </summary>
    public static IReadOnlyList<Setting> Of(Type type) => known.GetOrAdd(type, static t =>
    {
        var chain = new Stack<Type>();
        // Pushed from derived to base, so the stack hands out the base type first: for C : B : A
        // the order is A, B, C.
        for (var c = t; c is not null && c != typeof(object); c = c.BaseType) chain.Push(c);
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        // With inherit false, an override that does not repeat the attribute is skipped, and the
        // base declaration stands for it.
        return [.. chain.SelectMany(c => c.GetMembers(own)).Where(m => m.IsDefined(typeof(SettingAttribute), inherit: false))
            .Select(Setting.Create)];
    });
}

/// <summary>One setting of a type.</summary>
public abstract class Setting(MemberInfo member, Type type)
{
    public string Name { get; } = member.Name;

    /// <summary>What the code says about it.</summary>
    public MemberInfo Member { get; } = member;

    public Type Type { get; } = type;

    public abstract void Set(object owner, object? value);
    internal abstract void Copy(object from, object to, Dictionary<EngineObject, EngineObject> copies);

    internal static Setting Create(MemberInfo member)
    {
        var type = member is PropertyInfo p ? p.PropertyType : ((FieldInfo)member).FieldType;
        // The owner is the declaring type, not the type asked for, so the accessor also fits
        // instances of derived types.
        return (Setting)Activator.CreateInstance(typeof(Typed<,>).MakeGenericType(member.DeclaringType!, type), member)!;
    }

    sealed class Typed<TOwner, TValue> : Setting where TOwner : class
    {
        readonly Func<TOwner, TValue> get;
        readonly Action<TOwner, TValue> set;

        public Typed(MemberInfo member) : base(member, typeof(TValue))
        {
            if (member is PropertyInfo property)
            {
                get = property.GetMethod!.CreateDelegate<Func<TOwner, TValue>>();
                set = (property.SetMethod
                    ?? throw new InvalidOperationException($"The setting {typeof(TOwner).Name}.{member.Name} has no setter."))
                    .CreateDelegate<Action<TOwner, TValue>>();
            }
            else
            {
                var field = (FieldInfo)member;
                get = owner => (TValue)field.GetValue(owner)!;
                set = (owner, value) => field.SetValue(owner, value);
            }
        }

        public override void Set(object owner, object? value) => set((TOwner)owner, (TValue)value!);

        internal override void Copy(object from, object to, Dictionary<EngineObject, EngineObject> copies)
        {
            var value = get((TOwner)from);
            // Value types and strings go over as they are, including references inside a struct.
            if (!typeof(TValue).IsValueType && typeof(TValue) != typeof(string)) value = (TValue)Counterpart(value, copies)!;
            set((TOwner)to, value);
        }
    }

    /// <summary>
    /// References into the copied tree lead into the copy; lists, and things with settings of their own, are copied with it.
    /// </summary>
    static object? Counterpart(object? value, Dictionary<EngineObject, EngineObject> copies)
    {
        // The order matters: an engine object must be looked up before its own settings could make
        // it a twin, and an array is also an IList but can't grow through Add.
        switch (value)
        {
            // A node outside the copied tree is not in the map, so both copies refer to the same
            // one.
            case EngineObject original: return copies.GetValueOrDefault(original, original);
            case Array array:
                var copy = (Array)array.Clone();
                // Clone has already copied value elements; references still need their
                // counterparts.
                if (!array.GetType().GetElementType()!.IsValueType)
                    for (int i = 0; i < copy.Length; i++) copy.SetValue(Counterpart(copy.GetValue(i), copies), i);
                return copy;
            case IList list when list.GetType().IsGenericType:
                var items = (IList)Activator.CreateInstance(list.GetType())!;
                foreach (object? item in list) items.Add(Counterpart(item, copies));
                return items;
            case not null and not string when Settings.Of(value.GetType()) is { Count: > 0 } settings:
                object twin = Activator.CreateInstance(value.GetType())!;
                foreach (var setting in settings) setting.Copy(value, twin, copies);
                return twin;
            // Null, strings and objects without settings end here; such an object is then shared
            // with the original.
            default: return value;
        }
    }
}
