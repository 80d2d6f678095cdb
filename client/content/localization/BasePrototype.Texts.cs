public abstract partial class BasePrototype
{
    /// <summary>The text with this id in the shown language. A missing one shows its id.</summary>
    public static string GetString(int id) => TranslatePrototype.Of(id)?.Value ?? $"translate not find id:{id}";

    /// <summary>The text's pieces; two notes that it is missing, where it is.</summary>
    public static string[] GetString(int id, char separator) =>
        TranslatePrototype.Of(id)?.Value.Split(separator) ?? [$"translate not find id:{id}", $"translate not find id:{id}"];
}
