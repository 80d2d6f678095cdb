using Lua.IO;

/// <summary>What scripts see in place of the disk: nothing.</summary>
sealed class NoFiles : ILuaFileSystem
{
    public string DirectorySeparator => "/";
    public bool IsReadable(string path) => false;
    public ValueTask<ILuaStream> Open(string path, LuaFileOpenMode mode, CancellationToken cancellationToken) => throw Refuse();
    public ValueTask Rename(string oldName, string newName, CancellationToken cancellationToken) => throw Refuse();
    public ValueTask Remove(string path, CancellationToken cancellationToken) => throw Refuse();
    public string GetTempFileName() => throw Refuse();
    public ValueTask<ILuaStream> OpenTempFileStream(CancellationToken cancellationToken) => throw Refuse();

    static NotSupportedException Refuse() => new("Scripts have no files.");
}
