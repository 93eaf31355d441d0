using System.Numerics;

namespace Faceoff.GameCore.Animation;

/// <summary>
/// Two crossed bars of the mechanical arm. Bolts join each pair to the next one. The bars of the last pair end at their crossing, where the glove is.
/// </summary>
internal sealed class Segment
{
    private const float ArtScale = 0.6f;
    private const float MIN_ROTATION_LIMIT = 10f;
    private const float MAX_ROTATION_LIMIT = 70f;

    /// <summary>Half the distance between the bolts of one of the mechanical arm's bars.</summary>
    private const float Radius = 119.5f * ArtScale;

    private readonly int index;
    private readonly SceneObject segmentTranslateObj;
    private readonly SceneObject[] segmentParts;
    private readonly SceneObject[] bolts;

    public Segment(int index, SceneObject parent, bool isLast)
    {
        this.index = index;
        segmentTranslateObj = Parts.At(parent, "Segment_" + index.ToString(GameCulture.Numbers));
        segmentParts = [Part(isLast ? "arm-bar-last" : "arm-bar-back", 0), Part(isLast ? "arm-bar-last" : "arm-bar-front", 1)];
        if (isLast) segmentParts[0].LocalScale = new(ArtScale, -ArtScale, ArtScale);
        Part("arm-joint", 2);
        bolts = isLast ? [] : [Part("arm-joint", 2), Part("arm-joint", 2)];
    }

    /// <summary>The length of a pair of the mechanical arm's crossed bars while the arm is folded.</summary>
    public static float minExtensionLimit { get; } = Span(MIN_ROTATION_LIMIT);

    public static float maxExtensionLimit { get; } = Span(MAX_ROTATION_LIMIT);

    /// <summary>Returns half the mechanical arm's height if each pair of its crossed bars is this long.</summary>
    public static float HalfHeight(float extension) => Radius * MathF.Cos(float.DegreesToRadians(ExtensionToRotation(extension)));

    /// <summary>Stretches this pair of crossed bars, and moves it to its place in the mechanical arm.</summary>
    public void UpdateSegemnt(float extension)
    {
        segmentTranslateObj.LocalPosition = new(index * extension, 0f, 0f);
        var angle = float.DegreesToRadians(ExtensionToRotation(extension));
        segmentParts[0].LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -angle);
        segmentParts[1].LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, angle);
        for (var end = 0; end < bolts.Length; end++)
        {
            bolts[end].LocalPosition = new(extension / 2f, (end == 0 ? Radius : -Radius) * MathF.Cos(angle), 0f);
        }
    }

    private static float ExtensionToRotation(float extension) =>
        Math.Clamp(float.RadiansToDegrees(MathF.Asin(Math.Min(extension / 2f / Radius, 1f))), MIN_ROTATION_LIMIT, MAX_ROTATION_LIMIT);

    private static float Span(float angle) => 2f * Radius * MathF.Sin(float.DegreesToRadians(angle));

    private SceneObject Part(string sprite, int depth)
    {
        var hinge = Parts.Hinged(segmentTranslateObj, sprite, default, depth).Object.Parent!;
        hinge.LocalScale = new(ArtScale);
        return hinge;
    }
}
