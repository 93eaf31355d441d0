using Faceoff.Online.Protocol.Rooms.Messages;

namespace Faceoff.Online.Protocol.Rooms;

/// <summary>The game's requests. Each returns false if it can't be sent in the present state.</summary>
public sealed partial class RoomClient
{
    /// <summary>Connects, then raises <see cref="ConnectedToMaster"/> or <see cref="Disconnected"/>.</summary>
    public bool Connect(string gameVersion)
    {
        if (connection is not null) return false;
        connection = network.Connect(BackgroundTimeout);
        IsSeatedElsewhere = false;
        State = RoomClientState.Connecting;
        return Send(new SignIn(SessionToken, gameVersion));
    }

    /// <summary>
    /// Closes the connection, and raises <see cref="Disconnected"/> before it returns: later, the event could be taken for one of the next connection.
    /// </summary>
    public void Disconnect()
    {
        if (connection is null) return;
        connection.Close();
        connection = null;
        ForgetRoom();
        State = RoomClientState.Disconnected;
        Disconnected?.Invoke();
    }

    public bool EnterLobby() => Ask(RoomClientState.EnteringLobby, new EnterLobby());

    public bool CreateRoom(RoomOptions options) => Ask(RoomClientState.CreatingRoom, new CreateRoom(
        options.PlayerLimit, (int)options.PlaceKept.TotalMilliseconds, options.Properties, options.ListedProperties,
        LocalPlayer.NickName, LocalPlayer.Properties));

    public bool JoinRoom(string name) => Join(name, isReturn: false);

    /// <summary>Asks for the place that the room keeps for this disconnected player.</summary>
    public bool RejoinRoom(string name) => Join(name, isReturn: true);

    /// <summary>Gives up the place in the room. Then <see cref="RoomLeft"/> is raised.</summary>
    public bool LeaveRoom()
    {
        if (State != RoomClientState.InRoom || !Send(new LeaveRoom())) return false;
        State = RoomClientState.LeavingRoom;
        return true;
    }

    /// <summary>Changes a property of the room. Only the master client can do this: the service undoes the change of any other client.</summary>
    public bool SetRoomProperty(string key, object? value)
    {
        if (Room is null || !IsMasterClient || !Send(new RoomProperty(key, value))) return false;
        Room.Change(key, value);
        return true;
    }

    /// <summary>Changes the local player's properties, for this room and the next.</summary>
    public bool SetPlayerProperties(IReadOnlyDictionary<string, object?> changed)
    {
        // Send the changes even while joining a room: the service handles them after the join.
        if (IsConnected && !Send(new PlayerProperties(LocalPlayer.ActorNumber, changed))) return false;
        LocalPlayer.Change(changed);
        return true;
    }

    /// <summary>Removes the room from the lobby's list for good. Only the master client can do this.</summary>
    public bool HideRoom() => IsMasterClient && Send(new HideRoom());

    /// <summary>Asks to become master client: a developer's tool, which a public service ignores.</summary>
    public bool BecomeMasterClient() => Room is not null && !IsMasterClient && Send(new MasterClient(LocalPlayer.ActorNumber));

    /// <summary>Sends an event to all other members, after all earlier messages of this client.</summary>
    /// <param name="code">The kind of event. Only the games know what it means.</param>
    /// <param name="content">Any value that <see cref="RoomValue"/> lists.</param>
    /// <param name="comesBack">Whether the event is echoed to this client, which shows that the service has it.</param>
    public bool RaiseEvent(byte code, object? content, bool comesBack = false)
    {
        if (Room is null || !Send(new RoomEvent(comesBack ? RoomEvent.ComesBack : LocalPlayer.ActorNumber, code, content))) return false;
        if (comesBack) WordsSent++;
        return true;
    }

    private bool Join(string name, bool isReturn) =>
        Ask(RoomClientState.JoiningRoom, new JoinRoom(name, isReturn, LocalPlayer.NickName, LocalPlayer.Properties));

    private bool Ask(RoomClientState waiting, RoomMessage request)
    {
        if (!IsOnMasterServer || !IsConnectedAndReady || !Send(request)) return false;
        State = waiting;
        return true;
    }

    private bool Send(RoomMessage message)
    {
        var bytes = message.ToBytes();
        if (connection is null || bytes.Length > RoomMessage.MaxBytes) return false;
        connection.Send(bytes);
        return true;
    }
}
