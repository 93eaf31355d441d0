/*
 * Turns a share of a tween's time into the value to show at that moment. The shapes are plain
 * functions in one table, which the float and vector tables wrap with the blend from start to end.
 * A lookup takes the wrapper at the index given by the Ease, and Easing calls it at once. Many
 * shapes come from mirroring: 1 - f(1 - v) turns an In curve into its Out curve, or the reverse.
 */
using System.Numerics;

namespace Faceoff.GameCore.Foundation;

/// <content>The easing curves: each returns the share of the way done after a share of the time. Some leave the range 0 to 1 on the way.</content>
public static partial class MyTween
{
    private const float Overshoot = 1.70158f;
    private const float ElasticPeriod = 0.3f;

    /// <summary>
    /// The position is the number of the Ease, so a new curve must go to the same place in both.
    /// The table must also stay above the two that are built from it, because static fields are
    /// initialised in textual order.
    /// </summary>
    private static readonly Func<float, float>[] Curves =
    [
        static v => In(v, 2), static v => Out(v, 2), static v => InOut(v, 2),
        static v => In(v, 3), static v => Out(v, 3), static v => InOut(v, 3),
        static v => In(v, 4), static v => Out(v, 4), static v => InOut(v, 4),
        static v => In(v, 5), static v => Out(v, 5), static v => InOut(v, 5),
        static v => 1f - MathF.Cos(v * MathF.PI / 2f),
        static v => MathF.Sin(v * MathF.PI / 2f),
        static v => 0.5f * (1f - MathF.Cos(v * MathF.PI)),
        InExpo,
        static v => 1f - InExpo(1f - v),
        static v => v < 0.5f ? 0.5f * InExpo(2f * v) : 1f - 0.5f * InExpo(2f - 2f * v),
        InCirc,
        static v => 1f - InCirc(1f - v),
        static v => v < 0.5f ? 0.5f * InCirc(2f * v) : 1f - 0.5f * InCirc(2f - 2f * v),
        static v => Math.Clamp(v, 0f, 1f),
        Spring,
        static v => 1f - OutBounce(1f - v),
        OutBounce,
        static v => v < 0.5f ? 0.5f * (1f - OutBounce(1f - 2f * v)) : 0.5f * (1f + OutBounce(2f * v - 1f)),
        static v => InBack(v, Overshoot),
        static v => 1f - InBack(1f - v, Overshoot),
        static v => v < 0.5f ? 0.5f * InBack(2f * v, Overshoot * 1.525f) : 1f - 0.5f * InBack(2f - 2f * v, Overshoot * 1.525f),
        static v => v is 0f or 1f ? v : InElastic(v),
        static v => v is 0f or 1f ? v : 1f - InElastic(1f - v),
        static v => v is 0f or 1f ? v : v < 0.5f ? 0.5f * InElastic(2f * v) : 1f - 0.5f * InElastic(2f - 2f * v),
    ];

    private static readonly FloatEasingFunction[] FloatCurves =
        Array.ConvertAll<Func<float, float>, FloatEasingFunction>(Curves, static curve => (start, end, value) =>
        {
            // A share of exactly 1 returns the end itself, as rounding in the sum could miss it:
            // from 100000000 to 1, the sum gives 0.
            var part = curve(value);
            return part == 1f ? end : start + (end - start) * part;
        });

    private static readonly Vector3EasingFunction[] Vector3Curves =
        Array.ConvertAll<Func<float, float>, Vector3EasingFunction>(Curves, static curve => (start, end, value) =>
        {
            var part = curve(value);
            return part == 1f ? end : start + (end - start) * part;
        });

    public delegate float FloatEasingFunction(float start, float end, float value);

    public delegate Vector3 Vector3EasingFunction(Vector3 start, Vector3 end, float value);

    /// <summary>Returns the value that a tween has after this share of its time, from 0 to 1.</summary>
    public static float Easing(Ease ease, float from, float to, float percentage) => GetFloatEasingFunction(ease)!(from, to, percentage);

    public static FloatEasingFunction? GetFloatEasingFunction(Ease ease) => Find(FloatCurves, ease, "Float");

    public static Vector3EasingFunction? GetVector3EasingFunction(Ease ease) => Find(Vector3Curves, ease, "Vector3");

    /// <summary>
    /// Ease is a byte and can't be negative, so checking the upper bound is enough. An unknown
    /// number is logged and gives null.
    /// </summary>
    private static T? Find<T>(T[] curves, Ease ease, string kind)
        where T : class
    {
        if ((int)ease < curves.Length) return curves[(int)ease];
        HxDebug.LogErrorSF("{0} Easing Function {1} not found", kind, ease);
        return null;
    }

    private static float In(float v, int power)
    {
        var result = v;
        for (var i = 1; i < power; i++) result *= v;
        return result;
    }

    private static float Out(float v, int power) => 1f - In(1f - v, power);

    /// <summary>
    /// Both halves meet at 0.5. With power 2, 0.25 gives 0.125 and 0.75 gives 0.875.
    /// </summary>
    private static float InOut(float v, int power) => v < 0.5f ? 0.5f * In(2f * v, power) : 1f - 0.5f * In(2f - 2f * v, power);

    /// <summary>Begins at a thousandth instead of 0, as the game's timings were tuned with this curve.</summary>
    private static float InExpo(float v) => MathF.Pow(2f, 10f * (v - 1f));

    private static float InCirc(float v) => 1f - MathF.Sqrt(1f - v * v);

    /// <summary>
    /// Negative until v reaches overshoot / (overshoot + 1), about 0.63 for 1.70158, with a lowest
    /// point near -0.1.
    /// </summary>
    private static float InBack(float v, float overshoot) => v * v * ((overshoot + 1f) * v - overshoot);

    /// <summary>
    /// At 0 the formula gives about -0.0005, so the table's entries return 0 and 1 unchanged.
    /// </summary>
    private static float InElastic(float v) =>
        -MathF.Pow(2f, 10f * (v - 1f)) * MathF.Sin((v - 1f - ElasticPeriod / 4f) * MathF.Tau / ElasticPeriod);

    /// <summary>
    /// Four parabolas that meet at 1, with low points of 0.75, 0.9375 and 0.984375 between them.
    /// Height is 2.75 squared, which makes the first reach 1 at 1 / 2.75; changing one number alone
    /// breaks the joints.
    /// </summary>
    private static float OutBounce(float v)
    {
        const float Height = 7.5625f;
        return v switch
        {
            < 1f / 2.75f => Height * v * v,
            < 2f / 2.75f => Height * (v - 1.5f / 2.75f) * (v - 1.5f / 2.75f) + 0.75f,
            < 2.5f / 2.75f => Height * (v - 2.25f / 2.75f) * (v - 2.25f / 2.75f) + 0.9375f,
            _ => Height * (v - 2.625f / 2.75f) * (v - 2.625f / 2.75f) + 0.984375f,
        };
    }

    private static float Spring(float v)
    {
        // Above 1, the power of a negative number below would be NaN.
        v = Math.Clamp(v, 0f, 1f);
        var swing = MathF.Sin(v * MathF.PI * (0.2f + 2.5f * v * v * v)) * MathF.Pow(1f - v, 2.2f);
        // The swing fades to 0 at the end, but passes it on the way: 0.5 gives about 1.05.
        return (swing + v) * (1f + 1.2f * (1f - v));
    }
}
