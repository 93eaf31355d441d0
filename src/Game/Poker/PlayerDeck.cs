namespace Holdem;

/// <summary>The deck from which a player is dealt action cards. In a Sit&amp;Go each card is dealt once; in a cash game the deck never runs out.</summary>
/// <param name="hand">The action cards in the player's hand.</param>
internal sealed class PlayerDeck(List<ActionCard> hand)
{
    private CardShuffleBag<byte> bag = new(GameConstants.MAXIMUM_ACTION_CARDS_IN_CUSTOM_DECK);

    /// <summary>The remaining action cards in a Sit&amp;Go, the next one first.</summary>
    private List<byte> order = [];

    public int ActionCardsLeftInDeck
    {
        get
        {
            HxDebug.Assert(IsPlayedOnce, "Should not try to access nonRepeatingShuffledActionCards in this game mode");
            return order.Count;
        }
    }

    /// <summary>The kinds of the remaining action cards, in order; in a cash game, of all cards in the shuffle bag.</summary>
    public byte[] Kinds => IsPlayedOnce ? [.. order] : bag.Items;

    /// <summary>The position in a cash game's shuffle bag of action cards; null in a Sit&amp;Go.</summary>
    public int? BagPosition => IsPlayedOnce ? null : bag.Position;

    private static bool IsPlayedOnce => GameController.Instance.CurrentTableType == TableType.SitAndGo;

    /// <summary>Shuffles the player's action cards for this table.</summary>
    public void PrepareDeckForHand(byte[] deckData)
    {
        bag = new(deckData.Length);
        foreach (var kind in deckData) bag.Add(kind, IsPlayedOnce ? 1 : CardData.Get((CardType)kind).weightForCashGames);
        if (IsPlayedOnce) order = [.. deckData.Select(_ => bag.Next())];
    }

    /// <summary>Sets the deck to the state that the master client has sent.</summary>
    public void Restore(byte[] kinds, int? bagPosition)
    {
        if (bagPosition is { } position) bag = new(kinds, position);
        else order = [.. kinds];
    }

    /// <summary>Returns the next card; null if a Sit&amp;Go's deck is used up. A cash game avoids kinds in the player's hand, if possible.</summary>
    public ActionCard? NextActionCardFromPlayerDeck()
    {
        if (IsPlayedOnce)
        {
            if (order is not [var next, ..]) return null;
            order.RemoveAt(0);
            return ActionCard.CreateCardFromByte(next);
        }

        if (bag.Size == 0) return null;
        byte kind;
        var draws = 0;
        do
        {
            kind = bag.Next();
            draws++;
        }
        while (HasAlreadyActionCard(kind) && draws < bag.Size);
        return ActionCard.CreateCardFromByte(kind);
    }

    private bool HasAlreadyActionCard(byte kind) => hand.Exists(card => card.GetActionCardByteCode() == kind);
}
