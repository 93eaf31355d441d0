/*
 * Plays the crystal orb scene: the orb flashes up and appears, each card of the array in
 * `otherData` flies to it in turn, and the orb fades out. `FortuneTeller.Play` passes that array
 * along with one `Reveal` action per card, in the same order. `ShowCardInOrb` therefore has to
 * invoke exactly one intermediate action for each card, whether the card is shown or skipped.
 */
using System.Collections;
using System.Numerics;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Cards;

/// <summary>A crystal orb shows opponents' hole cards one after the other. The cards turn face up only for the player who has used the action card.</summary>
public sealed class FortuneTellerAnimation : ActionCardAnimationBase
{
    private const float FlareTime = 1f;
    private const float OrbTime = 1.5f;
    private const float ScanTime = 1f;
    private const float CardScale = 1.2f;

    private static Vector3 Place => AtTable(0f, 0.04f);

    protected override IEnumerator Steps(object? otherData)
    {
        using var orbProp = (FortuneTellerProp)Take(PropList.FortuneTeller, Place);
        SimpleSoundManager.Play(FortuneTellerSounds.INTRO);
        yield return orbProp.Flash(FlareTime);
        yield return orbProp.Appear(OrbTime);
        foreach (var card in (Card[])otherData!) yield return ShowCardInOrb(card);
        SimpleSoundManager.Play(FortuneTellerSounds.OUTRO);
        yield return orbProp.Disappear(genericExitTime);
    }

    private IEnumerator ShowCardInOrb(Card card)
    {
        // The card's player may have left meanwhile.
        if (card.view is not CardView { IsSpawned: true } view)
        {
            // A skipped card still uses up its action. Without this, the next card in the orb
            // would trigger the `Reveal` of the skipped one.
            InvokeNextIntermediateAction();
            yield break;
        }

        var hand = Seat(card.LocalSeatIndex).holeCardsFan;
        // The index has to be read while the card is still in the fan, because `PutBack` needs it
        // to restore the card's old place.
        var index = hand.FindCardIndex(view, realListIndex: true);
        try
        {
            view.fan?.RemoveCard(view, ActionCardsAnimationManager.Instance.Object);
            view.Object.SetLayerOfAll(Layer.UI);
            view.SetDepth(TableParts.Held);
            yield return Wait.For(done => view.MoveCardTo(Place, CardScale, onComplete: done));
            InvokeNextIntermediateAction();
            SimpleSoundManager.Play(FortuneTellerSounds.REVEAL);
            yield return Wait.For(done => view.ScanCard(ScanTime, done));
        }
        finally
        {
            // This also runs when the animation is cut short. The card goes back only if the table
            // still exists and the card still has this view.
            if (GameController.InstanceIfAny is { pokerTable: not null } && card.view == view) hand.PutBack(view, index);
        }
    }
}
