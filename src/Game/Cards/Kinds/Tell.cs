using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Shows its owner one of another player's hole cards.</summary>
public sealed class Tell : AbilityCard
{
    private const float TimeToTurn = 0.5f;
    private const float TimeToWiggle = 0.1f;
    private const float TimeToLook = 1f;

    public override bool IsAppliedOnAnOpponent => true;

    protected override Target Target => Target.Unseen;

    /// <summary>Even in tutorials, the hole card to show is drawn at random.</summary>
    private protected override bool IsScripted => false;

    protected override IEnumerator Play()
    {
        yield return ChooseOpponent();
        // Every client stores what the bot has seen: any client may become the master client, which plays the bots.
        if (Owner.IsBot) Owner.Mind.playersWhichBotViewedACard.Add(opponent!.localSeatIndex);
        ShowNextInstruction(opponent);
        yield return Animate(opponent);
        var hand = opponent!.Avatar.holeCardsFan;
        // There is nothing to see if both cards are burnt.
        if (hand.cards.TrueForAll(static card => card is CardView { IsBurnt: true })) yield break;
        yield return ChooseAnyCard(hand.cards.ToArray(), HoleCardCommand);
        ShowAndLogNextInstruction(opponent);
        yield return LookAt(ChosenCard!, hand);
        LocalAvatarAnimatedReaction("surprised");
    }

    /// <summary>Shows an opponent's hole card to the player who uses Tell. All other players only see the hole card wiggle.</summary>
    private IEnumerator LookAt(CardViewBase card, CardsFan hand)
    {
        if (LocalSeatIndex == 0) NotificationCenter.Post(NotificationType.BlurGame);
        hand.Expand();
        try
        {
            yield return Wait.Seconds(TimeToTurn);
            if (LocalSeatIndex != 0) card.SetHighlighted(true);
            yield return Wait.For(done =>
            {
                if (LocalSeatIndex == 0) card.TurnCardOver(TimeToTurn, withScaleAnimation: false, onComplete: done);
                else card.Wiggle(TimeToWiggle, done);
            });
            yield return Wait.Seconds(TimeToLook);
        }
        finally
        {
            if (IsAtTable)
            {
                card.SetHighlighted(false);
                hand.Contract();
            }

            if (LocalSeatIndex == 0) NotificationCenter.Post(NotificationType.UnblurGame);
        }

        yield return Wait.Seconds(TimeToTurn);
    }
}
