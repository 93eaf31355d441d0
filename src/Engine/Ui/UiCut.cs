using System.Numerics;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Ui;

/// <summary>Cuts widgets off at something that stays where it is in the world while they move: the ring of a seat, out of which things rise.</summary>
public abstract class UiCut
{
    /// <summary>Counts up with every change.</summary>
    public int Version { get; private set; }

    /// <summary>Planes in the world. Beyond any of them nothing is left, so that nothing need be painted there.</summary>
    public virtual ReadOnlySpan<Plane> Edges => [];

    /// <summary>Adds a widget's triangles, cut off.</summary>
    /// <param name="shape">Receives the triangles that are left.</param>
    /// <param name="uncut">The whole triangles, in the widget's own space.</param>
    /// <param name="toWorld">From the widget's space to the world.</param>
    public abstract void Apply(Geometry shape, Geometry uncut, in Matrix4x4 toWorld);

    protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Version++;
    }
}
