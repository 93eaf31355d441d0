using Faceoff.Online.Protocol.Rooms;
using Faceoff.Utils.EnumHelpers;

namespace Faceoff.GameCore.Multiplayer;

/// <content>What others do at the table besides moving. Whatever changes a seat is the business of whoever sits there.</content>
public sealed partial class MultiplayerManager
{
    private const float TimeToShowHoleCards = 2f;

    // Between two moves: more than anybody gets who picks all cards and rolls all dice.
    private const int MostExtraTime = 120;

    private const float TimeToReadBubble = 0.5f;

    private readonly Dictionary<int, double> lastBubbles = [];

    /// <summary>What each member has been given since the last move of his or her own.</summary>
    private readonly Dictionary<int, int> extraTime = [];

    /// <returns>False when the event is none of these, or its content makes no sense.</returns>
    private bool ProcessTableEvent(EventCall call)
    {
        switch (call.Code, call.content)
        {
            case (EventCode.CheckCustomPlayerData, _):
                if (IsMasterClient && PlayerWithActorId(call.senderid) is { } newcomer) ApproveCustomPlayerData(newcomer);
                return true;
            case (EventCode.ApprovedCustomPlayerData, int[] { Length: 3 } approved):
                OnApprovedCustomPlayerData(approved[0], (byte)approved[1], approved[2]);
                return true;
            case (EventCode.LevelChanged, int) when GameController.Instance.pokerTable is null:
                return true;
        }

        if (GameController.Instance.pokerTable is null) return false;
        // Who has no seat any more has nothing to tell.
        return SeatedPlayer(call.senderid) is not { } sender || ProcessEventOfSeat(call, sender);
    }

    private bool ProcessEventOfSeat(EventCall call, Player sender)
    {
        var game = GameController.Instance;
        var seat = game.avatars[sender.localSeatIndex];
        switch (call.Code, call.content)
        {
            case (EventCode.RemotePlayerLeftRoomWillingly, byte[] { Length: > sizeof(int) } bytes):
                return SeatBot(bytes);
            case (EventCode.AddExtraTime, int and > 0 and <= MostExtraTime and var seconds):
                // It may arrive when the turn is over, and is no business of whoever has it next.
                if (sender == game.CurrentPlayer && MayTake(seconds, call.senderid)) seat.AddExtraTime(seconds);
                return true;
            case (EventCode.BustedPlayerBoughtMoreChips, int and > 0 and var chips) when chips <= game.Table.tableData.MaxBuyIn:
                // This client may still be playing the hand that has cost the player everything, or have begun the next one without these chips: they
                // count for all clients at the same moment, when none is played.
                MyTween.WaitUntil(game, () => sender.isBusted && game.IsBetweenHands, () =>
                {
                    sender.ChipStack += chips;
                    OnBustedPlayerBoughtMoreChips(sender);
                });
                return true;
            case (EventCode.SwappedActionCards, byte[] { Length: 2 } cards) when Math.Max(cards[0], cards[1]) < sender.actionCards.Count:
                sender.SwapActionCards(cards[0], cards[1]);
                return true;
            case (EventCode.BoughtMoreChipsForNextHand, int and > 0 and var bigBlinds) when bigBlinds <= game.Table.tableData.maxBuyInBigBlinds:
                sender.bigBlindsToAddNextHand = bigBlinds;
                return true;
            case (EventCode.IconChanged, int and >= 0 and var icon):
                seat.ChangeIcon(icon);
                return true;
            case (EventCode.LevelChanged, int and >= 0 and var level):
                sender.Level = level;
                seat.UpdateLevel();
                return true;
            case (EventCode.ShowSpeechBubble, byte bubble):
                seat.ShowSpeechBubbleWithAnimation(bubble);
                return true;
            case (EventCode.ShowHoleCardsWhenEveryoneElseFolded, _):
                GameController.ShowPlayersHoleCards(sender);
                game.waitTimeToShowHoleCardsToOthers = TimeToShowHoleCards;
                return true;
            case (EventCode.FortuneTellerSelectedCards, int[][] cards) when Array.TrueForAll(cards, static card => card.Length == 2):
                // Nobody chooses for others, but the master client for bots.
                if (sender == game.CurrentPlayer || (call.isFromMC && game.CurrentPlayer!.IsBot)) NotificationCenter.Post(NotificationType.FortuneTellerSelectedCards, cards);
                return true;
            case (EventCode.StartWatching, _):
                game.HideAvatarAtSeatIndex(sender.localSeatIndex);
                return true;
            case (EventCode.TimeUp, _):
                game.OnTimeUp(game.CurrentPlayer!.localSeatIndex);
                return true;
            // A developers' tool: in any other game it would be cheating.
            case (EventCode.DebugIncrementHeroAbility, byte[] bytes) when DeveloperTools.IsArmed:
                return ReadPlayer(bytes, sender.localSeatIndex) is { } player && Post(NotificationType.DebugIncrementHeroPower, player);
            default:
                return false;
        }
    }

    /// <summary>Extra time is for those who do something. Whoever lets it pass has none in the next turn, or each of them would last for minutes.</summary>
    private bool MayTake(int seconds, int actorId)
    {
        var taken = extraTime.GetValueOrDefault(actorId) + seconds;
        if (taken > MostExtraTime) return false;
        extraTime[actorId] = taken;
        return true;
    }

    /// <summary>Whether the member's last speech bubble has been there long enough for another.</summary>
    private bool CanRead(int actorId)
    {
        if (SeatedPlayer(actorId) is null || Now - lastBubbles.GetValueOrDefault(actorId, double.NegativeInfinity) < TimeToReadBubble) return false;
        lastBubbles[actorId] = Now;
        return true;
    }

    private static bool Post(NotificationType type, object data)
    {
        NotificationCenter.Post(type, data);
        return true;
    }

    private static Player? ReadPlayer(byte[] bytes, int seat)
    {
        try
        {
            return Player.Deserialize(bytes, GameController.Instance.Table, seat);
        }
        catch (Exception exception) when (StateReader.IsRefusal(exception))
        {
            return null;
        }
    }

    /// <summary>The master client has given up on the local player.</summary>
    private bool TakesOwnSeat(EventCall call) =>
        call is { Code: EventCode.RemotePlayerLeftRoomWillingly, content: byte[] { Length: > sizeof(int) } bytes } && BitConverter.ToInt32(bytes) == LocalActorId;

    /// <summary>Puts a bot where somebody has left.</summary>
    private bool SeatBot(byte[] content)
    {
        var leaver = BitConverter.ToInt32(content);
        // A new table from the master client may have brought the bot already.
        if (SeatedPlayer(leaver) is not { } player) return true;
        if (ReadPlayer(content[sizeof(int)..], player.localSeatIndex) is not { } bot) return false;
        OnRemotePlayerLeftRoomWillingly(leaver, bot);
        return true;
    }

    private void ApproveCustomPlayerData(RoomPlayer player)
    {
        var game = GameController.Instance;
        var isLateJoin = isGameStarted && SeatedPlayer(player.ActorNumber) is null && player.Properties.GetValueOrDefault(EnumSub.player.quickJoiner) is not true;
        ApproveByMC(player, isLateJoin);
        if (isLateJoin)
        {
            // So that the next hand, with a seat for the newcomer, comes soon.
            foreach (var bot in game.Table.GetAiPlayers()) bot.FoldingAtNextOpportunity = true;
        }

        if (game.pokerTable is not null && game.CurrentPlayerActorId == player.ActorNumber)
        {
            gameStateManager.SendGameStateCheck(isForcedRestore: false, player.ActorNumber);
        }
    }

    private void OnApprovedCustomPlayerData(int actorId, byte hero, int cardBack)
    {
        if (isGameStarted || actorId != LocalActorId || playersRoomConectionManager.CurrentState != TableState.WaitingForLocalPlayerCustomData) return;
        // Who comes while the game is about to begin learns only now whether there is still a seat.
        Connection.isLateJoin = CheckIfLatePlayer(actorId);
        SetOwnProperties(hero, cardBack);
        playersRoomConectionManager.ApprovedPlayerCustomData(hero);
        if (!Connection.isLateJoin) playersRoomConectionManager.CheckIfLastPlayer(hero);
        // A tournament has no seats for latecomers.
        else if (MenuManager.Instance.currentTableData!.type == TableType.SitAndGo) LookForAnotherRoom();
    }
}
