using System.Runtime.InteropServices;

namespace Engine.Raylib;

/// <summary>
/// Counts presses of the primary button. The window only tells whether it is down now, so a click that begins and ends
/// within one slow frame would be lost; the X server tells of each. On other systems it sees none.
/// </summary>
sealed unsafe class QuickClicks
{
    const int GenericEvent = 35, RawButtonPress = 15, AllMasterDevices = 1, PrimaryButton = 1;
    const int ButtonInEvent = 56;       // bytes, on the 64-bit machines that the game runs on

    readonly nint display;
    readonly int extension;

    public QuickClicks()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            nint opened = XOpenDisplay(0);
            if (opened == 0) return;
            int major = 2, minor = 2;
            if (XQueryExtension(opened, "XInputExtension", out extension, out _, out _) == 0
                || XIQueryVersion(opened, ref major, ref minor) != 0)
            {
                _ = XCloseDisplay(opened);
                return;
            }
            byte* wanted = stackalloc byte[] { 0, 1 << RawButtonPress % 8 };
            var mask = new EventMask { Device = AllMasterDevices, Length = 2, Bits = wanted };
            _ = XISelectEvents(opened, XDefaultRootWindow(opened), ref mask, 1);
            _ = XFlush(opened);
            display = opened;
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException) { }
    }

    /// <summary>How often the button went down since the last call, over whichever window.</summary>
    public int Count()
    {
        int count = 0;
        Event* next = stackalloc Event[1];
        while (display != 0 && XPending(display) > 0)
        {
            _ = XNextEvent(display, next);
            if (next->Type != GenericEvent || next->Extension != extension || XGetEventData(display, next) == 0) continue;
            if (next->Kind == RawButtonPress && Marshal.ReadInt32(next->Data, ButtonInEvent) == PrimaryButton) count++;
            XFreeEventData(display, next);
        }
        return count;
    }

    struct EventMask
    {
        public int Device, Length;
        public byte* Bits;
    }

    [StructLayout(LayoutKind.Sequential, Size = 192)]
    struct Event
    {
        public int Type;
        public nint Serial;
        public int Sent;
        public nint Display;
        public int Extension, Kind;
        public uint Cookie;
        public nint Data;
    }

    const string x = "libX11.so.6", xi = "libXi.so.6";

    [DllImport(x)] static extern nint XOpenDisplay(nint name);
    [DllImport(x)] static extern int XCloseDisplay(nint display);
    [DllImport(x)] static extern nint XDefaultRootWindow(nint display);
    [DllImport(x)] static extern int XQueryExtension(nint display, string name, out int extension, out int firstEvent, out int firstError);
    [DllImport(x)] static extern int XFlush(nint display);
    [DllImport(x)] static extern int XPending(nint display);
    [DllImport(x)] static extern int XNextEvent(nint display, Event* next);
    [DllImport(x)] static extern int XGetEventData(nint display, Event* cookie);
    [DllImport(x)] static extern void XFreeEventData(nint display, Event* cookie);
    [DllImport(xi)] static extern int XIQueryVersion(nint display, ref int major, ref int minor);
    [DllImport(xi)] static extern int XISelectEvents(nint display, nint window, ref EventMask masks, int count);
}
