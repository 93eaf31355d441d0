using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Lets its owner choose from three new action cards.</summary>
public sealed class Jamoka : AbilityCard
{
    private const int Cards = 3;

    private static readonly List<CardType> ExceptCards = [CardType.Jamoka];

    public override bool IsAppliedOnAnOpponent => false;

    /// <summary>How many more cards the owner can choose.</summary>
    public int timesLeft { get; private set; }

    protected override bool HasCloseButton => false;

    protected override bool IsSpentWhenCancelled => true;

    /// <summary>Whether the hand has space for a new card. Checked only for a hero's ability: a played card frees its own space.</summary>
    protected override bool CanUseNowExtraCheck => !isBeingUsedForHeroAbility || Owner.HasRoomForActionCard;

    protected override IEnumerator Play()
    {
        yield return Animate();
        for (timesLeft = Data.y; timesLeft > 0; timesLeft--) yield return LayOutNewCards(Offer);
    }

    private IEnumerator Offer(CardsFan fan)
    {
        // If the owner may keep several cards, show the same instruction for each.
        InstructionBannerHelper.instructionIndex = 0;
        ShowNextInstruction();
        var actionCards = Game.dealer.DealActionCardsToChooseFrom(Cards, LocalSeatIndex, ExceptCards, fan);
        foreach (var view in actionCards) view.actionCard!.IsFaceUp = IsLocalPlayerPlaying;
        ActionCardView? choice = null;
        try
        {
            yield return ChooseCard(actionCards, static view => $"{CommandCode.ChooseNewCard}-{((ActionCard)view.cardBase!).GetActionCardByteCode()}");
            choice = (ActionCardView)ChosenCard!;
        }
        finally
        {
            // An owner who hasn't chosen in time gets the first card.
            if (isBeingCancelled && IsAtTable) choice ??= actionCards[0];
            if (choice is not null) Keep(choice, fan);
        }

        // Wait until the fan is empty, as the next cards need it.
        while (fan.Count > 0) yield return null;
    }

    private void Keep(ActionCardView choice, CardsFan fan)
    {
        Game.CurrentPlayerAvatar.AppendToLog(World.Current.Localisation.Format("Jamoka.msg", Owner.Name));
        Game.dealer.MoveActionCardFromChoiceToPlayer(choice, LocalSeatIndex, fan);
        ShowNextInstruction();
    }
}
