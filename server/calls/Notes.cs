using System.Linq.Expressions;
using System.Reflection;

namespace Server;

/// <summary>
/// What features remember of a thing or a place without saving it, one note for each class. A failed call puts back the fields
/// of the notes that it asked for, and what their lists, sets and dictionaries held. It looks no deeper, nor into arrays.
/// </summary>
sealed class Notes(Call call)
{
    readonly Dictionary<Type, object> entries = [];

    public T Get<T>() where T : class, new()
    {
        if (!entries.TryGetValue(typeof(T), out object? entry)) entries[typeof(T)] = entry = new Entry<T>();
        return ((Entry<T>)entry).For(call);
    }

    /// <summary>A note, and its double from before the call. Every monster's is asked for in every tick, so nothing is made anew.</summary>
    sealed class Entry<T> where T : class, new()
    {
        static readonly Action<T, T> copy = Copier<T>();

        readonly T note = new(), before = new();
        readonly Action putBack;
        long copiedIn;

        public Entry() => putBack = () => copy(before, note);

        public T For(Call call)
        {
            if (copiedIn == call.Number || !call.IsRunning) return note;
            copiedIn = call.Number;
            copy(note, before);
            call.Undo(putBack);
            return note;
        }
    }

    /// <summary>Copies from its first note to its second; each keeps its own collections.</summary>
    static Action<T, T> Copier<T>()
    {
        var (source, target) = (Expression.Parameter(typeof(T)), Expression.Parameter(typeof(T)));
        var fields = typeof(T).GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic);
        return Expression.Lambda<Action<T, T>>(Expression.Block(fields.Select(Copy)), source, target).Compile();

        Expression Copy(FieldInfo field)
        {
            Expression value = Expression.Field(source, field), place = Expression.Field(target, field);
            var type = field.FieldType;
            if (type.GetConstructor([]) is not null && type.GetInterface(typeof(ICollection<>).Name) is { } collection)
                value = Expression.Call(typeof(Notes), nameof(Refill), [type, collection.GenericTypeArguments[0]], value, place);
            return field.IsInitOnly ? value : Expression.Assign(place, value);
        }
    }

    static TAll? Refill<TAll, TItem>(TAll? source, TAll? target) where TAll : class, ICollection<TItem>, new()
    {
        if (source is null) return null;
        (target ??= []).Clear();
        if (source.Count == 0) return target;
        foreach (var item in source) target.Add(item);
        return target;
    }
}
