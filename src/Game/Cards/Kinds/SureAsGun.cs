/*
 * Sets a flag on the owner that covers the later community cards, then shows the next one at once
 * and waits until the dealer reports that this is done.
 */
using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Shows its owner each community card before it is opened, for the rest of the hand.</summary>
public sealed class SureAsGun : AbilityCard
{
    private const float TimeToWiggle = 0.25f;

    public override bool IsAppliedOnAnOpponent => false;

    protected override bool HasCloseButton => false;

    /// <summary>
    /// From the river on, no community card is left to foresee.
    /// </summary>
    protected override bool CanUseNowExtraCheck => !ExtraCheck.IsInRiverOrFaceoff();

    protected override IEnumerator Play()
    {
        var owner = Owner;
        owner.alwaysShowNextCommunityCard = true;
        NotificationCenter.Post(NotificationType.AppendToLog, World.Current.Localisation.Format("SureAsGun.msg", owner.Name));
        yield return Wait.For(done => Game.dealer.ShowNextCommunityCardToPlayer(LocalSeatIndex, done));
        // If the owner sits elsewhere, the local player sees only a wiggle of the card, and
        // nothing if it has no view.
        if (LocalSeatIndex != 0) Table.GetNextPreHandCard(0).view?.Wiggle(TimeToWiggle, null);
        ShowAtOwner("seat.foresight", 1, TitledChip.Card);
        LocalAvatarAnimatedReaction("smile");
    }
}
