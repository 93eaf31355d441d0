namespace Faceoff.Game.Clients;

/// <summary>
/// A player with a whole game of his or her own, as tests see it from outside. Nothing of the game itself can pass here: its types are others
/// in every client.
/// </summary>
public interface IGameClient : IDisposable
{
    string Name { get; }

    /// <summary>What can be seen at the table now.</summary>
    Sight Sight { get; }

    /// <summary>Errors, failed assertions and differences between tables since the last look.</summary>
    string[] TakeComplaints();

    /// <summary>Sets out for a table of the catalogue.</summary>
    void GoToTable(int number);

    void Leave();

    void Step(double seconds);

    /// <summary>Has something go wrong where the game next hears of this.</summary>
    /// <param name="notification">By its name.</param>
    void FailAt(string notification);

    /// <summary>Does something that only this test does, by the name of a method of the client's class.</summary>
    void Do(string what, params object[] arguments);
}
