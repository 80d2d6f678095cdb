using System.Globalization;
using System.Runtime.CompilerServices;

/// <summary>
/// Reads values from XML attributes and from texts. What is absent or empty gives 0, false, "" or an empty array, never null;
/// what can't be read throws.
/// </summary>
public static class XmlUtil
{
    /// <summary>What stands between the numbers of a group, and between groups.</summary>
    public static readonly char[] Commas = [',', '，'], Bar = ['|'];

    /// <summary>What may stand between numbers that are one list.</summary>
    public static readonly char[] AnyMark = [',', '，', '|', '*'];

    public static bool AttributeValid(XmlRow? element, string name) => element?.Find(name) is not null;

    /// <summary>The attribute's text; the attribute must be there.</summary>
    public static string GetAttribute(XmlRow? element, string name) => element is null || name == ""
        ? ""
        : element.Find(name) ?? throw new FormatException($"There is no {name}.");

    /// <summary>For whole numbers, float, string and bool, which is a whole number too: true above 0.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static T GetAttribute<T>(XmlRow? element, string name)
    {
        string text = element?.Find(name) ?? "";
        if (typeof(T) == typeof(bool)) return (T)(object)(ParseString<int>(text) > 0);
        return ParseString<T>(text);
    }

    /// <summary>Leaves the value as it is when there is no such attribute.</summary>
    public static void AssignAttribute<T>(ref T value, XmlRow? element, string name)
    {
        if (AttributeValid(element, name)) value = GetAttribute<T>(element, name);
    }

    /// <summary>The pieces between the separators, empty ones too.</summary>
    public static string[] ParseString(string? text, char[]? separators) =>
        string.IsNullOrEmpty(text) || separators is null or [] ? [] : text.Split(separators);

    /// <summary>For whole numbers, float and string.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static T ParseString<T>(string? text)
    {
        text ??= "";
        if (typeof(T) == typeof(string)) return (T)(object)text;
        if (typeof(T) == typeof(int))
            return (T)(object)(text == "" ? 0 : int.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture));
        if (typeof(T) == typeof(long))
            return (T)(object)(text == "" ? 0 : long.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture));
        if (typeof(T) == typeof(float)) return (T)(object)(text == "" ? 0 : ParseFloat(text));
        throw new NotSupportedException($"Texts aren't read as {typeof(T).Name}.");
    }

    /// <summary>Every piece as a value; an empty piece gives 0.</summary>
    public static T[] ParseString<T>(string? text, char[]? separators) => Array.ConvertAll(ParseString(text, separators), ParseString<T>);

    public static void ParseString<T>(string? text, char[]? separators, out T[] values) => values = ParseString<T>(text, separators);

    /// <summary>Adds to the list, and makes one only when there is something to add.</summary>
    public static void ParseString<T>(string? text, char[]? separators, ref List<T>? list)
    {
        var values = ParseString<T>(text, separators);
        if (values.Length > 0) (list ??= []).AddRange(values);
    }

    public static void ParseString<T>(string? text, char[]? outer, char[]? inner, out T[][] values) =>
        values = Array.ConvertAll(ParseString(text, outer), piece => ParseString<T>(piece, inner));

    /// <summary>One pair; the value may be missing, the text may not.</summary>
    public static void ParseString<K, V>(string? text, char[]? separators, out K key, out V value)
    {
        var pieces = ParseString(text, separators);
        if (pieces.Length == 0) throw new FormatException("A pair is empty.");
        key = ParseString<K>(pieces[0]);
        value = ParseString<V>(pieces.ElementAtOrDefault(1));
    }

    public static void ParseString<K, V>(string? text, char[]? outer, char[]? inner, out K[] keys, out V[] values)
    {
        var pieces = ParseString(text, outer);
        (keys, values) = (new K[pieces.Length], new V[pieces.Length]);
        for (int i = 0; i < pieces.Length; i++) ParseString(pieces[i], inner, out keys[i], out values[i]);
    }

    /// <summary>Pairs by key; a key that comes twice throws.</summary>
    public static Dictionary<K, V> ParseString<K, V>(string? text, char[]? outer, char[]? inner) where K : notnull
    {
        var pairs = new Dictionary<K, V>();
        foreach (string piece in ParseString(text, outer))
        {
            ParseString(piece, inner, out K key, out V value);
            pairs.Add(key, value);
        }
        return pairs;
    }

    /// <summary>False, and the vector as it was, when there aren't exactly two pieces; a piece that is no number gives 0.</summary>
    public static bool ParseString(string? text, char[]? separators, ref Vector2 vector)
    {
        if (ParseString(text, separators) is not [var x, var y]) return false;
        vector = new(FloatOrZero(x), FloatOrZero(y));
        return true;
    }

    /// <summary>Leaves the vector as it was when there aren't exactly three pieces; a piece that is no number gives 0.</summary>
    public static void ParseString(string? text, char[]? separators, ref Vector3 vector)
    {
        if (ParseString(text, separators) is [var x, var y, var z]) vector = new(FloatOrZero(x), FloatOrZero(y), FloatOrZero(z));
    }

    /// <summary>Leaves the vector as it was when there aren't exactly four pieces; a piece that is no number gives 0.</summary>
    public static void ParseString(string? text, char[]? separators, ref Vector4 vector)
    {
        if (ParseString(text, separators) is [var x, var y, var z, var w])
            vector = new(FloatOrZero(x), FloatOrZero(y), FloatOrZero(z), FloatOrZero(w));
    }

    static float ParseFloat(string text) =>
        TryParseFloat(text, out float value) ? value : throw new FormatException($"The input string '{text}' is no number.");

    static bool TryParseFloat(string text, out float value) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out value) && float.IsFinite(value);

    static float FloatOrZero(string text) => TryParseFloat(text, out float value) ? value : 0;
}
