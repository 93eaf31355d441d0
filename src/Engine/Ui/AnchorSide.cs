using System.Numerics;

namespace Faceoff.Engine.Ui;

/// <summary>
/// Nine points of a rectangle. They say where something is pinned to the screen, or which point of a widget lies at its object's position.
/// </summary>
public enum AnchorSide
{
    BottomLeft = 0,
    Left = 1,
    TopLeft = 2,
    Top = 3,
    TopRight = 4,
    Right = 5,
    BottomRight = 6,
    Bottom = 7,
    Center = 8,
}

public static class AnchorSideExtensions
{
    private static readonly Vector2[] Fractions =
    [
        new(0f, 0f), new(0f, 0.5f), new(0f, 1f), new(0.5f, 1f), new(1f, 1f), new(1f, 0.5f), new(1f, 0f), new(0.5f, 0f), new(0.5f, 0.5f),
    ];

    /// <summary>Returns this point of a rectangle as fractions of the width and height, from the lower left corner.</summary>
    public static Vector2 Fraction(this AnchorSide side) => Fractions[(int)side];
}
