using System.Runtime.InteropServices;

/// <summary>What the game writes, among it private talks and characters, is for its player alone. Windows sees to that by itself.</summary>
static class OwnerOnly
{
    const uint everybodyElse = 0b_000_111_111;

    /// <summary>The game's own folders in the data folder are closed, too, where an earlier run has left them open.</summary>
    public static void Begin(string data)
    {
        if (OperatingSystem.IsWindows()) return;
        _ = umask(everybodyElse);
        if (!Directory.Exists(data)) return;
        try
        {
            foreach (string own in (string[])["server", "FRecord", "window-*"])
                foreach (string folder in Directory.EnumerateDirectories(data, own))
                    File.SetUnixFileMode(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { }      // then nothing can be written there, either
    }

    [DllImport("libc")]
    static extern uint umask(uint mask);
}
