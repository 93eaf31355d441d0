namespace Faceoff.GameCore.Tutorial;

/// <summary>The finger presses.</summary>
public sealed class InstructionHandActionClick : InstructionHandAction
{
    public override void DoAction(InstructionHand hand)
    {
        hand.CurrentState = InstructionHand.ClickState.CLICKED;
        onComplete();
    }

    public override string ToString() => "Click";
}
