/// <summary>Texts that are built into the program, found by name; an extension doesn't matter.</summary>
public static partial class FileTools
{
    /// <summary>
    /// A missing asset gives null and just a debug entry, so callers must check for null; white
    /// space at both ends is cut.
    /// </summary>
    public static string? GetResourcesFileToString(string fileName)
    {
        string name = WithoutExtension(fileName);
        if (Resources.Load<TextAsset>(name) is { } asset) return asset.Text.Trim();
        LogCtrl.Debug($"FileTools GetResourcesFileToString: Failed = {name}");
        return null;
    }

    /// <summary>
    /// Unlike the text version, this leaves the content untrimmed and logs a miss as an error.
    /// </summary>
    public static byte[]? GetResourcesFileToBytes(string fileName)
    {
        string name = WithoutExtension(fileName);
        if (Resources.Load<TextAsset>(name) is { } asset) return asset.Bytes;
        LogCtrl.Error($"FileTools GetResourcesFileToBytes: Failed = {name}");
        return null;
    }

    /// <summary>
    /// Cuts at the last dot: "a.b.txt" gives "a.b", but "a.b" gives "a", so a name with dots in it
    /// needs its extension.
    /// </summary>
    static string WithoutExtension(string name) => name.LastIndexOf('.') is >= 0 and var dot ? name[..dot] : name;
}
