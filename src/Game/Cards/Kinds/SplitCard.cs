using System.Collections;
using Faceoff.Engine.Drawing;
using Faceoff.GameCore.Scenes.Table;
using SkiaSharp;

namespace Faceoff.GameCore.Cards;

/// <summary>
/// An action card that is split in two. The card's own view shows the lower half. A copy shows the upper half, until this object is disposed of.
/// </summary>
public sealed class SplitCard : IDisposable
{
    /// <summary>The seconds that the card's halves take to fall.</summary>
    public const float FallTime = 1f;

    private const float TimeToLean = 0.2f;
    private const float TiltTime = 0.5f;
    private const float Tilt = 135f;
    private const float Apart = 0.1f;

    private readonly ActionCardView lower;
    private readonly ActionCardView upper;

    public SplitCard(ActionCardView card)
    {
        lower = card;
        upper = Pool.Get(CardTemplates.Action).Spawn(ActionCardsAnimationManager.Instance.Object).Object.Require<ActionCardView>();
        // Hide the upper half until the card is split.
        upper.Object.LocalScale = default;
    }

    /// <summary>The mask that leaves only the part of a card above the cut.</summary>
    public static Surface Upper { get; } = Half(isUpper: true);

    public static Surface Lower { get; } = Half(isUpper: false);

    /// <summary>Splits the card. The halves tilt to the sides and fall.</summary>
    /// <param name="host">The component that runs the animation.</param>
    /// <param name="floor">The height at which the card's halves are out of sight, in world coordinates.</param>
    public IEnumerator Fall(Component host, float floor)
    {
        upper.ShowCopyOf(lower);
        (upper.Object.Position, upper.Object.LocalScale) = (lower.Object.Position, lower.Object.LocalScale);
        upper.Object.SetLayerOfAll(lower.Object.Layer);
        upper.ShowPart(Upper);
        lower.ShowPart(Lower);
        return Motion.All(host, Drop(upper, 1f), Drop(lower, -1f), Tip(upper, 1f), Tip(lower, -1f));

        IEnumerator Drop(ActionCardView half, float side) => Motion.MoveTo(
            half, new(half.Object.Position.X + (side * Apart), floor, half.Object.Position.Z), FallTime, ease: MyTween.Ease.InCubic);
    }

    public void Dispose()
    {
        if (upper.IsSpawned) upper.Despawn();
    }

    private static IEnumerator Tip(ActionCardView half, float side)
    {
        yield return Wait.Seconds(TimeToLean);
        yield return Motion.ValueTo(0f, -side * Tilt, TiltTime, angle => half.Object.Rotation = Angles.ToRotation(new(0f, 0f, angle)), MyTween.Ease.InCubic);
    }

    private static Surface Half(bool isUpper)
    {
        var half = new Surface(128, 128, isMask: true);
        half.Paint(canvas =>
        {
            using var cut = new SKPathBuilder();
            cut.AddPoly([new(0f, 0f), new(128f, 0f), new(128f, 50f), new(0f, 80f)], close: true);
            using var upper = cut.Detach();
            canvas.ClipPath(upper, isUpper ? SKClipOperation.Intersect : SKClipOperation.Difference);
            canvas.Clear(SKColors.White);
        });
        return half;
    }
}
