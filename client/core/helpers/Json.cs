using System.Text.Encodings.Web;
using System.Text.Json;

/// <summary>
/// JSON text to plain values and back: maps keep the order of their members, whole numbers come as long and stay exact,
/// other numbers as double.
/// </summary>
public static class Json
{
    static readonly JsonSerializerOptions options = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>A Dictionary, a List, a string, a long, a double, a bool or null; text that isn't JSON is an error.</summary>
    public static object? Read(string text) => Read(JsonDocument.Parse(text));

    /// <summary>As <see cref="Read(string)"/>, from UTF-8.</summary>
    public static object? Read(ReadOnlyMemory<byte> utf8) => Read(JsonDocument.Parse(utf8));

    public static string Write(object? value) => JsonSerializer.Serialize(value, options);

    static object? Read(JsonDocument document)
    {
        using (document)
        {
            try { return Value(document.RootElement); }
            catch (InvalidOperationException e) { throw new JsonException("A text has half a sign in it.", e); }
        }
    }

    static object? Value(JsonElement element)
    {
        switch (element.ValueKind)
        {
            case JsonValueKind.Object:
                var map = new Dictionary<string, object?>();
                foreach (var member in element.EnumerateObject()) map[member.Name] = Value(member.Value);
                return map;
            case JsonValueKind.Array:
                var list = new List<object?>(element.GetArrayLength());
                foreach (var item in element.EnumerateArray()) list.Add(Value(item));
                return list;
            case JsonValueKind.String: return element.GetString();
            case JsonValueKind.Number: return element.TryGetInt64(out long whole) ? (object)whole : element.GetDouble();
            case JsonValueKind.True: return true;
            case JsonValueKind.False: return false;
            default: return null;
        }
    }
}
