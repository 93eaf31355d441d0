using Faceoff.Desktop.Rendering;
using Faceoff.Engine.Device;
using Faceoff.Engine.Drawing;
using Raylib_cs;

namespace Faceoff.Desktop;

/// <summary>The game's window, which shows sixty frames a second.</summary>
internal sealed class GameWindow : IDisposable
{
    /// <summary>The number of frames after which even an unchanged picture is shown again, in case another window has erased it.</summary>
    private const int FramesToTrust = 15;

    /// <summary>The height of a window's frame and the task bar together, in pixels.</summary>
    private const int HeightOfFrames = 80;

    /// <summary>How much of a large screen's height the window takes up at first.</summary>
    private const float ShareOfScreen = 0.7f;

    /// <summary>The frame rate of a minimised game. With a lower one, the other players at the table would have to wait for it.</summary>
    private const double RateWhenMinimized = 10;

    /// <summary>If the desktop delays frames by this many seconds, other windows probably cover the game, and drawing pauses.</summary>
    private const double LongestWait = 0.5;

    /// <summary>For how many seconds drawing pauses when other windows seem to cover the game. Then the game tries to draw again.</summary>
    private const double TimeCovered = 3;

    // The narrowest and the widest screen that the menus and the table fit, as width / height.
    private const float Narrowest = 4 / 3f;
    private const float Widest = 64 / 27f;

    private readonly GlRenderer renderer;
    private readonly ScreenInfo screen;
    private double nextFrame;
    private double coveredUntil;
    private int slowPictures;
    private int framesSinceShown = FramesToTrust;
    private bool hasNews = true;

    public GameWindow(ScreenInfo screen)
    {
        this.screen = screen;
        // Check for a screen, as raylib crashes without one. Stay connected until the window is open: a virtual screen restarts when its last connection ends.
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

    /// <summary>The part of the window that shows the game, in real pixels from the bottom left.</summary>
    public Viewport Viewport => renderer.Viewport;

    /// <summary>What the last frame has changed on the screen.</summary>
    public PictureChanges Changes => renderer.Changes;

    /// <summary>Maximises the window if the screen has no space for the full-size game with the window's frame around it.</summary>
    public void KeepOnScreen()
    {
        var monitor = Raylib.GetCurrentMonitor();
        if (screen.Width > Raylib.GetMonitorWidth(monitor) || screen.Height > Raylib.GetMonitorHeight(monitor) - HeightOfFrames) Raylib.MaximizeWindow();
    }

    /// <summary>Gives the game the proportions of the player's screen, so that it fills a maximised window. To be called before the first scene.</summary>
    public void TakeShapeOfMonitor()
    {
        var monitor = Raylib.GetCurrentMonitor();
        var (width, height) = (Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        if (width == 0 || height == 0) return;
        var shape = Math.Clamp((float)width / height, Narrowest, Widest);
        screen.Resize((int)MathF.Round(screen.Height * shape), screen.Height);
        var corner = Raylib.GetMonitorPosition(monitor);
        // Don't enlarge the window without a graphics card: drawing a large window would be slow.
        var wanted = Gl.IsSoftware ? 1f : Math.Max(ShareOfScreen * height / screen.Height, 1f);
        var scale = Math.Min(wanted, Math.Min((float)width / screen.Width, (float)(height - HeightOfFrames) / screen.Height));
        var (windowWidth, windowHeight) = ((int)(screen.Width * scale), (int)(screen.Height * scale));
        Raylib.SetWindowSize(windowWidth, windowHeight);
        Raylib.SetWindowPosition((int)corner.X + (width - windowWidth) / 2, (int)corner.Y + (height - windowHeight) / 2);
    }

    /// <summary>Paints the window black until the first frame is drawn. A new or resized window may otherwise show remains of other pictures.</summary>
    public void Blacken()
    {
        Changes.Forget();
        Rlgl.ClearScreenBuffers();
        Present();
    }

    /// <summary>Draws the picture, which appears on the screen with the next <see cref="Present"/>.</summary>
    public void Draw(DrawList picture)
    {
        Fit();
        // Skip the frame if the window is minimised (the picture is then empty) or covered by other windows.
        hasNews = picture.Passes.Length > 0 && (Time >= coveredUntil || Raylib.IsWindowFocused());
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
        var start = Time;
        Raylib.SwapScreenBuffer();
        framesSinceShown = 0;
        // Slow frames are a sign that the window is covered. Without a graphics card, slow frames have another cause: don't count them.
        if (Time - start < LongestWait || Raylib.IsWindowFocused() || Gl.IsSoftware) slowPictures = 0;
        else if (++slowPictures > 1) coveredUntil = Time + TimeCovered;
    }

    /// <summary>Shows what was drawn, waits until the next frame is due, and reads the player's input.</summary>
    public void Present()
    {
        Show();
        Wait();
    }

    /// <summary>Waits for the next frame without showing a new picture. Called while nothing moves quickly.</summary>
    public void Rest()
    {
        renderer.TidyUp();
        Wait();
    }

    /// <summary>Waits until the next frame is due, and reads the player's input.</summary>
    private void Wait()
    {
        framesSinceShown++;
        // Sleep until the next frame is due. Raylib's own wait would keep the processor busy.
        var early = nextFrame - Time;
        if (early > 0.001) Thread.Sleep((int)(early * 1000));
        nextFrame = Math.Max(nextFrame + 1.0 / (IsMinimized ? RateWhenMinimized : screen.FrameRate), Time);
        Raylib.PollInputEvents();
        // Resizing erases the window's picture. Repaint all of it, even if the window has its old size again.
        if (Raylib.IsWindowResized()) Changes.Forget();
    }

    /// <summary>Draws the picture and writes it as a PNG file.</summary>
    public void Photograph(DrawList picture, string file)
    {
        Changes.Forget();
        // Draw the picture even if other windows cover this one.
        coveredUntil = 0;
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
