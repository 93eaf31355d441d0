namespace Faceoff.GameCore.Tutorial;

/// <summary>The tutorial's pointing hand presses its finger down.</summary>
public sealed class InstructionHandActionClick : InstructionHandAction
{
    public override void DoAction(InstructionHand hand)
    {
        hand.CurrentState = InstructionHand.ClickState.CLICKED;
        onComplete();
    }

    public override string ToString() => "Click";
}
