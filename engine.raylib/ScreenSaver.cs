/*
 * Runs a timer while HeldOff is true, and at each tick Remind resets the system's idle count in
 * the way of its platform. The timer itself is the state: no timer means not held off.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine.Raylib;

/// <summary>Keeps the display lit by telling the system, now and then, that somebody is there.</summary>
static class ScreenSaver
{
    const string x = "libX11.so.6";
    const uint displayRequired = 2;

    static readonly TimeSpan interval = TimeSpan.FromSeconds(30);
    static System.Threading.Timer? reminder;

    public static bool HeldOff
    {
        get => reminder is not null;
        set
        {
            // Setting true again replaces the timer, so the next reminder is a full 30 seconds
            // away.
            reminder?.Dispose();
            reminder = value ? new(static _ => Remind(), null, interval, interval) : null;
        }
    }

    static void Remind()
    {
        try
        {
            // Without a continuous flag this resets the idle count just once, so any pool thread
            // may call it. On macOS caffeinate ends by itself after the same interval.
            if (OperatingSystem.IsWindows()) _ = SetThreadExecutionState(displayRequired);
            else if (OperatingSystem.IsMacOS()) Process.Start("/usr/bin/caffeinate", ["-d", "-t", $"{interval.TotalSeconds}"]).Dispose();
            else if (XOpenDisplay(0) is not 0 and var display)
            {
                _ = XResetScreenSaver(display);
                // Closing also sends the reset that still waits in the queue.
                _ = XCloseDisplay(display);
            }
        }
        catch (Exception e) when (e is DllNotFoundException or System.ComponentModel.Win32Exception)
        {
            // Stops the timer, so that the warning doesn't come back every 30 seconds.
            HeldOff = false;
            Log.Warn($"The display may go to sleep: {e.Message}");
        }
    }

    [DllImport("kernel32")] static extern uint SetThreadExecutionState(uint needs);
    [DllImport(x)] static extern nint XOpenDisplay(nint name);
    [DllImport(x)] static extern int XResetScreenSaver(nint display);
    [DllImport(x)] static extern int XCloseDisplay(nint display);
}
