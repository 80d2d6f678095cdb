namespace Engine;

/// <summary>A package on its way to being open; there is none after a failure.</summary>
public sealed class PackageOpening : Operation
{
    readonly string path;
    readonly Task<Package> reading;

    internal PackageOpening(string path)
    {
        this.path = path;
        reading = Task.Run(() => Package.Read(path));
    }

    public Package? Package { get; private set; }

    internal override Task? Reading => reading;

    protected override bool Advance()
    {
        if (!reading.IsCompleted) return false;
        if (reading.IsCompletedSuccessfully) Package = reading.Result.Join();
        else Log.Error(Error = Package.OpenFault(path, reading.Exception!.InnerException!));
        return true;
    }
}
