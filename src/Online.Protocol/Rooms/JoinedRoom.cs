using Faceoff.Online.Protocol.Rooms.Messages;

namespace Faceoff.Online.Protocol.Rooms;

/// <summary>The game's current room, as the service has described it so far.</summary>
public sealed class JoinedRoom
{
    private readonly Dictionary<string, object?> properties = [];
    private readonly List<RoomPlayer> players = [];

    internal JoinedRoom(RoomEntered entered, RoomPlayer localPlayer)
    {
        Name = entered.Name;
        PlayerLimit = entered.PlayerLimit;
        properties.Change(entered.Properties);
        foreach (var info in entered.Players)
        {
            if (info.ActorNumber == entered.LocalActorNumber) players.Add(localPlayer);
            else Enter(info);
        }

        localPlayer.ActorNumber = entered.LocalActorNumber;
        SetMasterClient(entered.MasterClient);
    }

    public string Name { get; }

    /// <summary>The number of places in the room.</summary>
    public int PlayerLimit { get; set; }

    /// <summary>The number of places taken, including those kept for disconnected players.</summary>
    public int PlayerCount => players.Count;

    public IReadOnlyDictionary<string, object?> Properties => properties;

    /// <summary>The members, in the order in which they joined.</summary>
    public IReadOnlyList<RoomPlayer> Players => players;

    /// <summary>The member whose game leads the room; null while there is none.</summary>
    public RoomPlayer? MasterClient { get; private set; }

    /// <returns>The member with this number; null if he or she has left.</returns>
    public RoomPlayer? PlayerWithActorNumber(int actorNumber)
    {
        foreach (var player in players)
        {
            if (player.ActorNumber == actorNumber) return player;
        }

        return null;
    }

    public override string ToString() => $"{Name} ({PlayerCount}/{PlayerLimit})";

    internal void Change(string key, object? value) => properties.Change(key, value);

    internal RoomPlayer Enter(PlayerInfo info)
    {
        var player = PlayerWithActorNumber(info.ActorNumber);
        if (player is null) players.Add(player = new RoomPlayer());
        player.Introduce(info);
        return player;
    }

    internal void Remove(RoomPlayer player) => players.Remove(player);

    internal void SetMasterClient(int actorNumber)
    {
        foreach (var player in players) player.IsMasterClient = player.ActorNumber == actorNumber;
        MasterClient = PlayerWithActorNumber(actorNumber);
    }
}
