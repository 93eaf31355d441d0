/*
 * Carries a snapshot of a room, from which RoomClient builds its JoinedRoom before it raises its
 * own RoomEntered event. Write and Read keep the same order of fields, with the players last.
 */
using MessagePack;

namespace Faceoff.Online.Protocol.Rooms.Messages;

/// <summary>The receiver has joined the room. The message shows the room at that moment, with the receiver among its players.</summary>
public sealed record RoomEntered(
    string Name, int PlayerLimit, int LocalActorNumber, int MasterClient,
    IReadOnlyDictionary<string, object?> Properties, IReadOnlyList<PlayerInfo> Players) : RoomMessage
{
    private protected override RoomMessageKind Is => RoomMessageKind.RoomEntered;

    private protected override void Write(ref MessagePackWriter to)
    {
        to.Write(Name);
        // These three integers would still decode if swapped on one side only, but with their
        // meanings mixed up.
        to.Write(PlayerLimit);
        to.Write(LocalActorNumber);
        to.Write(MasterClient);
        RoomValue.WriteTable(ref to, Properties);
        // The header counts players, not fields: for two players it is 2, and five fields for each
        // follow.
        to.WriteArrayHeader(Players.Count);
        foreach (var player in Players) player.Write(ref to);
    }

    internal static RoomEntered Read(ref MessagePackReader from) => new(
        RoomValue.ReadString(ref from), from.ReadInt32(), from.ReadInt32(), from.ReadInt32(), RoomValue.ReadTable(ref from), ReadPlayers(ref from));

    private static PlayerInfo[] ReadPlayers(ref MessagePackReader from)
    {
        var players = new PlayerInfo[from.ReadArrayHeader()];
        for (var i = 0; i < players.Length; i++) players[i] = PlayerInfo.Read(ref from);
        return players;
    }
}
