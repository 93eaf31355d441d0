using System.Numerics;
using Faceoff.Engine.Device;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.Engine.Cameras;

/// <summary>Holds the cameras and panels, and draws all that is visible in each frame.</summary>
public sealed class Stage
{
    /// <summary>The time after which the frame rate goes down a step if no motion needs it. The unit is a frame at the highest frame rate.</summary>
    private const int FramesToCalm = 4;

    private readonly World world;
    private readonly List<Camera> cameras = [];
    private readonly List<UiPanel> panels = [];
    private int calmFrames;
    private bool isSorted = true;
    private Vector2 lowerLeft;

    internal Stage(World world)
    {
        this.world = world;
        world.At(FramePhase.Draw, () => Draw(world.Picture, world.Machine.Screen));
        world.Resources.Studio.Pages.Forgotten = _ => ReleaseHidden();
    }

    /// <summary>The cameras in drawing order: the game's, then the interface's.</summary>
    public IReadOnlyList<Camera> Cameras => cameras;

    /// <summary>The camera that shows the game.</summary>
    public Camera MainCamera => CameraOf(Layer.Game);

    /// <summary>The camera that shows the interface, above the game.</summary>
    public Camera UiCamera => CameraOf(Layer.UI);

    /// <summary>The frame rate that the fastest recent motion needs.</summary>
    internal Pace Pace { get; private set; } = Pace.Quick;

    internal Placement Placement { get; } = new();

    /// <summary>Pixels on the real screen for each world unit.</summary>
    internal float PixelsPerUnit { get; private set; }

    /// <summary>The panels in drawing order.</summary>
    internal IReadOnlyList<UiPanel> Panels
    {
        get
        {
            if (!isSorted) panels.Sort(static (a, b) => a.CompareOrder(b));
            isSorted = true;
            return panels;
        }
    }

    public Camera CameraOf(Layer layer)
    {
        foreach (var camera in cameras)
        {
            if (camera.Sees(layer)) return camera;
        }

        throw new InvalidOperationException($"No camera shows the layer {layer}");
    }

    /// <summary>Returns the topmost visible widget at this pixel of the screen, whether or not it can be touched.</summary>
    public UiWidget? WidgetAt(Vector2 pixel)
    {
        for (var i = cameras.Count - 1; i >= 0; i--)
        {
            var point = cameras[i].ScreenToWorld(new(pixel, 0f));
            for (var j = Panels.Count - 1; j >= 0; j--)
            {
                var panel = Panels[j];
                if (!cameras[i].Sees(panel.Object.Layer) || !panel.IsShown || !panel.IsVisible(point) || panel.FinalAlpha == 0f) continue;
                for (var k = panel.Widgets.Count - 1; k >= 0; k--)
                {
                    if (panel.Widgets[k].IsSeenAt(point)) return panel.Widgets[k];
                }
            }
        }

        return null;
    }

    /// <summary>Frees the pictures of hidden widgets, which would keep whole texture pages in memory. They are restored when they are needed.</summary>
    internal void ReleaseHidden()
    {
        var widgets = new List<UiWidget>();
        foreach (var root in world.Roots) root.CollectAll(widgets, below: true, includeInactive: true);
        foreach (var widget in widgets)
        {
            if (!widget.IsRunning) widget.ForgetPictures();
        }
    }

    /// <summary>
    /// Moves an object by less than a pixel, so that the pixels of its art and letters match those of the screen. A turned object stays where it is.
    /// </summary>
    internal Matrix4x4 OnPixels(in Matrix4x4 toWorld)
    {
        if (toWorld.M12 != 0f || toWorld.M21 != 0f || PixelsPerUnit <= 0f) return toWorld;
        var pixel = (new Vector2(toWorld.M41, toWorld.M42) - lowerLeft) * PixelsPerUnit;
        var shift = (Vector2.Round(pixel) - pixel) / PixelsPerUnit;
        return toWorld with { M41 = toWorld.M41 + shift.X, M42 = toWorld.M42 + shift.Y };
    }

    internal void Add(Camera camera)
    {
        if (camera.IsInterface) cameras.Add(camera);
        else cameras.Insert(0, camera);
    }

    internal void Remove(Camera camera) => cameras.Remove(camera);

    internal void Add(UiPanel panel)
    {
        panels.Add(panel);
        isSorted = false;
    }

    internal void Remove(UiPanel panel) => panels.Remove(panel);

    /// <summary>Reports a motion that needs this frame rate to look smooth.</summary>
    internal void NoteMotion(Pace pace = Pace.Quick)
    {
        if (pace <= Pace) (Pace, calmFrames) = (pace, 0);
    }

    internal void MarkUnsorted() => isSorted = false;

    private void Draw(DrawList picture, ScreenInfo screen)
    {
        calmFrames += (int)Pace;
        if (calmFrames >= FramesToCalm) (Pace, calmFrames) = (Pace == Pace.Quick ? Pace.Easy : Pace.Slow, 0);
        if (screen.PixelScale <= 0f) return;
        world.Resources.Studio.BeginPicture();
        var ordered = Panels;
        var pixels = screen.Height * screen.PixelScale / UiRoot.WorldHeight;
        if (PixelsPerUnit != pixels)
        {
            PixelsPerUnit = pixels;
            foreach (var panel in ordered) panel.MarkLookOld();
        }

        foreach (var camera in cameras)
        {
            var center = camera.Object.Position;
            lowerLeft = new Vector2(center.X, center.Y) - new Vector2(camera.Aspect, 1f) * camera.HalfHeight;
            var blur = camera.IsBlurred ? camera.BlurSize : 0f;
            if (camera.LastView != (center, camera.HalfHeight, blur)) NoteMotion();
            camera.LastView = (center, camera.HalfHeight, blur);
            picture.BeginPass(new Vector2(center.X, center.Y), camera.HalfHeight, camera.Aspect, blur);
            for (var i = 0; i < ordered.Count; i++)
            {
                if (camera.Sees(ordered[i].Object.Layer)) ordered[i].Draw(picture);
            }
        }
    }
}
