using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Has its owner choose from three new action cards over a coffee.</summary>
public sealed class Jamoka : AbilityCard
{
    private const int Cards = 3;

    private static readonly List<CardType> ExceptCards = [CardType.Jamoka];

    public override bool IsAppliedOnAnOpponent => false;

    /// <summary>The cards that may still be kept in this use.</summary>
    public int timesLeft { get; private set; }

    protected override bool HasCloseButton => false;

    protected override bool IsSpentWhenCancelled => true;

    /// <summary>A played card leaves room for the new one; a hero's ability needs a free place.</summary>
    protected override bool CanUseNowExtraCheck => !isBeingUsedForHeroAbility || Owner.HasRoomForActionCard;

    protected override IEnumerator Play()
    {
        yield return Animate();
        for (timesLeft = Data.y; timesLeft > 0; timesLeft--) yield return LayOutNewCards(Offer);
    }

    private IEnumerator Offer(CardsFan fan)
    {
        // An owner who may keep several cards gets the same instruction for each.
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

        // The next cards need an empty fan.
        while (fan.Count > 0) yield return null;
    }

    private void Keep(ActionCardView choice, CardsFan fan)
    {
        Game.CurrentPlayerAvatar.AppendToLog(World.Current.Localisation.Format("Jamoka.msg", Owner.Name));
        Game.dealer.MoveActionCardFromChoiceToPlayer(choice, LocalSeatIndex, fan);
        ShowNextInstruction();
    }
}
