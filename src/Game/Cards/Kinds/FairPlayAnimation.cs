using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>A mechanical arm carries a bag of chips from the robbed player to the card's owner.</summary>
public sealed class FairPlayAnimation : ActionCardAnimationBase
{
    protected override IEnumerator Steps(object? otherData)
    {
        var (robbed, amount) = ((int, int))otherData!;
        return StealChips(robbed, amount);
    }
}
