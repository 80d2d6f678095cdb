using System.Reflection;
using System.Runtime.CompilerServices;

namespace Server;

/// <summary>
/// What features remember of a thing or a place without saving it, one note for each class. A failed call puts back the fields
/// of the notes that it asked for, and what their lists, sets and dictionaries held; it looks no deeper.
/// </summary>
sealed class Notes(Call call)
{
    readonly Dictionary<Type, Entry> entries = [];

    sealed class Entry(object note)
    {
        public readonly object Note = note;

        /// <summary>The last call that can put it back.</summary>
        public long CopiedIn;
    }

    public T Get<T>() where T : class, new()
    {
        if (!entries.TryGetValue(typeof(T), out var entry)) entries[typeof(T)] = entry = new(new T());
        if (call.IsRunning && entry.CopiedIn != call.Number)
        {
            entry.CopiedIn = call.Number;
            Shape<T>.Secure(entry.Note, call);
        }
        return (T)entry.Note;
    }

    static class Shape<T>
    {
        static readonly FieldInfo[] fields = typeof(T).GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic);
        static readonly (FieldInfo Field, Func<object, Action> Secure)[] collections =
            [.. from field in fields let item = ItemOf(field.FieldType) where item is not null select (field, SecurerOf(item))];

        public static void Secure(object note, Call call)
        {
            object copy = Copy(note);
            call.Undo(() =>
            {
                foreach (var field in fields) field.SetValue(note, field.GetValue(copy));
            });
            foreach (var (field, secure) in collections)
                if (field.GetValue(note) is { } collection) call.Undo(secure(collection));
        }
    }

    /// <summary>None for what is no collection; an array counts as a value, to be replaced and not changed.</summary>
    static Type? ItemOf(Type type) => type.IsArray ? null : type.GetInterface(typeof(ICollection<>).Name)?.GenericTypeArguments[0];

    static Func<object, Action> SecurerOf(Type item) => typeof(Notes)
        .GetMethod(nameof(SecureItems), BindingFlags.Static | BindingFlags.NonPublic)!.MakeGenericMethod(item)
        .CreateDelegate<Func<object, Action>>();

    static Action SecureItems<TItem>(object held)
    {
        var collection = (ICollection<TItem>)held;
        TItem[] before = [.. collection];
        return () =>
        {
            collection.Clear();
            foreach (var item in before) collection.Add(item);
        };
    }

    [UnsafeAccessor(UnsafeAccessorKind.Method, Name = nameof(MemberwiseClone))]
    static extern object Copy(object original);
}
