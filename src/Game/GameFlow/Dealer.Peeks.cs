namespace Faceoff.GameCore.GameFlow;

/// <content>Lets a player look at community cards that are not open yet. The other players don't see them.</content>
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
    /// <param name="playerIndex">The seat that sees the cards. For other players, they only wiggle.</param>
    /// <param name="numToShow">The most cards to show.</param>
    /// <param name="canEdit">Whether the player may pick one of the cards.</param>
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
            // If the grid is no longer expanded, the action card was cancelled: the player can't choose a community card any more.
            if (--hidden > 0 || !communityCardsGrid.IsExpanded) return;
            communityCardsGrid.SetCardsClickable(canEdit, start, end);
            if (canEdit) ViewBoardButtonManager.Instance.Show();
        }
    }

    /// <summary>Turns the shown community cards face down again. The player who has seen them can still look under them.</summary>
    public void HideAndPeekShownCommunityCards(int playerIndex, int numToShow)
    {
        var (start, end) = CardsToCome(numToShow);
        if (communityCardsGrid.IsExpanded)
        {
            // If the action card was cancelled quickly, the community cards may still be turning over.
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
    /// Ends the local player's look at a community card that has been replaced. The new card stays hidden, unless <see cref="SureAsGun"/> lets the player see
    /// each next community card.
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
