/*
 * Starts the parcel animation, which itself triggers the dealing of the new action cards once the
 * parcel is open.
 */
using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Gives its owner a parcel with two new action cards.</summary>
public sealed class SpecialDelivery : AbilityCard
{
    private const int Cards = 2;

    private static readonly List<CardType> ExceptCards = [CardType.SpecialDelivery];

    public override bool IsAppliedOnAnOpponent => false;

    protected override bool HasCloseButton => false;

    protected override bool CanUseNowExtraCheck => Owner.HasRoomForActionCard;

    protected override IEnumerator Play()
    {
        NoteInLog();
        // Both lambdas share this flag: the dealer's callback sets it, and the animation checks it
        // before it removes the parcel.
        var isDelivered = false;
        yield return Animate(
            () => isDelivered,
            () => Game.dealer.FromPackageRandomActionCardToPlayer(LocalSeatIndex, ExceptCards, Cards, () => isDelivered = true));
        LocalAvatarAnimatedReaction("happy-1");
    }
}
