using Faceoff.Online.Protocol.Rooms.Messages;

namespace Faceoff.Online.Rooms;

/// <summary>A player's place in a <see cref="Room"/>, also while disconnected.</summary>
/// <param name="place">Counts towards the limit of members from one IP address until disposed of.</param>
internal sealed class Member(int actorNumber, string userId, IDisposable place)
{
    public int ActorNumber => actorNumber;

    public string UserId => userId;

    public string NickName { get; set; } = "";

    public Dictionary<string, object?> Properties { get; } = [];

    /// <summary>The id of the connection; null while disconnected.</summary>
    public string? Connection { get; set; }

    /// <summary>When the connection was lost.</summary>
    public long LostAt { get; set; }

    public IDisposable Place { get; private set; } = place;

    /// <summary>Counts the member towards the limit of the player's new IP address, not of the old one.</summary>
    public void MoveTo(IDisposable next)
    {
        Place.Dispose();
        Place = next;
    }

    public PlayerInfo Info => new(ActorNumber, UserId, NickName, Connection is null, Properties);
}
