/*
 * Fades the hand to alpha 1; under `ForceHide` the sprite stays at 0, but the step still runs its
 * time.
 */
namespace Faceoff.GameCore.Tutorial;

/// <summary>The tutorial's pointing hand fades in.</summary>
public sealed class InstructionHandActionShow(float duration) : InstructionHandAction
{
    public override void DoAction(InstructionHand hand) => Take(hand.ChangeAlpha(1f, duration, onComplete));

    public override string ToString() => string.Create(GameCulture.Numbers, $"Show: Duration = {duration}");
}
