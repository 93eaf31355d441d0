using Faceoff.Online.Hosting;
using Faceoff.Online.Local;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.Game.Bank;

/// <summary>A service, and players who come to its tables. Whenever all have left, the chips in their accounts must match the hands played.</summary>
public abstract class Saloon : IDisposable
{
    private const double Frame = 0.05;
    private const int Purse = 3_000_000;

    private static readonly TimeSpan Calm = TimeSpan.FromSeconds(3);

    private readonly string folder = Directory.CreateTempSubdirectory("faceoff-house-").FullName;
    private readonly Judge judge = new();

    /// <summary>A connection that never falls silent. If no connection sent anything, the service would assume an outage, and might return bets.</summary>
    private IRoomConnection stranger;

    /// <param name="seed">The seed of all random numbers.</param>
    protected Saloon(int seed)
    {
        Chance = new Random(seed);
        Service = new(new OnlineSettings { Address = "http://127.0.0.1:0", DataFolder = folder });
        stranger = LetStrangerIn();
    }

    public int Hands { get; private set; }

    public int Departures { get; private set; }

    /// <summary>Descriptions of all faults, such as the missing or surplus chips of a hand.</summary>
    public List<string> Faults { get; } = [];

    /// <summary>All events with the tables at that time, and all faults with the changes of the players' balances.</summary>
    public List<string> Story { get; } = [];

    private protected Random Chance { get; }

    private protected LocalService Service { get; }

    private protected List<Visitor> Visitors { get; } = [];

    private protected TimeSpan Now => Service.Clock.Now;

    public void Dispose()
    {
        foreach (var visitor in Visitors) visitor.Dispose();
        Service.Dispose();
        Directory.Delete(folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    private protected void Invite(string name)
    {
        Visitors.Add(new(name, Service, Chance));
        var account = Service.Accounts.Connect(name);
        account.Send(new DeviceAuthentication());
        account.Send(new ChangeUserDetails { DisplayName = name });
        account.Send(new NamedEvent(AccountEvents.ChangeChips).Set("delta", Purse).Set("reason", "for the evening"));
        account.Dispatch();
    }

    /// <param name="silence">How long it takes both sides to notice that the connection is broken.</param>
    private protected void Go(Visitor visitor, Exit exit, TimeSpan silence)
    {
        switch (exit)
        {
            case Exit.Door:
                visitor.Game!.Leave();
                return;
            case Exit.Window:
                NoteLeaving(visitor, "closed the window");
                visitor.Close();
                return;
        }

        judge.Cut(visitor, Now, silence, isDeaf: exit == Exit.Deafness);
        if (exit == Exit.Death)
        {
            NoteLeaving(visitor, "was killed");
            visitor.Kill(silence);
            return;
        }

        Tell(visitor.Name + (exit == Exit.Deafness ? " hears nothing any more" : " loses the line"));
        if (exit == Exit.Deafness) visitor.Deafen(silence);
        else visitor.LoseLine(silence, isLastWordLost: exit == Exit.Line);
    }

    /// <summary>Stops the player's machine for a while. Then it goes on as if nothing had happened.</summary>
    private protected void Freeze(Visitor visitor, TimeSpan time)
    {
        Tell($"{visitor.Name} stands still for {time.TotalSeconds:0.0} s");
        visitor.Freeze(time);
    }

    /// <summary>Notes that the service has ended, so that the bets in unpaid pots go back to the players.</summary>
    private protected void NoteEndOfService()
    {
        Tell("The service ends");
        judge.CallOff(Now);
    }

    private protected void NoteStartOfService()
    {
        stranger = LetStrangerIn();
        Tell("The service is back");
    }

    private protected virtual void Step()
    {
        Service.Step(TimeSpan.FromSeconds(Frame));
        stranger.TryReceive(out _);
        foreach (var visitor in Visitors)
        {
            var hadTable = visitor.Game?.Table is not null;
            visitor.Step(Frame);
            judge.Look(visitor, Now);
            if (hadTable && visitor.Game?.Table is null) NoteLeaving(visitor, visitor.Game!.HasLostTable ? "lost the table" : "left by the door");
        }
    }

    private protected void PlayFor(double seconds)
    {
        for (var end = Now + TimeSpan.FromSeconds(seconds); Now < end;) Step();
    }

    /// <returns>Whether the event has happened in time.</returns>
    private protected bool PlayUntil(Func<bool> hasHappened, double within)
    {
        for (var end = Now + TimeSpan.FromSeconds(within); Now < end; Step())
        {
            if (hasHappened()) return true;
        }

        return false;
    }

    /// <summary>Sends all players to the main menu, and waits until they stay there. A disconnected player may at first return to the table.</summary>
    private protected void GoHome()
    {
        var homeSince = Now;
        PlayUntil(
            () =>
            {
                foreach (var visitor in Visitors)
                {
                    if (visitor.Game is null) visitor.Start();
                    else if (visitor.Game.Table is not null) visitor.Game.Leave();
                }

                // Chips that a disconnected player has taken home reach the account only when the connection is back.
                if (Visitors.Exists(visitor => !visitor.Game!.IsAtHome || visitor.LineBackAt > Now)) homeSince = Now;
                return Now - homeSince >= Calm;
            },
            within: 200);
        foreach (var visitor in Visitors.Where(static visitor => !visitor.Game!.IsAtHome)) Blame($"{visitor.Name} doesn't get home", visitor);
    }

    /// <summary>Checks that no chips are missing or surplus. To be called when all players are in the main menu.</summary>
    private protected void Settle()
    {
        Hands += judge.Hands;
        var changes = Visitors.SelectMany(visitor => Service.ChangesOf(visitor.Account)).ToLookup(static change => change.Request, static change => change.Delta);
        foreach (var fault in judge.FindFaults(changes)) Blame(fault, [.. Visitors]);
        judge.Forget();
    }

    private void Tell(string what)
    {
        Story.Add($"{Service.Clock.GetUtcNow():HH:mm:ss.ff} {what}");
        Story.AddRange(Visitors.Where(static visitor => visitor.Game?.Table is not null).Select(static visitor => $"    {visitor.Name} sees {visitor.Game!.Table}"));
    }

    private void NoteLeaving(Visitor visitor, string how)
    {
        Tell($"{visitor.Name} {how}");
        Departures++;
        judge.Leave(visitor, how, Now);
    }

    private void Blame(string fault, params Visitor[] players)
    {
        Faults.Add(fault);
        Story.Add(fault);
        foreach (var player in players) Story.AddRange([player.Name, .. Service.BookingsOf(player.Account)]);
    }

    private IRoomConnection LetStrangerIn() => new LocalRoomNetwork(Service.Rooms, static () => TimeSpan.Zero).Connect(patience: TimeSpan.FromDays(1));
}
