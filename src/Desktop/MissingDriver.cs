using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Faceoff.Desktop;

/// <summary>
/// Ends the game with a sentence where no window can be drawn in. Raylib only notes that in its log and then crashes, so it is caught there.
/// </summary>
internal static unsafe class MissingDriver
{
    /// <summary>No graphics library, or none that is new enough, or none for this screen.</summary>
    private static readonly string[] Signs = ["GLFW: Error: 65542", "GLFW: Error: 65543", "GLFW: Error: 65544 Description: WGL", "GLFW: Error: 65545"];

    /// <summary>Listens while a window is being opened.</summary>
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
