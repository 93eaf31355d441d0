using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Game.Clients;

/// <summary>A player with a whole game, menus and purse included, as others see it from outside.</summary>
public interface IGuest : IDisposable
{
    /// <summary>The account that the game has logged in to; none before.</summary>
    string? Account { get; }

    /// <summary>The table that the player sits at; none elsewhere.</summary>
    TableSight? Table { get; }

    /// <summary>The same as the last hand ended there: the next one may begin in the same moment.</summary>
    TableSight? LastPayout { get; }

    /// <summary>What the player has brought home from the last cash table, or would now.</summary>
    int TakenHome { get; }

    /// <summary>What the player has more of the last hand if the service has ended in it: the bets come back, and no pot is paid.</summary>
    int AskedFor { get; }

    /// <summary>The bet in a table that was lost: the service has still to say whether it comes back.</summary>
    bool IsAskingForBet { get; }

    /// <summary>What the player has added to the stack since sitting down.</summary>
    int Bought { get; }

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

    /// <summary>Leaves by the door, and says so when asked.</summary>
    void Leave();

    /// <summary>The game is killed: nothing that it does from here on reaches anybody.</summary>
    void Die();
}
