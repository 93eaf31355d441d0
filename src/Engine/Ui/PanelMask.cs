using System.Numerics;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Ui;

/// <summary>A mask that is stretched over a panel. The distances of a point from the planes U and V are its coordinates in the mask's picture.</summary>
internal readonly record struct PanelMask(Surface Picture, Plane U, Plane V)
{
    public Vector2 PlaceOf(Vector3 point) => new(Plane.DotCoordinate(U, point), Plane.DotCoordinate(V, point));
}
