using Faceoff.Game.Clients;

namespace Faceoff.Game.Bank;

/// <summary>A player's time at a table, from the buy-in to the last chip that has come home.</summary>
internal sealed class Stay(Visitor player)
{
    public Visitor Player => player;

    /// <summary>The table as the player has seen it last with a line to it.</summary>
    public required TableSight Table { get; set; }

    public int Seat => Table.Own;

    /// <summary>When the player has heard the last of the room; none as long as there is a line.</summary>
    public TimeSpan? GoneAt { get; set; }

    /// <summary>When the others learn that: for some seconds a line can be dead, and nobody knows it.</summary>
    public TimeSpan NoticedAt { get; set; }

    /// <summary>The player hears nothing, but is heard until then.</summary>
    public bool IsDeaf { get; set; }

    /// <summary>When the room has heard the last of the player.</summary>
    public TimeSpan HeardUntil => IsDeaf ? NoticedAt : GoneAt!.Value;

    /// <summary>What cards have moved since then at the table that only the player still sees.</summary>
    public int MovedAlone { get; set; }

    /// <summary>None while the player is there.</summary>
    public string? HowLeft { get; set; }

    /// <summary>What the player's game has asked of the account since sitting down, also when it had long left or was started anew.</summary>
    public List<Guid> Requests { get; } = [];

    /// <summary>Whoever gets up in the very moment isn't.</summary>
    public bool WasThereAt(TimeSpan time) => GoneAt >= time && NoticedAt > time;
}
