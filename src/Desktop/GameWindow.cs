using Faceoff.Desktop.Rendering;
using Faceoff.Engine.Device;
using Faceoff.Engine.Drawing;
using Raylib_cs;

namespace Faceoff.Desktop;

/// <summary>The game's window. It shows sixty pictures a second, and knows which part of it the game fills.</summary>
internal sealed class GameWindow : IDisposable
{
    /// <summary>After so many frames even an unchanged picture is shown again, as other windows can wipe it out.</summary>
    private const int FramesToTrust = 15;

    /// <summary>The height of a window's frame and the task bar together, in pixels.</summary>
    private const int HeightOfFrames = 80;

    /// <summary>How much of a large screen's height the window takes up at first.</summary>
    private const float ShareOfScreen = 0.7f;

    /// <summary>The frames a second of a minimised game. With fewer, it would keep the others at its table waiting.</summary>
    private const double RateWhenMinimized = 10;

    // The menus and the table are laid out for these shapes and all between.
    private const float Narrowest = 4 / 3f;
    private const float Widest = 64 / 27f;

    private readonly GlRenderer renderer;
    private readonly ScreenInfo screen;
    private double nextFrame;
    private int framesSinceShown = FramesToTrust;
    private bool hasNews = true;

    public GameWindow(ScreenInfo screen)
    {
        this.screen = screen;
        // Raylib crashes without a screen. Keep this connection until the window has its own: a virtual screen restarts when its last connection ends.
        var display = OperatingSystem.IsLinux() ? XServer.Connect() : 0;
        if (OperatingSystem.IsLinux() && display == 0) throw new PlatformNotSupportedException("There is no screen to open a window on");
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow | ConfigFlags.VSyncHint);
        Gl.LimitThreads();
        MissingDriver.Watch();
        Raylib.InitWindow(screen.Width, screen.Height, "Faceoff Poker");
        MissingDriver.StopWatching();
        if (display != 0) XServer.Disconnect(display);
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetWindowMinSize(320, 180);
        renderer = new GlRenderer(keepsPicture: Gl.IsSoftware);
        Fit();
    }

    public static bool IsMinimized => Raylib.IsWindowMinimized();

    public static bool IsCloseRequested => Raylib.WindowShouldClose();

    /// <summary>Seconds since the window was opened.</summary>
    public static double Time => Raylib.GetTime();

    /// <summary>Where in the window the game is, in real pixels from the bottom left.</summary>
    public Viewport Viewport => renderer.Viewport;

    /// <summary>What the last drawing changed.</summary>
    public PictureChanges Changes => renderer.Changes;

    /// <summary>Maximises the window if the screen has no room for the game at its full size and the window's frame.</summary>
    public void KeepOnScreen()
    {
        var monitor = Raylib.GetCurrentMonitor();
        if (screen.Width > Raylib.GetMonitorWidth(monitor) || screen.Height > Raylib.GetMonitorHeight(monitor) - HeightOfFrames) Raylib.MaximizeWindow();
    }

    /// <summary>Gives the game the proportions of the player's screen, which a maximised window then fills. To be called before the first scene.</summary>
    public void TakeShapeOfMonitor()
    {
        var monitor = Raylib.GetCurrentMonitor();
        var (width, height) = (Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        if (width == 0 || height == 0) return;
        var shape = Math.Clamp((float)width / height, Narrowest, Widest);
        screen.Resize((int)MathF.Round(screen.Height * shape), screen.Height);
        var corner = Raylib.GetMonitorPosition(monitor);
        // Without a graphics card each pixel takes time, so the window stays small.
        var wanted = Gl.IsSoftware ? 1f : Math.Max(ShareOfScreen * height / screen.Height, 1f);
        var scale = Math.Min(wanted, Math.Min((float)width / screen.Width, (float)(height - HeightOfFrames) / screen.Height));
        var (windowWidth, windowHeight) = ((int)(screen.Width * scale), (int)(screen.Height * scale));
        Raylib.SetWindowSize(windowWidth, windowHeight);
        Raylib.SetWindowPosition((int)corner.X + (width - windowWidth) / 2, (int)corner.Y + (height - windowHeight) / 2);
    }

    /// <summary>Draws the picture; it shows with the next <see cref="Present"/>.</summary>
    public void Draw(DrawList picture)
    {
        Fit();
        // Nothing is drawn for a window that nobody sees.
        hasNews = picture.Passes.Length > 0;
        if (!hasNews) return;
        var isOld = framesSinceShown >= FramesToTrust;
        if (isOld && !Changes.KeepsPicture) Changes.Forget();
        renderer.Render(picture);
        hasNews = isOld || Changes.Areas.Length > 0;
    }

    /// <summary>Shows what was drawn, if anything in it is new.</summary>
    public void Show()
    {
        if (!hasNews) return;
        Raylib.SwapScreenBuffer();
        framesSinceShown = 0;
    }

    /// <summary>Shows what was drawn, waits until the next frame is due, and reads the player's input.</summary>
    public void Present()
    {
        Show();
        Wait();
    }

    /// <summary>Does the same as <see cref="Present"/> without a new picture, while nothing moves quickly.</summary>
    public void Rest()
    {
        renderer.TidyUp();
        Wait();
    }

    /// <summary>Waits until the next frame is due, and reads the player's input.</summary>
    private void Wait()
    {
        framesSinceShown++;
        // The screen may set the pace itself, a little early or late: wait only if it is faster than the game. Raylib's own way to wait keeps
        // the processor busy at its end.
        var early = nextFrame - Time;
        if (early > 0.001) Thread.Sleep((int)(early * 1000));
        nextFrame = Math.Max(nextFrame + 1.0 / (IsMinimized ? RateWhenMinimized : screen.FrameRate), Time);
        Raylib.PollInputEvents();
        // After each change of size the driver's picture is empty, even if the window has its old size again.
        if (Raylib.IsWindowResized()) Changes.Forget();
    }

    /// <summary>Draws the picture and writes it as a PNG file.</summary>
    public void Photograph(DrawList picture, string file)
    {
        Changes.Forget();
        Draw(picture);
        var image = Raylib.LoadImageFromScreen();
        var isWritten = Raylib.ExportImage(image, file);
        Raylib.UnloadImage(image);
        if (!isWritten) throw new IOException($"Could not write {file}");
    }

    public void Dispose()
    {
        renderer.Dispose();
        Raylib.CloseWindow();
    }

    private void Fit()
    {
        renderer.Viewport = Viewport.Fit(Raylib.GetRenderWidth(), Raylib.GetRenderHeight(), screen.Aspect);
        screen.PixelScale = (float)renderer.Viewport.Height / screen.Height;
    }
}
