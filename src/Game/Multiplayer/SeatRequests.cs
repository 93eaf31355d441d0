using EventCall = Faceoff.GameCore.Multiplayer.MultiplayerManager.EventCall;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>
/// Late join: who is in the room without a seat, and has asked the master client for one. It forgets nobody who is still there, but each answer takes up its
/// line, and accounts are free: it gives only so many at a time.
/// </summary>
internal sealed class SeatRequests
{
    private readonly List<int> waiting = [];
    private readonly Allowance answers = new();

    private static MultiplayerManager Room => MultiplayerManager.Instance;

    /// <summary>While winners are shown the queue rests, and right after them the next hand is dealt: it has to have a seat for whoever came meanwhile.</summary>
    public static bool IsOne(EventCall call) => !Room.HasSeat(call.senderid);

    public void Add(int actorId)
    {
        if (!waiting.Contains(actorId)) waiting.Add(actorId);
    }

    /// <summary>Answers as many as the table has seats, and the others a few seconds later.</summary>
    public void Answer()
    {
        if (waiting.Count == 0 || !Room.IsMasterClient) return;
        waiting.RemoveAll(Room.HasLeft);
        for (; waiting.Count > 0 && answers.Take(MultiplayerManager.MaxPlayersInRoom); waiting.RemoveAt(0)) HeroApproval.Answer(waiting[0]);
    }
}
