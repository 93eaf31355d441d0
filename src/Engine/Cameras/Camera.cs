using System.Numerics;

namespace Faceoff.Engine.Cameras;

/// <summary>
/// A camera that looks straight at the world, without perspective. There are two: one shows the game, and can be blurred and shut off from the
/// pointer; the other shows the interface above it. Pixels count from the bottom left of the screen. The z of a point is its distance from the
/// camera.
/// </summary>
public sealed class Camera : Component
{
    /// <summary>Half the height of what the camera sees, in world units.</summary>
    public float HalfHeight { get; set; } = 1f;

    /// <summary>Whether the camera shows only the layer "UI". Otherwise it shows all other layers.</summary>
    public bool IsInterface { get; set; }

    /// <summary>Whether the pointer reaches what this camera shows.</summary>
    public bool TakesInput { get; set; } = true;

    public bool IsBlurred { get; set; }

    /// <summary>The strength of the blur while it is on: 0 is sharp, 2 is the strongest in use.</summary>
    public float BlurSize { get; set; }

    public int PixelWidth => World.Machine.Screen.Width;
    public int PixelHeight => World.Machine.Screen.Height;
    public float Aspect => World.Machine.Screen.Aspect;

    /// <summary>Centre, half height and blur of the last frame, to notice a change.</summary>
    internal (Vector3 Center, float HalfHeight, float Blur) LastView { get; set; }

    private Vector2 PixelSize => new(PixelWidth, PixelHeight);
    private Vector2 HalfSize => new(HalfHeight * Aspect, HalfHeight);

    public bool Sees(Layer layer) => layer == Layer.UI == IsInterface;

    public Vector3 ScreenToWorld(Vector3 pixel) => ViewportToWorld(ScreenToViewport(pixel));

    public Vector3 WorldToScreen(Vector3 point) => ViewportToScreen(WorldToViewport(point));

    /// <summary>Converts pixels to fractions of the screen's width and height.</summary>
    public Vector3 ScreenToViewport(Vector3 pixel) => new(new Vector2(pixel.X, pixel.Y) / PixelSize, pixel.Z);

    public Vector3 ViewportToScreen(Vector3 point) => new(new Vector2(point.X, point.Y) * PixelSize, point.Z);

    public Vector3 ViewportToWorld(Vector3 point) =>
        Object.Position + new Vector3((new Vector2(point.X, point.Y) * 2f - Vector2.One) * HalfSize, point.Z);

    public Vector3 WorldToViewport(Vector3 point)
    {
        var seen = point - Object.Position;
        return new((new Vector2(seen.X, seen.Y) / HalfSize + Vector2.One) / 2f, seen.Z);
    }

    protected internal override void OnEnable() => World.Stage.Add(this);

    protected internal override void OnDisable() => World.Stage.Remove(this);
}
