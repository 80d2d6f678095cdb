/*
 * Turns one cell's text into an object by testing the wanted type case by case, from plain text
 * down to any type with its own Parse. Arrays, maps and places split the text and call Read again
 * for each piece, so nested types work as long as their marks differ.
 */
using System.Collections;
using System.Globalization;

namespace Server;

/// <summary>Reads a cell's text as the type that a record asks for. An empty cell is 0, or an empty list.</summary>
static class Columns
{
    const StringSplitOptions tidy = StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries;

    static readonly char[] commas = [',', '，'], anyMark = [',', '，', '|', ';', '*'];

    public static object Read(Type type, string text)
    {
        if (type == typeof(string)) return text;
        // Must precede the primitive case, since ChangeType can't turn "1" into a bool.
        if (type == typeof(bool)) return Read<int>(text) > 0;
        if (type == typeof(Vector2)) return Ground(text);
        if (type.IsEnum) return Enum.Parse(type, text is "" ? "0" : text, ignoreCase: true);
        if (type.IsPrimitive) return Convert.ChangeType(text is "" ? "0" : text, type, CultureInfo.InvariantCulture);
        if (type.IsArray) return List(type.GetElementType()!, text);
        if (type.IsAssignableTo(typeof(IDictionary))) return Map(type, text);
        var parse = type.GetMethod("Parse", [typeof(string)]) ?? throw new InvalidOperationException($"No column can be a {type.Name}.");
        // Unwrapped, a FormatException from Parse reaches the catch in Tables.Cell, which adds
        // table and row.
        return parse.Invoke(null, System.Reflection.BindingFlags.DoNotWrapExceptions, null, [text], null)!;
    }

    public static T Read<T>(string text) => (T)Read(typeof(T), text);

    /// <summary>"x,y,z" or "x,z".</summary>
    static Vector2 Ground(string text) => Read<float[]>(text) switch
    {
        [] => default,
        [var x, var z] => new(x, z),
        [var x, _, var z] => new(x, z),
        _ => throw new FormatException("A place has two or three numbers."),
    };

    /// <summary>Numbers stand between any marks, whatever has parts of its own between bars.</summary>
    static Array List(Type element, string text)
    {
        // "1,2|3" gives an int[] three elements, but an int[][] two: [1,2] and [3]. Empty parts
        // are dropped, so later ones move up.
        string[] parts = element.IsPrimitive || element.IsEnum ? text.Split(anyMark, tidy) : text.Split('|', tidy);
        var list = Array.CreateInstance(element, parts.Length);
        for (int i = 0; i < parts.Length; i++) list.SetValue(Read(element, parts[i]), i);
        return list;
    }

    /// <summary>"key,value|key,value"; the value may be a list.</summary>
    static IDictionary Map(Type type, string text)
    {
        var map = (IDictionary)Activator.CreateInstance(type)!;
        foreach (string entry in text.Split('|', tidy))
        {
            // Only the first comma splits: "5,1,2" becomes key 5 and value "1,2".
            if (entry.Split(commas, 2, tidy) is not [var key, var value]) throw new FormatException($"\"{entry}\" lacks its value.");
            // Add throws on a repeated key instead of overwriting.
            map.Add(Read(type.GenericTypeArguments[0], key), Read(type.GenericTypeArguments[1], value));
        }
        return map;
    }
}
