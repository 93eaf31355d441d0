using System.Runtime.InteropServices;

namespace Faceoff.Desktop;

/// <summary>Connections of our own to the screen of a Linux machine, beside raylib's.</summary>
internal static partial class XServer
{
    /// <param name="name">The screen; without one, that of the environment.</param>
    /// <returns>0 when there is no screen.</returns>
    [LibraryImport("libX11.so.6", EntryPoint = "XOpenDisplay", StringMarshalling = StringMarshalling.Utf8)]
    public static partial nint Connect(string? name = null);

    [LibraryImport("libX11.so.6", EntryPoint = "XCloseDisplay")]
    public static partial int Disconnect(nint display);
}
