namespace Engine;

/// <summary>
/// The player's small files. Whoever holds one is waited for a moment, a damaged one is put aside, and none is written over
/// that is there and couldn't be read.
/// </summary>
public static class SmallFile
{
    const int mostTries = 10;

    static readonly TimeSpan pause = TimeSpan.FromMilliseconds(50);
    static readonly HashSet<string> unread = [];

    /// <summary>False when the file is there, but another program still holds it. Ask again before you write it.</summary>
    /// <param name="content">None without a file, or with one that makes no sense.</param>
    public static bool TryRead<T>(string path, Func<byte[], T> parse, out T? content) where T : class
    {
        content = null;
        bool waits;
        lock (unread) waits = !unread.Contains(path);       // nobody waits twice for the same program
        byte[]? bytes = null;
        var fault = Try(() => bytes = File.ReadAllBytes(path), waits);
        bool isHeld = fault is not (null or FileNotFoundException or DirectoryNotFoundException);
        lock (unread)
        {
            if (isHeld && unread.Add(path)) Log.Error($"{path} can't be read now: {fault!.Message}");
            if (!isHeld) unread.Remove(path);
        }
        if (bytes is null) return !isHeld;
        try { content = parse(bytes); }
        catch (Exception e)
        {
            string aside = Enumerable.Range(1, int.MaxValue).Select(number => $"{path}.{number}.unreadable")
                .First(name => !File.Exists(name));
            Log.Error($"{path} makes no sense, and is now {aside}: {e.Message}");
            if (Try(() => File.Move(path, aside), waits: true) is null) return true;
            lock (unread) unread.Add(path);
            return false;
        }
        return true;
    }

    /// <summary>The old file stays until the new one is whole and on the disk. False when it can't be written now.</summary>
    public static bool Write(string path, byte[] content)
    {
        lock (unread)
            if (unread.Contains(path)) return false;
        string draft = path + ".new";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        var fault = Try(() =>
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            using (var file = new FileStream(draft, options))
            {
                file.Write(content);
                file.Flush(flushToDisk: true);
            }
            File.Move(draft, path, overwrite: true);
        }, waits: true);
        if (fault is not null) Log.Error($"{path} can't be written: {fault.Message}");
        return fault is null;
    }

    /// <summary>What the systems answer when nothing more fits: 28 and 122 on Unix, 39 and 112 on Windows.</summary>
    public static bool IsDiskFull(Exception e) => e is IOException && (e.HResult & 0xFFFF) is 28 or 122 or 39 or 112;

    static Exception? Try(Action work, bool waits)
    {
        for (int tries = 1; ; tries++)
        {
            try
            {
                work();
                return null;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                if (!waits || tries == mostTries || !IsHeld(e)) return e;
                Thread.Sleep(pause);
            }
        }
    }

    /// <summary>Not on a full disk, nor where no file is: waiting changes neither.</summary>
    static bool IsHeld(Exception fault) =>
        fault is not (FileNotFoundException or DirectoryNotFoundException) && !IsDiskFull(fault);
}
