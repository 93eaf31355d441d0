using System.Runtime.InteropServices;
using EventCall = Faceoff.GameCore.Multiplayer.MultiplayerManager.EventCall;
using EventCode = Faceoff.GameCore.Multiplayer.MultiplayerManager.EventCode;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>Processes the room events of players at the table, and limits how many each player can send. Each stay in a room begins with new limits.</summary>
internal sealed class TableEvents
{
    /// <summary>The most characters in a move's command.</summary>
    public const int LongestMove = 40;

    /// <summary>
    /// The most events accepted from one seat in five seconds. An honest game usually sends far fewer, but after a connection fault many arrive at once.
    /// </summary>
    public const int MostWords = 30;

    private const float TimeToShowHoleCards = 2f;

    private const float TimeToReadBubble = 0.5f;

    private readonly Dictionary<int, double> lastBubbles = [];

    /// <summary>The rate limits of each seat, by kind of event; null for all kinds together.</summary>
    private readonly Dictionary<(int ActorId, EventCode? Event), Allowance> words = [];

    private static GameController Game => GameController.Instance;

    private static MultiplayerManager Room => MultiplayerManager.Instance;

    private static double Now => World.Current.Clock.Time;

    /// <summary>Returns whether an event is within its sender's rate limits. Without limits, one player could hold up the events of the others.</summary>
    public bool Hears(EventCall call)
    {
        // Don't count requests to another master client towards `Most`: players may send the same requests again if this client takes over.
        return Take(null, MostWords) && (call.IsForOtherMC || Take(call.Code, call.Event.Most));

        bool Take(EventCode? code, int most) => (CollectionsMarshal.GetValueRefOrAddDefault(words, (call.senderid, code), out _) ??= new()).Take(most);
    }

    /// <summary>Called on the master client when a player asks to make a move. Approves or refuses the move.</summary>
    public static void AskForMove(string move, Player player)
    {
        Require(move.Length <= LongestMove);
        Room.StartRoutine(Room.Approval.ValidatePlayerActionCoroutine(move, player.ActorId));
    }

    public static void AddExtraTime(int seconds, Player player)
    {
        Require(seconds is > 0 and <= GameConstants.DEFAULT_EXTRA_TIME);
        player.Avatar.turnClock.Ask(seconds);
    }

    /// <summary>Shows a speech bubble, if the player's last one has been there long enough to be read.</summary>
    public void Say(byte bubble, Player player)
    {
        if (Now - lastBubbles.GetValueOrDefault(player.ActorId, double.NegativeInfinity) < TimeToReadBubble) return;
        lastBubbles[player.ActorId] = Now;
        player.Avatar.ShowSpeechBubbleWithAnimation(bubble);
    }

    /// <summary>
    /// Adds a busted player's new buy-in. If this client is still playing the hand in which the player lost all chips, it first waits for the hand's end.
    /// </summary>
    public static void BuyBack(int chips, Player player)
    {
        Require(chips > 0 && chips <= Game.Table.tableData.MaxBuyIn);
        AfterHand(() => player.isBusted, () =>
        {
            player.ChipStack += chips;
            Room.OnBustedPlayerBoughtMoreChips(player);
        });
    }

    /// <summary>Notes chips that a player buys for the next hand. A player who is busted by now gets a new buy-in offer instead.</summary>
    public static void TopUp(int bigBlinds, Player player)
    {
        Require(bigBlinds > 0 && bigBlinds <= Game.Table.tableData.maxBuyInBigBlinds);
        if (!player.isBusted) player.TopUp.bigBlindsToAddNextHand = bigBlinds;
    }

    public static void SwapCards(byte[] cards, Player player)
    {
        Require(cards.Length == 2 && cards.Max() < player.actionCards.Count);
        player.SwapActionCards(cards[0], cards[1]);
    }

    /// <summary>Accepts the cards that a fortune teller card reveals. The sender must be the player on turn or, in a bot's turn, the master client.</summary>
    public static void ChooseCards(int[][] cards, EventCall call)
    {
        Require(Array.TrueForAll(cards, static card => card.Length == 2));
        if (call.Sender is { } player && (player == Game.CurrentPlayer || (call.isFromMC && Game.CurrentPlayer!.IsBot))) NotificationCenter.Post(NotificationType.FortuneTellerSelectedCards, cards);
    }

    public static void ChangeIcon(int icon, Player player)
    {
        Require(icon >= 0);
        player.IconIndex = icon;
        player.Avatar.UpdateIcon();
    }

    public static void ChangeLevel(int level, Player player)
    {
        Require(level >= 0);
        player.Level = level;
        player.Avatar.UpdateLevel();
    }

    /// <summary>Shows the hole cards of a player who has won because all others folded. Ignores repeated requests, as each would delay the next hand.</summary>
    public static void ShowHoleCards(Player player) => AfterHand(static () => true, () =>
    {
        var hand = player.GetHoleCards();
        var isShown = Enumerable.Range(0, hand.CountInUse).All(card => hand.getCard(card).IsFaceUp);
        if (isShown || !player.IsInHand || !Game.Table.EveryoneElseFolded()) return;
        GameController.ShowPlayersHoleCards(player);
        Game.waitTimeToShowHoleCardsToOthers = TimeToShowHoleCards;
    });

    /// <summary>Charges a hero's ability, for debugging; fails without the developer tools.</summary>
    public static void ChargeHero(byte[] hero, Player player)
    {
        Require(DeveloperTools.IsArmed);
        NotificationCenter.Post(NotificationType.DebugIncrementHeroPower, Player.Deserialize(hero, Game.Table, player.localSeatIndex));
    }

    /// <summary>Whether the event gives the local player's seat to a bot.</summary>
    public static bool IsOwnSeat(EventCall call) => call.content is byte[] { Length: > sizeof(int) } bytes && BitConverter.ToInt32(bytes) == Room.LocalActorId;

    /// <summary>Puts a bot on a leaver's seat.</summary>
    /// <param name="content">The leaver's actor id and the serialised bot.</param>
    public static void SeatBot(byte[] content)
    {
        Require(content.Length > sizeof(int));
        var leaver = BitConverter.ToInt32(content);
        if (leaver == Room.LocalActorId) Room.OnOwnSeatGone();
        // If the leaver has no seat any more, do nothing: a table state from the master client has already given the seat to the bot.
        else if (MultiplayerManager.SeatedPlayer(leaver) is { } player)
            MultiplayerManager.OnRemotePlayerLeftRoomWillingly(leaver, Player.Deserialize(content[sizeof(int)..], Game.Table, player.localSeatIndex));
    }

    /// <summary>Processes an event after the end of the current hand, without keeping it in the queue, where it would hold up other players' moves.</summary>
    private static void AfterHand(Func<bool> isTime, Action act)
    {
        var hand = Game.NumMatches;
        Game.WaitAtTable(() => Game.NumMatches > hand || (Game.IsBetweenHands && isTime()), () =>
        {
            // Skip the event if the next hand has begun, as the master client's table for that hand already contains the change.
            if (Game.NumMatches == hand) act();
        });
    }

    private static void Require(bool isPossible)
    {
        if (!isPossible) throw new InvalidDataException();
    }
}
