namespace Faceoff.Desktop;

/// <summary>
/// Counts every press of a mouse button. Raylib only compares the buttons from frame to frame, and so misses clicks that are shorter than a
/// frame: those of touchpads, and of quick fingers on a slow machine.
/// </summary>
internal abstract class MousePresses : IDisposable
{
    /// <summary>
    /// Whether raylib may still report a press that this class has already counted. On Linux, raylib may get a press late, because the window manager first
    /// brings the window to the front.
    /// </summary>
    public virtual bool MayStillCome => false;

    /// <summary>Starts to count mouse presses; returns null if the system can't.</summary>
    public static MousePresses? Open() =>
        OperatingSystem.IsLinux() ? XMousePresses.Connect() :
        OperatingSystem.IsWindows() ? new WindowsMousePresses() :
        OperatingSystem.IsMacOS() ? new MacMousePresses() : null;

    /// <summary>Returns how often a mouse button was pressed since the last call, anywhere on the screen.</summary>
    public abstract int Take();

    public virtual void Dispose() { }
}
