using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>The mechanical arm carries a bag of chips to the card's owner.</summary>
public sealed class FairPlayAnimation : ActionCardAnimationBase
{
    protected override IEnumerator Steps(object? otherData)
    {
        var (robbed, amount) = ((int, int))otherData!;
        return StealChips(robbed, amount);
    }
}
