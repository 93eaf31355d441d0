namespace Faceoff.GameCore.GameFlow;

/// <summary>
/// The "takings": the chips that the local player takes home if he or she leaves the cash table now. The game announces each change of them to the room. A
/// player who leaves or is disconnected gets the chips of the last announcement that the service has passed on.
/// </summary>
internal sealed class Takings(Table table, Payout payout)
{
    /// <summary>
    /// This client's announcements of the chips that the player takes home: the last one that the service has echoed, and all newer ones. Number: the
    /// announcement's number among this client's messages. Home: the announced chips, without those bought after the buy-in.
    /// </summary>
    private readonly List<(int Number, int Home)> words = [];

    /// <summary>Home: the player's chips if the service stops in this hand and bets are returned. HandsPaid: the number of hands whose pot was paid.</summary>
    private (int Home, int HandsPaid) ifServiceEnds;

    /// <summary>
    /// The takings if the service stops before it has noted that the last hand was paid: the player then gets the bets back instead of the winnings.
    /// </summary>
    private int ifUnpaid;

    private (int Hand, int Chips) told;
    private (int Certain, (int, int) IfServiceEnds, int IfUnpaid, int First, int Last, bool HasBet) kept;

    /// <summary>The chips that the player takes home when leaving now, and the bet that he or she loses, according to this client's table.</summary>
    public Chips Now => (payout.Winnings ?? payout.ShareToCome) is { } share ? new(Own.ChipStack + share, 0) : AmidHand;

    /// <summary>Chips bought after the buy-in that have reached the stack. The player takes them home even if the room doesn't know of them yet.</summary>
    public int Bought { get; private set; }

    /// <summary>Whether a message of this client has not been echoed yet: the others may not have it.</summary>
    public bool IsUnheard => words.Count > 1 || (Room is { IsPlayingMultiplayer: true, Client: { } client } && client.WordsHeard < client.WordsSent);

    private static MultiplayerManager Room => MultiplayerManager.Instance;

    private Player Own => table[0];

    /// <summary>
    /// The chips that the player takes home when leaving during a hand: the stack, minus an ante, blind or bet still to be paid, plus the chips in the pot
    /// that no opponent can win. Once all opponents have folded, no chips in the pot are added: the player gets them only after answering the roll call
    /// (<see cref="Payout.ShareToCome"/>).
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

    /// <summary>Counts bought chips when they reach the local player's stack.</summary>
    public void OnBought(int chips) => Bought += chips;

    /// <summary>
    /// Stores the chips that the player takes home when leaving now, and then announces them to the room if they have changed. Call this before sending a move
    /// that costs chips.
    /// </summary>
    public void Tell()
    {
        var now = Now;
        var word = (Hand: table.roundCounter, Chips: now.Stack);
        // `words` lists the announced takings. Begin with the whole buy-in: a player who leaves before the first announcement gets this sum back.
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

    /// <summary>Sends the takings to the room, even unchanged ones. Callers wait for the echo: all earlier messages of others arrive before it.</summary>
    public void SayLastWord() => Room.Say(MultiplayerManager.EventCode.TakingHome, new[] { told.Hand, told.Chips });

    /// <summary>Stores the chips that the player takes home, as last announced to the room. Called when the service confirms that the player left.</summary>
    public void Settle()
    {
        if (words.Count > 0) TableChips.Instance.Keep(After(Room.Client!.WordsSent), null);
    }

    /// <summary>Returns the player's chips after leaving: the last announced sum that the service has passed on, plus <see cref="Bought"/>.</summary>
    /// <param name="passedOn">The number of this client's messages that the service has passed on.</param>
    public int After(int passedOn) => Bought + words[Math.Max(0, words.FindLastIndex(word => word.Number <= passedOn))].Home;

    /// <summary>
    /// Stores on this machine the chips that the player surely keeps, and the rest as an <see cref="OpenStake"/>, about which the service decides.
    /// </summary>
    private void Keep(bool hasBet)
    {
        while (words.Count > 1 && words[1].Number <= Room.Client!.WordsHeard) words.RemoveAt(0);
        var isSettled = Room.RollCall.IsSettled;
        // `ifServiceEnds` is what the player gets if the service stops. Update it only when the room surely has all bets of this client: they are echoed, or
        // the master client has ended the betting, and so has received them.
        if (!IsUnheard || (isSettled && !Room.IsMasterClient)) ifServiceEnds = (Own.ChipStack + (payout.Winnings ?? Own.ChipsInPot) - Bought, Room.RollCall.HandsPaid);
        // A service inside this program receives each message at once, so it already has the newest announcement of the player's chips.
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
