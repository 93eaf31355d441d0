using Faceoff.Online.Protocol.Rooms.Messages;

namespace Faceoff.Online.Protocol.Rooms;

/// <summary>What the game asks for. Each request is false when it can't be sent as things stand.</summary>
public sealed partial class RoomClient
{
    /// <summary>Ends in <see cref="ConnectedToMaster"/> or <see cref="Disconnected"/>.</summary>
    public bool Connect(string gameVersion)
    {
        if (connection is not null) return false;
        connection = network.Connect(BackgroundTimeout);
        IsSeatedElsewhere = false;
        State = RoomClientState.Connecting;
        return Send(new SignIn(SessionToken, gameVersion));
    }

    /// <summary>Reports <see cref="Disconnected"/> before it returns, so that the report never meets a new attempt to connect.</summary>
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

    /// <summary>Takes back the place that this player dropped out of.</summary>
    public bool RejoinRoom(string name) => Join(name, isReturn: true);

    /// <summary>Gives the place up at once; ends in <see cref="RoomLeft"/>.</summary>
    public bool LeaveRoom()
    {
        if (State != RoomClientState.InRoom || !Send(new LeaveRoom())) return false;
        State = RoomClientState.LeavingRoom;
        return true;
    }

    /// <summary>The master client's to do. One who has just lost the role without knowing soon has the true value back.</summary>
    public bool SetRoomProperty(string key, object? value)
    {
        if (Room is null || !IsMasterClient || !Send(new RoomProperty(key, value))) return false;
        Room.Change(key, value);
        return true;
    }

    /// <summary>The properties are kept from room to room and introduce the player in the next one.</summary>
    public bool SetPlayerProperties(IReadOnlyDictionary<string, object?> changed)
    {
        // Also while a room is being joined: the service takes them up right after.
        if (IsConnected && !Send(new PlayerProperties(LocalPlayer.ActorNumber, changed))) return false;
        LocalPlayer.Change(changed);
        return true;
    }

    /// <summary>Takes the room off the lobby list for good. The master client's to do.</summary>
    public bool HideRoom() => IsMasterClient && Send(new HideRoom());

    /// <summary>A developer's tool: asks for the master client's role. A public service turns a deaf ear.</summary>
    public bool BecomeMasterClient() => Room is not null && !IsMasterClient && Send(new MasterClient(LocalPlayer.ActorNumber));

    /// <summary>Reaches every other member once, after all that this one did before.</summary>
    /// <param name="code">What it means is the game's own affair.</param>
    /// <param name="content">A value that rooms carry.</param>
    /// <param name="comesBack">It reaches this member, too, who knows by that that the service has it.</param>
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
