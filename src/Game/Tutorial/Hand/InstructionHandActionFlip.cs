using Faceoff.Engine.Art;

namespace Faceoff.GameCore.Tutorial;

/// <summary>Mirrors the pointing hand, so that it points from another side.</summary>
public sealed class InstructionHandActionFlip(bool horizontal, bool vertical) : InstructionHandAction
{
    public override void DoAction(InstructionHand hand)
    {
        hand.sprite.Flip = (horizontal ? Flip.Horizontal : Flip.None) | (vertical ? Flip.Vertical : Flip.None);
        onComplete();
    }

    public override string ToString() => $"Flip: Horizontal = {horizontal}, Vertical = {vertical}";
}
