using System.Runtime.InteropServices;

namespace Faceoff.Desktop;

/// <summary>
/// The memory that native libraries work with, the graphics driver above all. Only the C library of most Linux systems keeps what they have freed,
/// and only that one has these calls.
/// </summary>
internal static unsafe class NativeHeap
{
    private const int TrimThreshold = -1;
    private const int MapThreshold = -3;
    private const int MostArenas = -8;

    /// <summary>In bytes: what is larger is a picture, as a rule.</summary>
    private const int Large = 256 << 10;

    /// <summary>
    /// Has all threads use what any of them has freed, and each large thing lie by itself, where it leaves no hole when it goes. To be called before
    /// there are many of either.
    /// </summary>
    public static void Share()
    {
        SetOption(MostArenas, 1);
        SetOption(MapThreshold, Large);
    }

    /// <summary>Gives the system back what has been freed, and has less kept from now on. Before the game stands, that would hold it up.</summary>
    public static void Trim()
    {
        SetOption(TrimThreshold, Large);
        if (Find("malloc_trim") is var trim and not 0) ((delegate* unmanaged<nuint, int>)trim)(0);
    }

    private static void SetOption(int option, int value)
    {
        if (Find("mallopt") is var set and not 0) ((delegate* unmanaged<int, int, int>)set)(option, value);
    }

    /// <summary>One of the C library's functions; 0 where it has none such.</summary>
    public static nint Find(string name) =>
        NativeLibrary.TryLoad("libc.so.6", out var library) && NativeLibrary.TryGetExport(library, name, out var function) ? function : 0;
}
