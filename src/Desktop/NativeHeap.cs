using System.Runtime.InteropServices;

namespace Faceoff.Desktop;

/// <summary>
/// Gives unused memory of native libraries, above all of the graphics driver, back to the system. This is needed on most Linux systems. On all other systems,
/// the methods of this class do nothing.
/// </summary>
internal static unsafe class NativeHeap
{
    private const int TrimThreshold = -1;
    private const int MapThreshold = -3;
    private const int MostArenas = -8;

    /// <summary>The size from which a block of memory counts as large, in bytes.</summary>
    private const int Large = 256 << 10;

    /// <summary>
    /// Lets all threads share one pool of freed memory, and keeps large blocks out of the pool, as they would leave gaps in it. To be called at the start,
    /// before there are many threads and blocks.
    /// </summary>
    public static void Share()
    {
        SetOption(MostArenas, 1);
        SetOption(MapThreshold, Large);
    }

    /// <summary>
    /// Returns freed memory to the system, and makes the C library keep less of it from now on. Would slow down the game's start, so call it later.
    /// </summary>
    public static void Trim()
    {
        SetOption(TrimThreshold, Large);
        if (Find("malloc_trim") is var trim and not 0) ((delegate* unmanaged<nuint, int>)trim)(0);
    }

    private static void SetOption(int option, int value)
    {
        if (Find("mallopt") is var set and not 0) ((delegate* unmanaged<int, int, int>)set)(option, value);
    }

    /// <summary>Returns the address of this function of the C library; 0 if there is none.</summary>
    public static nint Find(string name) =>
        NativeLibrary.TryLoad("libc.so.6", out var library) && NativeLibrary.TryGetExport(library, name, out var function) ? function : 0;
}
