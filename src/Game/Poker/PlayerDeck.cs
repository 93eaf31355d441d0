namespace Holdem;

/// <summary>The action cards that a player has brought and will still get. A Sit&amp;Go goes through them once, a cash game over and over.</summary>
/// <param name="hand">The cards that the player has.</param>
internal sealed class PlayerDeck(List<ActionCard> hand)
{
    private CardShuffleBag<byte> bag = new(GameConstants.MAXIMUM_ACTION_CARDS_IN_CUSTOM_DECK);

    /// <summary>Those to come in a Sit&amp;Go, the next one first.</summary>
    private List<byte> order = [];

    public int ActionCardsLeftInDeck
    {
        get
        {
            HxDebug.Assert(IsPlayedOnce, "Should not try to access nonRepeatingShuffledActionCards in this game mode");
            return order.Count;
        }
    }

    /// <summary>The kinds to come: in a Sit&amp;Go in their order, elsewhere as the bag.</summary>
    public byte[] Kinds => IsPlayedOnce ? [.. order] : bag.Items;

    /// <summary>How far the bag is; none in a Sit&amp;Go.</summary>
    public int? BagPosition => IsPlayedOnce ? null : bag.Position;

    private static bool IsPlayedOnce => GameController.Instance.CurrentTableType == TableType.SitAndGo;

    /// <summary>Shuffles the deck for this table.</summary>
    public void PrepareDeckForHand(byte[] deckData)
    {
        bag = new(deckData.Length);
        foreach (var kind in deckData) bag.Add(kind, IsPlayedOnce ? 1 : CardData.Get((CardType)kind).weightForCashGames);
        if (IsPlayedOnce) order = [.. deckData.Select(_ => bag.Next())];
    }

    /// <summary>Makes the deck what the master client says it is.</summary>
    public void Restore(byte[] kinds, int? bagPosition)
    {
        if (bagPosition is { } position) bag = new(kinds, position);
        else order = [.. kinds];
    }

    /// <summary>The next card; none when the deck is used up. A cash game deals no card twice to a hand if it can help it.</summary>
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
