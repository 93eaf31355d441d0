using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Faceoff.Desktop;

/// <summary>
/// Ends the game with a message if the graphics driver can't draw in a window. Raylib only logs this fault and then crashes, so this class reads raylib's log.
/// </summary>
internal static unsafe class MissingDriver
{
    /// <summary>How raylib's messages begin if the graphics library is missing, too old, or can't draw on this screen.</summary>
    private static readonly string[] Signs = ["GLFW: Error: 65542", "GLFW: Error: 65543", "GLFW: Error: 65544 Description: WGL", "GLFW: Error: 65545"];

    /// <summary>Starts to read raylib's log; call this before the window opens.</summary>
    public static void Watch() => Raylib.SetTraceLogCallback(&Hear);

    public static void StopWatching() => Raylib.SetTraceLogCallback(null);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Hear(int level, sbyte* text, sbyte* arguments)
    {
        var message = Logging.GetLogMessage((nint)text, (nint)arguments);
        if (!Array.Exists(Signs, sign => message.StartsWith(sign, StringComparison.Ordinal)))
        {
            Terminal.Write(message);
            return;
        }

        Complaint.Show($"The window could not be opened. The game needs a graphics driver with OpenGL 3.3. ({message})");
        Environment.Exit(1);
    }
}
