using System.Globalization;

/// <summary>
/// Reads the members of a JSON object as <see cref="Json"/> gives it. What is missing or of another kind counts as empty or 0.
/// </summary>
public static class JsonMap
{
    /// <summary>None for a text that is no JSON object.</summary>
    public static IReadOnlyDictionary<string, object?>? Read(string json)
    {
        try { return Json.Read(json) as Dictionary<string, object?>; }
        catch (System.Text.Json.JsonException) { return null; }
    }

    public static bool Has(this IReadOnlyDictionary<string, object?> map, string key) => map.GetValueOrDefault(key) is not null;

    public static string Text(this IReadOnlyDictionary<string, object?> map, string key) =>
        Convert.ToString(map.GetValueOrDefault(key), CultureInfo.InvariantCulture) ?? "";

    public static long Long(this IReadOnlyDictionary<string, object?> map, string key) =>
        long.TryParse(map.Text(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out long number) ? number : 0;

    public static int Int(this IReadOnlyDictionary<string, object?> map, string key) =>
        int.TryParse(map.Text(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : 0;

    public static IReadOnlyDictionary<string, object?>? Map(this IReadOnlyDictionary<string, object?> map, string key) =>
        map.GetValueOrDefault(key) as Dictionary<string, object?>;

    /// <summary>The objects of a list; anything else in it is left out.</summary>
    public static IEnumerable<IReadOnlyDictionary<string, object?>> Maps(this IReadOnlyDictionary<string, object?> map, string key) =>
        (map.GetValueOrDefault(key) as List<object?> ?? []).OfType<Dictionary<string, object?>>();
}
