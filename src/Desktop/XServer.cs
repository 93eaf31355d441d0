using System.Runtime.InteropServices;

namespace Faceoff.Desktop;

/// <summary>Opens connections to the X server (the screen on Linux), beside raylib's own.</summary>
internal static partial class XServer
{
    /// <param name="name">The screen's name; null for the one in the environment variable DISPLAY.</param>
    /// <returns>The connection; 0 if there is no screen.</returns>
    [LibraryImport("libX11.so.6", EntryPoint = "XOpenDisplay", StringMarshalling = StringMarshalling.Utf8)]
    public static partial nint Connect(string? name = null);

    [LibraryImport("libX11.so.6", EntryPoint = "XCloseDisplay")]
    public static partial int Disconnect(nint display);
}
