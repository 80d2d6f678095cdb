using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;

namespace Builder;

/// <summary>The assets folder as one package sees it; remembers every file that was read, to know when to build anew.</summary>
public sealed class Sources(string folder)
{
    readonly ConcurrentDictionary<string, string> read = new();

    /// <summary>Files that were read and folders that were listed, each with the hash of its content.</summary>
    public IReadOnlyDictionary<string, string> WasRead => read;

    public bool Exists(string place) => System.IO.File.Exists(Path.Combine(folder, place)) || Directory.Exists(Path.Combine(folder, place));

    public Source Get(string file) => new(this, file);

    /// <summary>A file, or all files of a folder and the folders in it, by name; notes for readers (*.md) are left out.</summary>
    public IEnumerable<Source> Under(string place)
    {
        string full = Path.Combine(folder, place);
        if (System.IO.File.Exists(full)) return [Get(place)];
        string[] files = FilesOf(full);
        read[place + "/"] = Hash(Encoding.UTF8.GetBytes(string.Join('|', files)));
        return files.Select(Get);
    }

    /// <summary>The hash that a name of <see cref="WasRead"/> has now; none when the file is gone.</summary>
    public string? HashOf(string name)
    {
        if (name.EndsWith('/')) Under(name[..^1]);
        else if (Exists(name)) Read(name);
        return read.GetValueOrDefault(name);
    }

    string[] FilesOf(string full) => !Directory.Exists(full) ? [] :
    [
        .. Directory.EnumerateFiles(full, "*", SearchOption.AllDirectories)
            .Select(f => Path.GetRelativePath(folder, f).Replace('\\', '/'))
            .Where(f => !Path.GetFileName(f).StartsWith('.') && !f.EndsWith(".md", StringComparison.Ordinal))
            .Order(StringComparer.Ordinal),
    ];

    public byte[] Read(string file)
    {
        string full = Path.Combine(folder, file);
        if (!System.IO.File.Exists(full)) throw new SourceException(file, 0, "There is no such file.");
        byte[] bytes = System.IO.File.ReadAllBytes(full);
        read[file] = Hash(bytes);
        return bytes;
    }

    public static string Hash(byte[] bytes) => Convert.ToHexStringLower(SHA256.HashData(bytes));
}
