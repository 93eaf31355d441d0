/*
 * Runs a whole game on a simulated machine and clock, and plays it through the same messages that
 * a player's clicks would send. Step is the heart: it moves the world on, records what the table
 * looks like, then sets the player's behaviour and answers an open dialog. Look turns the state of
 * the table into a TableSight, both at the end of a step and, through WatchPot, in the middle of
 * one when the pot is paid. Follow and Bring only store wishes that later steps and dialogs use.
 * The game keeps its state in static members, so the constructor resets notifications first, and
 * Dispose must take the log handler away before the copy is returned.
 */
using Faceoff.Engine.Device;
using Faceoff.Game.Clients;
using Faceoff.Game.Player;
using Faceoff.GameCore.Assets;
using Faceoff.GameCore.Tests.Backend;
using Faceoff.Online.Local;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.Game.Bank;

/// <summary>A complete game without a window, played by the program. Each guest has its own copy of the game's assemblies.</summary>
public sealed class Guest : IGuest
{
    /// <summary>
    /// In seconds of the world's clock. A dialog has to stand open this long before it is answered,
    /// and the time starts anew after each answer.
    /// </summary>
    private const double TimeToAnswer = 1;

    /// <summary>Action cards that take chips, give back bets, or make somebody bet.</summary>
    private static readonly CardType[] Robbers =
        [CardType.Snatch, CardType.FairPlay, CardType.GatlingGun, CardType.TarantulaJuice, CardType.GiddyUp, CardType.CutDirt, CardType.Taunt, CardType.Persuader, CardType.BearTrap];

    private readonly string name;
    private readonly World world;
    private readonly AccountLine line;
    /// <summary>
    /// Handed to the account line and read back by Unanswered, so that requests still open here can
    /// be given to a later guest.
    /// </summary>
    private readonly List<AccountLine.Pending> stored;
    private readonly RoomClient rooms;
    private readonly RandomPlayer player;
    /// <summary>
    /// The stack of each seat at the end of the last step, by actor. NoteCards compares against it.
    /// </summary>
    private readonly Dictionary<int, int> stacks = [];
    /// <summary>
    /// What was seen in the current step only, oldest first. There can be several entries when the
    /// pot was paid, and the last one is the present state.
    /// </summary>
    private readonly List<TableSight> seen = [];
    /// <summary>
    /// The number of the current hand and the random seed it began with.
    /// </summary>
    private (int Number, int Deal) hand;
    private Plan plan;
    /// <summary>
    /// The part of the buy-in slider to use, from 0 to 1, or null for a random one.
    /// </summary>
    private float? share;
    private double readsUntil;
    /// <summary>
    /// A running total that is never set back, so only the difference between two sights tells what
    /// cards have moved in between.
    /// </summary>
    private int movedByCards;
    private bool isCardActing;

    public Guest(string name, string folder, LocalService service, IRoomNetwork network, int seed, (AccountRequest Request, string User)[] unanswered)
    {
        this.name = name;
        // Another guest may have used this copy of the game before.
        NotificationCenter.Reset_USE_ONLY_FOR_UNIT_TESTS();
        var machine = new Machine { DataFolder = folder, Language = "English", Arguments = ["game"] };
        machine.Screen.PixelScale = 0f;
        world = new World(machine) { Random = new SeededRandom(seed) };
        // The game must start with the time of the service, as both run on simulated time.
        world.Clock.UtcNow = service.Clock.GetUtcNow().UtcDateTime;
        GameAssets.AddTo(world.Resources);
        ZoreCopyAndRun.AreTutorialsSkipped = true;
        stored = [.. unanswered.Select(static open => new AccountLine.Pending(open.Request, open.User, null, 0))];
        line = new AccountLine(service.Accounts, name, stored) { Delay = 0.1 };
        rooms = new RoomClient(network, service.Clock);
        OnlineServices.Instance.Connect(new("http://127.0.0.1"), line, network, service);
        NotificationCenter.AddListener(OnLeaving, NotificationType.PlayerLeavingTable);
        NotificationCenter.AddListener(WatchPot, NotificationType.RakedChips);
        NotificationCenter.AddListener(WatchPot, NotificationType.PlayerCollectedMoneyFromPot);
        Log.Written += Note;
        player = new RandomPlayer();
        // The game opens last, when the line, the rooms and the listeners are in place.
        SplashScene.Open(world);
    }

    public string? Account => PlayerData.LoggedInUser;

    public TableSight? Table => seen is [.., var now] ? now : null;

    public IReadOnlyList<TableSight> Seen => seen;

    public IEnumerable<Guid> Requests => line.Sent.Select(static request => request.Id);

    public bool HasLostTable { get; private set; }

    /// <summary>
    /// A game at home has also left its room, shows no dialog and has no account request under way,
    /// so it is ready to be sent to a table.
    /// </summary>
    public bool IsAtHome => !MenuManager.isSplashScreen && MenuManager.IsInMainMenu && !rooms.IsConnected && Dialog.CurrentDialog is null && line.IsIdle;

    public (AccountRequest Request, string User)[] Unanswered => [.. stored.Select(static open => (open.Request, open.User))];

    public bool HasLine
    {
        set => line.IsUp = value;
    }

    public void Step(double seconds)
    {
        // Must come before the world moves on, as WatchPot adds to the list during the step.
        seen.Clear();
        world.Step(seconds);
        // Must come before the sight below is added: an entry in the list at this point means that
        // the pot was paid in this step. The total also has to be up to date when Look copies it.
        NoteCards();
        if (Look() is { } now) seen.Add(now);
        else seen.Clear();
        // Wait for web requests, which take real time. The simulated evening could otherwise end before the first answer.
        SpinWait.SpinUntil(static () => !WebRequest.IsAnyUnderWay);
        // Use a room client with the simulated clock, as the game's own room client waits in real time.
        if (MultiplayerManager.InstanceIfAny is { } room && room.Client != rooms) room.Client = rooms;
        world.Find<SplashScreen>()?.Close();
        // Go all-in in tournaments, which would otherwise last for an hour.
        Play(Table is { Fee: > 0 } ? Plan.AllIn : plan);
        // A dialog that is closing ignores clicks.
        if (Dialog.CurrentDialog is not { ClosedByPlayer: false } dialog) readsUntil = world.Clock.RealTime + TimeToAnswer;
        else if (world.Clock.RealTime >= readsUntil) Answer(dialog);
    }

    public void GoToTable(int number)
    {
        // The random number is drawn only with this plan, so other plans don't disturb the
        // sequence of the seed. In half of the cases the deck is filled with the nine robbers in
        // turn, starting over with the first at the tenth place.
        if (plan == Plan.Anything && world.Random.Next(2) == 0)
        {
            PlayerData.customCardsDeck.Clear();
            for (var i = 0; i < GameConstants.MAXIMUM_ACTION_CARDS_IN_CUSTOM_DECK; i++) PlayerData.customCardsDeck.Add((byte)Robbers[i % Robbers.Length]);
        }

        NotificationCenter.Post(NotificationType.SelectedTable, number);
    }

    public void Follow(Plan plan) => this.plan = plan;

    public void Bring(float share, bool isRider)
    {
        this.share = share;
        PlayerData.FavoriteHero = (byte)(isRider ? Hero.Hero : Hero.Cowgirl);
        var ride = HeroAbilityData.Get(Hero.Hero);
        (ride.handsToRecharge, ride.shots, ride.canBeUsedInPreflop) = (0, 0, true);
    }

    /// <summary>
    /// Does nothing while the button is disabled, so the guest may still be at the table
    /// afterwards.
    /// </summary>
    public void Leave()
    {
        if (GameController.Instance.leaveTableButton.Enabled) GameController.Instance.OnLeaveButtonClickedMsg();
    }

    public void Die() => line.IsDead = true;

    public void Dispose()
    {
        // The log handler stays until the game has quit, so that its last lines are still noted.
        // After that, the copy may serve another guest, whose lines don't belong in this log.
        world.Quit();
        Log.Written -= Note;
        GameContext.Return(this);
    }

    private void Play(Plan plan)
    {
        // Asks the field, not the parameter of the same name. A guest with the plan Anything thus
        // still plays cards in a tournament, where Step passes AllIn instead.
        player.PlaysCards = this.plan == Plan.Anything;
        player.AlwaysRaises = plan == Plan.AllIn;
        player.NeverRaises = plan is not Plan.Anything and not Plan.AllIn;
        player.AlwaysFolds = plan is Plan.Fold or Plan.RideOff;
        player.AlwaysUsesAbility = plan == Plan.RideOff;
        player.NeverFolds = plan is Plan.Call or Plan.AllIn;
    }

    private void OnLeaving(Notification note)
    {
        // Others leaving the table are ignored. For the guest itself, this keeps whether the
        // network forced it out or it went by its own will.
        if ((int)note.data! == GameController.Instance.LocalPlayer.ActorId) HasLostTable = ConnectivityPollManager.isDisconnectionForcedByNetwork;
    }

    /// <summary>Records the table when the pot is paid. At the end of the frame, it could be too late to see the last bet.</summary>
    private void WatchPot(Notification note) => seen.Add(Look()!);

    private TableSight? Look()
    {
        if (GameController.InstanceIfAny is not { pokerTable: { } table } game || rooms.Room is not { } room)
        {
            // Forgetting the number makes the next table read its seed anew, even if it happens to
            // be at the same hand as the last one.
            hand = default;
            return null;
        }

        // Read the random seed only at the start of the hand, as each later move has a seed of its own.
        if (hand.Number != game.NumMatches) hand = (game.NumMatches, RandomSingleton.Instance.CurrentSeed);
        var (data, pot) = (table.tableData, table.getPot());
        // Nobody can bet any more: the hand is over, only one player is left in it, or the betting
        // has ended.
        var isDecided = game.IsBetweenHands || table.IsUncontested || table.IsBettingOver;
        // While hands are compared, the chips of the pot already count as the winners'.
        var isWon = game.Payout.Winnings is not null;
        var prizes = table.ToDictionary(static player => player, player => isWon ? game.Payout.WinningsOf(player) : 0);
        // Chips are moved between the figures but never counted twice. With a stack of 950 and an
        // ante of 10 still to come, the sight shows a stack of 940 and a bet of 10. Once the pot
        // is won, pot and bets are 0 and the prizes are in the stacks; if 100 were paid in and the
        // prizes make 95, the rake is 5. The figure after the amount paid in is the part that
        // doesn't belong to anybody still seated.
        return new(
            room.Name, data.tableNumber, data.sitAndGoBuyin, data.sitAndGoFirstPrize + data.sitAndGoSecondPrize, hand.Number, hand.Deal, table.moveCount, game.LocalPlayer.ActorId,
            isWon ? 0 : pot.Amount, pot.AmountPaidIn, pot.AmountPaidIn - table.Sum(static player => player.ChipsInPot), isWon ? pot.AmountPaidIn - prizes.Values.Sum() : pot.Raked, isDecided,
            table.ToDictionary(static player => player.ActorId, player => player.ChipStack - BetToCome(player) + prizes[player]),
            table.ToDictionary(static player => player.ActorId, player => isWon ? 0 : player.ChipsInPot + BetToCome(player)),
            table.ToDictionary(static player => player.ActorId, player => isWon ? 0 : player.amountStolenInPot),
            table.ToDictionary(static player => player.ActorId, static player => player.TopUp.LastAdded), table.Where(static player => player.IsInHand).Select(static player => player.ActorId).ToHashSet(), isWon, movedByCards);

        // Ante and blind count as soon as the hand has begun. A bet counts before its approval, which may come after the player has left.
        int BetToCome(Holdem.Player player) => Math.Min(player.ChipStack, player.localSeatIndex == 0 ? game.EntryFeeToCome + MultiplayerManager.Instance.Approval.ChipsToCome
            : !game.IsBetweenHands && table.IsBeforeFirstDecision ? table.GetEntryFeeToCome(player) : 0);
    }

    private void NoteCards()
    {
        // A card that stopped acting during this step may still have moved chips in it, so the
        // state before the step counts as well.
        var wasCardActing = isCardActing;
        isCardActing = GameController.IsCardOrAbilityActing;
        var (taken, given) = (0, 0);
        foreach (var seat in GameController.InstanceIfAny?.pokerTable?.GetPlayers() ?? [])
        {
            // A seat seen for the first time is compared with itself, which gives no change.
            var change = seat.ChipStack - stacks.GetValueOrDefault(seat.ActorId, seat.ChipStack);
            // Kept up to date without a card too. Otherwise, ordinary bets made earlier would be
            // counted with the next card.
            stacks[seat.ActorId] = seat.ChipStack;
            taken -= Math.Min(0, change);
            given += Math.Max(0, change);
        }

        var isPotPaid = seen.Count > 0;
        // Takes the larger sum, not both: 30 chips that go from one stack to another are 30 taken
        // and 30 given, but only 30 moved. Steps in which the pot was paid are left out, as
        // winnings would look like chips given by a card.
        if ((wasCardActing || isCardActing) && !isPotPaid) movedByCards += Math.Max(taken, given);
    }

    private void Answer(Dialog dialog)
    {
        // Set before the click, as the answer may open another dialog, which then gets its full
        // time.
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
        offer.slider.Value = share ?? world.Random.NextSingle();
        // Setting the value doesn't replace this message. It has to come between the new value and
        // the purchase.
        offer.OnSliderChangedMsg();
        offer.OnBuyButtonMsg();
        // Asked after the purchase: a dialog for a busted player that is still offering chips is
        // answered by leaving the table, and others are just closed.
        if (offer is CashGameBustedBuyInDialog { IsOffering: true } last) last.OnLeaveTableButtonMsg();
        else offer.OnCloseButtonMsg();
    }

    private void Note(LogLine entry)
    {
        // Writes only if the variable names a folder. Each guest has a file of its own, with
        // simulated times, and an exception takes the place of the message.
        if (Environment.GetEnvironmentVariable("FACEOFF_LOG") is { } logs)
            File.AppendAllText(Path.Combine(logs, name + ".log"), $"{world.Clock.UtcNow:HH:mm:ss.ff} {entry.Level} {entry.Exception?.ToString() ?? entry.Message}\n");
    }
}
