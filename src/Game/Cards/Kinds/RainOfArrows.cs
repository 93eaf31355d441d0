/*
 * Pairs the other players' deployed secret cards with one destroy action each, and passes both to
 * the animation, which triggers an action after each hit.
 */
using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Burns the deployed secret cards of all other players.</summary>
public sealed class RainOfArrows : AbilityCard
{
    public override bool IsAppliedOnAnOpponent => false;

    public override bool destroysDeployedSecretCards => true;

    protected override bool HasCloseButton => false;

    protected override bool CanUseNowExtraCheck => ExtraCheck.HasPlayersWithDeployedSecretCards(LocalSeatIndex);

    protected override IEnumerator Play()
    {
        // The array is a snapshot, so the query does not run again while cards are being
        // destroyed.
        SecretCard[] cards = [.. Table.Where(player => player != Owner).SelectMany(static player => player.deployedSecretCards)];
        NoteInLog();
        LocalAvatarAnimatedReaction("angry");
        yield return Animate(cards, Array.ConvertAll(cards, static card => (Action)(() => Destroy(card))));
        OtherAvatarsAnimatedReaction("sad");
    }
}
