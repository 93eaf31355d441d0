namespace Holdem;

/// <summary>A playing card in the table state for other clients.</summary>
/// <param name="Owner">The actor id of the player who holds the card; -1 for none.</param>
internal readonly record struct CardState(byte Rank, byte Suit, bool IsBurnt, int Owner)
{
    public static CardState Of(Card card, Table table) =>
        new((byte)card.GetRank(), (byte)card.GetSuit(), card.isBurnt, table.OwnerOf(card));

    public static CardState Read(StateReader reader) =>
        new(reader.Byte((int)Holdem.Rank.TWO, (int)Holdem.Rank.ACE), reader.Byte(1, 4), reader.ReadBoolean(), reader.ReadInt32());

    public static bool IsSame(CardState a, CardState b) => a.Rank == b.Rank && a.Suit == b.Suit;

    public void Write(BinaryWriter writer)
    {
        writer.Write(Rank);
        writer.Write(Suit);
        writer.Write(IsBurnt);
        writer.Write(Owner);
    }

    public Card ToCard(Table table, bool isFaceUp = false) => new(Rank, Suit, null, IsBurnt, isFaceUp) { LocalSeatIndex = table.SeatOf(Owner) };

    public override string ToString() => $"{Card.GetRankToChar(Rank)}{Card.GetSuitToChar(Suit)}";
}
