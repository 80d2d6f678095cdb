namespace Builder;

/// <summary>Remembers what a package was made from: the files it holds, all that was read for them, and the code that did it.</summary>
sealed class Stamp(IReadOnlyList<Source> sources, string code)
{
    readonly string head = $"{code} {string.Join('|', sources.Select(s => s.File))}";

    public bool StillTrue(string file, Sources now)
    {
        if (!File.Exists(file) || File.ReadAllLines(file) is not [var first, .. var read] || first != head) return false;
        return read.All(line => line.Split('|') is [var name, var hash] && now.HashOf(name) == hash);
    }

    public void Write(string file, Sources read)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllLines(file, [head, .. read.WasRead.OrderBy(r => r.Key, StringComparer.Ordinal).Select(r => $"{r.Key}|{r.Value}")]);
    }
}
