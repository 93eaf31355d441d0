using System.Numerics;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Ui;

/// <summary>Cuts widgets off at something that stays where it is in the world while they move: the ring of a seat, out of which things rise.</summary>
public abstract class UiCut
{
    /// <summary>Counts up with every change.</summary>
    public int Version { get; private set; }

    /// <summary>In the world: beyond any of these nothing is left, and nothing need be painted.</summary>
    public virtual ReadOnlySpan<Plane> Edges => [];

    /// <summary>Adds a widget's triangles, cut off.</summary>
    /// <param name="shape">Receives them.</param>
    /// <param name="uncut">In the widget's own space.</param>
    /// <param name="toWorld">From there to the world.</param>
    public abstract void Apply(Geometry shape, Geometry uncut, in Matrix4x4 toWorld);

    protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Version++;
    }
}
