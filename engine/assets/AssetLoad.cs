/*
 * Loads one asset without holding up the game. The constructor starts a task unless the object is
 * already there, and Advance returns false until that task ends, then sets Asset or Error.
 */
namespace Engine;

/// <summary>An asset on its way in; there is none after a failure. Reading and unpacking run beside the game.</summary>
public sealed class AssetLoad<T> : Operation where T : EngineObject
{
    readonly Package? package;
    readonly PackageIndex.Entry? entry;
    readonly string asked;
    readonly Task<Func<EngineObject>>? reading;

    internal AssetLoad(Package? package, PackageIndex.Entry? entry, string asked)
    {
        (this.package, this.entry, this.asked) = (package, entry, asked);
        if (package is not null && entry is { Loaded: null }) reading = Task.Run(() => Read(package, entry));
    }

    public T? Asset { get; private set; }

    internal override Task? Reading => reading;

    protected override bool Advance()
    {
        if (reading is { IsCompleted: false }) return false;
        if (entry is null) return Fail(null);
        if (package!.Closed)
        {
            Error = $"The package of {asked} was closed meanwhile.";       // on purpose, so nothing for the log
            return true;
        }
        // Looks at the entry again, since another load may have filled it meanwhile. Without a
        // task, and with the earlier object gone, it reads here at once. GetResult rethrows the
        // reader's own exception, so the log shows its message.
        try { Asset = (entry.Loaded ?? Package.Keep(entry, (reading?.GetAwaiter().GetResult() ?? Read(package, entry))())) as T; }
        catch (Exception e) { Fail(e); }
        return true;
    }

    /// <summary>
    /// Returns a function so that kinds that make nodes only unpack in the task; their reader runs
    /// when Advance calls it.
    /// </summary>
    static Func<EngineObject> Read(Package package, PackageIndex.Entry entry)
    {
        var kind = Package.KindOf(entry);
        var data = package.Fetch(entry);
        if (kind.MakesNodes) return () => kind.Read(data);
        var asset = kind.Read(data);
        return () => asset;
    }

    bool Fail(Exception? e)
    {
        Log.Error(Error = package?.LoadFault(asked, e) ?? $"There is no {asked}.");
        return true;
    }
}
