using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>The chosen community card spins and turns into another card.</summary>
public sealed class CrookedDealerAnimation : ActionCardAnimationBase
{
    protected override IEnumerator Steps(object? otherData)
    {
        var (view, newCard) = ((CardViewBase, Card))otherData!;
        yield return Wait.For(done => view.SpinCardOnItselfAndChnage(newCard, done));
    }
}
