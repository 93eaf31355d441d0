using Faceoff.Game.Clients;

namespace Faceoff.GameCore.Tests.Multiplayer;

/// <summary>
/// A table with two honest players and one or two cheats. The cheats send any false messages, or lie only about the chips that they take home. The honest
/// players must lose chips only by playing.
/// </summary>
public sealed class CheatedTable(int seed) : RoomRun(seed)
{
    private const double Time = 240;

    private static readonly int[] Tables = [1, 3, 5, 10];

    private readonly Dictionary<IGameClient, TimeSpan> departures = [];
    private double longestStay;

    /// <summary>The hands that players have begun without cheating, added up.</summary>
    public int Hands { get; private set; }

    /// <summary>How many honest players were no longer in the room at the end.</summary>
    public int Departures { get; private set; }

    /// <summary>How often a cheat has left the table or lost the connection.</summary>
    public int Escapes { get; private set; }

    public string[] Robberies { get; private set; } = [];

    public void Play()
    {
        var table = Tables[Chance.Next(Tables.Length)];
        IGameClient[] others = [Open(), Open()];
        foreach (var other in others) other.Do(nameof(GameClient.CountChips));
        IGameClient[] cheats = [.. Enumerable.Range(0, Chance.Next(1, 3)).Select(_ => Open())];
        var wordsPerLie = Chance.Next(2) == 0 ? 0 : 1 << Chance.Next(0, 9);
        // Cheats who lie only about the chips that they take home (`wordsPerLie` is 0) gain nothing before they leave. So make them leave early.
        longestStay = wordsPerLie == 0 ? Time / 4 : 2 * Time;
        Meet(table, wordsPerLie == 0 && Chance.Next(2) == 0 ? [.. others, .. cheats] : [.. cheats, .. others]);
        PlayUntil(() => Array.TrueForAll(others, static other => other.Sight.Hand > 0), within: 60);
        foreach (var cheat in cheats)
        {
            cheat.Do(nameof(GameClient.Cheat), Chance.Next(), wordsPerLie);
            Stay(cheat);
        }

        for (var end = Now + TimeSpan.FromSeconds(Time); Now < end && Array.Exists(others, static other => other.Sight.IsInRoom); Step())
        {
            foreach (var cheat in cheats.Where(cheat => Now > departures[cheat])) GoOrReturn(cheat, table);
        }

        foreach (var other in others)
        {
            if (other.Sight.IsInRoom) other.Leave();
            else Departures++;
        }

        PlayFor(3);
        Robberies = [.. others.SelectMany(static other => other.TakeComplaints()).Where(static complaint => complaint.Contains(GameClient.Robbed))];
    }

    protected override void Step(IGameClient client, double seconds)
    {
        var hand = client.Sight.Hand;
        base.Step(client, seconds);
        if (!departures.ContainsKey(client) && client.Sight.Hand > hand) Hands++;
    }

    private void Stay(IGameClient cheat) => departures[cheat] = Now + TimeSpan.FromSeconds(longestStay * Chance.NextDouble());

    /// <summary>Makes a cheat leave or lose the connection, or return to a table.</summary>
    private void GoOrReturn(IGameClient cheat, int table)
    {
        Stay(cheat);
        if (cheat.Sight is { IsInRoom: false, IsConnecting: false })
        {
            cheat.GoToTable(table);
        }
        else if (cheat.Sight.IsInRoom)
        {
            Escapes++;
            if (Chance.Next(2) == 0) cheat.Leave();
            else Networks[cheat].Break(TimeSpan.FromSeconds(12 * Chance.NextDouble()));
        }
    }
}
