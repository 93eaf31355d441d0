namespace Faceoff.GameCore.GameFlow;

/// <summary>
/// The chips that the local player takes home from a cash table when leaving now: its "takings". The game announces each change of them to the room. The last
/// announcement that the service has passed on decides, here and for the others, whether the player leaves, closes the window, or is disconnected.
/// </summary>
internal sealed class Takings(Table table, Payout payout)
{
    /// <summary>
    /// The announced takings: the last announcement that was echoed (at first the buy-in), and all those sent since. Number is the message's number among those
    /// that this client has sent; Home are the chips, without those bought since the buy-in.
    /// </summary>
    private readonly List<(int Number, int Home)> words = [];

    /// <summary>The takings if the service stops during this hand, so that its bets go back, and the number of hands that the table had paid by then.</summary>
    private (int Home, int HandsPaid) ifServiceEnds;

    /// <summary>
    /// The takings if the service stops before it knows that this hand was paid: then its bets go back, too. This can happen until the next hand begins.
    /// </summary>
    private int ifUnpaid;

    private (int Hand, int Chips) told;
    private (int Certain, (int, int) IfServiceEnds, int IfUnpaid, int First, int Last, bool HasBet) kept;

    /// <summary>The takings as this client's table stands now, including moves that are not echoed yet.</summary>
    public Chips Now => (payout.Winnings ?? payout.ShareToCome) is { } share ? new(Own.ChipStack + share, 0) : AmidHand;

    /// <summary>The chips bought since the buy-in that are on the stack. The player takes them home in any case, whatever the room has heard.</summary>
    public int Bought { get; private set; }

    /// <summary>Whether a message of this client has not been echoed yet, so that the others may not have heard it.</summary>
    public bool IsUnheard => words.Count > 1 || (Room is { IsPlayingMultiplayer: true, Client: { } client } && client.WordsHeard < client.WordsSent);

    private static MultiplayerManager Room => MultiplayerManager.Instance;

    private Player Own => table[0];

    /// <summary>
    /// The takings during a hand: the stack, less the ante, blind and bet that the seat has yet to pay, plus the chips in the pot that no opponent can win. If
    /// all opponents have folded, that would be the whole pot: it only counts after the player has answered the roll call.
    /// </summary>
    private Chips AmidHand
    {
        get
        {
            var due = Math.Min(Own.ChipStack, GameController.Instance.EntryFeeToCome + Room.Approval.ChipsToCome);
            var returned = table.IsUncontested ? 0 : table.ChipsOnlyFor(Own);
            return new(Own.ChipStack - due + returned, Own.IsInHand ? Own.ChipsInPot + due - returned : 0);
        }
    }

    /// <summary>Counts chips that the local player has bought in addition, when they come to the stack.</summary>
    public void OnBought(int chips) => Bought += chips;

    /// <summary>
    /// Announces the takings to the room if they have changed. A move that costs chips is sent after its announcement. Both are stored on this machine first,
    /// so that a game that was killed can ask the service which of its messages have arrived.
    /// </summary>
    public void Tell()
    {
        var now = Now;
        var word = (Hand: table.roundCounter, Chips: now.Stack);
        // If the room never hears an announcement, the player takes the buy-in home: the others return ante and blind to the seat.
        if (words.Count == 0)
        {
            var brought = Own.ChipStack + Own.ChipsInPot - Bought;
            words.Add((0, brought));
            (ifServiceEnds, ifUnpaid) = ((brought, Room.RollCall.HandsPaid), brought);
        }

        var isNew = word != told;
        if (isNew)
        {
            told = word;
            if (!Room.IsPlayingMultiplayer) words.Clear();
            words.Add((Room.Client?.WordsSent + 1 ?? 0, word.Chips - Bought));
        }

        Keep(hasBet: now.Bet > 0);
        if (isNew && Room.IsPlayingMultiplayer) SayLastWord();
    }

    /// <summary>
    /// Sends the last announcement, perhaps once more, which changes nothing. When it is echoed, this client has received all that the others sent before it.
    /// </summary>
    public void SayLastWord() => Room.Say(MultiplayerManager.EventCode.TakingHome, new[] { told.Hand, told.Chips });

    /// <summary>
    /// Stores the final takings after the player has left the room in the regular way: the service has passed on all messages, and the bet is lost.
    /// </summary>
    public void Settle()
    {
        if (words.Count > 0) TableChips.Instance.Keep(After(Room.Client!.WordsSent), null);
    }

    /// <summary>Returns the takings if the table goes on without the player.</summary>
    /// <param name="passedOn">The number of this client's messages that the service has passed on.</param>
    public int After(int passedOn) => Bought + words[Math.Max(0, words.FindLastIndex(word => word.Number <= passedOn))].Home;

    /// <summary>Stores the least takings on this machine, and the question with which the service is asked for the rest if the game ends now.</summary>
    private void Keep(bool hasBet)
    {
        while (words.Count > 1 && words[1].Number <= Room.Client!.WordsHeard) words.RemoveAt(0);
        var isSettled = Room.RollCall.IsSettled;
        // Once the roll call is settled, all clients pay the same. Only the master client's message that settles it has to be echoed first.
        if (!IsUnheard || (isSettled && !Room.IsMasterClient)) ifServiceEnds = (Own.ChipStack + (payout.Winnings ?? Own.ChipsInPot) - Bought, Room.RollCall.HandsPaid);
        // A service inside this game never stops before the game does, and so calls off no hand.
        var isOwnService = !Room.IsPlayingMultiplayer || Room.Client!.EndsWithGame;
        if (isOwnService) ifServiceEnds.Home = Math.Max(ifServiceEnds.Home, words[^1].Home);
        if (isOwnService || !(IsUnheard || isSettled)) ifUnpaid = ifServiceEnds.Home;
        var certain = Math.Min(ifServiceEnds.Home, ifUnpaid);
        foreach (var word in words) certain = Math.Min(certain, word.Home);
        var now = (certain + Bought, (ifServiceEnds.Home + Bought, ifServiceEnds.HandsPaid), ifUnpaid + Bought, words[0].Number, words[^1].Number, hasBet);
        if (now == kept) return;
        kept = now;
        TableChips.Instance.Keep(certain + Bought, StakeBeyond(certain));
    }

    private OpenStake? StakeBeyond(int certain) => ifServiceEnds.Home == certain && ifUnpaid == certain && words.TrueForAll(word => word.Home == certain) ? null : new()
    {
        Room = Room.Stay.Room,
        Line = Room.Client?.Line ?? "",
        ChipsIfServiceEnds = ifServiceEnds.Home - certain,
        ChipsIfUnpaid = ifUnpaid - certain,
        HandsPaid = ifServiceEnds.HandsPaid,
        ChipsByWords = words.ToDictionary(static word => word.Number, word => word.Home - certain),
        IsBet = kept.HasBet,
    };

    /// <param name="Stack">The chips that the player takes home when leaving now.</param>
    /// <param name="Bet">The bet that the player loses by leaving now; 0 after a fold, and once the pot is being paid.</param>
    public readonly record struct Chips(int Stack, int Bet);
}
