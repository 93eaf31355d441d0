/*
 * Fades the hand from the sprite's present alpha to 0; the end of the tween starts the next step.
 */
namespace Faceoff.GameCore.Tutorial;

/// <summary>The tutorial's pointing hand fades out.</summary>
public sealed class InstructionHandActionHide(float duration) : InstructionHandAction
{
    public override void DoAction(InstructionHand hand) => Take(hand.ChangeAlpha(0f, duration, onComplete));

    public override string ToString() => string.Create(GameCulture.Numbers, $"Hide: Duration = {duration}");
}
