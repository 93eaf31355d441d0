namespace Holdem;

/// <summary>Conditions that action cards and hero abilities check before they can be used.</summary>
public static class ExtraCheck
{
    private static Table Table => GameController.Instance.Table;

    public static PlayerList GetPlayers() => Table.GetPlayers();

    /// <summary>Whether the other seat is an opponent who is still in the hand.</summary>
    public static bool Basic(int currentSeat, int otherSeat) => Basic(currentSeat, GetPlayers()[otherSeat]);

    public static bool Basic(int currentSeat, Player other) => other.localSeatIndex != currentSeat && other.IsInHand;

    public static bool HasCommunityCardsOnTable() => !Table.IsInPreflop;

    public static bool NumberOfCommunityCardsDestroyedIsLess(int value) => Table.NumDestroyedCards() < value;

    /// <summary>Whether an action card can target a community card: at least one of the cards opened last must not be burnt.</summary>
    public static bool HasAvailableCardsToShot()
    {
        var board = Table.getCommunityCards();
        for (var i = (int)GameController.Instance.PreviousPokerStage; i < board.CountInUse; i++)
        {
            if (!board.getCard(i).isBurnt) return true;
        }

        return false;
    }

    /// <summary>Whether one of the player's own cards is not burnt.</summary>
    public static bool HasHoleCardToSwap(Player player)
    {
        var hand = player.GetHoleCards();
        return Enumerable.Range(0, hand.CountInUse).Any(index => !hand.getCard(index).isBurnt);
    }

    public static bool IsInRiverOrFaceoff() => Table.IsInRiverOrFaceoff;

    public static bool HasUsedSomeShots(Player player) => player.ShotsLeft < Table.startShots;

    public static bool AtLeastOnePlayerNotInJail(int currentSeat) => HasOpponent(currentSeat, Target.AtLarge);

    public static bool AtLeastOnePlayerWithNoHoleCardsVisible(int currentSeat) => HasOpponent(currentSeat, Target.Unseen);

    public static bool HasPlayersWithDeployedSecretCards(int exceptSeat) =>
        GetPlayers().Exists(player => player.localSeatIndex != exceptSeat && player.deployedSecretCards.Count > 0);

    public static bool HasPlayersWithActionCards(int currentSeat) => HasOpponent(currentSeat, Target.WithActionCards);

    /// <summary>Whether an opponent who is still in the hand meets this condition.</summary>
    public static bool HasOpponent(int currentSeat, Predicate<Player> suits) =>
        GetPlayers().Exists(player => Basic(currentSeat, player) && suits(player));

    private static bool HasOpponent(int currentSeat, Target target) => HasOpponent(currentSeat, player => target.Suits(Table[currentSeat], player));

    public static bool HasSpinPowerActive(TableAvatar avatar) => avatar.spinPower.Boost != 0;

    public static bool HoldmCardFrozen() => Table.AreHoldemCardsFrozen;

    public static bool NoOneAllIn() => Table.NoOneAllIn();
}
