using System.Numerics;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>What a list has to know about its grid to scroll to one of the elements.</summary>
/// <param name="axis">The axis along which the elements follow one another: 0 for x, 1 for y.</param>
/// <param name="endPosDirection">The direction in which the elements follow one another: 1 along the axis, -1 against it.</param>
/// <param name="gridCellSize">The size of the cell for one element.</param>
/// <param name="panelSize">The size of the visible part of the list.</param>
public readonly record struct GridPositioningData(int axis, int endPosDirection, Vector2 gridCellSize, Vector2 panelSize);
