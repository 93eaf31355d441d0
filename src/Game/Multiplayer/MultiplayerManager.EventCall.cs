namespace Faceoff.GameCore.Multiplayer;

public sealed partial class MultiplayerManager
{
    /// <summary>Something that another member has told, until it is its turn.</summary>
    /// <param name="eventcode">What it is; an <see cref="EventCode"/>.</param>
    /// <param name="content">The rest of it, as the room service has delivered it; of an approved move, the move.</param>
    /// <param name="senderid">The member's actor number.</param>
    /// <param name="seed">The room's seed at that moment. By the time the event is looked at it may be another.</param>
    /// <param name="handsPaid">How many hands the table had paid at that moment.</param>
    /// <param name="isFromMC">Whether the member was the master client then.</param>
    internal readonly record struct EventCall(byte eventcode, object? content, int senderid, int seed, int handsPaid, bool isFromMC)
    {
        public EventCode Code => (EventCode)eventcode;

        public RoomEvent Event => RoomEvent.Of(Code);

        /// <summary>A question to the master client, who is somebody else. Whoever has been chosen to lead hears already.</summary>
        public bool IsForOtherMC => Event.IsForMC && !Instance.Client!.IsMasterClient;

        /// <summary>Who has told it; none away from this client's table.</summary>
        public Player? Sender => SeatedPlayer(senderid);
    }
}
