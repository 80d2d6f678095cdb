/// <summary>
/// The folder of one window. The first has the player's own; each further one gets a folder below it, so that it remembers
/// another name and no two write the same files.
/// </summary>
sealed class WindowFolder(string path, FileStream claim) : IDisposable
{
    const int mostWindows = 32;

    public string Path => path;

    public static WindowFolder Take(string data)
    {
        for (int number = 1; ; number++)
        {
            string path = Directory.CreateDirectory(number == 1 ? data : System.IO.Path.Combine(data, $"window-{number}")).FullName;
            string claim = System.IO.Path.Combine(path, "window.lock");
            try { return new(path, File.Open(claim, FileMode.OpenOrCreate, FileAccess.Write, FileShare.None)); }
            catch (IOException) when (number < mostWindows) { }
        }
    }

    public void Dispose() => claim.Dispose();
}
