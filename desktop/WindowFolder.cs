/// <summary>
/// The folder of one window. The first has the player's own; each further one gets a folder below it, so that it remembers
/// another name and no two write the same files.
/// </summary>
sealed class WindowFolder(string path, FileStream? claim) : IDisposable
{
    const int mostWindows = 32;

    /// <summary>A window that was killed holds its folder for a moment longer, and the next one is meant to be the same player's.</summary>
    const int lastBreath = 500, look = 50;       // milliseconds

    public string Path => path;

    /// <summary>Where nothing can be written there is nothing to claim; whoever needs to write will say so.</summary>
    public static WindowFolder Take(string data)
    {
        for (int number = 1; number <= mostWindows; number++)
        {
            string path = System.IO.Path.GetFullPath(number == 1 ? data : System.IO.Path.Combine(data, $"window-{number}"));
            try
            {
                Directory.CreateDirectory(path);
                if (Claim(System.IO.Path.Combine(path, "window.lock"), number == 1 ? lastBreath : 0) is { } claim) return new(path, claim);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException) { break; }
        }
        return new(data, null);
    }

    /// <summary>None when another window has it, and keeps it for so long.</summary>
    static FileStream? Claim(string file, int patience)
    {
        for (int waited = 0; ; waited += look)
        {
            try { return File.Open(file, FileMode.OpenOrCreate, FileAccess.Write, FileShare.None); }
            catch (IOException) when (File.Exists(file))
            {
                if (waited >= patience) return null;
                Thread.Sleep(look);
            }
        }
    }

    public void Dispose() => claim?.Dispose();
}
