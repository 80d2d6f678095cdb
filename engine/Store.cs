using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Engine;

/// <summary>Small values that outlast the program, by key. They reach the disk with <see cref="Save"/>.</summary>
public static class Store
{
    /// <summary>Otherwise a doubled key would be found only when the values are asked for.</summary>
    static readonly JsonDocumentOptions strict = new() { AllowDuplicateProperties = false };

    static readonly Lock gate = new();
    static JsonObject values = [];
    static bool isRead, changed;

    /// <summary>Where the values live; another file starts afresh with what is in it. None: they live in memory only.</summary>
    public static string? File
    {
        get;
        set
        {
            lock (gate)
            {
                field = value;
                values = [];
                isRead = value is null;
                changed = false;
            }
        }
    } = Path.Combine(App.DataFolder, "store.json");

    public static int GetInt(string key, int otherwise = 0) => Get(key, otherwise);
    public static float GetFloat(string key, float otherwise = 0) => Get(key, otherwise);
    public static string GetText(string key, string otherwise = "") => Get(key, otherwise);

    public static void SetInt(string key, int value) => Set(key, value);
    public static void SetFloat(string key, float value) => Set(key, value);
    public static void SetText(string key, string value) => Set(key, value);

    public static bool Has(string key) { lock (gate) return Values.ContainsKey(key); }

    /// <summary>Writes what changed. What can't be written now waits for the next time.</summary>
    public static void Save()
    {
        lock (gate)
        {
            if (!changed || File is null) return;
            string text = Values.ToJsonString(new JsonSerializerOptions { WriteIndented = true });
            changed = !SmallFile.Write(File, Encoding.UTF8.GetBytes(text));
        }
    }

    static JsonObject Values
    {
        get
        {
            if (isRead) return values;
            isRead = SmallFile.TryRead(File!, static text => JsonNode.Parse(text, documentOptions: strict)!.AsObject(), out var kept);
            // Where another program has held the file for a while, what was set since is newer.
            foreach (var (key, value) in kept ?? []) values.TryAdd(key, value?.DeepClone());
            return values;
        }
    }

    static T Get<T>(string key, T otherwise)
    {
        lock (gate) return Values[key] is JsonValue value && value.TryGetValue(out T? found) ? found : otherwise;
    }

    static void Set<T>(string key, T value)
    {
        lock (gate)
        {
            Values[key] = JsonValue.Create(value);
            changed = true;
        }
    }
}
