/*
 * Checks how a RoomSession handles the messages of one connection in a difficult order. The test
 * class itself plays the room hosts and the session tokens, and notes in the rooms list what the
 * session asks of them. A test sends bytes through Receive and compares this list, or the answers,
 * with what it expects.
 */
using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Protocol.Rooms.Messages;
using Faceoff.Online.Rooms;

namespace Faceoff.Online.Tests.Rooms;

public sealed class RoomSessionTests : IRoomHosts, ISessionTokens
{
    private static readonly Dictionary<string, object?> Nothing = [];

    /// <summary>
    /// Tell waits for this, so a test can hold a session at the moment when it enters a room. Until
    /// the result is set, no create, join or leave gets through.
    /// </summary>
    private readonly TaskCompletionSource doorOpens = new();
    private readonly List<string> rooms = [];

    [Fact]
    public async Task A_connection_that_breaks_while_it_enters_a_room_leaves_no_ghost_behind()
    {
        var session = new RoomSession("line", this, this, (_, _) => { });
        await session.Receive(new SignIn("ann", "128").ToBytes());
        var entering = session.Receive(new CreateRoom(4, 0, Nothing, [], "Ann", Nothing).ToBytes());
        // The end comes while the room has not answered yet. Once the door opens, the session gets
        // its place and must give it up again, hence "in" and then "lost".
        var ending = session.End();
        doorOpens.SetResult();
        await Task.WhenAll(entering, ending);

        // The network may still deliver a message after the connection's end: the session must ignore it.
        await session.Receive(new CreateRoom(4, 0, Nothing, [], "Ann", Nothing).ToBytes());
        Assert.Equal(["in", "lost"], rooms);
    }

    /// <summary>The list of rooms is long, and a client could ask for it again and again without reading it.</summary>
    [Fact]
    public async Task Only_who_comes_into_the_lobby_is_shown_the_rooms()
    {
        // The door is open from the start, so here Tell doesn't wait.
        doorOpens.SetResult();
        var session = new RoomSession("line", this, this, (_, _) => { });
        await session.Receive(new SignIn("ann", "128").ToBytes());
        for (var i = 0; i < 3; i++) await session.Receive(new EnterLobby().ToBytes());
        await session.Receive(new CreateRoom(4, 0, Nothing, [], "Ann", Nothing).ToBytes());
        await session.Receive(new LeaveRoom().ToBytes());
        await session.Receive(new EnterLobby().ToBytes());
        // The three requests in a row give a single "lobby". The second one appears only because
        // the player has been in a room in between.
        Assert.Equal(["lobby", "in", "out", "lobby"], rooms);
    }

    /// <summary>In a cluster, the version names the lobby, and an empty name would cause errors in the log.</summary>
    [Theory]
    [InlineData("")]
    [InlineData(" ")]
    public async Task A_game_without_a_version_stays_out(string version)
    {
        var answers = new List<RoomMessage?>();
        var session = new RoomSession("line", this, this, (_, bytes) => answers.Add(RoomMessage.FromBytes(bytes)));
        await session.Receive(new SignIn("ann", version).ToBytes());
        // The session must answer exactly once, with a refusal, although the token itself would be
        // accepted.
        Assert.IsType<Refused>(Assert.Single(answers));
    }

    /// <summary>
    /// The token serves as the user's id, so any sign-in with a token succeeds here.
    /// </summary>
    Task<string?> ISessionTokens.UserOf(string token, string address) => Task.FromResult<string?>(token);

    Task<HashSet<string>> ISessionTokens.EndedLately() => Task.FromResult<HashSet<string>>([]);

    /// <summary>
    /// Messages other than LeaveRoom count as coming in. They return "here", the same name that
    /// Lose gives, and leaving returns null.
    /// </summary>
    async Task<string?> IRoomHosts.Tell(RoomAddress room, Visitor visitor, RoomMessage message)
    {
        await doorOpens.Task;
        rooms.Add(message is LeaveRoom ? "out" : "in");
        return message is LeaveRoom ? null : "here";
    }

    /// <summary>
    /// Doesn't wait for the door, so "lost" would come before "in" if the session gave up its place
    /// too early.
    /// </summary>
    Task<Departure> IRoomHosts.Lose(RoomAddress room, Visitor visitor)
    {
        rooms.Add("lost");
        return Task.FromResult(new Departure("here", TimeSpan.Zero));
    }

    bool IRoomHosts.IsLost(string machine) => false;

    Task IRoomHosts.LeaveOthers(RoomAddress room, Visitor visitor) => Task.CompletedTask;

    Task IRoomHosts.EnterLobby(string gameVersion, Visitor visitor)
    {
        rooms.Add("lobby");
        return Task.CompletedTask;
    }

    Task IRoomHosts.LeaveLobby(string gameVersion, Visitor visitor) => Task.CompletedTask;
}
