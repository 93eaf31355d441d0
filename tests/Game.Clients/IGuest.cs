using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Game.Clients;

/// <summary>A player with a whole game, menus and purse included, as others see it from outside.</summary>
public interface IGuest : IDisposable
{
    /// <summary>The account that the game has logged in to; none before.</summary>
    string? Account { get; }

    /// <summary>The table that the player sits at; none elsewhere.</summary>
    TableSight? Table { get; }

    /// <summary>The same as it was in the last step: when a pot was paid, if one was, as the next hand may begin in the same moment, and now.</summary>
    IReadOnlyList<TableSight> Seen { get; }

    /// <summary>All that the game has asked of its account, in this order.</summary>
    IEnumerable<Guid> Requests { get; }

    /// <summary>The last table was lost with the line.</summary>
    bool HasLostTable { get; }

    /// <summary>The player is in the main menu, and has nothing to read.</summary>
    bool IsAtHome { get; }

    /// <summary>What the service has still to answer; the next start goes on with it.</summary>
    (AccountRequest Request, string User)[] Unanswered { get; }

    /// <summary>Whether the accounts can be reached.</summary>
    bool HasLine { set; }

    void Step(double seconds);

    /// <summary>Picks a table on the map, and brings what it takes.</summary>
    void GoToTable(int number);

    /// <summary>From now on the player plays so.</summary>
    void Follow(Plan plan);

    /// <summary>What the player brings to the next tables.</summary>
    /// <param name="share">Of the way from the least to the most that is allowed.</param>
    /// <param name="isRider">A hero who can ride off, with all there is to it.</param>
    void Bring(float share, bool isRider);

    /// <summary>Leaves by the door, and says so when asked.</summary>
    void Leave();

    /// <summary>The game is killed: nothing that it does from here on reaches anybody.</summary>
    void Die();
}
