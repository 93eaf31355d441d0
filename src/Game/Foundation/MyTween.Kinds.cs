namespace Faceoff.GameCore.Foundation;

public static partial class MyTween
{
    /// <summary>What happens when a tween has reached its end value.</summary>
    public enum Loop : byte
    {
        none = 0,

        /// <summary>The tween starts again from the start value.</summary>
        loop = 1,

        /// <summary>The tween goes back to the start value, then forward again.</summary>
        pingPong = 2,
    }

    /// <summary>Whether a position or rotation is relative to the parent object or to the world.</summary>
    public enum CoordinateSystem : byte
    {
        Local = 0,
        Global = 1,
    }

    public enum VectorComponent : byte
    {
        x = 0,
        y = 1,
        z = 2,
    }

    /// <summary>How a tween's speed changes on the way: <see cref="Curves"/> holds the curves in this order.</summary>
    public enum Ease : byte
    {
        InQuad = 0,
        OutQuad = 1,
        InOutQuad = 2,
        InCubic = 3,
        OutCubic = 4,
        InOutCubic = 5,
        InQuart = 6,
        OutQuart = 7,
        InOutQuart = 8,
        InQuint = 9,
        OutQuint = 10,
        InOutQuint = 11,
        InSine = 12,
        OutSine = 13,
        InOutSine = 14,
        InExpo = 15,
        OutExpo = 16,
        InOutExpo = 17,
        InCirc = 18,
        OutCirc = 19,
        InOutCirc = 20,
        Linear = 21,
        Spring = 22,
        InBounce = 23,
        OutBounce = 24,
        InOutBounce = 25,
        InBack = 26,
        OutBack = 27,
        InOutBack = 28,
        InElastic = 29,
        OutElastic = 30,
        InOutElastic = 31,
    }
}
