using MessagePack;

namespace Faceoff.Online.Protocol.Rooms.Messages;

/// <summary>Gives a property of the room a value; null removes the property.</summary>
public sealed record RoomProperty(string Key, object? Value) : RoomMessage
{
    /// <summary>
    /// The property with the number of hands whose pot is paid. If the service stops, players get back only their bets in the hand that isn't paid yet.
    /// </summary>
    public const string HandsPaid = "HandsPaid";

    /// <summary>
    /// The property with the seat list, as <see cref="ActorIdWithHeroSelection"/> writes it. The service chooses the next master client among the members with
    /// a seat.
    /// </summary>
    public const string SeatList = "ActorIdWithHeroSelectionOrderedListAsOnMC";

    private protected override RoomMessageKind Is => RoomMessageKind.RoomProperty;

    private protected override void Write(ref MessagePackWriter to)
    {
        to.Write(Key);
        RoomValue.Write(ref to, Value, depth: 2);
    }

    internal static RoomProperty Read(ref MessagePackReader from) => new(RoomValue.ReadString(ref from), RoomValue.Read(ref from, depth: 2));
}
