namespace Faceoff.GameCore.Multiplayer;

public sealed partial class MultiplayerManager
{
    /// <summary>
    /// A kind of room event: who may send it, when it is processed, and what it does. Each kind is one line in <see cref="All"/>. Members without a seat can
    /// only ask for one: otherwise anybody with a free account could disturb a table.
    /// </summary>
    /// <param name="Teller">The members who may send the event.</param>
    /// <param name="Moment">The point of the hand at which the event is processed.</param>
    /// <param name="Act">Processes the event. Throws an <see cref="InvalidDataException"/> if its content is invalid.</param>
    internal sealed record RoomEvent(RoomEvent.From Teller, RoomEvent.When Moment, Action<EventCall> Act)
    {
        private static readonly Dictionary<EventCode, RoomEvent> All = new()
        {
            // Events that set up the table of a new room.
            [EventCode.AllPlayersConnected] = On(From.MC, When.InTurn, static _ => Room.OnAllPlayersConnected()) with { IsForTeller = true },
            [EventCode.CheckCustomPlayerData] = On(From.Anybody, When.InTurn, static call => HeroApproval.OnAsked(call.senderid)) with { IsForMC = true, IsUrgent = SeatRequests.IsOne, Most = 2 },
            [EventCode.ApprovedCustomPlayerData] = On<int[]>(From.MC, When.InTurn, static (hero, _) => HeroApproval.OnApproved(hero)) with { IsForLateJoiners = true },
            [EventCode.LastPlayerDataWasApproved] = On(From.Seat, When.InTurn, static call => Room.OnLastPlayerDataWasApproved(call.isFromMC)),
            [EventCode.ReadyToStartGame] = On(From.Seat, When.InTurn, static _ => SetUp.IncrementPlayersReadyToStart()) with { IsForMC = true },
            [EventCode.LateJoinerBecameMC] = On(From.MC, When.AtOnce, static _ => Room.OnLateJoinerBecameMC()) with { IsForLateJoiners = true },

            // Events that keep the hand the same on all clients.
            [EventCode.StartMatch] = On<byte[]>(From.MC, When.NextHand, static (table, call) => Room.OnStartMatch(table, call)) with { IsForLateJoiners = true },
            [EventCode.GameStateCheck] = On(From.MC, When.InTurn, static call => Room.OnGameStateCheck(call)) with { IsForLateJoiners = true, IsUrgent = IsTableAwaited },
            [EventCode.CurrentPlayerQuickJoiner] = On<IReadOnlyDictionary<string, object?>>(From.MC, When.InTurn, static (check, call) => Room.OnCurrentPlayerQuickJoiner(check, call)) with { IsForLateJoiners = true },
            [EventCode.ForceRestoreGameState] = On(From.MC, When.InTurn, static call => Room.RestoreGameStateFromMasterClient(GameState.GetTableStateFromBytes(call.content), call.seed)),
            [EventCode.ValidatePlayerAction] = OfPlayer<string>(When.AfterBlinds, TableEvents.AskForMove) with { IsForMC = true, Most = 8 },
            [EventCode.ApprovedPlayerAction] = On<PlayerActionMessage>(From.MC, When.OnTurn, static (move, _) => Room.Approval.OnApproved(move)),
            [EventCode.RefusedPlayerAction] = On<PlayerActionMessage>(From.MC, When.AtOnce, static (move, _) => Room.Approval.OnRefused(move)),
            [EventCode.MasterClientChanged] = On(From.MC, When.InTurn, static _ => Room.Approval.AskNewMC()),
            [EventCode.TimeUp] = On(From.MC, When.InTurn, static _ => Game.OnTimeUp(Game.Table.CurrentSeatIndex)),
            [EventCode.RemotePlayerLeftRoomWillingly] = On<byte[]>(From.MC, When.AfterBlinds, static (seat, _) => TableEvents.SeatBot(seat)) with { IsUrgent = TableEvents.IsOwnSeat },
            [EventCode.RollCall] = On(From.Seat, When.AtOnce, static call => Room.RollCall.OnCall(call)) with { IsForLateJoiners = true, IsForTeller = true },
            [EventCode.RollCalled] = On<int[]>(From.MC, When.AfterHand, static (present, _) => Room.RollCall.OnSettled(present)),
            [EventCode.TakingHome] = On<int[]>(From.Seat, When.AtOnce, static (word, call) => Room.LastWords.Hear(word, call.senderid)) with { IsForLateJoiners = true },
            [EventCode.Kaboom] = On(From.Seat, When.AtOnce, static _ => Kaboom()),

            // Events for what players do besides moves.
            [EventCode.AddExtraTime] = OfPlayer<int>(When.AtOnce, TableEvents.AddExtraTime),
            [EventCode.BustedPlayerBoughtMoreChips] = OfPlayer<int>(When.InTurn, TableEvents.BuyBack),
            [EventCode.BoughtMoreChipsForNextHand] = OfPlayer<int>(When.InTurn, TableEvents.TopUp),
            [EventCode.SwappedActionCards] = OfPlayer<byte[]>(When.InTurn, TableEvents.SwapCards),
            [EventCode.FortuneTellerSelectedCards] = On<int[][]>(From.Seat, When.AfterItsCard, static (cards, call) => TableEvents.ChooseCards(cards, call)),
            [EventCode.IconChanged] = OfPlayer<int>(When.InTurn, TableEvents.ChangeIcon),
            [EventCode.LevelChanged] = OfPlayer<int>(When.InTurn, TableEvents.ChangeLevel),
            [EventCode.ShowSpeechBubble] = OfPlayer<byte>(When.AtOnce, static (bubble, player) => Room.tableEvents.Say(bubble, player)),
            [EventCode.ShowHoleCardsWhenEveryoneElseFolded] = OfPlayer(When.InTurn, TableEvents.ShowHoleCards),
            [EventCode.StartWatching] = OfPlayer(When.InTurn, static player => Game.HideAvatarAtSeatIndex(player.localSeatIndex)),
            [EventCode.WinchesterCrosshairPositionUpdate] = On(From.Seat, When.AtOnce, static _ => { }),
            [EventCode.DebugIncrementHeroAbility] = OfPlayer<byte[]>(When.InTurn, TableEvents.ChargeHero),
        };

        /// <summary>
        /// Who may send an event: only the master client, all members with a seat, or all members. Players who are out of a tournament keep their seats while
        /// they watch. A late joiner has a seat as soon as it is reserved for the next hand.
        /// </summary>
        public enum From
        {
            MC,
            Seat,
            Anybody,
        }

        /// <summary>
        /// When an event is processed. A waiting event holds up all later ones, so it must not depend on a later event. Only an event with
        /// <see cref="When.AfterItsCard"/> lets later events pass.
        /// </summary>
        public enum When
        {
            AtOnce,

            /// <summary>The event is processed after all earlier ones.</summary>
            InTurn,

            /// <summary>The event is a move. It is processed when its player is on turn.</summary>
            OnTurn,

            /// <summary>The event is a player's choice for an action card. It is processed after that card was played.</summary>
            AfterItsCard,

            /// <summary>The event is processed as soon as the blinds are paid.</summary>
            AfterBlinds,

            /// <summary>The event is processed after the last move of the hand.</summary>
            AfterHand,

            /// <summary>The event starts the next hand. It is processed as soon as no action card acts any more.</summary>
            NextHand,
        }

        /// <summary>Whether late joiners, who don't have the table yet, process the event as well.</summary>
        public bool IsForLateJoiners { get; private init; }

        /// <summary>Whether the sender processes the event, too, when the service echoes it.</summary>
        public bool IsForTeller { get; private init; }

        /// <summary>Whether an event is processed at once, even if others are queued.</summary>
        public Predicate<EventCall> IsUrgent { get; private init; } = static call => call.Event.Moment == When.AtOnce;

        /// <summary>Whether only the master client processes the event.</summary>
        public bool IsForMC { get; private init; }

        /// <summary>
        /// The most events of this kind from one seat in five seconds. Requests to the master client have a low limit: it must answer them, and the service
        /// disconnects clients that send too much.
        /// </summary>
        public int Most { get; private init; } = TableEvents.MostWords;

        private static GameController Game => GameController.Instance;

        private static MultiplayerManager Room => Instance;

        private static PlayersRoomConectionManager SetUp => Room.playersRoomConectionManager;

        /// <summary>Returns the kind of event with this code; processing an unknown one fails.</summary>
        public static RoomEvent Of(EventCode code) => All.GetValueOrDefault(code) ?? On(From.Seat, When.AtOnce, static _ => throw new InvalidDataException());

        private static RoomEvent On(From teller, When moment, Action<EventCall> act) => new(teller, moment, act);

        private static RoomEvent On<T>(From teller, When moment, Action<T, EventCall> act) =>
            new(teller, moment, call => act(call.content is T content ? content : throw new InvalidDataException(), call));

        /// <summary>Creates a kind of event that acts on the sender's player, and does nothing if the sender is not at the table.</summary>
        private static RoomEvent OfPlayer(When moment, Action<Player> act) => On(From.Seat, moment, call =>
        {
            if (call.Sender is { } player) act(player);
        });

        private static RoomEvent OfPlayer<T>(When moment, Action<T, Player> act) => On<T>(From.Seat, moment, (content, call) =>
        {
            if (call.Sender is { } player) act(content, player);
        });

        private static bool IsTableAwaited(EventCall call) => Room.gameStateManager.IsWaitingForForcedGameState;
    }
}
