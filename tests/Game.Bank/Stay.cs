using Faceoff.Game.Clients;

namespace Faceoff.Game.Bank;

/// <summary>A player's time at a table, from the buy-in until all chips are back in the account.</summary>
internal sealed class Stay(Visitor player)
{
    public Visitor Player => player;

    /// <summary>The table as the player last saw it while connected.</summary>
    public required TableSight Table { get; set; }

    public int Seat => Table.Own;

    /// <summary>When the player left, or stopped getting messages from the room; null before that.</summary>
    public TimeSpan? GoneAt { get; set; }

    /// <summary>The time by which the others have noticed that the player is gone. A broken connection can go unnoticed for some seconds.</summary>
    public TimeSpan NoticedAt { get; set; }

    /// <summary>Whether the player gets no messages, but can still send messages until <see cref="NoticedAt"/>.</summary>
    public bool IsDeaf { get; set; }

    /// <summary>The time until which the player's messages reach the room.</summary>
    public TimeSpan HeardUntil => IsDeaf ? NoticedAt : GoneAt!.Value;

    /// <summary>The chips that action cards have moved since <see cref="GoneAt"/> in this player's game, but perhaps not in the others.</summary>
    public int MovedAlone { get; set; }

    /// <summary>How the player has left, in a few words; null before that.</summary>
    public string? HowLeft { get; set; }

    /// <summary>All requests to the account since the player sat down, even those sent after leaving or after a restart of the game.</summary>
    public List<Guid> Requests { get; } = [];

    /// <summary>Whether the player was still at the table at this time. A player who left at exactly this time wasn't.</summary>
    public bool WasThereAt(TimeSpan time) => GoneAt >= time && NoticedAt > time;
}
