using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>The settings of each component type, looked up once.</summary>
public static class Settings
{
    static readonly ConcurrentDictionary<Type, Setting[]> known = new();

    /// <summary>All settings of a type, those of its base types first.</summary>
    public static IReadOnlyList<Setting> Of(Type type) => known.GetOrAdd(type, static t =>
    {
        var chain = new Stack<Type>();
        for (var c = t; c is not null && c != typeof(object); c = c.BaseType) chain.Push(c);
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        return [.. chain.SelectMany(c => c.GetMembers(own)).Where(m => m.IsDefined(typeof(SettingAttribute))).Select(Setting.Create)];
    });
}

/// <summary>One setting of a component type.</summary>
public abstract class Setting(string name, Type type)
{
    public string Name { get; } = name;
    public Type Type { get; } = type;

    public abstract object? Get(Component owner);
    public abstract void Set(Component owner, object? value);
    internal abstract void Copy(Component from, Component to, Dictionary<EngineObject, EngineObject> copies);

    internal static Setting Create(MemberInfo member)
    {
        var type = member is PropertyInfo p ? p.PropertyType : ((FieldInfo)member).FieldType;
        return (Setting)Activator.CreateInstance(typeof(Typed<,>).MakeGenericType(member.DeclaringType!, type), member)!;
    }

    sealed class Typed<TOwner, TValue> : Setting where TOwner : Component
    {
        readonly Func<TOwner, TValue> get;
        readonly Action<TOwner, TValue> set;

        public Typed(MemberInfo member) : base(member.Name, typeof(TValue))
        {
            if (member is PropertyInfo property)
            {
                get = property.GetMethod!.CreateDelegate<Func<TOwner, TValue>>();
                set = (property.SetMethod ?? throw new InvalidOperationException($"The setting {typeof(TOwner).Name}.{member.Name} has no setter."))
                    .CreateDelegate<Action<TOwner, TValue>>();
            }
            else
            {
                var field = (FieldInfo)member;
                get = owner => (TValue)field.GetValue(owner)!;
                set = (owner, value) => field.SetValue(owner, value);
            }
        }

        public override object? Get(Component owner) => get((TOwner)owner);
        public override void Set(Component owner, object? value) => set((TOwner)owner, (TValue)value!);

        internal override void Copy(Component from, Component to, Dictionary<EngineObject, EngineObject> copies)
        {
            var value = get((TOwner)from);
            if (!typeof(TValue).IsValueType && typeof(TValue) != typeof(string)) value = (TValue)Counterpart(value, copies)!;
            set((TOwner)to, value);
        }
    }

    /// <summary>References into the copied tree lead into the copy; lists are copied with it.</summary>
    static object? Counterpart(object? value, Dictionary<EngineObject, EngineObject> copies)
    {
        switch (value)
        {
            case EngineObject original: return copies.GetValueOrDefault(original, original);
            case Array array:
                var copy = (Array)array.Clone();
                if (!array.GetType().GetElementType()!.IsValueType)
                    for (int i = 0; i < copy.Length; i++) copy.SetValue(Counterpart(copy.GetValue(i), copies), i);
                return copy;
            case IList list when list.GetType().IsGenericType:
                var items = (IList)Activator.CreateInstance(list.GetType())!;
                foreach (object? item in list) items.Add(Counterpart(item, copies));
                return items;
            default: return value;
        }
    }
}
