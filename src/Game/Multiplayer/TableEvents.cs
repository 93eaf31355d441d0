using EventCall = Faceoff.GameCore.Multiplayer.MultiplayerManager.EventCall;
using EventCode = Faceoff.GameCore.Multiplayer.MultiplayerManager.EventCode;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>
/// What others do at the table besides moving. Whatever changes a seat is the business of whoever sits there. How much each of them may do is counted
/// for one stay in a room.
/// </summary>
internal sealed class TableEvents
{
    private const float TimeToShowHoleCards = 2f;

    // Between two moves: more than anybody gets who picks all cards and rolls all dice.
    private const int MostExtraTime = 120;

    private const float TimeToReadBubble = 0.5f;

    private readonly Dictionary<int, double> lastBubbles = [];

    /// <summary>What each member has been given since the last move of his or her own.</summary>
    private readonly Dictionary<int, int> extraTime = [];

    private static MultiplayerManager Room => MultiplayerManager.Instance;

    private static double Now => World.Current.Clock.Time;

    /// <returns>False when the event is none of these, or its content makes no sense.</returns>
    public bool Process(EventCall call)
    {
        if (GameController.Instance.pokerTable is null) return call.Code is EventCode.LevelChanged or EventCode.ShowSpeechBubble;
        // Who has no seat any more has nothing to tell.
        return MultiplayerManager.SeatedPlayer(call.senderid) is not { } sender || ProcessEventOfSeat(call, sender);
    }

    /// <summary>Somebody has made a move, and may take time for the next one.</summary>
    public void OnMove(int actorId) => extraTime.Remove(actorId);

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
                if (sender == game.CurrentPlayer && MayTake(seconds, call.senderid)) seat.turnClock.AddExtraTime(seconds);
                return true;
            case (EventCode.BustedPlayerBoughtMoreChips, int and > 0 and var chips) when chips <= game.Table.tableData.MaxBuyIn:
                // This client may still be playing the hand that has cost the player everything, or have begun the next one without these chips: they
                // count for all clients at the same moment, when none is played.
                MyTween.WaitUntil(game, () => sender.isBusted && game.IsBetweenHands, () =>
                {
                    sender.ChipStack += chips;
                    Room.OnBustedPlayerBoughtMoreChips(sender);
                });
                return true;
            case (EventCode.SwappedActionCards, byte[] { Length: 2 } cards) when Math.Max(cards[0], cards[1]) < sender.actionCards.Count:
                sender.SwapActionCards(cards[0], cards[1]);
                return true;
            case (EventCode.BoughtMoreChipsForNextHand, int and > 0 and var bigBlinds) when bigBlinds <= game.Table.tableData.maxBuyInBigBlinds:
                sender.TopUp.bigBlindsToAddNextHand = bigBlinds;
                return true;
            case (EventCode.IconChanged, int and >= 0 and var icon):
                seat.ChangeIcon(icon);
                return true;
            case (EventCode.LevelChanged, int and >= 0 and var level):
                sender.Level = level;
                seat.UpdateLevel();
                return true;
            case (EventCode.ShowSpeechBubble, byte bubble):
                if (CanRead(call.senderid)) seat.ShowSpeechBubbleWithAnimation(bubble);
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
        if (Now - lastBubbles.GetValueOrDefault(actorId, double.NegativeInfinity) < TimeToReadBubble) return false;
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

    /// <summary>Puts a bot where somebody has left.</summary>
    private bool SeatBot(byte[] content)
    {
        var leaver = BitConverter.ToInt32(content);
        // A new table from the master client may have brought the bot already.
        if (MultiplayerManager.SeatedPlayer(leaver) is not { } player) return true;
        if (ReadPlayer(content[sizeof(int)..], player.localSeatIndex) is not { } bot) return false;
        MultiplayerManager.OnRemotePlayerLeftRoomWillingly(leaver, bot);
        return true;
    }
}
