/*
 * Turns the text of a setting into a value of the setting's type. Read looks up a reader by type
 * in readers, which begins with the built-in ones and grows through Register and through Find,
 * which makes readers for enums and for types with a static Parse. Numbers are read with the
 * invariant culture, so that a file means the same whatever the machine's language.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;
using System.Reflection;
using Engine.UI;

namespace Engine;

/// <summary>Reads the values of settings from text.</summary>
public static class SettingValues
{
    static readonly ConcurrentDictionary<Type, Func<string, object?>> readers = new()
    {
        [typeof(string)] = static text => text.Replace("\\n", "\n"),
        [typeof(bool)] = static text => text switch
        {
            "true" => true,
            "false" => false,
            _ => throw new FormatException("Write true or false.")
        },
        [typeof(int)] = static text => int.Parse(text, CultureInfo.InvariantCulture),
        [typeof(uint)] = static text => uint.Parse(text, CultureInfo.InvariantCulture),
        [typeof(long)] = static text => long.Parse(text, CultureInfo.InvariantCulture),
        [typeof(byte)] = static text => byte.Parse(text, CultureInfo.InvariantCulture),
        [typeof(double)] = static text => double.Parse(text, CultureInfo.InvariantCulture),
        [typeof(float)] = static text => Number(text),
        [typeof(Vector2)] = static text => Numbers(text, 2) is var n ? new Vector2(n[0], n[1]) : default,
        [typeof(Vector3)] = static text => Numbers(text, 3) is var n ? new Vector3(n[0], n[1], n[2]) : default,
        [typeof(Vector4)] = static text => Numbers(text, 4) is var n ? new Vector4(n[0], n[1], n[2], n[3]) : default,
        [typeof(Colour)] = static text => Colour.Parse(text),
        [typeof(Atlas)] = static text => Atlas.Named(text),
        // a clear one with the name, for those who know where textures come from
        [typeof(Texture)] = static text => new Texture(1, 1, new byte[4]) { Name = text },
    };

    /// <summary>Adds a type that settings can have, like a picture that is looked up by its name.</summary>
    public static void Register<T>(Func<string, T?> read) => readers[typeof(T)] = text => read(text);

    /// <summary>Throws a <see cref="FormatException"/> that says how such a value is written.</summary>
    public static object? Read(Type type, string text)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        // When Find throws, nothing is stored, so a type that is registered later can still be
        // read.
        return readers.GetOrAdd(type, Find)(text);
    }

    public static bool CanRead(Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        // Must agree with Find: an enum or a type with a static Parse counts as readable before
        // its reader has been made.
        return readers.ContainsKey(type) || type.IsEnum || ParseOf(type) is not null;
    }

    /// <summary>
    /// Takes a sign, a decimal point and an exponent but no thousands separators, so "1,5" is
    /// refused.
    /// </summary>
    public static float Number(ReadOnlySpan<char> text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number)
            ? number
            : throw new FormatException($"\"{text}\" is no number.");

    /// <summary>Numbers between blanks; one number alone stands for all.</summary>
    public static float[] Numbers(string text, int count)
    {
        // For a count of 3, "2" gives 2 2 2, and extra blanks between three numbers do no harm; "1
        // 2" or empty text throws.
        string[] parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length == 1) return [.. Enumerable.Repeat(Number(parts[0]), count)];
        if (parts.Length != count) throw new FormatException($"Write {count} numbers with blanks between them.");
        return [.. parts.Select(p => Number(p))];
    }

    static Func<string, object?> Find(Type type)
    {
        // Enum.TryParse also takes numbers, even ones that no member has, so text that begins with
        // a digit, such as "7", is refused.
        if (type.IsEnum)
            return text => Enum.TryParse(type, text, ignoreCase: true, out object? value)
                && !char.IsAsciiDigit(text.FirstOrDefault()) ? value
                : throw new FormatException($"Write one of {string.Join(", ", Enum.GetNames(type))}.");
        if (ParseOf(type) is not { } parse) throw new FormatException($"Values of the type {type.Name} can't be written in files.");
        return text =>
        {
            // Invoke wraps what Parse throws. Passing the inner message on as a FormatException
            // keeps the reason and lets Template report it with a file and line.
            try { return parse.Invoke(null, [text]); }
            catch (TargetInvocationException e) when (e.InnerException is { } inner) { throw new FormatException(inner.Message); }
        };
    }

    static MethodInfo? ParseOf(Type type) => type.GetMethod("Parse", BindingFlags.Public | BindingFlags.Static, [typeof(string)]);
}
