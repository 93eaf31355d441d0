using Faceoff.Engine.Device;
using Faceoff.Game.Clients;
using Faceoff.Game.Player;
using Faceoff.GameCore.Assets;
using Faceoff.GameCore.Tests.Backend;
using Faceoff.Online.Local;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.Game.Bank;

/// <summary>A whole game without a window, whose player presses what there is to press. Each one is loaded for itself.</summary>
public sealed class Guest : IGuest
{
    private const double TimeToAnswer = 1;

    private readonly string name;
    private readonly World world;
    private readonly AccountLine line;
    private readonly List<AccountLine.Pending> stored;
    private readonly RoomClient rooms;
    private readonly RandomPlayer player;
    private double readsUntil;

    public Guest(string name, string folder, LocalService service, IRoomNetwork network, int seed, (AccountRequest Request, string User)[] unanswered)
    {
        this.name = name;
        // Another guest may have had this copy of the game before.
        NotificationCenter.Reset_USE_ONLY_FOR_UNIT_TESTS();
        var machine = new Machine { DataFolder = folder, Language = "English", Arguments = ["game"] };
        machine.Screen.PixelScale = 0f;
        world = new World(machine) { Random = new SeededRandom(seed) };
        world.Clock.UtcNow = service.Clock.GetUtcNow().UtcDateTime;
        GameAssets.AddTo(world.Resources);
        ZoreCopyAndRun.AreTutorialsSkipped = true;
        stored = [.. unanswered.Select(static open => new AccountLine.Pending(open.Request, open.User, null, 0))];
        line = new AccountLine(service.Accounts, name, stored) { Delay = 0.1 };
        rooms = new RoomClient(network, service.Clock);
        OnlineServices.Instance.Connect(new("http://127.0.0.1"), line, network, service);
        NotificationCenter.AddListener(OnLeaving, NotificationType.PlayerLeavingTable);
        NotificationCenter.AddListener(_ => (TakenHome, LastPayout) = (TableChips.Instance.Stack, null), NotificationType.KillTable);
        NotificationCenter.AddListener(_ => LastPayout = Table, NotificationType.PlayerCollectedMoneyFromPot);
        Log.Written += Note;
        player = new RandomPlayer { PlaysCards = true };
        SplashScene.Open(world);
    }

    public string? Account => PlayerData.LoggedInUser;

    public TableSight? Table
    {
        get
        {
            if (GameController.InstanceIfAny is not { pokerTable: { } table } game || rooms.Room is not { } room) return null;
            var isDecided = game.IsBetweenHands || table.EveryoneElseFolded() || table.IsBettingOver;
            var data = table.tableData;
            return new(
                room.Name, data.tableNumber, data.sitAndGoBuyin, data.sitAndGoFirstPrize + data.sitAndGoSecondPrize, game.NumMatches, table.moveCount, game.LocalPlayer.ActorId, table.getPot().Amount, table.getPot().Raked,
                isDecided, table.ToDictionary(static player => player.ActorId, static player => player.ChipStack),
                table.ToDictionary(static player => player.ActorId, static player => player.ChipsInPot));
        }
    }

    public TableSight? LastPayout { get; private set; }

    public int TakenHome { get; private set; }

    public int AskedFor { get; private set; }

    public bool IsAskingForBet => stored.Exists(static open => open.Request is NamedEvent { EventKey: AccountEvents.ReturnStake });

    public int Bought { get; private set; }

    public bool HasLostTable { get; private set; }

    public bool IsAtHome => !MenuManager.isSplashScreen && MenuManager.IsInMainMenu && !rooms.IsConnected && Dialog.CurrentDialog is null && line.IsIdle;

    public (AccountRequest Request, string User)[] Unanswered => [.. stored.Select(static open => (open.Request, open.User))];

    public bool HasLine
    {
        set => line.IsUp = value;
    }

    public void Step(double seconds)
    {
        world.Step(seconds);
        // Pages come by the clock on the wall: on a busy machine an evening would be over before the first.
        SpinWait.SpinUntil(static () => !WebRequest.IsAnyUnderWay);
        // The game would wait by the clock on the wall.
        if (MultiplayerManager.InstanceIfAny is { } room && room.Client != rooms) room.Client = rooms;
        world.Find<SplashScreen>()?.Close();
        // A tournament would last for an hour.
        player.AlwaysRaises = player.NeverFolds = Table is { Fee: > 0 };
        if (Table is not null) (TakenHome, AskedFor, Bought) = (TableChips.Instance.Stack, 0, GameController.Instance.Takings.Bought);
        if (Dialog.CurrentDialog is not { } dialog) readsUntil = world.Clock.RealTime + TimeToAnswer;
        else if (world.Clock.RealTime >= readsUntil) Answer(dialog);
    }

    public void GoToTable(int number) => NotificationCenter.Post(NotificationType.SelectedTable, number);

    public void Leave()
    {
        if (GameController.Instance.leaveTableButton.Enabled) GameController.Instance.OnLeaveButtonClickedMsg();
    }

    public void Die() => line.IsDead = true;

    public void Dispose()
    {
        world.Quit();
        Log.Written -= Note;
        GameContext.Return(this);
    }

    private void OnLeaving(Notification note)
    {
        var game = GameController.Instance;
        if ((int)note.data! != game.LocalPlayer.ActorId) return;
        HasLostTable = ConnectivityPollManager.isDisconnectionForcedByNetwork;
        AskedFor = HasLostTable ? game.Stake.Amount - (game.Takings.Now.Share ?? 0) : 0;
        Bought = game.Takings.Bought;
    }

    private void Answer(Dialog dialog)
    {
        readsUntil = world.Clock.RealTime + TimeToAnswer;
        var offer = dialog.Object.Get<CashGameTableBuyInDialog>();
        if (dialog is ModalDialog box) box.OnOKClickedButtonMsg();
        else if (offer is not null) BuyIn(offer);
        else if (dialog.Object.Get<SitAndGoTableBuyInDialog>() is { } tournament) tournament.OnOkButtonMsg();
        else if (dialog.Object.Get<SitAndGoBustedDialog>() is { } place) place.OnLeaveButtonMsg();
        else dialog.ClosedByPlayerMsg();
    }

    private void BuyIn(CashGameTableBuyInDialog offer)
    {
        offer.slider.Value = world.Random.NextSingle();
        offer.OnSliderChangedMsg();
        offer.OnBuyButtonMsg();
        if (offer is CashGameBustedBuyInDialog { IsOffering: true } last) last.OnLeaveTableButtonMsg();
        else offer.OnCloseButtonMsg();
    }

    private void Note(LogLine entry)
    {
        if (Environment.GetEnvironmentVariable("FACEOFF_LOG") is { } logs)
            File.AppendAllText(Path.Combine(logs, name + ".log"), $"{world.Clock.UtcNow:HH:mm:ss.ff} {entry.Level} {entry.Exception?.ToString() ?? entry.Message}\n");
    }
}
