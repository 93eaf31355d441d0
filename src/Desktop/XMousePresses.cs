using System.Runtime.InteropServices;

namespace Faceoff.Desktop;

/// <summary>Counts the presses of mouse buttons on Linux, over a connection of its own to the X server.</summary>
internal sealed unsafe partial class XMousePresses : MousePresses
{
    private const int AllMasterDevices = 1;
    private const int GenericEvent = 35;
    private const int RawButtonPress = 15;

    /// <summary>The last real button; higher numbers are the mouse wheel.</summary>
    private const int LastButton = 3;

    private const uint AnyDown = 0b111 << 8;

    private readonly nint display;

    private XMousePresses(nint display) => this.display = display;

    /// <summary>Whether the X server sees a mouse button down. A window manager may then still delay the press before raylib gets it.</summary>
    public override bool MayStillCome =>
        XQueryPointer(display, XDefaultRootWindow(display), out _, out _, out _, out _, out _, out _, out var state) == 0 || (state & AnyDown) != 0;

    /// <summary>Starts to count mouse presses; returns null if the X server can't report them.</summary>
    public static XMousePresses? Connect()
    {
        var display = XServer.Connect();
        if (display == 0) return null;
        var presses = new XMousePresses(display);
        if (presses.Listens()) return presses;
        presses.Dispose();
        return null;
    }

    public override int Take()
    {
        var count = 0;
        // Enough space for any event of the X server.
        var next = stackalloc long[24];
        while (XPending(display) > 0)
        {
            XNextEvent(display, next);
            var cookie = (Cookie*)next;
            if (cookie->Type != GenericEvent || XGetEventData(display, cookie) == 0) continue;
            if (cookie->Kind == RawButtonPress && cookie->Press->Button <= LastButton) count++;
            XFreeEventData(display, cookie);
        }

        return count;
    }

    public override void Dispose() => XServer.Disconnect(display);

    private bool Listens()
    {
        try
        {
            // Request version 2.2 of the X input extension: it also reports presses while a window has grabbed the mouse.
            var (major, minor) = (2, 2);
            if (XQueryExtension(display, "XInputExtension", out _, out _, out _) == 0 || XIQueryVersion(display, ref major, ref minor) != 0) return false;
            var bits = stackalloc byte[2] { 0, 1 << (RawButtonPress - 8) };
            var mask = new EventMask(AllMasterDevices, 2, bits);
            return XISelectEvents(display, XDefaultRootWindow(display), &mask, 1) == 0;
        }
        catch (DllNotFoundException)
        {
            return false;
        }
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XQueryPointer(
        nint display, nint window, out nint root, out nint child, out int rootX, out int rootY, out int x, out int y, out uint state);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int XQueryExtension(nint display, string name, out int opcode, out int firstEvent, out int firstError);

    [LibraryImport("libX11.so.6")]
    private static partial int XPending(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XNextEvent(nint display, void* next);

    [LibraryImport("libX11.so.6")]
    private static partial int XGetEventData(nint display, Cookie* cookie);

    [LibraryImport("libX11.so.6")]
    private static partial void XFreeEventData(nint display, Cookie* cookie);

    [LibraryImport("libXi.so.6")]
    private static partial int XIQueryVersion(nint display, ref int major, ref int minor);

    [LibraryImport("libXi.so.6")]
    private static partial int XISelectEvents(nint display, nint window, EventMask* masks, int count);

    private readonly struct EventMask(int device, int length, byte* bits)
    {
        public readonly int Device = device;
        public readonly int Length = length;
        public readonly byte* Bits = bits;
    }

    /// <summary>The common part of all events from X server extensions, with a pointer to the rest.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private readonly struct Cookie
    {
        public readonly int Type;
        private readonly nuint serial;
        private readonly int isSent;
        private readonly nint display;
        private readonly int extension;
        public readonly int Kind;
        private readonly uint number;
        public readonly RawPress* Press;
    }

    [StructLayout(LayoutKind.Sequential)]
    private readonly struct RawPress
    {
        private readonly int type;
        private readonly nuint serial;
        private readonly int isSent;
        private readonly nint display;
        private readonly int extension;
        private readonly int kind;
        private readonly nuint time;
        private readonly int device;
        private readonly int source;
        public readonly int Button;
    }
}
