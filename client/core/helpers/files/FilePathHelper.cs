namespace Karvell.Daved.FileAPI;

/// <summary>Names within paths; assets all over the game are named by <see cref="GetFileNameWithoutExtension"/>.</summary>
public static class FilePathHelper
{
    /// <summary>From the last dot of the name on, the dot included.</summary>
    public static string? GetFileExtension(string? path) => Path.GetExtension(path);

    public static string ReplaceFileExtension(string path, string extension) => Path.ChangeExtension(path, extension);

    /// <summary>The last part of the path, up to its first dot: "ui/icon.main.png" is "icon".</summary>
    public static string GetFileNameWithoutExtension(string path)
    {
        string name = path[(path.LastIndexOf(path.Contains('/') ? '/' : '\\') + 1)..];
        return name.IndexOf('.') is >= 0 and var dot ? name[..dot] : name;
    }
}
