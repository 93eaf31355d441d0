using Faceoff.Online.Hosting;
using Faceoff.Online.Local;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.Game.Bank;

/// <summary>
/// Some players with purses, an evening long. They come, order chips, go broke, buy back, leave by the door, are killed, lose the line and return, while
/// the service itself ends and starts again. Whenever all are home, each purse must hold what the hands explain.
/// </summary>
public sealed class Evening : IDisposable
{
    private const double Frame = 0.05;
    private const int Purse = 3_000_000;

    private static readonly TimeSpan Calm = TimeSpan.FromSeconds(3);

    /// <summary>Cash tables, and two tournaments.</summary>
    private static readonly int[] Tables = [1, 3, 4, 5, 6, 8, 15, 16, 2, 7];

    private readonly string folder = Directory.CreateTempSubdirectory("faceoff-house-").FullName;
    private readonly Random chance;
    private readonly LocalService service;

    /// <summary>Whoever else is in the rooms: if the machine hears nobody, it may return bets to those who have lost the line then.</summary>
    private IRoomConnection stranger;
    private readonly List<Visitor> visitors = [];
    private readonly Judge judge = new();
    private readonly Dictionary<Visitor, int> purses = [];
    private TimeSpan serviceBackAt;
    private bool isStandingStill;

    /// <param name="seed">Where all chance comes from.</param>
    public Evening(int seed)
    {
        chance = new Random(seed);
        service = new(new OnlineSettings { Address = "http://127.0.0.1:0", DataFolder = folder });
        stranger = LetStrangerIn();
        for (var i = 1 + chance.Next(1, 4); i > 0; i--) Invite("Player " + i);
    }

    public int Hands { get; private set; }

    public int Departures { get; private set; }

    /// <summary>Each tells in a sentence which chips are too many or too few, and the hands that come into question.</summary>
    public List<string> Faults { get; } = [];

    /// <summary>All that has happened, with the tables as they were then, and behind each fault the player's hands and bookings.</summary>
    public List<string> Story { get; } = [];

    public void Play(int sittings)
    {
        GoHome();
        for (var i = 0; i < sittings; i++)
        {
            foreach (var visitor in visitors) purses[visitor] = service.Balance(visitor.Account);
            PlayTables(60 + (180 * chance.NextDouble()));
            GoHome();
            Settle();
        }
    }

    public void Dispose()
    {
        foreach (var visitor in visitors) visitor.Dispose();
        service.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    private void Invite(string name)
    {
        visitors.Add(new(name, service, chance));
        var account = service.Accounts.Connect(name);
        account.Send(new DeviceAuthentication());
        account.Send(new ChangeUserDetails { DisplayName = name });
        account.Send(new NamedEvent(AccountEvents.ChangeChips).Set("delta", Purse).Set("reason", "for the evening"));
        account.Dispatch();
    }

    private IRoomConnection LetStrangerIn() => new LocalRoomNetwork(service.Rooms, static () => TimeSpan.Zero).Connect(patience: TimeSpan.FromDays(1));

    private void Step()
    {
        service.Step(TimeSpan.FromSeconds(Frame));
        if (!service.IsUp && service.Clock.Now >= serviceBackAt) StartService();
        stranger.TryReceive(out _);
        foreach (var visitor in visitors)
        {
            var hadTable = visitor.Game?.Table is not null;
            visitor.Step(Frame);
            judge.Look(visitor, service.Clock.Now);
            if (hadTable && visitor.Game?.Table is null) NoteLeaving(visitor, visitor.Game!.HasLostTable ? "lost the table" : "left by the door");
        }
    }

    private void Tell(string what)
    {
        Story.Add($"{service.Clock.GetUtcNow():HH:mm:ss.ff} {what}");
        Story.AddRange(visitors.Where(static visitor => visitor.Game?.Table is not null).Select(static visitor => $"    {visitor.Name} sees {visitor.Game!.Table}"));
    }

    private void NoteLeaving(Visitor visitor, string how)
    {
        Tell($"{visitor.Name} {how}");
        Departures++;
        judge.Leave(visitor, how, service.Clock.Now);
    }

    private void PlayTables(double seconds)
    {
        var table = Tables[chance.Next(Tables.Length)];
        for (var end = service.Clock.Now + TimeSpan.FromSeconds(seconds); service.Clock.Now < end;)
        {
            foreach (var visitor in visitors)
            {
                if (visitor.Game is null) visitor.Start();
                else if (visitor.Game.IsAtHome) visitor.Game.GoToTable(table);
            }

            PlayFor(20 * chance.NextDouble());
            MakeTrouble();
        }
    }

    private void MakeTrouble()
    {
        TimeSpan silence;
        var victim = visitors[chance.Next(visitors.Count)];
        if (victim.Game?.Table is not { } table) return;
        // Half of the time just after the next hand has begun.
        if (chance.Next(2) == 0) PlayUntil(() => victim.Game?.Table?.Hand != table.Hand, within: 60);
        PlayFor(5 * chance.NextDouble());
        if (victim.Game?.Table is null) return;
        switch (chance.Next(6))
        {
            case 5 when service.IsUp:
                EndService();
                break;
            case 0 or 1:
                victim.Game.Leave();
                break;
            case 2:
                NoteLeaving(victim, "closed the window");
                victim.Close();
                break;
            case 3:
                silence = TimeSpan.FromSeconds(10 * chance.NextDouble());
                judge.Cut(victim, service.Clock.Now, silence);
                NoteLeaving(victim, "was killed");
                victim.Kill(silence);
                break;
            case 4:
                Tell(victim.Name + " loses the line");
                silence = TimeSpan.FromSeconds(14 * chance.NextDouble());
                judge.Cut(victim, service.Clock.Now, silence);
                victim.LoseLine(silence);
                break;
        }
    }

    /// <summary>For a while nobody can reach it.</summary>
    private void EndService()
    {
        Tell("The service ends");
        serviceBackAt = service.Clock.Now + TimeSpan.FromSeconds(2 + (20 * chance.NextDouble()));
        // One player alone could have cut the own line, and has nothing back then.
        isStandingStill = chance.Next(3) == 0 && visitors.TrueForAll(visitor => visitor.Game?.Table is { Fee: 0 } && visitor.LineBackAt <= service.Clock.Now);
        if (isStandingStill) serviceBackAt = StopService();
        else if (chance.Next(2) == 0) service.Close();
        else service.Kill(TimeSpan.FromSeconds(12 * chance.NextDouble()));
        judge.CallOff(service.Clock.Now);
    }

    /// <returns>When it is reached again.</returns>
    private TimeSpan StopService()
    {
        var silence = TimeSpan.FromSeconds(12 + (10 * chance.NextDouble()));
        service.StandStill(silence);
        return service.Clock.Now + silence;
    }

    private void StartService()
    {
        if (isStandingStill) service.GoOn();
        else service.StartAgain();
        stranger = LetStrangerIn();
        Tell("The service is back");
    }

    /// <summary>Whoever reads that a table is lost may go back to it at once.</summary>
    private void GoHome()
    {
        var homeSince = service.Clock.Now;
        PlayUntil(
            () =>
            {
                foreach (var visitor in visitors)
                {
                    if (visitor.Game is null) visitor.Start();
                    else if (visitor.Game.Table is not null) visitor.Game.Leave();
                }

                // Chips that were brought home on a dead line are booked when it is back.
                if (visitors.Exists(visitor => !visitor.Game!.IsAtHome || visitor.LineBackAt > service.Clock.Now)) homeSince = service.Clock.Now;
                return service.Clock.Now - homeSince >= Calm;
            },
            within: 200);
        foreach (var visitor in visitors.Where(static visitor => !visitor.Game!.IsAtHome)) Blame($"{visitor.Name} doesn't get home", visitor);
    }

    private void Settle()
    {
        Hands += judge.Hands;
        var changes = visitors.SelectMany(visitor => service.ChangesOf(visitor.Account)).ToLookup(static change => change.Request, static change => change.Delta);
        foreach (var fault in judge.FindFaults(changes)) Blame(fault, [.. visitors]);
        if (judge.Prizes > 0) SettleTournaments();
        judge.Forget();
    }

    /// <summary>They cost a fee, which may have come back, and pay prizes.</summary>
    private void SettleTournaments()
    {
        var paid = 0;
        foreach (var visitor in visitors)
        {
            var gain = service.Balance(visitor.Account) - purses[visitor] + judge.FeesOf(visitor);
            paid += gain;
            if (gain < 0) Blame($"{visitor.Name} has {gain} chips that no tournament explains", visitor);
        }

        if (paid > judge.Prizes + visitors.Sum(judge.FeesOf)) Blame($"Tournaments have paid {paid} chips, where {judge.Prizes} are the most", [.. visitors]);
    }

    private void Blame(string fault, params Visitor[] players)
    {
        Faults.Add(fault);
        Story.Add(fault);
        foreach (var player in players) Story.AddRange([player.Name, .. service.BookingsOf(player.Account)]);
    }

    private void PlayFor(double seconds)
    {
        for (var end = service.Clock.Now + TimeSpan.FromSeconds(seconds); service.Clock.Now < end;) Step();
    }

    private void PlayUntil(Func<bool> hasHappened, double within)
    {
        for (var end = service.Clock.Now + TimeSpan.FromSeconds(within); !hasHappened() && service.Clock.Now < end;) Step();
    }
}
