using System.Runtime.InteropServices;

namespace Faceoff.Desktop.Rendering;

/// <summary>
/// The window on a Linux machine without a graphics card. What the processor has drawn stays, so that the next frame can be painted over it,
/// and only the part that changed has to travel to the screen.
/// </summary>
internal sealed unsafe partial class SoftwareWindow
{
    private const string Library = "libGL.so.1";
    private const int Renderer = 0x1F01;

    private readonly nint display = CurrentDisplay(), window = CurrentDrawable();
    private readonly delegate* unmanaged<nint, nint, int, int, int, int, void> copy;

    private SoftwareWindow() => copy = (delegate* unmanaged<nint, nint, int, int, int, int, void>)FunctionNamed("glXCopySubBufferMESA");

    /// <summary>The window just opened, if it is one of this kind.</summary>
    public static SoftwareWindow? Find()
    {
        if (!OperatingSystem.IsLinux() || Marshal.PtrToStringAnsi(NameOf(Renderer))?.StartsWith("llvmpipe", StringComparison.Ordinal) != true) return null;
        var window = new SoftwareWindow();
        var abilities = window.display == 0 ? null : Marshal.PtrToStringAnsi(AbilitiesOf(window.display, 0));
        return abilities?.Contains("GLX_MESA_copy_sub_buffer", StringComparison.Ordinal) == true ? window : null;
    }

    /// <summary>Brings a part of what was drawn to the screen.</summary>
    public void Show(in Viewport part) => copy(display, window, part.X, part.Y, part.Width, part.Height);

    [LibraryImport(Library, EntryPoint = "glGetString")]
    private static partial nint NameOf(int what);

    [LibraryImport(Library, EntryPoint = "glXGetCurrentDisplay")]
    private static partial nint CurrentDisplay();

    [LibraryImport(Library, EntryPoint = "glXGetCurrentDrawable")]
    private static partial nint CurrentDrawable();

    [LibraryImport(Library, EntryPoint = "glXQueryExtensionsString")]
    private static partial nint AbilitiesOf(nint display, int screen);

    [LibraryImport(Library, EntryPoint = "glXGetProcAddressARB", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint FunctionNamed(string name);
}
