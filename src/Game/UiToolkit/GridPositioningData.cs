using System.Numerics;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>What a list has to know about its grid to scroll to one of the elements.</summary>
/// <param name="axis">The axis along which the elements follow one another: 0 for x, 1 for y.</param>
/// <param name="endPosDirection">
/// The direction in which the elements follow one another: 1 along the axis, and -1 against it. 0 is an error: the grid's pivot lies in the middle of the axis.
/// </param>
/// <param name="gridCellSize">The size of the cell for one element.</param>
/// <param name="panelSize">The size of the window through which the elements are seen.</param>
public readonly record struct GridPositioningData(int axis, int endPosDirection, Vector2 gridCellSize, Vector2 panelSize);
