/*
 * Carries one hand between the live table and a binary stream. Of takes a snapshot, Write sends
 * it, and Read rebuilds it on the other side, where ApplyTo restores a Hand from it or Matches
 * compares it with another snapshot.
 */
namespace Holdem;

/// <summary>A hand in the table state for other clients.</summary>
/// <param name="InUse">The number of open cards; only the community cards can have hidden ones.</param>
internal sealed record HandState(bool IsCommunityHand, CardState[] Cards, int InUse, int[] Value)
{
    private const int MostCards = 5;
    private const int LongestValue = 6;

    public static HandState Of(Hand hand, Table table, bool isCommunityHand)
    {
        var cards = new CardState[hand.TotalActualCardsInHand];
        for (var i = 0; i < cards.Length; i++) cards[i] = CardState.Of(hand.getCard(i), table);
        return new(isCommunityHand, cards, hand.CountInUse, [.. hand.getValue()]);
    }

    /// <summary>
    /// Must take fields in the order in which Write puts them. The stream doesn't say which kind of
    /// hand follows, so both sides must agree on the flag, or all later bytes shift.
    /// </summary>
    public static HandState Read(StateReader reader, bool isCommunityHand)
    {
        var count = reader.Byte(0, MostCards);
        // Hole cards send no second count: all of them are in use.
        var inUse = isCommunityHand ? reader.Byte(0, count) : count;
        return new(isCommunityHand, reader.Items(count, CardState.Read), inUse, reader.List(static reader => reader.Int(1, 14), LongestValue));
    }

    public void Write(BinaryWriter writer)
    {
        writer.Write((byte)Cards.Length);
        if (IsCommunityHand) writer.Write((byte)InUse);
        foreach (var card in Cards) card.Write(writer);
        writer.Write((byte)Value.Length);
        foreach (var number in Value) writer.Write(number);
    }

    /// <summary>
    /// With five community cards and InUse 3, indexes 0 to 2 pass true; hole cards always pass
    /// false.
    /// </summary>
    public void ApplyTo(Hand hand, Table table) =>
        hand.Restore(Cards.Select((card, index) => card.ToCard(table, IsCommunityHand && index < InUse)), InUse, Value);

    /// <summary>
    /// Lengths come before items, so the first difference ends the check.
    /// </summary>
    public bool Matches(HandState remote) =>
        StateCheck.Same(Cards.Length, remote.Cards.Length, "Hand count mismatch {0} vs {1}") &&
        StateCheck.Same(InUse, remote.InUse, "Hand count in use mismatch {0} vs {1}") &&
        StateCheck.SameItems(Cards, remote.Cards, "Hand card index {2} mismatch {0} vs {1}", CardState.IsSame) &&
        StateCheck.Same(Value.Length, remote.Value.Length, "Hand value count mismatch {0} vs {1}") &&
        StateCheck.SameItems(Value, remote.Value, "Hand value index {2} mismatch {0} vs {1}");
}
