using Faceoff.Game.Clients;

namespace Faceoff.GameCore.Tests.Multiplayer;

/// <summary>
/// Players join and leave a table, and their games are killed, disconnected, frozen or slowed down, often several in the same second. In the end, all who are
/// left must play on with the same table.
/// </summary>
public sealed class TroubledTable(int seed) : RoomRun(seed)
{
    // In seconds. If all games are slow and all players use cards, a hand takes more than seven minutes.
    private const double PatienceWithHand = 600;

    /// <summary>Some cash tables and tournaments, with their numbers of seats.</summary>
    private static readonly (int Number, int Seats)[] Tables = [(1, 5), (2, 4), (3, 4), (8, 3), (10, 5)];

    private readonly Dictionary<IGameClient, TimeSpan> frozen = [];

    /// <summary>The clients that are leaving, and the time by which each must be gone.</summary>
    private readonly Dictionary<IGameClient, TimeSpan> leaving = [];

    /// <summary>The clients whose tournament is over, and until when each watches the others.</summary>
    private readonly Dictionary<IGameClient, TimeSpan> watching = [];

    /// <summary>The table as each client saw it at the start of a turn. The key names the room, hand and move.</summary>
    private readonly Dictionary<(IGameClient Client, string Turn), string> turns = [];

    /// <summary>The kinds of action cards in all decks; empty if nobody plays cards.</summary>
    private byte[] kinds = [];

    private int table;
    private int seats;

    public int Hands { get; private set; }

    public int Troubles { get; private set; }

    /// <summary>Makes trouble for the players this many times, and then checks that all play on.</summary>
    public void Play(int troubles)
    {
        (table, seats) = Tables[Chance.Next(Tables.Length)];
        if (Chance.Next(4) > 0) kinds = [.. Chance.GetItems([.. Enumerable.Range(0, (int)CardType.MAX)], 10).Distinct().Select(static kind => (byte)kind)];
        Come();
        PlayUntil(() => Clients[0].Sight.IsInRoom, within: 60);
        for (var others = Chance.Next(1, seats); others > 0; others--)
        {
            PlayForAWhile(8);
            Come();
        }

        PlayFor((Chance.Next(3) == 0 ? 8 : 60) * Chance.NextDouble());
        for (; troubles > 0; troubles--)
        {
            MakeTrouble();
            PlayForAWhile(40);
        }

        PlayHand();
        // Make all games fast again: a late move would cause a resync, which the checks below don't allow.
        foreach (var client in Clients) client.Do(nameof(GameClient.Recover));
        PlayHand();
        PlayHand();
        string[] faults = [.. Clients.SelectMany(static client => client.TakeComplaints()).Where(IsFault)];
        if (faults.Length > 0) Fail(string.Join('\n', faults));
        var mismatches = Clients.ToDictionary(static client => client, static client => client.Sight.Mismatches);
        turns.Clear();
        PlayHand();
        PlayHand();
        AssertNoComplaints();
        if (Clients.Exists(client => client.Sight.Mismatches != mismatches.GetValueOrDefault(client))) Fail("A table was replaced");
        foreach (var turn in turns.GroupBy(static turn => turn.Key.Turn, static turn => turn.Value))
        {
            if (turn.Distinct().Count() > 1) Fail("Not the same everywhere:\n" + string.Join('\n', turn));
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
        var sight = client.Sight;
        Hands = Math.Max(Hands, sight.Hand);
        if (sight.Hand > 0) turns[(client, sight.Room + sight.LastTurn.Split(", turn")[0])] = sight.LastTurn;
        if (sight.Place > 0) watching.TryAdd(client, Now + TimeSpan.FromSeconds(60 * Chance.NextDouble()));
        if (sight is { Hand: 0, IsInRoom: false, IsConnecting: false })
        {
            // Disconnected players return to the table, and so do some of those who have left.
            var comesBack = sight.Place == 0 && (!leaving.Remove(client) || Clients.Count == 1 || Chance.Next(2) == 0);
            if (comesBack) client.GoToTable(table);
            else Kill(client);
        }
        else if (leaving.TryGetValue(client, out var end))
        {
            if (Now > end) Fail($"{client.Name} is still at the table after leaving");
        }
        else if (watching.TryGetValue(client, out end) && Now > end)
        {
            Leave(client);
        }
    }

    /// <summary>Whether a complaint is a fault. Just after the trouble, tables may still differ.</summary>
    private static bool IsFault(string complaint) => !complaint.Contains("mismatch");

    /// <summary>Plays for a random time, which is less than a second in half of the calls.</summary>
    private void PlayForAWhile(double longest) => PlayFor((Chance.Next(2) == 0 ? 1 : longest) * Chance.NextDouble());

    /// <summary>Plays until each client has begun another hand, or its tournament is over.</summary>
    private void PlayHand()
    {
        var hands = Clients.ToDictionary(static client => client, HandOf);
        PlayUntil(
            () => Clients.TrueForAll(client => client.Sight is { Place: > 0 } || (client.Sight.Hand > 0 && HandOf(client) != hands.GetValueOrDefault(client))),
            PatienceWithHand);

        // A player with a new seat may be at a new table, whose hands count from 1 again.
        static (string? Room, int ActorId, int Hand) HandOf(IGameClient client) => (client.Sight.Room, client.Sight.ActorId, client.Sight.Hand);
    }

    /// <summary>Adds a player. The longest delay of the connection is random, up to 2.5 seconds.</summary>
    private void Come()
    {
        var client = Open(longestDelay: 0.05 * Math.Pow(50, Chance.NextDouble()));
        if (kinds.Length > 0) client.Do(nameof(GameClient.PlayCards), (byte)Chance.Next((int)Hero.MAX), kinds);
        client.GoToTable(table);
        if (Chance.Next(4) == 0) client.Do(nameof(GameClient.Dawdle));
    }

    private void MakeTrouble()
    {
        // After a tournament, all players may have left.
        if (Clients.Count == 0) return;
        Troubles++;
        var victim = Chance.Next(2) == 0 && Clients.Find(static client => client.Sight.IsMasterClient) is { } lead ? lead : Clients[Chance.Next(Clients.Count)];
        switch (Chance.Next(6))
        {
            case 0 when Clients.Count > 1:
                Happens("is killed", victim);
                Kill(victim, noticedAfter: 10 * Chance.NextDouble() * Chance.Next(2));
                break;
            case 1:
                Happens("is cut off", victim);
                Networks[victim].Break(TimeSpan.FromSeconds(10 * Chance.NextDouble()));
                break;
            case 2:
                Happens("freezes", victim);
                frozen[victim] = Now + TimeSpan.FromSeconds(20 * Chance.NextDouble());
                break;
            case 3:
                Happens("slows down", victim);
                victim.Do(nameof(GameClient.SlowDown));
                break;
            case 4 when victim.Sight.IsInRoom:
                Happens("leaves", victim);
                Leave(victim);
                if (Chance.Next(4) > 0) break;
                PlayFor(Chance.NextDouble());
                if (!Clients.Contains(victim)) break;
                Happens("is cut off while leaving", victim);
                Networks[victim].Break(TimeSpan.Zero);
                break;
            case 5 when Clients.Count < seats:
                Come();
                Happens("comes", Clients[^1]);
                break;
        }
    }

    private void Leave(IGameClient client)
    {
        leaving[client] = Now + TimeSpan.FromSeconds(60);
        client.Leave();
    }
}
