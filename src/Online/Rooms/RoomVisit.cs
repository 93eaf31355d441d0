namespace Faceoff.Online.Rooms;

/// <summary>A connection to the rooms, and what keeps it from being a nuisance to the others there.</summary>
internal sealed class RoomVisit
{
    private readonly string connection;
    private readonly RoomPost post;
    private readonly Doorkeeper door;
    private readonly Action hangUp;
    private readonly SendingPace pace;
    private readonly RoomSession session;

    /// <param name="deliver">Writes a message to the connection; done when the connection has taken it.</param>
    public RoomVisit(RoomEntrance entrance, string connection, Func<byte[], Task> deliver, Action hangUp)
    {
        (this.connection, this.hangUp, post, door) = (connection, hangUp, entrance.Post, entrance.Door);
        pace = new SendingPace(entrance.Clock);
        session = new RoomSession(connection, entrance.Hosts, entrance.Tokens, post.Send);
        post.Add(connection, deliver, hangUp);
        door.Enter(session, hangUp);
    }

    public async Task Receive(byte[] message)
    {
        await pace.Wait(message.Length);
        try
        {
            await session.Receive(message);
        }
        catch
        {
            // The game relies on the room having heard everything.
            hangUp();
            throw;
        }
    }

    /// <summary>The connection is gone.</summary>
    public Task End()
    {
        post.Remove(connection);
        door.Leave(session);
        return session.End();
    }
}
