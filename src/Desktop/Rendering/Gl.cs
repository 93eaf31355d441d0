using System.Reflection;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Faceoff.Desktop.Rendering;

/// <summary>The calls of the system's graphics library that Raylib doesn't offer.</summary>
internal static unsafe partial class Gl
{
    private const string Library = "graphics";
    private const int UnsignedByte = 0x1401;
    private const int Texture2D = 0x0DE1;
    private const int Rgba = 0x1908;
    private const int Rgba8 = 0x8058;
    private const int Red = 0x1903;
    private const int R8 = 0x8229;
    private const int SourceOfRed = 0x8E42;
    private const int Renderer = 0x1F01;

    static Gl() => NativeLibrary.SetDllImportResolver(typeof(Gl).Assembly, Resolve);

    /// <summary>
    /// Whether the processor draws in place of a graphics card. The window then keeps its last picture, so that only changes have to be painted.
    /// </summary>
    public static bool IsSoftware => Card.StartsWith("llvmpipe", StringComparison.Ordinal);

    /// <summary>The name of the graphics card, or of the software renderer that replaces it.</summary>
    public static string Card => Marshal.PtrToStringUTF8(GetString(Renderer)) ?? "";

    /// <summary>
    /// Lets the processor draw with only two threads if there is no graphics card, unless the player's machine is set up otherwise. More threads are no faster
    /// if only a small part of the picture changes, and each frame would wake them all. To be called before the window opens.
    /// </summary>
    public static void LimitThreads()
    {
        if (OperatingSystem.IsLinux()) _ = SetEnvironment("LP_NUM_THREADS", "2", overwrite: 0);
    }

    /// <summary>Makes the driver carry out the drawing calls that it has gathered so far.</summary>
    [LibraryImport(Library, EntryPoint = "glFlush")]
    public static partial void Flush();

    /// <summary>
    /// Makes a texture. It begins as a single pixel, and gets its size when the driver knows that the texture has no mipmaps: otherwise, the driver would
    /// reserve memory for them.
    /// </summary>
    /// <param name="pixels">The picture's pixels; null for a texture that is painted later.</param>
    /// <param name="width">In pixels.</param>
    /// <param name="height">In pixels.</param>
    /// <param name="isMask">Whether the picture is white and has only an alpha channel, one byte a pixel.</param>
    public static uint LoadTexture(byte* pixels, int width, int height, bool isMask = false)
    {
        var id = Rlgl.LoadTexture(null, 1, 1, PixelFormat.UncompressedR8G8B8A8, 1);
        Rlgl.EnableTexture(id);
        FillTexture(Texture2D, 0, isMask ? R8 : Rgba8, width, height, 0, isMask ? Red : Rgba, UnsignedByte, pixels);
        for (var channel = 0; isMask && channel < 4; channel++) SetParameter(Texture2D, SourceOfRed + channel, Red);
        Rlgl.DisableTexture();
        return id;
    }

    /// <summary>Frees the memory of the driver's shader compiler once all shaders are compiled. The driver reserves it again if another shader comes.</summary>
    public static void ReleaseShaderCompiler()
    {
        // The graphics libraries of other systems don't have this function.
        if (OperatingSystem.IsLinux()) ReleaseCompiler();
    }

    [LibraryImport(Library, EntryPoint = "glReleaseShaderCompiler")]
    private static partial void ReleaseCompiler();

    [LibraryImport(Library, EntryPoint = "glTexImage2D")]
    private static partial void FillTexture(int target, int level, int format, int width, int height, int border, int from, int type, byte* pixels);

    [LibraryImport(Library, EntryPoint = "glTexParameteri")]
    private static partial void SetParameter(int target, int name, int value);

    [LibraryImport(Library, EntryPoint = "glGetString")]
    private static partial nint GetString(int name);

    /// <summary>Sets an environment variable for native libraries, which .NET's own method doesn't.</summary>
    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetEnvironment(string name, string value, int overwrite);

    private static nint Resolve(string name, Assembly assembly, DllImportSearchPath? path) => name != Library ? 0 : NativeLibrary.Load(
        OperatingSystem.IsWindows() ? "opengl32" :
        OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL" : "libGL.so.1");
}
