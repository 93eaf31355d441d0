using System.Numerics;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>What a list needs to know of its grid to move to one of the elements.</summary>
/// <param name="axis">The elements follow one another along x (0) or y (1).</param>
/// <param name="endPosDirection">
/// 1 if the elements follow one another in the axis's own direction, -1 if against it, 0 if the grid's pivot doesn't tell.
/// </param>
/// <param name="gridCellSize">The room for one element.</param>
/// <param name="panelSize">The window onto the elements.</param>
public readonly record struct GridPositioningData(int axis, int endPosDirection, Vector2 gridCellSize, Vector2 panelSize);
