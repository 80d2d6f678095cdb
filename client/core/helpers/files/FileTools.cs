using System.Xml;

/// <summary>Reads and writes whole files and built-in texts; what fails is logged and gives nothing.</summary>
public static partial class FileTools
{
    /// <summary>The folder that the program lies in.</summary>
    public static string GetDataPath() => App.InstallFolder.TrimEnd('/', '\\');

    /// <summary>The player's own folder, with its last slash.</summary>
    public static string GetSaveDataPath() => App.DataFolder + "/";

    public static bool HasFile(string fileName) => File.Exists(fileName);

    public static byte[]? ReadFileToBytes(string fileName) => Try(nameof(ReadFileToBytes), () => File.ReadAllBytes(fileName));

    public static void WriteBytesToFile(string fileName, byte[] buffer) =>
        Try(nameof(WriteBytesToFile), () =>
        {
            File.WriteAllBytes(fileName, buffer);
            return "";
        });

    public static string? ReadFileToString(string fileName) => Try(nameof(ReadFileToString), () => File.ReadAllText(fileName));

    public static void WriteStringToFile(string fileName, string strData) =>
        Try(nameof(WriteStringToFile), () =>
        {
            File.WriteAllText(fileName, strData);
            return "";
        });

    /// <summary>All that is left of a stream, read in pieces of so many bytes.</summary>
    public static byte[]? ReadStreamToBytes(Stream? stream, int dataLength)
    {
        if (stream is null) return null;
        using var all = new MemoryStream();
        stream.CopyTo(all, dataLength);
        return all.ToArray();
    }

    /// <summary>
    /// The rows of an XML text: every element "row" becomes a map from its children's "name" to their text. Reading ends
    /// at the first row that isn't right; the rows before it count.
    /// </summary>
    public static List<Dictionary<string, string>> ParseXmlString(string? xmlString)
    {
        var rows = new List<Dictionary<string, string>>();
        if (xmlString is null) return rows;
        Try(nameof(ParseXmlString), () =>
        {
            var document = new XmlDocument { XmlResolver = null };
            using var reader = XmlReader.Create(new StringReader(xmlString), new() { DtdProcessing = DtdProcessing.Prohibit });
            document.Load(reader);
            foreach (XmlNode row in document.GetElementsByTagName("row"))
            {
                var values = new Dictionary<string, string>();
                foreach (XmlNode field in row.ChildNodes)
                    values.Add((field.Attributes?["name"] ?? throw new XmlException($"A {field.Name} in a row has no name.")).Value.Trim(),
                        field.InnerText.Trim());
                rows.Add(values);
            }
            return "";
        }, "Failed = ");
        return rows;
    }

    /// <summary>What stands behind the last slash.</summary>
    public static string SubPathFileName(string filePath) => filePath[(filePath.LastIndexOf('/') + 1)..];

    public static string GetFormatPath(string _path) => _path.Replace('\\', '/');

    /// <summary>The path from its first "Art" on.</summary>
    public static string GetRelativeAssetPath(string _fullPath) => From("Art", GetFormatPath(_fullPath));

    /// <summary>Collects, from "Assets" on, the paths of all files with these extensions in a folder and those within.</summary>
    public static void GetObjectDirFiles(string dirPath, List<string> dirs, string[] extensions)
    {
        foreach (string file in Directory.GetFiles(dirPath))
            foreach (string extension in extensions)
                if (Path.GetExtension(file) == extension) dirs.Add(From("Assets", file));
        foreach (string folder in Directory.GetDirectories(dirPath)) GetObjectDirFiles(folder, dirs, extensions);
    }

    static string From(string start, string path) =>
        path.IndexOf(start, StringComparison.Ordinal) is >= 0 and var at
            ? path[at..]
            : throw new ArgumentException($"{path} has no {start} in it.");

    static T? Try<T>(string what, Func<T> work, string word = "") where T : class
    {
        try { return work(); }
        catch (Exception e)
        {
            LogCtrl.Error($"FileTools {what}: {word}{e}");
            return null;
        }
    }
}
