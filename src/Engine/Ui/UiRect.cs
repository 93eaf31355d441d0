using System.Numerics;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Ui;

/// <summary>
/// A rectangle of the interface, on a screen that is 768 units high. A widget fills its rectangle, and a panel can cut off what lies outside. Both can follow
/// the edges of another rectangle.
/// </summary>
public abstract class UiRect : Component
{
    private float width;
    private float height;
    private AnchorSide pivot = AnchorSide.Center;

    public float Width
    {
        get => width;
        set
        {
            value = MathF.Max(0f, value);
            if (width == value) return;
            width = value;
            OnResized();
        }
    }

    public float Height
    {
        get => height;
        set
        {
            value = MathF.Max(0f, value);
            if (height == value) return;
            height = value;
            OnResized();
        }
    }

    public Vector2 Size
    {
        get => new(width, height);
        set => (Width, Height) = (value.X, value.Y);
    }

    /// <summary>The point of the rectangle that lies on the object's position.</summary>
    public AnchorSide Pivot
    {
        get => pivot;
        set
        {
            if (pivot == value) return;
            pivot = value;
            OnResized();
        }
    }

    /// <summary>How the rectangle follows the edges of another one; null if it doesn't.</summary>
    public UiEdges? Edges { get; set; }

    /// <summary>The lower left corner, in the object's own coordinates.</summary>
    public virtual Vector2 LocalMin => -pivot.Fraction() * Size;

    public Vector2 LocalMax => LocalMin + Size;

    /// <summary>The rectangle in the object's own coordinates.</summary>
    public Box LocalBox => new(LocalMin, LocalMax);

    public Vector3 LocalPoint(AnchorSide side) => new(LocalMin + side.Fraction() * Size, 0f);

    public Vector3 WorldPoint(AnchorSide side) => Object.ToWorldPoint(LocalPoint(side));

    /// <summary>Returns the pointer's position in the object's own coordinates.</summary>
    public Vector2 PointerPoint()
    {
        var camera = World.Stage.CameraOf(Object.Layer);
        var world = camera.ScreenToWorld(new(World.Machine.Pointer.Position, 0f));
        var local = Object.ToLocalPoint(world with { Z = Object.Position.Z });
        return new(local.X, local.Y);
    }

    /// <summary>Fits the rectangle to the edges that it follows. This also happens when it is enabled, and on its first frame.</summary>
    public void UpdateAnchors() => Edges?.Apply(this);

    protected internal override void OnEnable() => UpdateAnchors();

    protected internal override void OnStart() => UpdateAnchors();

    protected virtual void OnResized() { }
}
