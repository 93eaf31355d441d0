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

    public IDisposable Place { get; private set; } = place;

    /// <summary>It counts where the player is now: whoever was at a school once takes none of its places from home.</summary>
    public void MoveTo(IDisposable next)
    {
        Place.Dispose();
        Place = next;
    }

    public PlayerInfo Info => new(ActorNumber, UserId, NickName, Connection is null, Properties);
}
