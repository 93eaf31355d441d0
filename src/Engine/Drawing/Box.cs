using System.Numerics;

namespace Faceoff.Engine.Drawing;

/// <summary>A rectangle that isn't rotated, in the coordinates of the object that is drawn; y grows upwards.</summary>
public readonly record struct Box(Vector2 Min, Vector2 Max)
{
    public Vector2 Size => Max - Min;

    public static Box Around(Vector2 center, Vector2 size) => new(center - size / 2f, center + size / 2f);
}
