using Faceoff.Engine.Device;
using Faceoff.Engine.Ui;
using Faceoff.Game.Clients;
using Faceoff.Game.Player;
using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.GameCore.Tests.Multiplayer;

/// <summary>A whole game without a window, whose player makes random legal moves. Each client has its own copy of the game's code.</summary>
public sealed partial class GameClient : IGameClient
{
    /// <summary>The buy-in at a cash table, unless the table's minimum is higher.</summary>
    public const int BuyIn = 2000;

    private const string RaisedEvent = "Sending event ";

    private readonly string folder = Path.Combine(Path.GetTempPath(), "faceoff-" + Guid.NewGuid().ToString("N"));
    private readonly List<string> complaints = [];
    private readonly World world;
    private readonly MultiplayerManager room;
    private readonly GameController game;
    private readonly RandomPlayer player;
    private readonly float timeToMove = GameConstants.DEFAULT_TIME_TO_AUTO_FOLD;
    private (string Seats, long Chips) atStart;
    private string lastTurn = "";
    private string lastWord = "";
    private string lastNews = "";
    private bool isHesitant;

    public GameClient(string name, IRoomNetwork network, TimeProvider clock, int seed)
    {
        Name = name;
        // An earlier client may have left listeners in this copy of the game.
        NotificationCenter.Reset_USE_ONLY_FOR_UNIT_TESTS();
        world = new World(new Machine { DataFolder = folder }) { Random = new SeededRandom(seed) };
        world.Clock.UtcNow = new DateTime(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc);
        Log.Written += Note;
        game = TableAlone.Build(world);
        room = MultiplayerManager.Instance;
        mouth = new CheatingLine(network);
        room.Client = new RoomClient(mouth, clock) { SessionToken = name, NickName = name };
        player = new RandomPlayer();
        NotificationCenter.AddListener(OnMessage, NotificationType.UI_ShowModalDialog);
        NotificationCenter.AddListener(note => lastNews = (string)note.data!, NotificationType.ShowNotificationBanner);
        NotificationCenter.AddListener(OnMatchStart, NotificationType.MatchStart);
        NotificationCenter.AddListener(OnTurnStarted, NotificationType.APlayerTurnStarted);
    }

    public string Name { get; }

    public Sight Sight
    {
        get
        {
            var away = new Sight(
                0, 0, 0, "", 0, room.NumMismatches, room.Client!.LocalPlayer.ActorNumber, room.IsMasterClient, room.IsConnecting,
                game.sitAndGoBustedDialog.position, room.Client.Room?.Name, lastTurn);
            return game.pokerTable is not { } table ? away : away with
            {
                Hand = game.NumMatches,
                Move = table.moveCount,
                Turn = game.CurrentPlayerActorId,
                Seats = string.Join(' ', table.Select(static player => player.ActorId).Order()),
                Chips = Chips(table),
            };
        }
    }

    public string[] TakeComplaints()
    {
        string[] taken = [.. complaints];
        complaints.Clear();
        return taken;
    }

    public void GoToTable(int number)
    {
        var table = TableData.GetTable(number);
        game.localPlayerInitialStack = table.type == TableType.SitAndGo ? table.sitAndGoStartingChips : BuyInAt(table);
        MenuManager.Instance.OnLaunchTable(table);
    }

    public void Leave() => game.LeaveTable();

    public void Step(double seconds)
    {
        potWatch?.Look();
        world.Step(seconds);
        own?.See(ActionCardsMenu.ActiveActionCard?.actionCard);
        if (potWatch is not null) complaints.AddRange(potWatch.FindThefts().Select(theft => $"{Name} {Robbed}: {theft}"));
        takings = game.MoneyIfAny?.Takings ?? takings;
        if (!game.cashGameBustedBuyInDialog.IsOffering || isHesitant) return;
        game.cashGameBustedBuyInDialog.OnCloseButtonMsg();
        var chips = BuyInAt(MenuManager.Instance.currentTableData!);
        game.LocalPlayer.ChipStack += chips;
        game.Takings.OnBought(chips);
        room.BustedPlayerBoughtMoreChips(chips);
    }

    public void Do(string what, params object[] arguments) => GetType().GetMethod(what)!.Invoke(this, arguments);

    public void FailAt(string notification)
    {
        var hasFailed = false;
        NotificationCenter.AddListener(Fail, Enum.Parse<NotificationType>(notification));

        void Fail(Notification note)
        {
            if (hasFailed) return;
            hasFailed = true;
            throw new InvalidOperationException("Something goes wrong");
        }
    }

    /// <summary>From now on the player risks everything in each hand.</summary>
    public void GoAllIn() => (player.NeverFolds, player.AlwaysRaises, player.AlwaysFolds) = (true, true, false);

    /// <summary>From now on the player folds rather than call a bet.</summary>
    public void GiveUp() => player.AlwaysFolds = true;

    /// <summary>From now on the player only checks or calls.</summary>
    public void KeepCalling() => (player.NeverFolds, player.NeverRaises) = (true, true);

    /// <summary>From now on the player makes no move.</summary>
    public void Ponder() => player.NeverMoves = true;

    /// <summary>Stops waiting for a seat, and leaves the room.</summary>
    public void GiveUpSeat() => room.GiveUpSeat();

    /// <summary>Changes the number of seats of a table.</summary>
    public void SetSeats(int table, byte seats) => TableData.GetTable(table).numSeats = seats;

    /// <summary>Changes the stacks with which a tournament begins.</summary>
    public void SetStartingChips(int table, int chips) => TableData.GetTable(table).sitAndGoStartingChips = chips;

    /// <summary>Tells whether this player wins the hand; null before the faceoff, and if several players share the pot.</summary>
    public void SeeResult(bool?[] answer) => answer[0] = game is { isInFaceoffAnimation: true, Table.winners: [var winner] } ? winner == game.LocalPlayer : null;

    /// <summary>Tells whether all bets are made, and the hands are not compared yet.</summary>
    public void SeeEndOfBets(bool[] answer) => answer[0] = game is { IsHandUnderWay: true, Table.IsBettingOver: true };

    /// <summary>Tells which event this client has raised last.</summary>
    public void TellLastWord(string[] answer) => answer[0] = lastWord;

    /// <summary>Tells the text of the last banner that this player was shown.</summary>
    public void TellLastNews(string[] answer) => answer[0] = lastNews;

    public void CallOrCheck() => game.LocalPlayer.CallOrCheck();

    /// <summary>Draws a random number as an action card does. Call this on all clients in the same turn.</summary>
    public void Draw(int[] answer) => answer[0] = RandomSingleton.Instance.NextInt();

    /// <summary>Slows the game down to less than half its speed.</summary>
    public void SlowDown() => world.Clock.TimeScale = 0.4f;

    /// <summary>From now on the player sometimes moves at the last moment, or too late.</summary>
    public void Dawdle() => player.Dawdles = true;

    /// <summary>Ends <see cref="SlowDown"/> and <see cref="Dawdle"/>.</summary>
    public void Recover()
    {
        world.Clock.TimeScale = 1f;
        player.Dawdles = false;
    }

    /// <summary>Sets the stacks of all players but one. Call this on all clients at the same move.</summary>
    public void ImpoverishOthers(int actorId, int chips)
    {
        foreach (var other in game.Table.Where(player => player.ActorId != actorId)) other.ChipStack = chips;
    }

    /// <summary>From now on the player buys no new chips when busted.</summary>
    public void Hesitate() => isHesitant = true;

    /// <summary>From now on the screen shows English texts instead of their keys.</summary>
    public void LearnEnglish() => world.Localisation.Select("English");

    /// <summary>Tells whether a text is on the screen now.</summary>
    public void Reads(string key, bool[] answer)
    {
        var words = world.Localisation.Get(key).Trim();
        answer[0] = world.FindAll<UiLabel>().Exists(label => label.Object.IsActiveInHierarchy && label.Text.Contains(words, StringComparison.Ordinal));
    }

    /// <summary>While this client is the master client, turns and busted players have at least five minutes before a time-out.</summary>
    public void BePatient() => GameConstants.DEFAULT_TIME_TO_AUTO_FOLD = 300f;

    /// <summary>Complains if the next room of this client would not wait for players as long as usual.</summary>
    public void CheckWaitForPlayers()
    {
        var wait = MultiplayerManager.TimeOutToSatrtGame;
        if (wait != GameConstants.TIME_OUT_TO_WAITING_FOR_PLAYERS_TO_CONNECT) complaints.Add($"{Name}'s rooms wait {wait} seconds for players");
    }

    /// <summary>Updates the table's description, which otherwise dates from the beginning of the turn.</summary>
    public void NoteTable()
    {
        var now = Sight;
        lastTurn = $"Hand {now.Hand}, move {now.Move}, turn of {now.Turn}: {Describe(game.pokerTable!)}";
    }

    public void TakeLead() => room.Client!.BecomeMasterClient();

    /// <summary>The first hole card becomes one that no deck holds.</summary>
    public void SpoilHoleCard() => game.LocalPlayer.GetHoleCards().getCard(0).SetCard(1, 1);

    public void Dispose()
    {
        world.Quit();
        Log.Written -= Note;
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
        GameConstants.DEFAULT_TIME_TO_AUTO_FOLD = timeToMove;
        GameContext.Return(this);
    }

    private static int BuyInAt(TableData table) => Math.Max(BuyIn, table.MinBuyIn);

    private static long Chips(Table table) => table.getPot().Amount + table.Sum(static player => (long)player.ChipStack);

    private void Note(LogLine line)
    {
        if (Environment.GetEnvironmentVariable("FACEOFF_LOG") is { } logs) File.AppendAllText(Path.Combine(logs, Name + ".log"), $"{world?.Clock.RealTime:0.00} {line.Level} {line.Message}\n");
        if (own is not null && OwnMoveIn(line.Message) is { } move) own.Pay(move, game.LocalPlayer);
        if (line.Message.StartsWith(RaisedEvent, StringComparison.Ordinal)) lastWord = line.Message[RaisedEvent.Length..];
        if (line.Message == "Sending event RollCall") onRollCall?.Invoke();
        if (line.Message is "Restoring game state" or "Received EventCode.StartMatch") potWatch?.Forget();
        if (line.Level is LogLevel.Error or LogLevel.Exception) complaints.Add($"{Name}, hand {game?.NumMatches}: {line.Exception?.ToString() ?? line.Message}");
    }

    private void OnMessage(Notification note)
    {
        if (note.data is ModalDialogInfo { titleKey: "tableInDoubt.title" }) complaints.Add($"{Name} takes an honest master client for a thief");
    }

    private void OnMatchStart(Notification note) => atStart = (Sight.Seats, Sight.Chips);

    private void OnTurnStarted(Notification note)
    {
        var now = Sight;
        // A leaver takes chips away from the table. So compare with the new sum of chips from now on.
        if (now.Seats != atStart.Seats) atStart = (now.Seats, now.Chips);
        if (now.Chips != atStart.Chips) complaints.Add($"{Name}, hand {now.Hand}, move {now.Move}: {atStart.Chips} chips have become {now.Chips}");
        NoteTable();
    }

    private static string Describe(Table table)
    {
        var seats = table.OrderBy(static player => player.ActorId).Select(static player =>
            $"{player.ActorId} ${player.ChipStack} {player.GetHoleCards().ToShortString()} {string.Join('+', player.actionCards.Select(static card => card.Type))}");
        return $"{table.getCommunityCards().ToShortString()}, {string.Join(", ", seats)}";
    }
}
