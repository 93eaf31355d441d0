using System.Numerics;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Ui;

/// <summary>A mask stretched over a panel: a world point's distances from the two planes are its place in the picture.</summary>
internal readonly record struct PanelMask(Surface Picture, Plane U, Plane V)
{
    public Vector2 PlaceOf(Vector3 point) => new(Plane.DotCoordinate(U, point), Plane.DotCoordinate(V, point));
}
