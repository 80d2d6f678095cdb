using System.Text.Encodings.Web;
using System.Text.Json;

/// <summary>The list of content packages, as the file version.cfg holds it.</summary>
public sealed class VersionInfo
{
    static readonly JsonSerializerOptions format = new() { WriteIndented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public List<VersionItem> ItemList { get; set; } = [];

    /// <summary>A larger number is newer.</summary>
    public int ConfigVersion { get; set; }

    /// <summary>The smallest version code of the program that may use this content.</summary>
    public int MiniCode { get; set; }

    /// <summary>Throws a <see cref="JsonException"/> when the text is no version file.</summary>
    public static VersionInfo Parse(string text) => JsonSerializer.Deserialize<VersionInfo>(text, format) ?? throw new JsonException("The version file is empty.");

    public override string ToString() => JsonSerializer.Serialize(this, format);

    public VersionItem? FindItem(string name) => ItemList.Find(item => item.Name == name);
}

/// <summary>One content package in the version file.</summary>
public sealed class VersionItem
{
    /// <summary>The file's name, the same in the data folder and on the content server.</summary>
    public string Name { get; set; } = "";

    /// <summary>SHA-256 of the whole file; equal hashes mean equal content.</summary>
    public string Hash { get; set; } = "";

    /// <summary>In megabytes.</summary>
    public float Size { get; set; }

    /// <summary>CRC-32/MPEG-2 of the file's last 20 bytes.</summary>
    public uint CRC { get; set; }

    /// <summary>The packages that this one needs, in the order of loading.</summary>
    public List<string> Dep { get; set; } = [];
}
