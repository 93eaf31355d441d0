using System.Numerics;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>The position of each action card's picture in its deck icon, which shows only half of the picture.</summary>
public static class DeckViewerCardIconsPositions
{
    /// <summary>How far each card's picture is moved up in its icon, by <see cref="CardType"/>.</summary>
    private static readonly float[] Heights =
    [
        -17.8f, -10.3f, -16.8f, -14.8f, 2.4f, -5f, -21.2f, -12.5f, -7f, -15.4f, -21.4f, -10.3f, -15.4f, -21.8f, -14.1f, -5f, -10.3f, -20f, -14.1f,
        -13.3f, -9f, -12.5f, -6.9f, -7f, -18.4f, 0.1f, 4.6f, -4f, -15.4f, -12.5f, -12.5f, -20.7f, -18f, -15.4f, -14f, -12.5f, 3.6f, 2.4f, -15.4f,
        -4f, 2f, 3.7f,
    ];

    public static Vector3 GetWesternLocalPos(CardType cardType) =>
        new(0f, (int)cardType < Heights.Length ? Heights[(int)cardType] : 0f, 0f);
}
