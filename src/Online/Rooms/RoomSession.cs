using System.Diagnostics;
using Faceoff.Online.Accounts;
using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Protocol.Rooms.Messages;

namespace Faceoff.Online.Rooms;

/// <summary>Handles the messages of one connection: sign-in, lobby, and one room at a time.</summary>
public sealed class RoomSession(string connection, IRoomHosts hosts, ISessionTokens tokens, Action<string, byte[]> send)
{
    private const int MaxVersionLength = 32;

    private static readonly TimeSpan TimeToSignIn = TimeSpan.FromSeconds(10);

    // The pause between two attempts to tell a room that a player is disconnected.
    private static readonly TimeSpan PauseToAskAgain = TimeSpan.FromSeconds(0.5);
    private const int MostAttempts = 60;

    // Lets one message be handled at a time: the network may report the end of the connection during its last message.
    private readonly SemaphoreSlim turn = new(1);
    private readonly long since = Stopwatch.GetTimestamp();
    private bool hasEnded;
    private Visitor? visitor;
    private string gameVersion = "";
    private RoomAddress? room;
    private string machine = "";
    private Seat? leftSeat;
    private int words;
    private bool isInLobby;
    private bool isRoomLost;
    private volatile bool isCutOff;

    /// <summary>The id of this connection.</summary>
    internal string Line => connection;

    /// <summary>The hash of the token with which the player has signed in; empty before the sign-in.</summary>
    public string TokenHash { get; private set; } = "";

    /// <summary>Whether the client has not signed in although it had more time than any game needs.</summary>
    public bool IsStranger => TokenHash == "" && Stopwatch.GetElapsedTime(since) > TimeToSignIn;

    internal Seat? Seat => (visitor, room) is ({ } player, { } address) && machine != "" ? new(player.UserId, address.Name) : null;

    /// <summary>The player's last seat and message count, kept when the connection ends; null if there was no seat.</summary>
    internal LineEnd? Rest => (Seat ?? leftSeat) is { } last ? new(connection, last, words) : null;

    /// <summary>Whether the player's room is lost together with the machine that ran it.</summary>
    public bool IsRoomLost => isRoomLost || (room is not null && machine != "" && hosts.IsLost(machine));

    /// <summary>Whether the connection is closed or about to be, though the room may not know it yet.</summary>
    public bool IsCutOff
    {
        get => isCutOff;
        set => isCutOff = value;
    }

    /// <summary>Whether the player's game runs in another process than the service.</summary>
    internal bool IsGuest { get; init; } = true;

    /// <summary>The client's IP address, for the limits per address on joining rooms and sending messages; empty for no such limits.</summary>
    internal string Address { get; init; } = "";

    internal AskingPace? Arrivals { get; init; }

    internal SendingPace? Pace { get; init; }

    internal string? UserId => visitor?.UserId;

    /// <summary>The key of the sending limit that players with the same IP address share in a room; empty outside a room.</summary>
    internal string Household => room is { } address ? HouseholdIn(address.Name) : "";

    /// <summary>How long the room keeps the player's place after the end of the connection.</summary>
    internal TimeSpan TimeToReturn { get; private set; }

    public Task Receive(byte[] bytes) => InTurn(() => Handle(bytes));

    /// <summary>To be called when the connection has ended.</summary>
    public Task End() => InTurn(async () =>
    {
        hasEnded = true;
        if (visitor is null) return;
        if (room is { } address) await GiveUpSeat(address, visitor);
        await LeaveLobby();
    });

    private async Task InTurn(Func<Task> step)
    {
        await turn.WaitAsync();
        try
        {
            if (!hasEnded) await step();
        }
        finally
        {
            turn.Release();
        }
    }

    private async Task Handle(byte[] bytes)
    {
        var message = RoomMessage.FromBytes(bytes);
        switch (message)
        {
            case SignIn signIn when visitor is null && !string.IsNullOrWhiteSpace(signIn.GameVersion) && signIn.GameVersion.Length <= MaxVersionLength:
                await Admit(signIn);
                break;
            case not null when visitor is null:
                Refuse(RoomRefusal.NotSignedIn, "Sign in first.");
                break;
            // Ignore a second request for the lobby: the connection gets all changes already.
            case EnterLobby when room is null && !isInLobby:
                isInLobby = true;
                await hosts.EnterLobby(gameVersion, visitor!);
                break;
            case CreateRoom or JoinRoom when room is null && Arrivals?.Allows(Address) == false:
                Refuse(RoomRefusal.Full, "Too many players have come from your address.");
                break;
            case CreateRoom when room is null:
                await Enter(Guid.NewGuid(), message);
                break;
            case JoinRoom join when room is null && Guid.TryParse(join.Name, out var name):
                // Count a newcomer's joining as a message: otherwise, one player could flood the room by joining again and again with new accounts.
                if (join.IsReturn || Pace?.AllowsToJoin(HouseholdIn(name.ToString("N")), bytes.Length) != false) await Enter(name, message);
                else Refuse(RoomRefusal.Full, "Too much has been said there from your address.");
                break;
            case JoinRoom when room is null:
                Refuse(RoomRefusal.NoSuchRoom, "There is no such room.");
                break;
            case CreateRoom or JoinRoom:
                Refuse(RoomRefusal.AlreadyInRoom, "Leave the other room first.");
                break;
            case not null when room is { } address:
                if (message is RoomProperty { Key: ListedRoom.IsWaitingForPlayers, Value: false }) await LeaveLobby();
                var hasPlace = await hosts.Tell(address, visitor!, message) is not null;
                if (hasPlace && message is RoomEvent { Sender: RoomEvent.ComesBack }) words++;
                // The lines below are for a player who has asked to leave. A client that loses its place in another way disconnects by itself.
                if (hasPlace || message is not LeaveRoom) break;
                (leftSeat, room) = (Seat, null);
                await LeaveLobby();
                break;
            case null or SignIn:
                Refuse(RoomRefusal.BadRequest, "The service does not understand this.");
                break;
                // Ignore any other message: it was meant for a room that the player has just left.
        }
    }

    private string HouseholdIn(string room) => Address == "" ? "" : $"{Address} {room}";

    private async Task Admit(SignIn signIn)
    {
        if (await tokens.UserOf(signIn.SessionToken, Address) is not { } userId)
        {
            Refuse(RoomRefusal.NotSignedIn, "The session has ended.");
            return;
        }

        visitor = new Visitor(connection, userId, Address);
        TokenHash = Secret.Hash(signIn.SessionToken);
        gameVersion = signIn.GameVersion;
        send(connection, new SignedIn(userId, connection).ToBytes());
    }

    private async Task Enter(Guid name, RoomMessage request)
    {
        var address = new RoomAddress(gameVersion, name.ToString("N"));
        // Note the room before asking it for a place: if its answer gets lost, the place must still be given up when the connection ends.
        (room, machine, leftSeat, words) = (address, "", null, 0);
        if (await hosts.Tell(address, visitor!, request) is { } place)
        {
            machine = place;
            await hosts.LeaveOthers(address, visitor!);
            // Don't leave the lobby after opening a room: if another player opens one at the same time, the room list shows it, and the two can meet.
            if (request is JoinRoom) await LeaveLobby();
        }
        else
        {
            room = null;
        }
    }

    /// <summary>
    /// Tells the room that the player is disconnected, and learns how long it keeps the place. Repeats this until the room's machine answers, or is lost.
    /// </summary>
    private async Task GiveUpSeat(RoomAddress address, Visitor player)
    {
        for (var attempt = 1; !IsRoomLost; attempt++)
        {
            try
            {
                var departure = await hosts.Lose(address, player);
                TimeToReturn = departure.TimeToReturn;
                isRoomLost = machine != "" && machine != departure.Machine;
                return;
            }
            catch (Exception) when (attempt < MostAttempts)
            {
                await Task.Delay(PauseToAskAgain);
            }
        }
    }

    private async Task LeaveLobby()
    {
        if (!isInLobby) return;
        isInLobby = false;
        await hosts.LeaveLobby(gameVersion, visitor!);
    }

    private void Refuse(int code, string reason) => send(connection, new Refused(code, reason).ToBytes());
}
