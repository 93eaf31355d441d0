using System.Runtime.InteropServices;

namespace Faceoff.Desktop;

/// <summary>
/// The memory of native libraries, above all the graphics driver. Only the C library of most Linux systems keeps what they free, and only that one
/// has the calls used here.
/// </summary>
internal static unsafe class NativeHeap
{
    private const int TrimThreshold = -1;
    private const int MapThreshold = -3;
    private const int MostArenas = -8;

    /// <summary>In bytes. Larger blocks are usually pictures.</summary>
    private const int Large = 256 << 10;

    /// <summary>
    /// Lets all threads share the memory that any of them has freed, and keeps each large block by itself, so that it leaves no gap when it is freed. To be
    /// called at the start, before there are many threads and blocks.
    /// </summary>
    public static void Share()
    {
        SetOption(MostArenas, 1);
        SetOption(MapThreshold, Large);
    }

    /// <summary>Gives freed memory back to the system, and has less of it kept from now on. Too early, that would slow down the game's start.</summary>
    public static void Trim()
    {
        SetOption(TrimThreshold, Large);
        if (Find("malloc_trim") is var trim and not 0) ((delegate* unmanaged<nuint, int>)trim)(0);
    }

    private static void SetOption(int option, int value)
    {
        if (Find("mallopt") is var set and not 0) ((delegate* unmanaged<int, int, int>)set)(option, value);
    }

    /// <summary>Returns one of the C library's functions; 0 if there is none of this name.</summary>
    public static nint Find(string name) =>
        NativeLibrary.TryLoad("libc.so.6", out var library) && NativeLibrary.TryGetExport(library, name, out var function) ? function : 0;
}
