namespace Engine;

/// <summary>
/// What is built into the program and needs no update: loaded by path without extension, like "Update/UpdateTips", and
/// the interface's common atlas by its name.
/// </summary>
public static class Resources
{
    public const string FileName = "resources.dud";
    const string Folder = "Assets/Resources/";

    static Package? package;
    static Dictionary<string, string> paths = [];

    public static T? Load<T>(string path) where T : EngineObject
    {
        if (Find(path) is { } full) return package!.LoadPath<T>(full);
        Log.Error($"The program has no resource {path}.");
        return null;
    }

    public static AssetLoad<T> LoadAsync<T>(string path) where T : EngineObject =>
        Find(path) is { } full ? package!.LoadPathAsync<T>(full) : new(null, null, path);

    static string? Find(string path)
    {
        if (package is null or { Closed: true })
        {
            package = Package.Open(Path.Combine(App.InstallFolder, FileName));
            paths = package?.Entries.ToDictionary(e => e.Path.StartsWith(Folder)
                ? Path.ChangeExtension(e.Path, null)[Folder.Length..]
                : e.Name, e => e.Path) ?? [];
        }
        return paths.GetValueOrDefault(path);
    }
}
