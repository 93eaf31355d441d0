namespace Faceoff.GameCore.UiToolkit;

/// <summary>
/// Makes its object smaller on screens that are narrower than the design. The static properties have the scales for other code, calculated only once.
/// </summary>
public class ScaleToFitOnDifferentAspectRatios : Component
{
    public const float DESIGN_ASPECT_RATIO = 16f / 9f;
    public const float BIGGEST_SUPPORTED_ASPECT_RATIO = 19.5f / 9f;
    public const float BIGGEST_SUPPORTED_SCALE_FACTOR = 1.27f;
    public const float SMALLEST_SUPPORTED_ASPECT_RATIO = 4f / 3f;
    public const float SMALLEST_SUPPORTED_SCALE_FACTOR = 0.75f;

    private const float SameShape = 0.002f;

    private static World? measured;

    /// <summary>The scale for objects on narrow screens; 1 on all others.</summary>
    public static float SmallerAspectRatioScaleFactor
    {
        get
        {
            Measure();
            return field;
        }
        private set;
    } = 1f;

    /// <summary>The scale for objects on wide screens; 1 on all others.</summary>
    public static float BiggerAspectRatioScaleFactor
    {
        get
        {
            Measure();
            return field;
        }
        private set;
    } = 1f;

    /// <summary>The screen's aspect ratio divided by that of the design, within the supported limits.</summary>
    public static float AspectRatioDifference
    {
        get
        {
            Measure();
            return field;
        }
        private set;
    } = 1f;

    protected override void OnStart() => Object.LocalScale *= SmallerAspectRatioScaleFactor;

    private static void Measure()
    {
        if (measured == World.Current) return;
        measured = World.Current;
        var safe = measured.Machine.Screen.SafeArea;
        var aspect = safe.Width / safe.Height;
        // 1365 x 768 counts as the design's aspect ratio, although it is half a pixel too narrow.
        if (MathF.Abs(aspect - DESIGN_ASPECT_RATIO) < SameShape) aspect = DESIGN_ASPECT_RATIO;
        AspectRatioDifference = Math.Clamp(aspect / DESIGN_ASPECT_RATIO, SMALLEST_SUPPORTED_SCALE_FACTOR, BIGGEST_SUPPORTED_SCALE_FACTOR);
        SmallerAspectRatioScaleFactor = Factor(aspect, SMALLEST_SUPPORTED_ASPECT_RATIO, SMALLEST_SUPPORTED_SCALE_FACTOR);
        BiggerAspectRatioScaleFactor = Factor(aspect, BIGGEST_SUPPORTED_ASPECT_RATIO, BIGGEST_SUPPORTED_SCALE_FACTOR);
    }

    /// <summary>Returns the scale for an aspect ratio, between 1 (at the design's ratio) and the given factor (at the extreme ratio).</summary>
    private static float Factor(float aspect, float extreme, float factor) =>
        float.Lerp(1f, factor, Math.Clamp((aspect - DESIGN_ASPECT_RATIO) / (extreme - DESIGN_ASPECT_RATIO), 0f, 1f));
}
