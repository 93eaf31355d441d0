namespace Faceoff.Online.Protocol.Rooms.Messages;

/// <summary>Asks for the list of open rooms.</summary>
public sealed record EnterLobby : RoomMessage
{
    private protected override RoomMessageKind Is => RoomMessageKind.EnterLobby;
}
