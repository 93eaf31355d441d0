using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Rooms;

namespace Faceoff.Online.Local;

/// <summary>One game's way to <see cref="LocalRooms"/>.</summary>
/// <param name="delay">Asked for every message, in both directions. Order is kept whatever it says.</param>
public sealed class LocalRoomNetwork(LocalRooms rooms, Func<TimeSpan> delay) : IRoomNetwork
{
    private LocalRoomConnection? connection;

    public string Protocol => "Memory";

    /// <summary>Who sends more than a public service takes loses the connection.</summary>
    public bool IsPublic { get; set; }

    /// <summary>How many of the game's words on which chips depend the room has passed on.</summary>
    public int WordsPassedOn => connection?.WordsPassedOn ?? 0;

    public IRoomConnection Connect(TimeSpan patience) => connection = new LocalRoomConnection(rooms, delay, patience, IsPublic ? new SendingPace(rooms.Clock) : null);

    /// <summary>Breaks the connection. From now on nothing passes, but neither side notices before the silence is over.</summary>
    /// <param name="silence">How long it lasts.</param>
    /// <param name="isLastWordLost">What the game has sent and the service doesn't have yet never arrives.</param>
    public void Break(TimeSpan silence, bool isLastWordLost = false) => connection?.Break(silence, isLastWordLost);

    /// <summary>Nothing passes for a while, and then all of it does: no side gives the connection up for that.</summary>
    public void Interrupt(TimeSpan silence) => connection?.Interrupt(silence);

    /// <summary>Nothing comes in any more, but all gets out, until both sides give the connection up.</summary>
    public void Deafen(TimeSpan silence) => connection?.Deafen(silence);
}
