/*
 * Carries an action card between clients as six bytes; the owner is translated from and back to a
 * seat through each client's own table.
 */
namespace Holdem;

/// <summary>An action card in the table state for other clients.</summary>
internal readonly record struct ActionCardState(CardType Kind, bool IsAvailable, int Owner)
{
    public static ActionCardState Of(ActionCard card, Table table) => new(card.Type, card.isAvailable, table.OwnerOf(card));

    public static ActionCardState Read(StateReader reader) =>
        new((CardType)reader.Byte(0, (int)CardType.MAX - 1), reader.ReadBoolean(), reader.ReadInt32());

    public void Write(BinaryWriter writer)
    {
        // `Read` takes the fields in this order and these widths, so change both together.
        writer.Write((byte)Kind);
        writer.Write(IsAvailable);
        writer.Write(Owner);
    }

    /// <summary>
    /// Restores only kind, availability and seat; changed shots, dice and readiness travel in
    /// `CardEffects.OnCard`.
    /// </summary>
    public ActionCard ToCard(Table table)
    {
        var card = ActionCard.CreateCard(Kind)!;
        card.isAvailable = IsAvailable;
        card.LocalSeatIndex = table.SeatOf(Owner);
        return card;
    }

    public override string ToString() => Kind.ToString();
}
