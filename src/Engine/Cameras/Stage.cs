using System.Numerics;
using Faceoff.Engine.Device;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.Engine.Cameras;

/// <summary>Everything that can be seen, the cameras and the panels before them, and the picture they make each frame.</summary>
public sealed class Stage
{
    private readonly List<Camera> cameras = [];
    private readonly List<UiPanel> panels = [];
    private bool isSorted = true;
    private int textVersion;

    internal Stage(World world) => world.At(FramePhase.Draw, () =>
    {
        RefreshTexts(world.Localisation);
        Draw(world.Picture, world.Machine.Screen);
    });

    /// <summary>The cameras in drawing order: the game's, then the interface's.</summary>
    public IReadOnlyList<Camera> Cameras => cameras;

    /// <summary>The camera that shows the game.</summary>
    public Camera MainCamera => CameraOf(Layer.Game);

    /// <summary>The camera that shows the interface, above the game.</summary>
    public Camera UiCamera => CameraOf(Layer.UI);

    internal Placement Placement { get; } = new();

    /// <summary>Real pixels for each world unit.</summary>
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

    internal void MarkUnsorted() => isSorted = false;

    private void RefreshTexts(Localisation texts)
    {
        if (textVersion == texts.Version) return;
        textVersion = texts.Version;
        foreach (var panel in panels)
        {
            foreach (var widget in panel.Widgets)
            {
                if (widget is UiLabel { Key: not null }) widget.MarkChanged();
            }
        }
    }

    private void Draw(DrawList picture, ScreenInfo screen)
    {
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
            var blur = camera.IsBlurred ? camera.BlurSize : 0f;
            picture.BeginPass(new Vector2(center.X, center.Y), camera.HalfHeight, camera.Aspect, blur);
            for (var i = 0; i < ordered.Count; i++)
            {
                if (camera.Sees(ordered[i].Object.Layer)) ordered[i].Draw(picture);
            }
        }
    }
}
