namespace Faceoff.Game.Clients;

/// <summary>
/// A player with a complete game, as tests see it from outside. No member uses the game's own types, as each client has a copy of these.
/// </summary>
public interface IGameClient : IDisposable
{
    string Name { get; }

    /// <summary>What can be seen at the table now.</summary>
    Sight Sight { get; }

    /// <summary>Errors, failed assertions and differences between tables since the last look.</summary>
    string[] TakeComplaints();

    /// <summary>Goes to the table with this number in the catalogue.</summary>
    void GoToTable(int number);

    void Leave();

    void Step(double seconds);

    /// <summary>Throws an exception in the game when it next gets this notification.</summary>
    /// <param name="notification">The name of the notification.</param>
    void FailAt(string notification);

    /// <summary>Calls a method of the client's class by its name, for something that only one test needs.</summary>
    void Do(string what, params object[] arguments);
}
