/*
 * Builds the packages of the list in parallel and remakes only those whose stamp no longer holds.
 * Run reads the list, hands each entry to Make, and goes on to the footholds and the version file
 * only while no error has come up. Make tries the cheapest way first: the package in place, then a
 * kept one from the cache, then the steps. Errors and the names of remade packages gather in
 * concurrent bags, as Make runs on several threads, and are sorted when read.
 */
using System.Collections.Concurrent;
using Engine;

namespace Builder;

/// <summary>Turns an assets folder into packages and their version file; what has not changed stays as it is.</summary>
public sealed class ContentBuild(string assets, string output, IReadOnlyList<Step> steps, PackageCache? cache = null)
{
    /// <summary>The package that the program itself holds; it is in no version file.</summary>
    const string BuiltIn = "resources";

    readonly ConcurrentBag<SourceException> errors = [];
    readonly ConcurrentBag<string> rebuilt = [];
    /// <summary>
    /// The parent of the assets folder is taken for the repository, where the code folders that go
    /// into the stamps are looked up.
    /// </summary>
    readonly CodeVersions code = new(Path.Combine(assets, ".."));

    public IEnumerable<SourceException> Errors => errors.OrderBy(e => e.File, StringComparer.Ordinal).ThenBy(e => e.Line);

    /// <summary>Names of the packages that were made anew.</summary>
    public IEnumerable<string> Rebuilt => rebuilt.Order(StringComparer.Ordinal);

    string PackageFolder => Path.Combine(output, "dud");

    /// <summary>False when a source is wrong; <see cref="Errors"/> says where.</summary>
    public bool Run()
    {
        try
        {
            var list = new PackageList(new(assets));
            Parallel.ForEach(list.Packages, Make);
            if (errors.IsEmpty)
                foreach (var fault in new Footholds(new(assets), output).Faults()) errors.Add(fault);
            // It describes the packages by hash and size, so it waits until all are good; after an
            // error the former version file stays.
            if (errors.IsEmpty) WriteVersion(list);
        }
        catch (SourceException e) { errors.Add(e); }
        return errors.IsEmpty;
    }

    void Make(PackageEntry entry)
    {
        string file = FileOf(entry), stampFile = Path.Combine(output, "stamps", entry.Name);
        try
        {
            // One for each package: what it remembers as read becomes the record in this package's
            // stamp.
            var sources = new Sources(assets);
            var mine = entry.From.SelectMany(sources.Under).ToList();
            var stamp = new Stamp(mine, code.Of(mine));
            if (PackageWriter.IsWhole(file) && stamp.StillTrue(stampFile, sources)) return;
            // Each kept stamp is tried with Sources of its own, so that files read for the trial
            // don't get into this package's record.
            if (cache?.Fetch(entry.Name, kept => stamp.StillTrue(kept, new Sources(assets)), stampFile, file) == true) return;
            var watch = System.Diagnostics.Stopwatch.StartNew();
            var package = new PackageWriter();
            // Grouping runs through all sources before the first step starts, so a source that no
            // step takes stops the package early.
            foreach (var step in mine.GroupBy(StepFor)) step.Key.Make([.. step], package);
            package.Write(file);
            WriteBeside(package.Beside);
            // Comes after the files: a make that breaks off before this leaves no new stamp to
            // vouch for them.
            stamp.Write(stampFile, sources);
            // The cache holds only a package and its stamp; one with files beside it would come
            // back without them.
            if (package.Beside.Count == 0 && watch.Elapsed > PackageCache.WorthKeeping) cache?.Keep(entry.Name, stampFile, file);
            rebuilt.Add(entry.Name);
        }
        catch (SourceException e) { errors.Add(e); }
        catch (AggregateException e) when (e.InnerExceptions.All(inner => inner is SourceException))
        {
            // Each wrong source is told with its own file and line; a mixture with other
            // exceptions goes to the next catch.
            foreach (var inner in e.InnerExceptions) errors.Add((SourceException)inner);
        }
        catch (Exception e) { errors.Add(new(PackageList.File, entry.Line, $"The package {entry.Name} can't be built: {e}")); }
    }

    /// <summary>Their folders hold nothing else.</summary>
    void WriteBeside(Dictionary<string, byte[]> files)
    {
        // Each folder is emptied first, so that files no longer made vanish. Hence packages must
        // not share such a folder or nest them, and each path needs a folder, or the output folder
        // itself would be deleted.
        foreach (var folder in files.GroupBy(file => Path.Combine(output, Path.GetDirectoryName(file.Key)!)))
        {
            if (Directory.Exists(folder.Key)) Directory.Delete(folder.Key, recursive: true);
            Directory.CreateDirectory(folder.Key);
            foreach (var (file, bytes) in folder) File.WriteAllBytes(Path.Combine(output, file), bytes);
        }
    }

    /// <summary>
    /// The first step that takes a source gets it, so the order of the steps counts.
    /// </summary>
    Step StepFor(Source source) => steps.FirstOrDefault(s => s.Takes(source)) ??
        throw source.Wrong("Nothing here makes assets of such a file.");

    string FileOf(PackageEntry entry) =>
        entry.Name == BuiltIn ? Path.Combine(output, Resources.FileName) : Path.Combine(PackageFolder, entry.File);

    /// <summary>The same sources give the same list, wherever and whenever they are built.</summary>
    void WriteVersion(PackageList list)
    {
        var version = new VersionInfo { ConfigVersion = list.Version, MiniCode = list.MinimumApp };
        // Hashing runs in parallel, but AsOrdered keeps the order of the list, on which the text
        // depends.
        version.ItemList.AddRange(list.Packages.Where(package => package.Name != BuiltIn).AsParallel().AsOrdered()
            .Select(package => Describe(package, FileOf(package))));
        string file = Path.Combine(Directory.CreateDirectory(PackageFolder).FullName, "version.cfg"), text = version.ToString();
        if (!File.Exists(file) || File.ReadAllText(file) != text) File.WriteAllText(file, text);
    }

    /// <summary>
    /// The package must already be written, as it is read here. Size is in units of 1024 * 1024
    /// bytes: 3,145,728 bytes give 3.
    /// </summary>
    static VersionItem Describe(PackageEntry entry, string file) => new()
    {
        Name = entry.File,
        Hash = PackageCheck.Hash(file),
        Size = new FileInfo(file).Length / (1024f * 1024),
        CRC = PackageCheck.TailCrc(file),
        Dep = [.. entry.Needs.Select(need => need + ".dud")],
    };
}
