using Faceoff.Game.Clients;

namespace Faceoff.GameCore.Tests.Multiplayer;

/// <summary>
/// A table whose master client lies, in any word and in any way. The others play on, or get up, and have all the chips that they haven't played away.
/// </summary>
public sealed class CheatedTable(int seed) : RoomRun(seed)
{
    private const double Time = 240;

    private static readonly int[] Tables = [1, 3, 5, 10];

    /// <summary>What the others have played, and how many of them got up.</summary>
    public int Hands { get; private set; }

    public int Departures { get; private set; }

    public string[] Robberies { get; private set; } = [];

    public void Play()
    {
        var table = Tables[Chance.Next(Tables.Length)];
        var cheat = Open();
        Meet(table, cheat);
        IGameClient[] others = [Open(), Open()];
        foreach (var other in others) other.Do(nameof(GameClient.CountChips));
        Meet(table, others);
        PlayUntil(() => Array.TrueForAll(others, static other => other.Sight.Hand > 0), within: 60);
        cheat.Do(nameof(GameClient.Cheat), Chance.Next(), 1 << Chance.Next(0, 6));
        for (var end = Now + TimeSpan.FromSeconds(Time); Now < end && Array.Exists(others, static other => other.Sight.IsInRoom);) Step();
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
        if (client != Clients[0] && client.Sight.Hand > hand) Hands++;
    }
}
