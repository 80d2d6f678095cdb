using System.Diagnostics;
using System.Reflection;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Facts about the program and the machine that it runs on.</summary>
public static class App
{
    /// <summary>The player's own folder for what the game downloads and remembers; LAMPLIT_DATA names another.</summary>
    public static string DataFolder { get; set; } = Environment.GetEnvironmentVariable("LAMPLIT_DATA") is { Length: > 0 } chosen
        ? Path.GetFullPath(chosen)
        : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
            "LamplitRoad");

    /// <summary>What came with the program; read only.</summary>
    public static string InstallFolder { get; set; } = AppContext.BaseDirectory;

    public static string Version { get; } =
        (Assembly.GetEntryAssembly() ?? typeof(App).Assembly).GetName().Version?.ToString(3) ?? "1.0.0";

    /// <summary>"Windows", "macOS" or "Linux".</summary>
    public static string Platform { get; } =
        OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "macOS" : "Linux";

    /// <summary>The language that the system speaks to its user, like "zh-CN".</summary>
    public static string SystemLanguage { get; set; } = FindLanguage();

    public static long MemoryBytes => GC.GetGCMemoryInfo().TotalAvailableMemoryBytes;

    /// <summary>Stays the same for this player on this machine; made up at the first question.</summary>
    public static string DeviceId
    {
        get
        {
            if (!Store.Has("deviceId"))
            {
                Store.SetText("deviceId", Guid.NewGuid().ToString("N"));
                Store.Save();
            }
            return Store.GetText("deviceId");
        }
    }

    /// <summary>What shows a web page: the system's own choice, unless another is put here.</summary>
    public static Action<Uri> Browser { get; set; } =
        static page => Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true })?.Dispose();

    /// <summary>Shows a web page in the player's browser. False when there is no browser or no such page.</summary>
    public static bool OpenUrl(string url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var page) || page.Scheme is not ("http" or "https"))
        {
            Log.Warn($"Not a web page: {url}");
            return false;
        }
        try
        {
            Browser(page);
            return true;
        }
        catch (Exception e)
        {
            Log.Warn($"No browser shows {page.Host}: {e.Message}");
            return false;
        }
    }

    static string FindLanguage()
    {
        if (OperatingSystem.IsWindows())
        {
            var name = new char[85];
            int length = GetUserDefaultLocaleName(name, name.Length);
            return length > 1 ? new string(name, 0, length - 1) : "en";
        }
        foreach (string variable in (string[])["LC_ALL", "LC_MESSAGES", "LANG"])
            if (Environment.GetEnvironmentVariable(variable) is { Length: > 1 } value && value is not ("C" or "POSIX")
                && !value.StartsWith("C."))
                return value.Split('.', '@')[0].Replace('_', '-');
        return "en";
    }

    [DllImport("kernel32", CharSet = CharSet.Unicode)]
    static extern int GetUserDefaultLocaleName([Out] char[] name, int size);
}
