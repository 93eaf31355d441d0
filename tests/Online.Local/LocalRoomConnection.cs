/*
 * Carries messages between a game and a room session by scheduling each arrival on the rooms'
 * stepped clock. Nothing arrives by itself: TryReceive or a step of the service runs what is due,
 * and then the game takes messages from a queue. Break and Close stop the game's side at once but
 * only schedule End, which closes the session later. WatchOver breaks the connection when the game
 * hasn't looked for messages for too long.
 */
using System.Diagnostics.CodeAnalysis;
using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Rooms;

namespace Faceoff.Online.Local;

/// <summary>Both ends of a connection to <see cref="LocalRooms"/>, and the messages between them.</summary>
internal sealed class LocalRoomConnection : IRoomConnection
{
    private readonly LocalRooms rooms;
    private readonly Func<TimeSpan> delay;
    private readonly TimeSpan patience;
    private readonly SendingPace? pace;
    private readonly RoomSession session;
    private readonly (Visitors All, Silence Silence)? visitors;
    private readonly Queue<byte[]> incoming = new();
    private TimeSpan lastServed;
    private TimeSpan lastToService;
    private TimeSpan lastToGame;
    private TimeSpan upFrom;
    private bool isBroken;
    private bool isDeaf;
    private bool isLastWordLost;

    public LocalRoomConnection(LocalRooms rooms, Func<TimeSpan> delay, TimeSpan patience, SendingPace? pace)
    {
        this.rooms = rooms;
        this.delay = delay;
        this.patience = patience;
        this.pace = pace;
        lastServed = rooms.Clock.Now;
        session = new RoomSession(Id, rooms.Hall, rooms, rooms.Send);
        rooms.Add(this);
        // Kept for the life of the connection: a restart gives the rooms new records, but End must
        // leave the ones entered here.
        visitors = rooms.Visitors;
        // First record that an outage is over: this connection must not count as open during the outage.
        if (!rooms.IsDown) visitors?.Silence.Break();
        visitors?.All.Enter(session, () => Break(TimeSpan.Zero, isLastWordLost: false));
        if (rooms.IsDown) Break(TimeSpan.Zero, isLastWordLost: false);
        WatchOver();
    }

    public string Id { get; } = Guid.NewGuid().ToString("N");

    public bool IsClosed { get; private set; }

    public int WordsPassedOn => session.Rest?.Words ?? 0;

    public void Send(byte[] message)
    {
        if (isBroken) return;
        // If the pace has already refused, End is queued before this message, which then finds the
        // connection closed.
        if (pace?.Wait(Id, "", message.Length) is { IsCompleted: true, Result: false }) Break(TimeSpan.Zero, isLastWordLost: false);
        rooms.At(Arrival(ref lastToService), () =>
        {
            // Checked on arrival, not on sending, so a break can still lose messages that are
            // under way.
            if (!IsClosed && !isLastWordLost) Wait(session.Receive(message));
        });
    }

    public bool TryReceive([NotNullWhen(true)] out byte[]? message)
    {
        lastServed = rooms.Clock.Now;
        if (!isBroken) visitors?.Silence.Break();
        rooms.Run();
        return incoming.TryDequeue(out message);
    }

    public void Close()
    {
        // Takes its turn behind the messages already sent, so the session receives those before it
        // ends.
        if (!isBroken) rooms.At(Arrival(ref lastToService), End);
        isBroken = true;
    }

    public void Break(TimeSpan silence, bool isLastWordLost)
    {
        if (isBroken) return;
        (isBroken, this.isLastWordLost) = (true, isLastWordLost);
        rooms.At(rooms.Clock.Now + silence, End);
    }

    public void Interrupt(TimeSpan silence) => upFrom = rooms.Clock.Now + silence;

    public void Deafen(TimeSpan silence)
    {
        isDeaf = true;
        rooms.At(rooms.Clock.Now + silence, () => Break(TimeSpan.Zero, isLastWordLost: false));
    }

    /// <summary>Sends from the service to the game.</summary>
    public void Deliver(byte[] message)
    {
        if (isBroken) return;
        rooms.At(Arrival(ref lastToGame), () =>
        {
            if (!isBroken && !isDeaf) incoming.Enqueue(message);
        });
    }

    private static void Wait(Task done) => done.GetAwaiter().GetResult();

    private TimeSpan Arrival(ref TimeSpan last)
    {
        var arrival = (upFrom > rooms.Clock.Now ? upFrom : rooms.Clock.Now) + delay();
        // A message never overtakes an earlier one. If the last arrives at 20 ms and this one
        // would at 15, it also gets 20, and the rooms run equal times in the order of scheduling.
        return last = arrival > last ? arrival : last;
    }

    private void End()
    {
        IsClosed = true;
        // Removed first, so that nothing the session sends while ending is delivered here.
        rooms.Remove(this);
        session.IsCutOff = true;
        Wait(session.End());
        visitors?.All.Leave(session);
    }

    private void WatchOver()
    {
        // Checks again when patience would run out, counted from the last look. With 10 s of
        // patience and a look at 7 s, the check at 10 s schedules the next for 17 s. Once broken,
        // the checks stop.
        if (rooms.Clock.Now - lastServed >= patience) Break(TimeSpan.Zero, isLastWordLost: false);
        else if (!isBroken) rooms.At(lastServed + patience, WatchOver);
    }
}
