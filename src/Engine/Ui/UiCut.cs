using System.Numerics;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Ui;

/// <summary>Cuts widgets off at an edge that doesn't move with them. For example, the round frame (ring) around a hero hides parts of the hero.</summary>
public abstract class UiCut
{
    /// <summary>Counts the changes of the edge at which widgets are cut off.</summary>
    public int Version { get; private set; }

    /// <summary>Planes in the world that border the visible part of widgets. Nothing on their negative side is painted.</summary>
    public virtual ReadOnlySpan<Plane> Edges => [];

    /// <summary>Cuts off the hidden parts of a widget's triangles.</summary>
    /// <param name="shape">Receives the visible parts of the triangles.</param>
    /// <param name="uncut">The widget's whole triangles, in its own coordinates.</param>
    /// <param name="toWorld">Converts the widget's coordinates to the world's.</param>
    public abstract void Apply(Geometry shape, Geometry uncut, in Matrix4x4 toWorld);

    protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Version++;
    }
}
