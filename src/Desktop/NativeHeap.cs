using System.Runtime.InteropServices;

namespace Faceoff.Desktop;

/// <summary>The memory that native libraries work with, the graphics driver above all.</summary>
internal static unsafe class NativeHeap
{
    /// <summary>Gives the system back what they have freed. Only the C library of most Linux systems keeps it, and only that one has this call.</summary>
    public static void Trim()
    {
        if (!NativeLibrary.TryLoad("libc.so.6", out var library) || !NativeLibrary.TryGetExport(library, "malloc_trim", out var trim)) return;
        ((delegate* unmanaged<nuint, int>)trim)(0);
    }
}
