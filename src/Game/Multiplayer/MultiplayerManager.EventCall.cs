namespace Faceoff.GameCore.Multiplayer;

public sealed partial class MultiplayerManager
{
    /// <summary>A room event that has arrived, with what was true in the room at that moment.</summary>
    /// <param name="eventcode">The number of the event's <see cref="EventCode"/>.</param>
    /// <param name="content">The event's data; for an approved or refused move, a <see cref="PlayerActionMessage"/>.</param>
    /// <param name="senderid">The sender's actor number.</param>
    /// <param name="seed">The room's seed at the event's arrival. It may have changed when the event is processed.</param>
    /// <param name="handsPaid">The number of hands whose pot had been paid when the event arrived.</param>
    /// <param name="isFromMC">Whether the sender was the master client at the event's arrival.</param>
    internal readonly record struct EventCall(byte eventcode, object? content, int senderid, int seed, int handsPaid, bool isFromMC)
    {
        public EventCode Code => (EventCode)eventcode;

        public RoomEvent Event => RoomEvent.Of(Code);

        /// <summary>Whether the event is only for the master client, and this client isn't the master client.</summary>
        public bool IsForOtherMC => Event.IsForMC && !Instance.Client!.IsMasterClient;

        /// <summary>The sender's player; null if he or she has no seat at this client's table.</summary>
        public Player? Sender => SeatedPlayer(senderid);
    }
}
