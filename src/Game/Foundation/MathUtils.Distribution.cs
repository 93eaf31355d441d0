using System.Numerics;

namespace Faceoff.GameCore.Foundation;

/// <content>Calculates rows, grids and circles of equal elements, and the areas into which they fit.</content>
public static partial class MathUtils
{
    public enum PreferdAxis
    {
        Xaxis = 0,
        Yaxis = 1,
        All = 3,
    }

    /// <summary>Returns the left, top, right and bottom edges of a rectangle.</summary>
    public static Vector4 GetArea2D(Vector2 centerPos, Vector2 boundsSize)
    {
        var (lower, upper) = (centerPos - boundsSize / 2f, centerPos + boundsSize / 2f);
        return new(lower.X, upper.Y, upper.X, lower.Y);
    }

    /// <summary>Whether a point lies in a rectangle or on its edge; y grows upwards.</summary>
    public static bool IsInArea2D(Vector2 pos, Vector2 topLeftCorner, Vector2 bottomRightCorner) =>
        pos.X >= topLeftCorner.X && pos.X <= bottomRightCorner.X && pos.Y >= bottomRightCorner.Y && pos.Y <= topLeftCorner.Y;

    /// <summary>Points at equal distances on a circle around the origin.</summary>
    public static Vector3[] RadialDistribution2D(int quantity, float radius, float offsetAngle = 0f, float zDistance = 0f)
    {
        var points = new Vector3[quantity];
        var angle = offsetAngle;
        for (var i = 0; i < quantity; i++, angle += 360f / quantity)
        {
            points[i] = new(FindCoordinatesFromAngle(angle, radius), zDistance);
        }

        return points;
    }

    public static Vector2 GetPaddedAreaSize(
        Vector2 areaSize, float leftPercentage, float rightPercentage, float topPercentage, float bottomPercentage) =>
        areaSize - new Vector2(leftPercentage + rightPercentage, topPercentage + bottomPercentage) * areaSize;

    /// <summary>Returns the scale at which a row of elements, with the smallest allowed gaps, fills a distance.</summary>
    public static float GetDynamicElementScale(
        int amount, float boundSide, float distributionDistance, float minSpacing, float currentScale = 1f, bool excludeSides = false) =>
        (distributionDistance - Gaps(amount, excludeSides) * minSpacing) / amount / boundSide * currentScale;

    /// <summary>Returns the horizontal and the vertical gap with which a grid of elements fills an area.</summary>
    public static Vector2 GetDynamicElementSpacing(
        float distributionDistX, float distributionDistY, int columns, int rows, Vector2 boundsSize, bool excludeSides = false) =>
        (new Vector2(distributionDistX, distributionDistY) - new Vector2(columns, rows) * boundsSize)
        / new Vector2(Gaps(columns, excludeSides), Gaps(rows, excludeSides));

    /// <summary>Shrinks elements if they don't fit side by side into the given distance.</summary>
    /// <param name="axisToFit">The axis along which the elements stand.</param>
    /// <param name="amount">How many elements stand side by side.</param>
    /// <param name="boundsSize">One element's size at the default scale.</param>
    /// <param name="dynaScale">Before the call, the wanted scale; afterwards, the scale that fits.</param>
    /// <param name="distributionDist">The distance into which all elements have to fit.</param>
    /// <param name="defaultScale">The scale at which <paramref name="boundsSize"/> was measured.</param>
    /// <returns>One element's size at the scale that fits.</returns>
    public static Vector3 FitToScreenSizeDynamicScale(
        int axisToFit, int amount, Vector3 boundsSize, ref float dynaScale, float distributionDist, float defaultScale = 1f)
    {
        var scaled = boundsSize * (dynaScale / defaultScale);
        if (distributionDist >= scaled[axisToFit] * amount) return scaled;
        dynaScale *= distributionDist / amount / scaled[axisToFit];
        return boundsSize * (dynaScale / defaultScale);
    }

    /// <inheritdoc cref="FitToScreenSizeDynamicScale(int,int,Vector3,ref float,float,float)"/>
    public static Vector3 FitToScreenSizeDynamicScale(
        int axisToFit, int amount, Vector3 boundsSize, ref int dynaScale, float distributionDist, float defaultScale = 1f)
    {
        var scale = (float)dynaScale;
        var scaled = FitToScreenSizeDynamicScale(axisToFit, amount, boundsSize, ref scale, distributionDist, defaultScale);
        dynaScale = (int)scale;
        return scaled;
    }

    /// <summary>
    /// Fits a grid of elements into an area. The elements fill the area along the preferred axis, unless they would then be too large along the other one.
    /// </summary>
    public static DynamicDistribution2DResult DynamicDistribution2D(
        PreferdAxis prefAxis, in DynamicDistribution2DData data, bool limitMaxScale = false, float maxScale = 1f)
    {
        var padded = GetPaddedAreaSize(
            data.areaSize, data.leftPercentage, data.rightPercentage, data.topPercentage, data.bottomPercentage);
        var (axis, other) = prefAxis == PreferdAxis.Xaxis ? (0, 1) : (1, 0);
        var (along, across) = prefAxis == PreferdAxis.Xaxis ? (data.columns, data.rows) : (data.rows, data.columns);
        var scale = GetDynamicElementScale(
            along, data.boundSize[axis], padded[axis], data.minimumSpacing, data.defaultScale, data.excludeSides);
        if (limitMaxScale) scale = MathF.Min(scale, maxScale);

        var bounds = FitToScreenSizeDynamicScale(other, across, new(data.boundSize, 0f), ref scale, padded[other], data.defaultScale);
        var spacing = GetDynamicElementSpacing(
            padded.X, padded.Y, data.columns, data.rows, new(bounds.X, bounds.Y), data.excludeSides);
        return new(padded, bounds, scale, spacing);
    }

    private static int Gaps(int amount, bool excludeSides) => excludeSides ? amount - 1 : amount + 1;

    /// <summary>A grid to fit into an area. The percentages (0 to 1) are the parts of the area that stay free at each edge.</summary>
    public readonly record struct DynamicDistribution2DData(
        int columns,
        int rows,
        float defaultScale,
        Vector2 boundSize,
        Vector2 areaSize,
        float leftPercentage,
        float rightPercentage,
        float topPercentage,
        float bottomPercentage,
        float minimumSpacing,
        bool excludeSides);

    /// <summary>How a grid fits: the area without its free edges, the size and scale of one element, and the gaps.</summary>
    public readonly record struct DynamicDistribution2DResult(
        Vector2 paddedAreaSize, Vector3 scaledBounds, float dynaScale, Vector2 singleElementSpacing);
}
