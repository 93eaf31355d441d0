using System.Reflection;
using System.Runtime.InteropServices;

namespace Faceoff.Desktop.Rendering;

/// <summary>The one call of the system's graphics library that Raylib doesn't pass on: drawing with 32-bit indices.</summary>
internal static partial class Gl
{
    private const string Library = "graphics";
    private const int Triangles = 0x0004;
    private const int UnsignedInt = 0x1405;

    static Gl() => NativeLibrary.SetDllImportResolver(typeof(Gl).Assembly, Resolve);

    public static void DrawTriangles(int firstIndex, int indexCount) => DrawElements(Triangles, indexCount, UnsignedInt, firstIndex * sizeof(int));

    [LibraryImport(Library, EntryPoint = "glDrawElements")]
    private static partial void DrawElements(int mode, int count, int type, nint offset);

    private static nint Resolve(string name, Assembly assembly, DllImportSearchPath? path) => name != Library ? 0 : NativeLibrary.Load(
        OperatingSystem.IsWindows() ? "opengl32" :
        OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL" : "libGL.so.1");
}
