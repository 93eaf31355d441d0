namespace Faceoff.Desktop;

/// <summary>
/// Counts every press of a mouse button. Raylib only compares how the buttons stand from frame to frame, and so misses clicks that are over by
/// the next: those of touchpads, and of quick fingers on a slow machine.
/// </summary>
internal abstract class MousePresses : IDisposable
{
    /// <summary>A press that is not over yet has not been missed. Window managers may hold one back while they bring its window to the front.</summary>
    public virtual bool MayStillCome => false;

    /// <summary>Starts to listen; none where the system has no way to.</summary>
    public static MousePresses? Open() =>
        OperatingSystem.IsLinux() ? XMousePresses.Connect() :
        OperatingSystem.IsWindows() ? new WindowsMousePresses() :
        OperatingSystem.IsMacOS() ? new MacMousePresses() : null;

    /// <summary>How many there were since the last time, anywhere on the screen.</summary>
    public abstract int Take();

    public virtual void Dispose() { }
}
