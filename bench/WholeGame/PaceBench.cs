using Faceoff.Engine.Device;
using Faceoff.Online.Hosting;
using Faceoff.Online.Local;

namespace Faceoff.Bench.WholeGame;

/// <summary>
/// Measures how long hands last at a full table of bots, how long a player waits for each turn, and what happens meanwhile. The player folds if a
/// call costs more than the hand is worth, and takes no time to think. All times are by the game's clock.
/// </summary>
internal sealed class PaceBench
{
    private const double FrameTime = 1 / 60.0;

    private readonly World world;

    /// <summary>The room service. It runs on the game's clock, so its answers take no longer on a busy machine.</summary>
    private readonly LocalRooms rooms = new();
    private readonly Dictionary<string, double> shares = [];

    /// <summary>The parts of each wait from the player's fold to the next decision. The last wait may still go on.</summary>
    private readonly List<Dictionary<string, double>> sharesAfterFold = [];
    private readonly Dictionary<string, (int Count, double Time)> kinds = [];
    private readonly List<double> hands = [], waits = [], betweenHands = [], dealAfterFold = [], afterFold = [];
    private double handStart, waitStart, foldedAt;
    private bool hasActed;
    private ActionCard? last;

    private PaceBench(string folder, EmbeddedService service, int seed)
    {
        world = new(new Machine { DataFolder = folder, Arguments = ["game"] }) { Random = new Random(seed) };
        GameAtHome.Open(world, service, new LocalRoomNetwork(rooms, static () => TimeSpan.Zero));
    }

    private static GameController Game => GameController.Instance;

    public static Task Run(int hands, int seed) => GameAtHome.Run((folder, service) => new PaceBench(folder, service, seed).Play(hands));

    private void Play(int count)
    {
        var journey = new Journey(world, Frame);
        journey.ToMainMenu();
        journey.ToTableChoice();
        journey.ToTable();
        NotificationCenter.AddListener(_ => OnMatchStart(), NotificationType.MatchStart);
        // A player who can't pay for another buy-in loses the seat. This ends the bench.
        while (hands.Count < count && Game.pokerTable is not null)
        {
            if (Game.pokerActionsPanel.IsShowing) Move();
            else if (Game.cashGameBustedBuyInDialog.IsOffering) Game.cashGameBustedBuyInDialog.OnBuyButtonMsg();
            Frame();
            Note();
        }

        Tell("a hand", hands);
        Tell("until the next turn of the same hand", waits);
        Tell("from the last move to the next hand's first", betweenHands);
        Tell("from the own fold to the next deal", dealAfterFold);
        Tell("from the own fold to the next own decision", afterFold);
        Tell("a hand", [shares], hands.Count);
        var longest = sharesAfterFold.OrderByDescending(static wait => wait.Values.Sum()).Take((sharesAfterFold.Count + 9) / 10).ToArray();
        Tell("of the longest waits after a fold", longest, longest.Length);
        foreach (var (name, (times, time)) in kinds.OrderByDescending(static kind => kind.Value.Time).Take(20)) Console.WriteLine($"{(double)times / hands.Count,6:0.00} a hand, {time / times,5:0.0} s: {name}");
        world.Quit();
    }

    private void OnMatchStart()
    {
        var now = world.Clock.RealTime;
        if (handStart > 0) hands.Add(now - handStart);
        if (hasActed && foldedAt > 0) dealAfterFold.Add(now - foldedAt);
        (handStart, hasActed) = (now, false);
    }

    private void Move()
    {
        // Let HurryingBots notice the player's turn. Otherwise, the table would run too fast after the turn.
        Frame();
        var now = world.Clock.RealTime;
        if (waitStart > 0) (hasActed ? waits : betweenHands).Add(now - waitStart);
        if (foldedAt > 0) afterFold.Add(now - foldedAt);
        (hasActed, foldedAt) = (true, 0);
        var (player, table) = (Game.LocalPlayer, Game.Table);
        var owed = Math.Min(player.AmountOwed, player.ChipStack);
        if (owed > 0 && WinChance.OfLocalPlayer(table) < (double)owed / (owed + table.getPot().Amount))
        {
            player.Fold(logAction: true);
            foldedAt = now;
            sharesAfterFold.Add([]);
        }
        else
        {
            player.CallOrCheck();
        }

        while (Game.IsLocalPlayerPlaying) Frame();
        waitStart = world.Clock.RealTime;
    }

    private void Note()
    {
        if (handStart == 0) return;
        var (name, card) = Now();
        Add(shares);
        if (foldedAt > 0) Add(sharesAfterFold[^1]);
        if (card is null) return;
        var kind = kinds.GetValueOrDefault(card.GetType().Name);
        kinds[card.GetType().Name] = (kind.Count + (card == last ? 0 : 1), kind.Time + FrameTime);
        last = card;

        void Add(Dictionary<string, double> times) => times[name] = times.GetValueOrDefault(name) + FrameTime;
    }

    private static (string Name, ActionCard? Card) Now()
    {
        var who = Game.LocalPlayer.IsFolded ? " (folded)" : "";
        if (Game.isInFaceoffAnimation) return ("faceoff", null);
        if (!Game.IsHandUnderWay) return (Game.IsBetweenHands ? "end of the hand" : "dealing", null);
        if (ActionCardsMenu.ActiveActionCard?.actionCard is { } card) return ("cards" + who, card);
        if (HeroBaseAbility.abilityBusy) return ("abilities" + who, null);
        if (ActionCard.CardBusy) return ("secret cards" + who, null);
        if (Game.Table.IsRoundOver() || Game.Table.isAutoShowingDown) return ("banners and the board" + who, null);
        return (Game.CurrentPlayer is { isWaitingForTurn: true } ? "turns" + who : "between turns" + who, null);
    }

    private void Frame()
    {
        rooms.Clock.Advance(TimeSpan.FromSeconds(FrameTime));
        world.Step(FrameTime);
        // Until a table is open, wait for the account service, whose clock is slower than the game's.
        if (GameController.InstanceIfAny?.pokerTable is null) Thread.Sleep(1);
    }

    private static void Tell(string what, IReadOnlyCollection<Dictionary<string, double>> shares, int count)
    {
        var all = shares.Sum(static one => one.Values.Sum());
        var sums = shares.SelectMany(static one => one).GroupBy(static share => share.Key, static share => share.Value).Select(static share => (Name: share.Key, Time: share.Sum()));
        foreach (var (name, time) in sums.OrderByDescending(static share => share.Time)) Console.WriteLine($"{100 * time / all,5:0}% {time / count,6:0.0} s {what}: {name}");
    }

    private static void Tell(string name, List<double> times)
    {
        times.Sort();
        if (times.Count > 0) Console.WriteLine($"{name}: median {At(0.5):0.0}, 90% {At(0.9):0.0}, longest {times[^1]:0.0} s, mean {times.Average():0.0} of {times.Count}; over 15 s: {100.0 * times.Count(static time => time > 15) / times.Count:0}%");

        double At(double part) => times[(int)(part * (times.Count - 1))];
    }
}
