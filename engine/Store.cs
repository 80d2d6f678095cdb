using System.Text.Json;
using System.Text.Json.Nodes;

namespace Engine;

/// <summary>Small values that outlast the program, by key. They reach the disk with <see cref="Save"/>.</summary>
public static class Store
{
    /// <summary>Otherwise a doubled key would be found only when the values are asked for.</summary>
    static readonly JsonDocumentOptions strict = new() { AllowDuplicateProperties = false };

    static readonly Lock gate = new();
    static JsonObject? values;
    static bool changed;

    /// <summary>Where the values live; another file starts afresh with what is in it. None: they live in memory only.</summary>
    public static string? File
    {
        get;
        set
        {
            lock (gate) (field, values, changed) = (value, null, false);
        }
    } = Path.Combine(App.DataFolder, "store.json");

    public static int GetInt(string key, int otherwise = 0) => Get(key, otherwise);
    public static float GetFloat(string key, float otherwise = 0) => Get(key, otherwise);
    public static string GetText(string key, string otherwise = "") => Get(key, otherwise);

    public static void SetInt(string key, int value) => Set(key, value);
    public static void SetFloat(string key, float value) => Set(key, value);
    public static void SetText(string key, string value) => Set(key, value);

    public static bool Has(string key) { lock (gate) return Values.ContainsKey(key); }

    /// <summary>Writes what changed: the old file stays whole until the new one is complete.</summary>
    public static void Save()
    {
        lock (gate)
        {
            if (!changed || File is null) return;
            try
            {
                Directory.CreateDirectory(Path.GetDirectoryName(File)!);
                string next = File + ".new";
                System.IO.File.WriteAllText(next, Values.ToJsonString(new JsonSerializerOptions { WriteIndented = true }));
                System.IO.File.Move(next, File, overwrite: true);
                changed = false;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Log.Error($"The settings can't be saved in {File}: {e.Message}");
            }
        }
    }

    static JsonObject Values => values ??= Read();

    static JsonObject Read()
    {
        try
        {
            if (File is not null && System.IO.File.Exists(File))
                return JsonNode.Parse(System.IO.File.ReadAllText(File), documentOptions: strict)!.AsObject();
        }
        catch (Exception e)
        {
            Log.Error($"The settings in {File} can't be read and begin anew: {e.Message}");
        }
        return [];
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
