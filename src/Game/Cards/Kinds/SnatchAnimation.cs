/*
 * Unpacks the robbed player's seat and the amount from the tuple that Snatch passes, and leaves
 * the movement to StealChips.
 */
using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>A bag of chips changes hands.</summary>
public sealed class SnatchAnimation : ActionCardAnimationBase
{
    protected override bool EndsWhenOpponentLeaves => false;

    protected override IEnumerator Steps(object? otherData)
    {
        var (robbed, amount) = ((int, int))otherData!;
        return StealChips(robbed, amount);
    }
}
