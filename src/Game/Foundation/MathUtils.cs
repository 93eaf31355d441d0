using System.Numerics;

namespace Faceoff.GameCore.Foundation;

/// <summary>
/// Geometry that views, props and menus share. Angles are in degrees; 0 points to the right and they grow counter-clockwise. Axes are
/// numbered x 0, y 1, z 2.
/// </summary>
public static partial class MathUtils
{
    private const float ToRadians = MathF.PI / 180f;

    public static Vector3 Abs(Vector3 value) => Vector3.Abs(value);

    public static float HypotenuseOfRightAngleTriangle(float x, float y) => MathF.Sqrt(x * x + y * y);

    /// <summary>The direction of a point as seen from the origin, from 0 to 360.</summary>
    public static float CalculateAngleFromGivenCoordinates(float x, float y)
    {
        var distance = HypotenuseOfRightAngleTriangle(x, y);
        if (distance == 0f) return 0f;
        var angle = MathF.Acos(Math.Clamp(x / distance, -1f, 1f)) / ToRadians;
        return y < 0f ? 360f - angle : angle;
    }

    public static Vector2 FindCoordinatesFromAngle(float angle, float distace) =>
        distace * new Vector2(MathF.Cos(angle * ToRadians), MathF.Sin(angle * ToRadians));

    /// <summary>Returns the angles opposite to the two short sides of a right-angled triangle.</summary>
    public static Vector2 CalculateSinAnglesOfRightAngleTriangle(float x, float y)
    {
        var longSide = HypotenuseOfRightAngleTriangle(x, y);
        return longSide == 0f ? Vector2.Zero : new(AngleOfTriangleLawSin(longSide, 90f, x), AngleOfTriangleLawSin(longSide, 90f, y));
    }

    /// <summary>Returns the angle opposite side b of a triangle.</summary>
    public static float AngleOfTriangleLawSin(float sideA, float angleA, float sideB) =>
        MathF.Asin(sideB / (sideA / MathF.Sin(angleA * ToRadians))) / ToRadians;

    /// <summary>Returns the side opposite angle b of a triangle.</summary>
    public static float SideOfTriangleLawSin(float sideA, float angleA, float angleB) =>
        MathF.Sin(angleB * ToRadians) * (sideA / MathF.Sin(angleA * ToRadians));

    /// <summary>
    /// Brings an angle back to the range from 0 to 359, if it is at most one turn outside. Angles between 359 and 360 become slightly negative.
    /// </summary>
    public static float StabiliseAngle(float angle) => angle switch
    {
        > 359f => angle - 360f,
        < 0f => angle + 360f,
        _ => angle,
    };

    public static Vector3 StabiliseVector3Angles(Vector3 angles) =>
        new(StabiliseAngle(angles.X), StabiliseAngle(angles.Y), StabiliseAngle(angles.Z));

    /// <summary>Limits an angle (0 to 360) to a range. The range may contain 0, such as -30 to 30.</summary>
    public static float EstimatedClampStabilisedAngle(float angle, float min, float max)
    {
        if (min < 0f) min += 360f;
        else if (max > 359f) max -= 360f;
        else return Math.Clamp(angle, min, max);

        var middle = min + (max - min) / 2f;
        if (angle < min && angle > middle) return min;
        return angle >= middle ? angle : MathF.Min(angle, max);
    }

    /// <summary>Returns the shortest turn that brings an angle (0 to 360) back to 0.</summary>
    public static float GiroScope(float fromAngle) => fromAngle <= 180f ? -fromAngle : 360f - fromAngle;

    /// <summary>Wraps an index that is outside a list by at most its length: -1 becomes the last index.</summary>
    public static int StabiliseIndex(int currentIndex, int lenght)
    {
        if (currentIndex < 0) return currentIndex + lenght;
        return currentIndex > lenght - 1 ? currentIndex - lenght : currentIndex;
    }

    public static Vector3 DistanceOnAxis(Vector3 startPos, Vector3 targetPosition) => targetPosition - startPos;

    /// <summary>The angles that turn an object's z axis towards a target.</summary>
    public static Vector3 AimAtTarget(Vector3 fromPosition, Vector3 targetPosition, bool getStabilisedAngles = true) =>
        AimAtTarget(fromPosition, targetPosition, 2, 0, 1, false, false, getStabilisedAngles);

    /// <summary>Returns the angles that turn one axis of an object towards a target, by turns about the two other axes.</summary>
    public static Vector3 AimAtTarget(
        Vector3 fromPosition, Vector3 targetPosition, int aimAxis, int verticalAxis, int horizontalAxis, bool invertedV, bool invertedH,
        bool getStabilisedAngles = true)
    {
        var distance = DistanceOnAxis(fromPosition, targetPosition);
        distance[aimAxis] += 0.1f;
        var around = CalculateAngleFromGivenCoordinates(distance[verticalAxis], distance[aimAxis]);
        var reach = HypotenuseOfRightAngleTriangle(distance[verticalAxis], distance[aimAxis]);
        var up = CalculateAngleFromGivenCoordinates(reach, distance[horizontalAxis]);

        var angles = Vector3.Zero;
        angles[verticalAxis] = invertedV ? up : -up;
        angles[horizontalAxis] = (invertedH ? around : -around) + 90f;
        return getStabilisedAngles ? StabiliseVector3Angles(angles) : angles;
    }

    public static float AimAtTarget2D(Vector2 fromPosition, Vector2 targetPosition)
    {
        var distance = targetPosition - fromPosition;
        return CalculateAngleFromGivenCoordinates(distance.X, distance.Y);
    }

    public static float TimeToDecelerate(float initVelocity, float finalVelocity, float decelaration) =>
        (finalVelocity - initVelocity) / decelaration;

    public static float DecelerationByDistance(float initVelocity, float finalVelocity, float distance) =>
        (finalVelocity * finalVelocity - initVelocity * initVelocity) / (2f * distance);

    public static float DecelerationByTime(float initVelocity, float finalVelocity, float time) => (finalVelocity - initVelocity) / time;

    /// <summary>Returns where a value lies between two others: 0 at the first, 1 at the second, and below 0 or above 1 outside them.</summary>
    public static float RangedPercentage(float current, float min, float max) => (current - min) / (max - min);

    /// <summary>Returns the scale of the other two axes that keeps a body's volume when one axis is stretched or squashed.</summary>
    public static float VolumePreservation(float stretchedOrSquashedScale, float defaultScale = 1f)
    {
        var stretch = stretchedOrSquashedScale - (defaultScale - 1f);
        return stretch == 0f ? 0f : defaultScale / MathF.Sqrt(stretch);
    }
}
