using System.Runtime.InteropServices;

/// <summary>What the game writes, among it private talks and characters, is for its player alone. Windows sees to that by itself.</summary>
static class OwnerOnly
{
    const uint everybodyElse = 0b_000_111_111;

    /// <param name="folders">From earlier runs, which left them open.</param>
    public static void Begin(params ReadOnlySpan<string> folders)
    {
        if (OperatingSystem.IsWindows()) return;
        _ = umask(everybodyElse);
        foreach (string folder in folders)
            try
            {
                if (Directory.Exists(folder))
                    File.SetUnixFileMode(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException) { }      // somebody else's, or protected
    }

    [DllImport("libc")]
    static extern uint umask(uint mask);
}
