namespace Faceoff.GameCore.GameFlow;

/// <content>Looks at community cards that are still to come. Only the player who may look sees anything.</content>
public sealed partial class Dealer
{
    private const float TimeToTurn = 0.5f;
    private const float TimeToWiggle = 0.1f;

    /// <summary>Lets a player look under the next community card.</summary>
    public void ShowNextCommunityCardToPlayer(int playerIndex, Action? onComplete)
    {
        var view = Table.GetNextPreHandCard(0).view;
        if (playerIndex == 0 && view is { isBeingPeeked: false }) view.StartPeeking(onComplete);
        else onComplete?.Invoke();
    }

    /// <summary>Opens the next community cards for one player.</summary>
    /// <param name="playerIndex">Who sees them; everybody else sees them move.</param>
    /// <param name="numToShow">How many, as far as there are any.</param>
    /// <param name="canEdit">The player may pick one of them.</param>
    public int ShowNextCommunityCardsToPlayer(int playerIndex, int numToShow, bool canEdit)
    {
        var (start, end) = CardsToCome(numToShow);
        if (playerIndex != 0)
        {
            for (var i = start; i < end; i++) communityCardsGrid[i].Wiggle(TimeToWiggle, null);
            return numToShow;
        }

        NotificationCenter.Post(NotificationType.BlurGame);
        communityCardsGrid.Expand(start, end);
        var hidden = end - start;
        for (var i = start; i < end; i++)
        {
            var view = communityCardsGrid[i];
            view.PeekingResetWithTurnCard(
                true,
                () =>
                {
                    if (view.cardBase!.IsFaceUp) CountOpened();
                    else view.TurnCardOver(TimeToTurn, withScaleAnimation: false, onComplete: CountOpened);
                },
                turnCardOver: false, withScaleAnimation: true);
        }

        return numToShow;

        void CountOpened()
        {
            // It may have been called off meanwhile.
            if (--hidden > 0 || !communityCardsGrid.IsExpanded) return;
            communityCardsGrid.SetCardsClickable(canEdit, start, end);
            if (canEdit) ViewBoardButtonManager.Instance.Show();
        }
    }

    /// <summary>Covers the cards again; the player who has seen them can still look under them.</summary>
    public void HideAndPeekShownCommunityCards(int playerIndex, int numToShow)
    {
        var (start, end) = CardsToCome(numToShow);
        if (communityCardsGrid.IsExpanded)
        {
            // Called off at once, they would still turn over afterwards.
            for (var i = start; i < end; i++) communityCardsGrid[i].StopMoving();
        }

        communityCardsGrid.Contract();
        if (playerIndex != 0) return;
        for (var i = start; i < end; i++)
        {
            var view = communityCardsGrid[i];
            if (view.cardBase!.IsFaceUp) view.TurnCardOver(TimeToTurn, onComplete: () => view.StartPeeking(null));
            else view.StartPeeking(null);
        }
    }

    /// <summary>
    /// A card that is still to come has been exchanged: whoever has looked under the old one knows nothing of the new one. Only who sees each card
    /// before it is opened sees that one as well.
    /// </summary>
    public void EndPeekAtOldCard(CardViewBase view, Action? onComplete = null)
    {
        var wasKnown = view.isBeingPeeked;
        view.PeekingResetWithTurnCard(
            withAnimation: true,
            () =>
            {
                if (wasKnown && Game.LocalPlayer is { IsInHand: true, alwaysShowNextCommunityCard: true }) ShowNextCommunityCardToPlayer(0, null);
                onComplete?.Invoke();
            },
            turnCardOver: false, withScaleAnimation: true);
    }

    private static (int Start, int End) CardsToCome(int count)
    {
        var start = (int)Game.PokerStage;
        return (start, Math.Min(start + count, Table.getCommunityCards().TotalActualCardsInHand));
    }
}
