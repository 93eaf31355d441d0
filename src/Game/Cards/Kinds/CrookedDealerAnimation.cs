using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>The card spins until it has become another.</summary>
public sealed class CrookedDealerAnimation : ActionCardAnimationBase
{
    protected override IEnumerator Steps(object? otherData)
    {
        var (view, newCard) = ((CardViewBase, Card))otherData!;
        yield return Wait.For(done => view.SpinCardOnItselfAndChnage(newCard, done));
    }
}
