namespace Faceoff.Online.Protocol.Rooms.Messages;

/// <summary>Asks to be shown the open rooms.</summary>
public sealed record EnterLobby : RoomMessage
{
    private protected override RoomMessageKind Is => RoomMessageKind.EnterLobby;
}
