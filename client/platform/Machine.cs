using System.Diagnostics;
using System.Globalization;
using System.Net.NetworkInformation;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;

/// <summary>What the computer knows of its battery and its network. It may take a while to tell.</summary>
public static partial class Machine
{
    const int full = 100, best = 4;

    /// <summary>Percent; a computer without a battery is full.</summary>
    public static int Battery()
    {
        if (OperatingSystem.IsLinux()) return Battery("/sys/class/power_supply");
        if (OperatingSystem.IsMacOS()) return Percent("pmset", "-g batt") ?? full;
        return OperatingSystem.IsWindows() && GetSystemPowerStatus(out var power) && power.Percent <= full ? power.Percent : full;
    }

    /// <summary>How well the network is heard: 4 for a cable, 0 for no network.</summary>
    public static int Signal()
    {
        if (!NetworkInterface.GetIsNetworkAvailable()) return 0;
        const string wireless = "/proc/net/wireless";
        int? percent = OperatingSystem.IsWindows() ? Percent("netsh", "wlan show interfaces")
            : File.Exists(wireless) ? Signal(File.ReadAllText(wireless)) : null;
        return percent is { } heard ? Math.Clamp((heard * best + full - 1) / full, 1, best) : best;
    }

    /// <summary>Reads Linux's folder of power supplies, which names the batteries of mice and keyboards, too.</summary>
    public static int Battery(string folder)
    {
        try
        {
            foreach (string supply in Directory.EnumerateDirectories(folder))
                if (Read(supply, "type") == "Battery" && Read(supply, "scope") != "Device"
                    && int.TryParse(Read(supply, "capacity"), out int percent)) return percent;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { }
        return full;

        static string Read(string supply, string fact) =>
            Path.Combine(supply, fact) is var file && File.Exists(file) ? File.ReadAllText(file).Trim() : "";
    }

    /// <summary>Reads Linux's table of wireless networks: two lines of headings, then a quality of up to 70. None without any.</summary>
    public static int? Signal(string wireless) =>
        Quality().Match(wireless) is { Success: true } found
            ? (int)(double.Parse(found.Groups[1].Value, CultureInfo.InvariantCulture) / 70 * 100)
            : null;

    /// <summary>The first percentage that a tool of the system prints.</summary>
    static int? Percent(string tool, string arguments)
    {
        try
        {
            using var process = Process.Start(
                new ProcessStartInfo(tool, arguments) { RedirectStandardOutput = true, CreateNoWindow = true })!;
            return PercentSign().Match(process.StandardOutput.ReadToEnd()) is { Success: true } found
                ? int.Parse(found.Groups[1].Value, CultureInfo.InvariantCulture)
                : null;
        }
        catch (Exception e) when (e is System.ComponentModel.Win32Exception or IOException) { return null; }
    }

    [GeneratedRegex(@"^\s*\S+:\s+\d+\s+([\d.]+?)\.?\s", RegexOptions.Multiline)]
    private static partial Regex Quality();

    [GeneratedRegex(@"(\d{1,3})%")]
    private static partial Regex PercentSign();

    [DllImport("kernel32")]
    static extern bool GetSystemPowerStatus(out PowerStatus status);

    /// <summary>As Windows lays it out.</summary>
    struct PowerStatus
    {
        public byte Line, Flags, Percent, Saver;
        public int SecondsLeft, SecondsFull;
    }
}
