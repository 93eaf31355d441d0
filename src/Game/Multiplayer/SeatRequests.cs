using EventCall = Faceoff.GameCore.Multiplayer.MultiplayerManager.EventCall;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>
/// Late join: the members without a seat who have asked the master client for one. The answers have a rate limit, as a crowd of free accounts could otherwise
/// make the master client send too much. Requests wait until they are answered or their members leave.
/// </summary>
internal sealed class SeatRequests
{
    private readonly List<int> waiting = [];
    private readonly Allowance answers = new();

    private static MultiplayerManager Room => MultiplayerManager.Instance;

    /// <summary>
    /// Whether an event is a request for a seat. Requests skip the queue, which stops while winners are shown: the seat must be ready for the next hand.
    /// </summary>
    public static bool IsOne(EventCall call) => !Room.HasSeat(call.senderid);

    public void Add(int actorId)
    {
        if (!waiting.Contains(actorId)) waiting.Add(actorId);
    }

    /// <summary>Answers as many requests for a seat as the table has seats, and the rest a few seconds later.</summary>
    public void Answer()
    {
        if (waiting.Count == 0 || !Room.IsMasterClient) return;
        waiting.RemoveAll(Room.HasLeft);
        for (; waiting.Count > 0 && answers.Take(MultiplayerManager.MaxPlayersInRoom); waiting.RemoveAt(0)) HeroApproval.Answer(waiting[0]);
    }
}
