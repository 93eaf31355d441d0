using Faceoff.Game.Clients;

namespace Faceoff.GameCore.Tests.Multiplayer;

/// <summary>A table whose players are killed, cut off, frozen, leave and come at any moment. For those who are there it goes on.</summary>
[Collection(nameof(RoomTroubleTests))]
public sealed class RoomTroubleTests : RoomRun
{
    private const int Seats = 4;

    private readonly Dictionary<IGameClient, TimeSpan> frozen = [];

    private int table;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void The_table_goes_on_whatever_happens_to_its_players(int table)
    {
        this.table = table;
        Meet(table, Open(), Open(), Open());
        for (var trouble = 0; trouble < 20; trouble++)
        {
            var next = Now + TimeSpan.FromSeconds(60 * Chance.NextDouble());
            while (Now < next) PlayOn();
            MakeTrouble();
            var hands = Clients.ToDictionary(static client => client, static client => client.Sight.Hand);
            PlayUntil(() => Clients.TrueForAll(client => client.Sight.Place > 0 || client.Sight.Hand > 0 && client.Sight.Hand != hands.GetValueOrDefault(client)), within: 400);
            string[] faults = [.. Clients.SelectMany(static client => client.TakeComplaints()).Where(static line => !line.Contains("mismatch"))];
            if (faults.Length > 0) Fail(string.Join('\n', faults));
        }
    }

    /// <summary>Who is through with a Sit&amp;Go makes room for somebody else.</summary>
    private void PlayOn()
    {
        Step();
        foreach (var client in Clients.Where(static client => client.Sight.Place > 0).ToArray())
        {
            Happens("came " + client.Sight.Place, client);
            Kill(client);
            Open();
        }
    }

    protected override void Step(IGameClient client, double seconds)
    {
        if (frozen.TryGetValue(client, out var until))
        {
            if (Now < until) return;
            frozen.Remove(client);
        }

        base.Step(client, seconds);
        // Whoever has lost the table comes back to it.
        if (client.Sight is { Hand: 0, IsInRoom: false, IsConnecting: false }) client.GoToTable(table);
    }

    private void MakeTrouble()
    {
        var victim = Clients[Chance.Next(Clients.Count)];
        switch (Chance.Next(5))
        {
            case 0 when Clients.Count > 1:
                Happens("killed", victim);
                Kill(victim, noticedAfter: 10 * Chance.Next(2));
                break;
            case 1:
                Happens("cut off", victim);
                Networks[victim].Break(TimeSpan.FromSeconds(10 * Chance.NextDouble()));
                break;
            case 2:
                Happens("frozen", victim);
                frozen[victim] = Now + TimeSpan.FromSeconds(20 * Chance.NextDouble());
                break;
            case 3:
                Happens("leaves", victim);
                victim.Leave();
                break;
            default:
                if (Clients.Count < Seats) Happens("comes", Open());
                break;
        }
    }
}
