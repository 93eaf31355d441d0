using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Rooms;

namespace Faceoff.Online.Local;

/// <summary>One game's connection to <see cref="LocalRooms"/>.</summary>
/// <param name="delay">Returns the delay of each message, in both directions. The order never changes.</param>
public sealed class LocalRoomNetwork(LocalRooms rooms, Func<TimeSpan> delay) : IRoomNetwork
{
    private LocalRoomConnection? connection;

    public string Protocol => "Memory";

    /// <summary>Whether a game that sends too much is disconnected, as by a public service.</summary>
    public bool IsPublic { get; set; }

    /// <summary>The number of the game's echoed events that the room has passed on.</summary>
    public int WordsPassedOn => connection?.WordsPassedOn ?? 0;

    public IRoomConnection Connect(TimeSpan patience) => connection = new LocalRoomConnection(rooms, delay, patience, IsPublic ? new SendingPace(rooms.Clock) : null);

    /// <summary>Breaks the connection. Nothing more is sent, but neither side notices until the silence is over.</summary>
    /// <param name="silence">The time until both sides notice.</param>
    /// <param name="isLastWordLost">Whether messages that are still on their way to the service are lost.</param>
    public void Break(TimeSpan silence, bool isLastWordLost = false) => connection?.Break(silence, isLastWordLost);

    /// <summary>Delays all messages for a while. Neither side closes the connection because of that.</summary>
    public void Interrupt(TimeSpan silence) => connection?.Interrupt(silence);

    /// <summary>The game receives no more messages, but can still send. After the silence, the connection breaks.</summary>
    public void Deafen(TimeSpan silence) => connection?.Deafen(silence);
}
