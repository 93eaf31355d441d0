/*
 * Once an opponent is chosen, Play waits, slams the card and announces it, and then SwapHands
 * exchanges the hole cards in both players' hands before the dealer swaps them.
 */
using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Swaps its owner's hand with another player's.</summary>
public sealed class OldTrick : AbilityCard
{
    private const int TimeToSwap = 2;
    private const float TimeToLook = 0.5f;

    public override bool IsAppliedOnAnOpponent => true;

    internal override bool SuitsBot => !Owner.Mind.LikesItsHand;

    protected override Target Target => Target.Anybody;

    protected override bool HasCloseButton => false;

    protected override bool IsSpentWhenCancelled => true;

    protected override IEnumerator Play()
    {
        yield return ChooseOpponent();
        // Added before the waits below, which use up the owner's time.
        Game.avatars[LocalSeatIndex].turnClock.AddExtraTime(TimeToSwap);
        yield return Wait.Seconds(TimeToLook);
        yield return Slam(opponent!);
        ShowAndLogNextInstruction(opponent!);
        SwapHands(Owner, opponent!);
        LocalAvatarAnimatedReaction("unamused");
        SpecificAvatarAnimatedReaction(opponent!.localSeatIndex, "angry", 0f);
    }

    /// <summary>Swaps two players' hole cards. Both then know all four cards, and nobody else knows any of them.</summary>
    private static void SwapHands(Player one, Player other)
    {
        // Seat 0 is this client's own player. A swap of seats 0 and 3 turns all four cards face up
        // here, one of seats 2 and 4 face down.
        var isInvolved = one.localSeatIndex == 0 || other.localSeatIndex == 0;
        for (var i = 0; i < 2; i++)
        {
            // Both cards are read before either is replaced; otherwise the second player would get
            // back the same card.
            var (given, taken) = (one.GetHoleCards().getCard(i), other.GetHoleCards().getCard(i));
            given.IsFaceUp = taken.IsFaceUp = isInvolved;
            one.ReplaceHoleCard(i, taken);
            other.ReplaceHoleCard(i, given);
        }

        Game.dealer.SwapCards(one.localSeatIndex, other.localSeatIndex);
    }
}
