using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Takes action cards from a player: first the deployed secret card, then the first ones in the hand.</summary>
public sealed class Lasso : AbilityCard
{
    private const float TimePerCard = 1f;

    public override bool IsAppliedOnAnOpponent => true;

    protected override bool HasCloseButton => false;

    protected override Target Target => Target.WithAnyCards;

    protected override IEnumerator Play()
    {
        yield return ChooseOpponent();
        LocalAvatarAnimatedReaction("smirking");
        yield return Slam(opponent!);
        for (var i = 0; i < Data.y; i++)
        {
            if (NextCardOf(opponent!) is not { } card)
            {
                HxDebug.Log("No more cards to take from " + opponent!.Name);
                break;
            }

            StickUp.TakeCard(opponent!, card, Owner);
            SpecificAvatarAnimatedReaction(opponent!.localSeatIndex, "sad", 0f);
            Game.CurrentPlayerAvatar.AppendToLog(World.Current.Localisation.Format("Lasso.msg", opponent.Name));
            InstructionBannerHelper.TextData.AddOtherActionCardName(card.Name);
            ShowNextInstruction(opponent);
            yield return Wait.Seconds(TimePerCard);
        }
    }

    /// <summary>
    /// Returns the next card to take from the victim. In place of a deployed secret card, returns a new card of the same kind, which the thief can deploy.
    /// </summary>
    private static ActionCard? NextCardOf(Player victim)
    {
        if (victim.deployedSecretCards is not [var secret, ..]) return victim.actionCards.FirstOrDefault();
        var card = ActionCard.CreateCard(secret.Type)!;
        var view = secret.view;
        victim.RemoveActionCard(secret);
        view?.SetCard(card);
        return card;
    }
}
