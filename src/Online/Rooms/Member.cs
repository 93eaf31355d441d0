using Faceoff.Online.Protocol.Rooms.Messages;

namespace Faceoff.Online.Rooms;

/// <summary>A place in a <see cref="Room"/> and who holds it.</summary>
/// <param name="place">Among those of the member's address.</param>
internal sealed class Member(int actorNumber, string userId, IDisposable place)
{
    public int ActorNumber => actorNumber;

    public string UserId => userId;

    public string NickName { get; set; } = "";

    public Dictionary<string, object?> Properties { get; } = [];

    /// <summary>Null while the member has dropped out.</summary>
    public string? Connection { get; set; }

    /// <summary>When the connection was lost.</summary>
    public long LostAt { get; set; }

    public IDisposable Place => place;

    public PlayerInfo Info => new(ActorNumber, UserId, NickName, Connection is null, Properties);
}
