using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

/// <summary>The list of content packages, as the file version.cfg holds it.</summary>
public sealed class VersionInfo
{
    static readonly JsonSerializerOptions format =
        new() { WriteIndented = true, RespectNullableAnnotations = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public List<VersionItem> ItemList { get; set; } = [];

    /// <summary>A larger number is newer.</summary>
    public int ConfigVersion { get; set; }

    /// <summary>The smallest version code of the program that may use this content.</summary>
    public int MiniCode { get; set; }

    /// <summary>The mark of the program whose packages were laid down; only the data folder's list has one.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public string? Program { get; set; }

    /// <summary>A content server has brought newer packages since.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)]
    public bool Served { get; set; }

    /// <summary>Reads a version file; names that lead out of a package folder are dropped. Throws when the text is none.</summary>
    public static VersionInfo Parse(string text)
    {
        var version = JsonSerializer.Deserialize<VersionInfo>(text, format) ?? throw new JsonException("The version file is empty.");
        if (version.ItemList.Exists(static item => item is null)) throw new JsonException("The version file has an empty record.");
        if (version.ItemList.Find(static item => !(item.Size >= 0)) is { } wrong)
            throw new JsonException($"{wrong.Name} has no true size.");
        version.ItemList.RemoveAll(static item => !IsPackageName(item.Name));
        foreach (var item in version.ItemList) item.Dep.RemoveAll(static name => !IsPackageName(name));
        return version;
    }

    public override string ToString() => JsonSerializer.Serialize(this, format);

    public VersionItem? FindItem(string name) => ItemList.Find(item => item.Name == name);

    public string? GetHash(string name) => Need(name)?.Hash;

    public List<string> GetDepend(string name) => Need(name)?.Dep ?? [];

    /// <summary>Megabytes.</summary>
    public float GetUpdateSize(IEnumerable<string> names) => names.Sum(name => FindItem(name)?.Size ?? 0);

    public string GetUpdateSizeStr(IEnumerable<string> names) =>
        Math.Max(GetUpdateSize(names), .1f).ToString("0.00", CultureInfo.InvariantCulture) + "MB";

    public float GetTotalSize() => ItemList.Sum(item => item.Size);

    /// <summary>Takes the server's record of a package over; a package that is new here goes to the end.</summary>
    public void Adopt(VersionItem theirs)
    {
        int place = ItemList.FindIndex(item => item.Name == theirs.Name);
        if (place < 0) ItemList.Add(theirs);
        else ItemList[place] = theirs;
    }

    /// <summary>Lays a small hot update over this file: packages that both know come from there.</summary>
    public void Overlay(VersionInfo hot)
    {
        foreach (var item in hot.ItemList)
            if (FindItem(item.Name) is not null) Adopt(item);
        ConfigVersion = hot.ConfigVersion;
    }

    /// <summary>
    /// Compares with the server's file: gives the packages to fetch, in order, and takes over what needs no download.
    /// </summary>
    public List<string> Compare(VersionInfo server, Func<string, bool> isExcluded, Func<string, bool> isOnDisk, out bool changed)
    {
        changed = false;
        var wanted = new List<string>();
        foreach (var mine in ItemList.ToArray())
        {
            if (server.FindItem(mine.Name) is not { } theirs) continue;
            if (mine.Hash != theirs.Hash)
            {
                if (isExcluded(mine.Name)) Take(theirs, ref changed);
                else wanted.Add(mine.Name);
            }
            else if (!mine.Dep.SequenceEqual(theirs.Dep))
            {
                mine.Dep = [.. theirs.Dep];
                changed = true;
            }
        }
        foreach (var theirs in server.ItemList)
        {
            if (FindItem(theirs.Name) is not null) continue;
            if (isExcluded(theirs.Name)) Take(theirs, ref changed);
            else wanted.Add(theirs.Name);
        }
        wanted.AddRange(server.ItemList.Select(item => item.Name).Where(name => !wanted.Contains(name) && !isOnDisk(name)).ToArray());
        return wanted;

        void Take(VersionItem theirs, ref bool changed)
        {
            Adopt(theirs);
            changed = true;
        }
    }

    VersionItem? Need(string name)
    {
        var item = FindItem(name);
        if (item is null) LogCtrl.Error("在版本文件中无法找到: " + name);
        return item;
    }

    /// <summary>A package lies in the folder itself, beside the version file, and never elsewhere.</summary>
    static bool IsPackageName(string? name) =>
        name is not (null or "" or "." or ".." or AppConst.VERSION_FILE_CONFIG) && name.AsSpan().IndexOfAny("/\\:") < 0;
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

    /// <summary>No download of it may be longer; a hundredth of a megabyte is allowed for the rounding of its size.</summary>
    public long MostBytes() => (long)((Size + .01) * 1024 * 1024);
}
