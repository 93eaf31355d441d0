using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableOverlays;

/// <summary>
/// Hides the parts of a hero that are outside the ring around the hero. Above the ring's middle, nothing is hidden, so that hats can rise out of the ring.
/// </summary>
public sealed class RingMaterial : UiCut
{
    private const int MaskSize = 256;

    /// <summary>The gap between the ring and the edge of its mask, in pixels.</summary>
    private const int Margin = 4;

    private static readonly Surface Open = MakeMask(isOpen: true);
    private static readonly Surface Closed = MakeMask(isOpen: false);

    private readonly Plane[] edges = new Plane[4];
    private Vector3 origin;
    private float radius;
    private float size = 1f;
    private bool isClosed;

    /// <summary>The ring's middle in the world.</summary>
    public Vector3 Origin
    {
        get => origin;
        set => Change(ref origin, value);
    }

    /// <summary>The radius of the ring at scale 1, in interface units.</summary>
    public float Radius
    {
        get => radius;
        set => Change(ref radius, value);
    }

    /// <summary>The scale of the ring; 1 is its natural size.</summary>
    public float Size
    {
        get => size;
        set => Change(ref size, value);
    }

    /// <summary>Whether the ring also hides the hero's hat, because the player is out of the hand.</summary>
    public bool IsClosed
    {
        get => isClosed;
        set => Change(ref isClosed, value);
    }

    /// <summary>The planes that cut off the hero at the ring's edges: all four, or only the lower one while a hat may rise above the ring.</summary>
    public override ReadOnlySpan<Plane> Edges
    {
        get
        {
            edges[0] = new(Vector3.UnitY, Reach / 2f - origin.Y);
            edges[1] = new(-Vector3.UnitY, Reach / 2f + origin.Y);
            edges[2] = new(Vector3.UnitX, Reach / 2f - origin.X);
            edges[3] = new(-Vector3.UnitX, Reach / 2f + origin.X);
            return edges.AsSpan(0, isClosed ? 4 : 1);
        }
    }

    /// <summary>The width of the ring's mask in world units.</summary>
    private float Reach => 2f * radius * size * UiRoot.Scale * MaskSize / (MaskSize - 2f * Margin);

    public override void Apply(Geometry shape, Geometry uncut, in Matrix4x4 toWorld)
    {
        var reach = Reach;
        foreach (ref var corner in uncut.Vertices)
        {
            var place = Vector3.Transform(corner.Position, toWorld) - origin;
            corner.MaskUv = new(0.5f + place.X / reach, 0.5f - place.Y / reach);
        }

        shape.Append(uncut, isClosed ? Closed : Open);
    }

    private static Surface MakeMask(bool isOpen)
    {
        var mask = new Surface(MaskSize, MaskSize, isMask: true);
        const float Middle = MaskSize / 2f;
        for (var y = 0; y < MaskSize; y++)
        {
            for (var x = 0; x < MaskSize; x++)
            {
                var distance = new Vector2(x + 0.5f - Middle, y + 0.5f - Middle).Length();
                var shows = isOpen && y < MaskSize / 2 ? 1f : Math.Clamp(Middle - Margin - distance + 0.5f, 0f, 1f);
                mask.Pixels[y * MaskSize + x] = (byte)(255f * shows);
            }
        }

        return mask;
    }
}
