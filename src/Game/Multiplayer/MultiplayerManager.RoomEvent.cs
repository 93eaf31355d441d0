namespace Faceoff.GameCore.Multiplayer;

public sealed partial class MultiplayerManager
{
    /// <summary>
    /// What members of a room can tell each other: each event is one line in <see cref="All"/>, and no other place has to know of it. Only those with a seat
    /// have a say. Accounts are free, so whoever else is in the room has one wish: a seat.
    /// </summary>
    /// <param name="Teller">Who may say it.</param>
    /// <param name="Moment">When it counts.</param>
    /// <param name="Act">What it does. What makes no sense ends with an <see cref="InvalidDataException"/>.</param>
    internal sealed record RoomEvent(RoomEvent.From Teller, RoomEvent.When Moment, Action<EventCall> Act)
    {
        private static readonly Dictionary<EventCode, RoomEvent> All = new()
        {
            // How a room comes to its table.
            [EventCode.AllPlayersConnected] = On(From.MC, When.InTurn, static _ => Room.OnAllPlayersConnected()) with { IsForTeller = true },
            [EventCode.CheckCustomPlayerData] = On(From.Anybody, When.InTurn, static call => HeroApproval.OnAsked(call.senderid)) with { IsForMC = true, IsUrgent = SeatRequests.IsOne, Most = 2 },
            [EventCode.ApprovedCustomPlayerData] = On<int[]>(From.MC, When.InTurn, static (hero, _) => HeroApproval.OnApproved(hero)) with { IsForLateJoiners = true },
            [EventCode.LastPlayerDataWasApproved] = On(From.Seat, When.InTurn, static call => Room.OnLastPlayerDataWasApproved(call.isFromMC)),
            [EventCode.ReadyToStartGame] = On(From.Seat, When.InTurn, static _ => SetUp.IncrementPlayersReadyToStart()) with { IsForMC = true },
            [EventCode.LateJoinerBecameMC] = On(From.MC, When.AtOnce, static _ => Room.OnLateJoinerBecameMC()) with { IsForLateJoiners = true },

            // How everybody plays the same hand.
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

            // What a player does besides moving.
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
        /// Whose word an event is: the master client's, that of whoever has a seat, or anybody's. A seat is one also without chips, in a tournament that its
        /// player only watches, and before the hand in which somebody sits down.
        /// </summary>
        public enum From
        {
            MC,
            Seat,
            Anybody,
        }

        /// <summary>
        /// What an event waits for: nothing, what was told before it, the turn of whoever moves, the card that it belongs to, the first turn of the hand,
        /// its end, or only that something moves no more, as another hand begins. All that was told later waits as well: so for a moment of the hand only the
        /// master client's word does, and a move that is made before the end of the blinds, for which nobody has to tell anything.
        /// </summary>
        public enum When
        {
            AtOnce,
            InTurn,
            OnTurn,
            AfterItsCard,
            AfterBlinds,
            AfterHand,
            NextHand,
        }

        /// <summary>Late joiners, who don't know the table yet, hear it as well.</summary>
        public bool IsForLateJoiners { get; private init; }

        /// <summary>Whoever has said it goes by it as well, once it has come back.</summary>
        public bool IsForTeller { get; private init; }

        /// <summary>What doesn't wait although such events do as a rule.</summary>
        public Predicate<EventCall> IsUrgent { get; private init; } = static call => call.Event.Moment == When.AtOnce;

        /// <summary>Only the master client has to know.</summary>
        public bool IsForMC { get; private init; }

        /// <summary>
        /// How often in five seconds a seat is heard with it: no game asks for more than three moves then. Each answer takes up the master client's line, and
        /// whoever says too much there loses it.
        /// </summary>
        public int Most { get; private init; } = TableEvents.MostWords;

        private static GameController Game => GameController.Instance;

        private static MultiplayerManager Room => Instance;

        private static PlayersRoomConectionManager SetUp => Room.playersRoomConectionManager;

        /// <summary>The entry of a code. One that has none makes no sense.</summary>
        public static RoomEvent Of(EventCode code) => All.GetValueOrDefault(code) ?? On(From.Seat, When.AtOnce, static _ => throw new InvalidDataException());

        private static RoomEvent On(From teller, When moment, Action<EventCall> act) => new(teller, moment, act);

        private static RoomEvent On<T>(From teller, When moment, Action<T, EventCall> act) =>
            new(teller, moment, call => act(call.content is T content ? content : throw new InvalidDataException(), call));

        /// <summary>What a player does at the table. Who has left it, or comes to it with the next hand, does nothing here.</summary>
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
