using System.Runtime.InteropServices;
using EventCall = Faceoff.GameCore.Multiplayer.MultiplayerManager.EventCall;
using EventCode = Faceoff.GameCore.Multiplayer.MultiplayerManager.EventCode;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>What others do at the table besides moving. How much of it each of them may do is counted for one stay in a room.</summary>
internal sealed class TableEvents
{
    /// <summary>Longer than any move is.</summary>
    public const int LongestMove = 40;

    /// <summary>
    /// How much a seat may say in five seconds. Besides what its player takes home, no game tells more than four things. The player may sort cards and try on
    /// pictures meanwhile, and a lost line brings all at once.
    /// </summary>
    public const int MostWords = 30;

    private const float TimeToShowHoleCards = 2f;

    private const float TimeToReadBubble = 0.5f;

    private readonly Dictionary<int, double> lastBubbles = [];

    /// <summary>What each seat has said, by event and in all.</summary>
    private readonly Dictionary<(int ActorId, EventCode? Event), Allowance> words = [];

    private static GameController Game => GameController.Instance;

    private static MultiplayerManager Room => MultiplayerManager.Instance;

    private static double Now => World.Current.Clock.Time;

    /// <summary>Whether a seat is listened to. Whoever never stops talking would keep the others from being heard.</summary>
    public bool Hears(EventCall call)
    {
        // Whoever is back in a tournament asks one master client after the other for the table. Each counts only its own questions.
        return Take(null, MostWords) && (call.IsForOtherMC || Take(call.Code, call.Event.Most));

        bool Take(EventCode? code, int most) => (CollectionsMarshal.GetValueRefOrAddDefault(words, (call.senderid, code), out _) ??= new()).Take(most);
    }

    /// <summary>A seat asks the master client whether a move counts.</summary>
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
    /// This client may still be playing the hand that has cost the player everything, or have begun the next one without these chips: they count for all
    /// clients at the same moment, when none is played.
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

    /// <summary>What was told while the hands were compared is heard after that. Whoever has lost the last chip by then is asked anew how many to bring.</summary>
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

    /// <summary>Nobody chooses for others, but the master client for bots.</summary>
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

    /// <summary>Only whoever has won because all others have folded has something to show, and only once: the next hand waits for it.</summary>
    public static void ShowHoleCards(Player player) => AfterHand(static () => true, () =>
    {
        var hand = player.GetHoleCards();
        var isShown = Enumerable.Range(0, hand.CountInUse).All(card => hand.getCard(card).IsFaceUp);
        if (isShown || !player.IsInHand || !Game.Table.EveryoneElseFolded()) return;
        GameController.ShowPlayersHoleCards(player);
        Game.waitTimeToShowHoleCardsToOthers = TimeToShowHoleCards;
    });

    /// <summary>A developers' tool: in any other game it would be cheating.</summary>
    public static void ChargeHero(byte[] hero, Player player)
    {
        Require(DeveloperTools.IsArmed);
        NotificationCenter.Post(NotificationType.DebugIncrementHeroPower, Player.Deserialize(hero, Game.Table, player.localSeatIndex));
    }

    /// <summary>Whether the master client has given up on the local player.</summary>
    public static bool IsOwnSeat(EventCall call) => call.content is byte[] { Length: > sizeof(int) } bytes && BitConverter.ToInt32(bytes) == Room.LocalActorId;

    /// <summary>Puts a bot where somebody has left.</summary>
    /// <param name="content">Who has left, and the bot.</param>
    public static void SeatBot(byte[] content)
    {
        Require(content.Length > sizeof(int));
        var leaver = BitConverter.ToInt32(content);
        if (leaver == Room.LocalActorId) Room.OnOwnSeatGone();
        // A new table from the master client may have brought the bot already.
        else if (MultiplayerManager.SeatedPlayer(leaver) is { } player)
            MultiplayerManager.OnRemotePlayerLeftRoomWillingly(leaver, Player.Deserialize(content[sizeof(int)..], Game.Table, player.localSeatIndex));
    }

    /// <summary>What players say of the end of a hand waits here and not in the queue, where it would hold up the others' moves.</summary>
    private static void AfterHand(Func<bool> isTime, Action act)
    {
        var hand = Game.NumMatches;
        Game.WaitAtTable(() => Game.NumMatches > hand || (Game.IsBetweenHands && isTime()), () =>
        {
            // The master client's table has it already.
            if (Game.NumMatches == hand) act();
        });
    }

    private static void Require(bool isPossible)
    {
        if (!isPossible) throw new InvalidDataException();
    }
}
