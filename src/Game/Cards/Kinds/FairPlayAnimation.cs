using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>A bag of chips changes hands.</summary>
public sealed class FairPlayAnimation : ActionCardAnimationBase
{
    protected override IEnumerator Steps(object? otherData)
    {
        var robbed = Seat((int)otherData!);
        using var bag = Take(PropList.ChipBag, robbed.HeroHome);
        robbed.PlayFaceAnimation("sad");
        yield return Motion.MoveTo(bag, Seat(currentActionCard.LocalSeatIndex).HeroHome, genericAnimTime);
    }
}
