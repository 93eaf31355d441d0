using Faceoff.Online.Hosting;

namespace Faceoff.Online.Rooms;

/// <summary>A connection to the rooms. Limits how much the player can send to the others there.</summary>
internal sealed class RoomVisit
{
    private readonly string connection;
    private readonly RoomPost post;
    private readonly Visitors visitors;
    private readonly FaultLog faults;
    private readonly Action hangUp;
    private readonly SendingPace pace;
    private readonly RoomSession session;

    /// <param name="deliver">Writes a message to the connection, and ends when the connection has taken it.</param>
    /// <param name="isGuest">Whether the player's game runs in another process than the service.</param>
    /// <param name="address">The client's IP address, for the limits per address on joining rooms and sending messages; empty for no such limits.</param>
    public RoomVisit(RoomEntrance entrance, string connection, Func<byte[], Task> deliver, Action hangUp, bool isGuest = true, string address = "")
    {
        (this.connection, post, visitors, faults) = (connection, entrance.Post, entrance.Visitors, entrance.Faults);
        pace = entrance.Pace;
        session = new RoomSession(connection, entrance.Hosts, entrance.Tokens, post.Send) { IsGuest = isGuest, Address = address, Arrivals = entrance.Limits.Arrivals, Pace = pace };
        this.hangUp = () =>
        {
            session.IsCutOff = true;
            hangUp();
        };
        post.Add(connection, address, deliver, this.hangUp);
        visitors.Enter(session, this.hangUp);
    }

    /// <summary>Whether others are in the room of the player whose game runs the service. <see cref="Visitors.Seats"/> leaves out this player.</summary>
    public bool HasCompany => session.Seat is { } own && visitors.Seats.Any(seat => seat.Room == own.Room);

    public async Task Receive(byte[] message)
    {
        if (!await pace.Wait(session.UserId ?? connection, session.Household, message.Length))
        {
            hangUp();
            return;
        }

        try
        {
            await session.Receive(message);
        }
        catch (Exception exception)
        {
            // Disconnect the game: otherwise it would go on as if this message had been handled.
            hangUp();
            faults.Tell(exception);
            throw;
        }
    }

    /// <summary>To be called when the connection has ended.</summary>
    public async Task End()
    {
        session.IsCutOff = true;
        post.Remove(connection);
        try
        {
            await session.End();
        }
        finally
        {
            visitors.Leave(session);
        }
    }
}
