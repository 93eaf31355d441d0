using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Game.Clients;

/// <summary>A player with a complete game, including menus and an account, as tests see it from outside.</summary>
public interface IGuest : IDisposable
{
    /// <summary>The account that the game has logged in to; null before that.</summary>
    string? Account { get; }

    /// <summary>The table at which the player sits; null in the menus.</summary>
    TableSight? Table { get; }

    /// <summary>The table at the end of the last step. If a pot was paid in this step, the list begins with the table at that moment.</summary>
    IReadOnlyList<TableSight> Seen { get; }

    /// <summary>The ids of all requests to the account, in order.</summary>
    IEnumerable<Guid> Requests { get; }

    /// <summary>Whether the player left the last table because the connection broke.</summary>
    bool HasLostTable { get; }

    /// <summary>Whether the player is in the main menu, without an open dialog or an unanswered request.</summary>
    bool IsAtHome { get; }

    /// <summary>The requests that the service hasn't answered yet. The game sends them again after its next start.</summary>
    (AccountRequest Request, string User)[] Unanswered { get; }

    /// <summary>Whether the game can reach the account service.</summary>
    bool HasLine { set; }

    void Step(double seconds);

    /// <summary>Chooses a table on the map.</summary>
    void GoToTable(int number);

    /// <summary>Makes the player follow this plan from now on.</summary>
    void Follow(Plan plan);

    /// <summary>Sets the buy-in and the hero for the next tables.</summary>
    /// <param name="share">The buy-in, from 0 for the lowest to 1 for the highest that is allowed.</param>
    /// <param name="isRider">Whether the player's hero can ride out of each hand.</param>
    void Bring(float share, bool isRider);

    /// <summary>Presses the button that leaves the table.</summary>
    void Leave();

    /// <summary>Kills the game: nothing that it does from now on reaches the account service.</summary>
    void Die();
}
