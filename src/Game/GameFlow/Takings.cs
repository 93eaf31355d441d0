namespace Faceoff.GameCore.GameFlow;

/// <summary>
/// What the local player takes home from a cash table if the stay ends now. The game tells the others whenever that changes, and the last word that the
/// service has passed on decides, here and at the table that plays on: the door, the closed window, the killed game and the lost line are one case.
/// </summary>
internal sealed class Takings(Table table, Payout payout)
{
    /// <summary>
    /// What the player has said: the last word that has come back, or what he or she has brought, and those that are on their way. All without chips that were
    /// bought since.
    /// </summary>
    private readonly List<(int Number, int Home)> words = [];

    /// <summary>What there would be if the service ended the hand, as far as the others know of it, and how many hands the table had paid by then.</summary>
    private (int Home, int HandsPaid) ifServiceEnds;

    /// <summary>The same if the service doesn't know yet of the hand that has just been paid: then nobody has won it. Open until the next one begins.</summary>
    private int ifUnpaid;

    private (int Hand, int Chips) told;
    private (int Certain, (int, int) IfServiceEnds, int IfUnpaid, int First, int Last, bool HasBet) kept;

    /// <summary>As far as this client has heard, and with all that it has said.</summary>
    public Chips Now => (payout.Winnings ?? payout.ShareToCome) is { } share ? new(Own.ChipStack + share, 0) : AmidHand;

    /// <summary>What the player has paid for since sitting down, as far as it is on the stack: it comes home whatever the room hears.</summary>
    public int Bought { get; private set; }

    /// <summary>The others may not know yet what this client has said last.</summary>
    public bool IsUnheard => words.Count > 1 || (Room is { IsPlayingMultiplayer: true, Client: { } client } && client.WordsHeard < client.WordsSent);

    private static MultiplayerManager Room => MultiplayerManager.Instance;

    private Player Own => table[0];

    /// <summary>
    /// What a hand that is being dealt still takes from the seat stays there, and so does a bet that the room has heard of, whoever comes to approve it. What
    /// nobody else can win comes along. If all others have folded, that is the whole pot, and only the answer to the roll call makes it the player's.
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

    /// <summary>More chips come to the stack.</summary>
    public void OnBought(int chips) => Bought += chips;

    /// <summary>
    /// Tells the others what the player takes home now, if that is new: ahead of each word on which it depends, as a move makes it less. It is written down
    /// before, so that a killed game can ask how far its words have got.
    /// </summary>
    public void Tell()
    {
        var now = Now;
        var word = (Hand: table.roundCounter, Chips: now.Stack);
        // Where nobody has heard of the player yet, the table gives ante and blind back to the seat.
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

    /// <summary>Changes nothing when it is said once more. But when it is back, this client has heard all that the others had said before.</summary>
    public void SayLastWord() => Room.Say(MultiplayerManager.EventCode.TakingHome, new[] { told.Hand, told.Chips });

    /// <summary>The room has let the player go, and has passed on all that was said before. Whoever leaves by the door gives up the bet.</summary>
    public void Settle()
    {
        if (words.Count > 0) TableChips.Instance.Keep(After(Room.Client!.WordsSent), null);
    }

    /// <summary>What comes home if the table goes on.</summary>
    /// <param name="passedOn">So many of this client's words have been.</param>
    public int After(int passedOn) => Bought + words[Math.Max(0, words.FindLastIndex(word => word.Number <= passedOn))].Home;

    /// <summary>Has this machine keep what is certain, and what it has to ask the service for if the stay ends now.</summary>
    private void Keep(bool hasBet)
    {
        while (words.Count > 1 && words[1].Number <= Room.Client!.WordsHeard) words.RemoveAt(0);
        var isSettled = Room.RollCall.IsSettled;
        // Once it is settled who plays for the pot, all pay the same. Only who leads has to be heard for that.
        if (!IsUnheard || (isSettled && !Room.IsMasterClient)) ifServiceEnds = (Own.ChipStack + (payout.Winnings ?? Own.ChipsInPot) - Bought, Room.RollCall.HandsPaid);
        // It calls off no hand for the player whose game it is.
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

    /// <param name="Stack">It comes home in any case.</param>
    /// <param name="Bet">What only leaving would lose: who has folded, or sees the hands compared, has lost or won it already.</param>
    public readonly record struct Chips(int Stack, int Bet);
}
