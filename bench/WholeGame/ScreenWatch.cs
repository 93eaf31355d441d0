using System.Diagnostics;
using System.Runtime.InteropServices;
using Faceoff.Desktop;

namespace Faceoff.Bench.WholeGame;

/// <summary>Finds out when part of the screen stops changing, by comparing up to a hundred images a second.</summary>
internal sealed partial class ScreenWatch(Stopwatch clock, int x, int y, int width, int height)
{
    private const int AllPlanes = -1;
    private const int WholePixels = 2;

    /// <summary>The average colour difference that counts as no change, as moving light causes small ones.</summary>
    private const double Tolerance = 3;

    private readonly List<(double Time, byte[] Pixels)> looks = [];

    /// <summary>Watches the screen for this long. Returns the time at which the last change ended, in seconds on the clock.</summary>
    public double TimeOfRest(TimeSpan duration)
    {
        var display = XServer.Connect();
        for (var end = clock.Elapsed + duration; clock.Elapsed < end; Thread.Sleep(10)) looks.Add((clock.Elapsed.TotalSeconds, Look(display)));
        _ = XServer.Disconnect(display);
        var last = looks[^1].Pixels;
        return looks[looks.FindLastIndex(look => Difference(look.Pixels, last) > Tolerance) + 1].Time;
    }

    private static double Difference(byte[] one, byte[] other) => one.Zip(other, static (a, b) => Math.Abs(a - b)).Average();

    private unsafe byte[] Look(nint display)
    {
        var corner = ((DisplayWidth(display, 0) - RunningGame.Width) / 2, (DisplayHeight(display, 0) - RunningGame.Height) / 2);
        var image = GetImage(display, RootOf(display), corner.Item1 + x, corner.Item2 + y, (uint)width, (uint)height, AllPlanes, WholePixels);
        var pixels = new Span<byte>(image->Data, width * height * 4).ToArray();
        _ = Free(image->Data);
        _ = Free(image);
        return pixels;
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XDisplayWidth")]
    private static partial int DisplayWidth(nint display, int screen);

    [LibraryImport("libX11.so.6", EntryPoint = "XDisplayHeight")]
    private static partial int DisplayHeight(nint display, int screen);

    [LibraryImport("libX11.so.6", EntryPoint = "XDefaultRootWindow")]
    private static partial nint RootOf(nint display);

    [LibraryImport("libX11.so.6", EntryPoint = "XGetImage")]
    private static unsafe partial Image* GetImage(nint display, nint window, int x, int y, uint width, uint height, nint planes, int format);

    [LibraryImport("libX11.so.6", EntryPoint = "XFree")]
    private static unsafe partial int Free(void* memory);

    /// <summary>The first fields of XImage, the structure in which libX11 returns an image.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private unsafe struct Image
    {
        public int Width, Height, Offset, Format;
        public byte* Data;
    }
}
