/*
 * Swaps the hand's sprite and ends within the same call, without a tween.
 */
namespace Faceoff.GameCore.Tutorial;

/// <summary>The tutorial's pointing hand lifts its finger.</summary>
public sealed class InstructionHandActionUnclick : InstructionHandAction
{
    public override void DoAction(InstructionHand hand)
    {
        hand.CurrentState = InstructionHand.ClickState.UNCLICKED;
        // Comes last, as it can run the next step before it returns.
        onComplete();
    }

    public override string ToString() => "Unclick";
}
