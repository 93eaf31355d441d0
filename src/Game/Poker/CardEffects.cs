namespace Holdem;

/// <summary>The changes that action cards have made for the rest of a betting round or hand.</summary>
/// <param name="LastUsedCard">The kind of card that was used last in this hand; <see cref="CardType.MAX"/> for none.</param>
/// <param name="Seats">The effects on each seat, ordered by actor id, which is the same on all clients.</param>
internal sealed record CardEffects(bool AreCardsNailedDown, CardType LastUsedCard, CardEffects.OnSeat[] Seats)
{
    private const sbyte MostPoints = 12;

    public static CardEffects Read(StateReader reader) =>
        new(reader.ReadBoolean(), (CardType)reader.Byte(0, (int)CardType.MAX), reader.List(OnSeat.Read));

    public void Write(BinaryWriter writer)
    {
        writer.Write(AreCardsNailedDown);
        writer.Write((byte)LastUsedCard);
        writer.Write((byte)Seats.Length);
        foreach (var seat in Seats) seat.Write(writer);
    }

    public byte[] ToBytes() => StateWriter.ToBytes(Write);

    public bool Matches(CardEffects remote) =>
        StateCheck.Same(Convert.ToHexString(ToBytes()), Convert.ToHexString(remote.ToBytes()), "Card effects mismatch {0} vs {1}");

    private static sbyte ReadPoints(StateReader reader, sbyte least)
    {
        var points = reader.ReadSByte();
        reader.Require(points >= least && points <= MostPoints, "points");
        return points;
    }

    /// <param name="SeesNextCards">Whether the player sees each community card before it is opened.</param>
    /// <param name="Luck">The seat's bonus on its dice.</param>
    /// <param name="Cards">The action cards in the seat's hand, followed by its deployed secret cards.</param>
    internal sealed record OnSeat(int ActorId, bool SeesNextCards, sbyte Luck, OnCard[] Cards)
    {
        public static OnSeat Read(StateReader reader) =>
            new(reader.ReadInt32(), reader.ReadBoolean(), ReadPoints(reader, -MostPoints), reader.List(OnCard.Read));

        public void Write(BinaryWriter writer)
        {
            writer.Write(ActorId);
            writer.Write(SeesNextCards);
            writer.Write(Luck);
            writer.Write((byte)Cards.Length);
            foreach (var card in Cards) card.Write(writer);
        }
    }

    /// <param name="Shots">The card's cost in shots; -1 for the usual cost of its kind.</param>
    /// <param name="Dice">The least number that the dice must show; -1 for the card's usual number.</param>
    /// <param name="IsReady">Whether the deployed card can be triggered.</param>
    internal readonly record struct OnCard(CardType Kind, sbyte Shots, sbyte Dice, bool IsReady)
    {
        public static OnCard Of(ActionCard card) =>
            new(card.Type, (sbyte)card.overriddenShots, (sbyte)card.overriddenDiceValueToActivate, card.isReady);

        public static OnCard Read(StateReader reader) =>
            new((CardType)reader.Byte(0, (int)CardType.MAX - 1), ReadPoints(reader, -1), ReadPoints(reader, -1), reader.ReadBoolean());

        public void Write(BinaryWriter writer)
        {
            writer.Write((byte)Kind);
            writer.Write(Shots);
            writer.Write(Dice);
            writer.Write(IsReady);
        }

        public void ApplyTo(ActionCard card) => (card.overriddenShots, card.overriddenDiceValueToActivate, card.isReady) = (Shots, Dice, IsReady);
    }
}
