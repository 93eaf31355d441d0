using Faceoff.Online.Protocol.Rooms.Messages;

namespace Faceoff.Online.Rooms;

/// <summary>A place in a <see cref="Room"/> and who holds it.</summary>
internal sealed class Member(int actorNumber, string userId)
{
    public int ActorNumber => actorNumber;

    public string UserId => userId;

    public string NickName { get; set; } = "";

    public Dictionary<string, object?> Properties { get; } = [];

    /// <summary>Null while the member has dropped out.</summary>
    public string? Connection { get; set; }

    /// <summary>When the connection was lost.</summary>
    public long LostAt { get; set; }

    public PlayerInfo Info => new(ActorNumber, UserId, NickName, Connection is null, Properties);
}
