namespace Faceoff.GameCore.Multiplayer;

public sealed partial class MultiplayerManager
{
    /// <summary>What members of a room can tell each other: each event is one line in <see cref="All"/>, and no other place has to know of it.</summary>
    /// <param name="Teller">Who may say it.</param>
    /// <param name="Moment">When it counts.</param>
    /// <param name="Act">What it does. What makes no sense ends with an <see cref="InvalidDataException"/>.</param>
    internal sealed record RoomEvent(RoomEvent.From Teller, RoomEvent.When Moment, Action<EventCall> Act)
    {
        private static readonly Dictionary<EventCode, RoomEvent> All = new()
        {
            // How a room comes to its table.
            [EventCode.AllPlayersConnected] = On(From.MC, When.InTurn, static _ => Room.OnAllPlayersConnected()) with { IsForTeller = true },
            [EventCode.CheckCustomPlayerData] = On(From.ToMC, When.InTurn, static call => HeroApproval.OnAsked(call.senderid)) with { IsUrgent = HeroApproval.IsFromNewcomer },
            [EventCode.ApprovedCustomPlayerData] = On<int[]>(From.MC, When.InTurn, static (hero, _) => HeroApproval.OnApproved(hero)) with { IsForLateJoiners = true },
            [EventCode.LastPlayerDataWasApproved] = On(From.ToOrFromMC, When.InTurn, static _ => SetUp.OnWaitedForLastPlayerToGetHeroApproved()),
            [EventCode.ReadyToStartGame] = On(From.ToMC, When.InTurn, static _ => SetUp.IncrementPlayersReadyToStart()),
            [EventCode.LateJoinerBecameMC] = On(From.MC, When.AtOnce, static _ => Room.OnLateJoinerBecameMC()) with { IsForLateJoiners = true },

            // How everybody plays the same hand.
            [EventCode.StartMatch] = On<byte[]>(From.MC, When.NextHand, static (table, call) => Room.OnStartMatch(table, call.seed, call.handsPaid)) with { IsForLateJoiners = true },
            [EventCode.GameStateCheck] = On(From.MC, When.InTurn, static call => Room.OnGameStateCheck(call)) with { IsForLateJoiners = true, IsUrgent = IsTableAwaited },
            [EventCode.CurrentPlayerQuickJoiner] = On(From.MC, When.InTurn, static call => Room.OnCurrentPlayerQuickJoiner(call)) with { IsForLateJoiners = true },
            [EventCode.ForceRestoreGameState] = On(From.MC, When.InTurn, static call => Room.RestoreGameStateFromMasterClient(GameState.GetTableStateFromBytes(call.content), call.seed)),
            [EventCode.ValidatePlayerAction] = On<string>(From.SeatToMC, When.InTurn, static (move, call) => TableEvents.AskForMove(move, call.Sender)),
            [EventCode.ApprovedPlayerAction] = On<PlayerActionMessage>(From.MC, When.OnTurn, static (move, _) => Room.Approval.OnApproved(move)),
            [EventCode.RefusedPlayerAction] = On<PlayerActionMessage>(From.MC, When.AtOnce, static (move, _) => Room.Approval.OnRefused(move)),
            [EventCode.MasterClientChanged] = On(From.MC, When.InTurn, static _ => Room.Approval.AskNewMC()),
            [EventCode.TimeUp] = On(From.MC, When.InTurn, static _ => Game.OnTimeUp(Game.Table.CurrentSeatIndex)),
            [EventCode.RemotePlayerLeftRoomWillingly] = On<byte[]>(From.MC, When.AfterBlinds, static (seat, _) => TableEvents.SeatBot(seat)) with { IsUrgent = TableEvents.IsOwnSeat },
            [EventCode.RollCall] = On(From.Anybody, When.AtOnce, static call => Room.RollCall.OnCall(call)) with { IsForLateJoiners = true, IsForTeller = true },
            [EventCode.RollCalled] = On<int[]>(From.MC, When.AfterHand, static (present, _) => Room.RollCall.OnSettled(present)),
            [EventCode.TakingHome] = On<int[]>(From.Anybody, When.AtOnce, static (word, call) => Room.LastWords.Hear(word, call.senderid)) with { IsForLateJoiners = true },
            [EventCode.Kaboom] = On(From.Anybody, When.AtOnce, static _ => Kaboom()),

            // What a player does besides moving.
            [EventCode.AddExtraTime] = On<int>(From.Seat, When.AtOnce, static (seconds, call) => TableEvents.AddExtraTime(seconds, call.Sender)),
            [EventCode.BustedPlayerBoughtMoreChips] = On<int>(From.Seat, When.InTurn, static (chips, call) => TableEvents.BuyBack(chips, call.Sender)),
            [EventCode.BoughtMoreChipsForNextHand] = On<int>(From.Seat, When.InTurn, static (bigBlinds, call) => TableEvents.TopUp(bigBlinds, call.Sender)),
            [EventCode.SwappedActionCards] = On<byte[]>(From.Seat, When.InTurn, static (cards, call) => TableEvents.SwapCards(cards, call.Sender)),
            [EventCode.FortuneTellerSelectedCards] = On<int[][]>(From.Seat, When.AfterItsCard, static (cards, call) => TableEvents.ChooseCards(cards, call)),
            [EventCode.IconChanged] = On<int>(From.Seat, When.InTurn, static (icon, call) => TableEvents.ChangeIcon(icon, call.Sender)),
            [EventCode.LevelChanged] = On<int>(From.Seat, When.InTurn, static (level, call) => TableEvents.ChangeLevel(level, call.Sender)),
            [EventCode.ShowSpeechBubble] = On<byte>(From.Seat, When.AtOnce, static (bubble, call) => Room.tableEvents.Say(bubble, call.Sender)),
            [EventCode.ShowHoleCardsWhenEveryoneElseFolded] = On(From.Seat, When.AfterHand, static call => TableEvents.ShowHoleCards(call.Sender)),
            [EventCode.StartWatching] = On(From.Seat, When.InTurn, static call => Game.HideAvatarAtSeatIndex(call.Sender.localSeatIndex)),
            [EventCode.WinchesterCrosshairPositionUpdate] = On(From.Anybody, When.AtOnce, static _ => { }),
            [EventCode.DebugIncrementHeroAbility] = On<byte[]>(From.Seat, When.InTurn, static (hero, call) => TableEvents.ChargeHero(hero, call.Sender)),
        };

        /// <summary>Whose word an event is: anybody's, the master client's, that of a seat at the table. Some are only for the master client to hear.</summary>
        public enum From
        {
            Anybody,
            ToMC,
            ToOrFromMC,
            Seat,
            SeatToMC,
            MC,
        }

        /// <summary>
        /// What an event waits for: nothing, what was told before it, the turn of whoever moves, the card that it belongs to, the first turn of the hand,
        /// its end, or only that something moves no more, as another hand begins.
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

        /// <summary>The master client has to answer it.</summary>
        public bool IsQuestion => Teller is From.ToMC or From.SeatToMC;

        private static GameController Game => GameController.Instance;

        private static MultiplayerManager Room => Instance;

        private static PlayersRoomConectionManager SetUp => Room.playersRoomConectionManager;

        /// <summary>The entry of a code. One that has none makes no sense.</summary>
        public static RoomEvent Of(EventCode code) => All.GetValueOrDefault(code) ?? On(From.Anybody, When.AtOnce, static _ => throw new InvalidDataException());

        /// <summary>Whether this client is to hear it from its teller. To everybody else it means nothing.</summary>
        /// <param name="isLed">By this client.</param>
        /// <param name="isSeated">The teller has a seat.</param>
        public bool Concerns(EventCall call, bool isLed, bool isSeated) => Teller switch
        {
            From.ToMC => isLed,
            From.ToOrFromMC => isLed || call.isFromMC,
            From.Seat => isSeated,
            From.SeatToMC => isLed && isSeated,
            _ => true,
        };

        private static RoomEvent On(From teller, When moment, Action<EventCall> act) => new(teller, moment, act);

        private static RoomEvent On<T>(From teller, When moment, Action<T, EventCall> act) =>
            new(teller, moment, call => act(call.content is T content ? content : throw new InvalidDataException(), call));

        private static bool IsTableAwaited(EventCall call) => Room.gameStateManager.IsWaitingForForcedGameState;
    }
}
