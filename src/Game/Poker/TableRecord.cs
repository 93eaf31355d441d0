namespace Holdem;

/// <summary>
/// The complete state of a table at one moment, as the master client sends it to the others. Players are identified by actor id, as seat
/// indices differ from client to client.
/// </summary>
internal sealed record TableRecord
{
    /// <summary>The highest number of played hands in a valid table state: more than a table can reach.</summary>
    private const int MostHands = 1_000_000;

    public byte MoveCount { get; init; }
    public required HandState Board { get; init; }

    /// <summary>The players by seat, beginning with the one who has created this state.</summary>
    public required PlayerState[] Players { get; init; }

    public required CardState[] Deck { get; init; }
    public required ActionCardState[] ActionDeck { get; init; }

    /// <summary>The low byte of the number of hands started.</summary>
    public byte RoundCounter { get; init; }

    public int AmountInPot { get; init; }
    public int AmountToCall { get; init; }
    public required int[] PlayersInPot { get; init; }
    public int CurrentPlayer { get; init; }
    public int Dealer { get; init; }
    public BlindState SmallBlind { get; init; }
    public BlindState BigBlind { get; init; }
    public int LastPlayerWhoMadeBet { get; init; }
    public byte StartShots { get; init; }
    public int BigBlindIndex { get; init; }
    public int HandsPlayed { get; init; }

    /// <summary>The effects of action cards that still last; null at the start of a hand.</summary>
    public CardEffects? Effects { get; init; }

    /// <summary>All chips in the stacks and in the pot. If the pot is empty, it was already paid out, so the players' old bets don't count.</summary>
    public long Chips => Players.Sum(static player => (long)player.ChipStack) +
        (AmountInPot == 0 ? 0 : Math.Max(AmountInPot, Players.Sum(static player => (long)player.AmountInPot + player.AmountStolenInPot)));

    /// <exception cref="InvalidDataException">The bytes are no valid state of a table with this number of seats.</exception>
    public static TableRecord Read(byte[] bytes, int seats)
    {
        using var reader = new StateReader(bytes);

        // The order of the initialisers is the order of the bytes: don't change it.
        var state = new TableRecord
        {
            MoveCount = reader.ReadByte(),
            Board = HandState.Read(reader, isCommunityHand: true),
            Players = reader.Items(reader.Byte(seats, seats), PlayerState.Read),
            Deck = reader.List(CardState.Read),
            ActionDeck = reader.List(ActionCardState.Read),
            RoundCounter = reader.ReadByte(),
            AmountInPot = reader.Chips(),
            AmountToCall = reader.Chips(),
            PlayersInPot = reader.List(static reader => reader.ReadInt32()),
            CurrentPlayer = reader.ReadInt32(),
            Dealer = reader.ReadInt32(),
            SmallBlind = BlindState.Read(reader, seats),
            BigBlind = BlindState.Read(reader, seats),
            LastPlayerWhoMadeBet = reader.ReadInt32(),
            StartShots = reader.ReadByte(),
            BigBlindIndex = reader.Int(0, MostHands),
            HandsPlayed = reader.Int(0, MostHands),
            Effects = reader.IsAtEnd ? null : CardEffects.Read(reader),
        };
        reader.Require(state.RoundCounter == unchecked((byte)state.HandsPlayed), "two counts of hands");
        reader.Require(state.BigBlind.Amount > 0, "no big blind");
        reader.Require(state.Players.DistinctBy(static player => player.ActorId).Count() == seats, "seats with the same player");
        reader.Require(state.PlayersInPot.Distinct().Count(state.Seats) == state.PlayersInPot.Length, "players in the pot");
        return state;
    }

    /// <summary>Serialises the table, without card effects.</summary>
    public byte[] ToBytes() => StateWriter.ToBytes(writer =>
    {
        writer.Write(MoveCount);
        Board.Write(writer);
        writer.Write((byte)Players.Length);
        foreach (var player in Players) player.Write(writer);
        writer.Write((byte)Deck.Length);
        foreach (var card in Deck) card.Write(writer);
        writer.Write((byte)ActionDeck.Length);
        foreach (var card in ActionDeck) card.Write(writer);
        writer.Write(RoundCounter);
        writer.Write(AmountInPot);
        writer.Write(AmountToCall);
        writer.Write((byte)PlayersInPot.Length);
        foreach (var player in PlayersInPot) writer.Write(player);
        writer.Write(CurrentPlayer);
        writer.Write(Dealer);
        SmallBlind.Write(writer);
        BigBlind.Write(writer);
        writer.Write(LastPlayerWhoMadeBet);
        writer.Write(StartShots);
        writer.Write(BigBlindIndex);
        writer.Write(HandsPlayed);
    });

    /// <summary>Compares this table with the master client's, up to the first difference.</summary>
    public bool Matches(TableRecord remote) =>
        StateCheck.Same(MoveCount, remote.MoveCount, "Table state mismatch: Movecount {0} vs {1}") &&
        StateCheck.Within(Board.Matches(remote.Board), "Table state mismatch: TableHand") &&
        Array.TrueForAll(remote.Players, HasSameSeat) &&
        StateCheck.Within(
            StateCheck.Same(Deck.Length, remote.Deck.Length, "Deck count mismatch {0} vs {1}") &&
            StateCheck.SameItems(Deck, remote.Deck, "Deck card index {2} mismatch {0} vs {1}", CardState.IsSame),
            "Cards deck mismatch") &&
        StateCheck.Within(
            StateCheck.Same(ActionDeck.Length, remote.ActionDeck.Length, "Action Deck count mismatch {0} vs {1}") &&
            StateCheck.SameItems(ActionDeck, remote.ActionDeck, "Action Deck card index {2} mismatch {0} vs {1}", static (a, b) => a.Kind == b.Kind),
            "Action deck mimatch") &&
        StateCheck.Same(RoundCounter, remote.RoundCounter, "Round counter mismatch {0} vs {1}") &&
        StateCheck.Within(
            StateCheck.Same(AmountInPot, remote.AmountInPot, "Amount in Pot mismatch {0} vs {1}") &&
            StateCheck.Same(AmountToCall, remote.AmountToCall, "AmountToCall mismatch {0} vs {1}") &&
            StateCheck.Same(PlayersInPot.Length, remote.PlayersInPot.Length, "Players in pot count mismatch {0} vs {1}"),
            "Mainpot mismatch") &&
        (!Seats(remote.CurrentPlayer) || StateCheck.Same(CurrentPlayer, remote.CurrentPlayer, "Current index mismatch {0} vs {1}")) &&
        MentionOtherDealer(remote) &&
        StateCheck.Same(SmallBlind.Amount, remote.SmallBlind.Amount, "Small blind mismatch {0} vs {1}") &&
        StateCheck.Same(BigBlind.Amount, remote.BigBlind.Amount, "Big blind mismatch {0} vs {1}") &&
        StateCheck.Same(LastPlayerWhoMadeBet, remote.LastPlayerWhoMadeBet, "lastSeatPlayerIndexWhoMadeBet mismatch {0} vs {1}") &&
        StateCheck.Same(StartShots, remote.StartShots, "startShots mismatch {0} vs {1}") &&
        (Effects is null || remote.Effects is null || Effects.Matches(remote.Effects));

    /// <summary>Logs a different dealer, but returns true, which means no mismatch: the next hand takes over the master client's dealer anyway.</summary>
    private bool MentionOtherDealer(TableRecord remote)
    {
        if (Seats(remote.Dealer)) StateCheck.Same(Dealer, remote.Dealer, "Dealer index mismatch {0} vs {1}");
        return true;
    }

    private bool Seats(int actorId) => Array.Exists(Players, player => player.ActorId == actorId);

    private bool HasSameSeat(PlayerState remote)
    {
        var local = Array.Find(Players, player => player.ActorId == remote.ActorId);
        return StateCheck.Within(local?.Matches(remote) ?? false, $"Table state mismatch: the player with the actor id {remote.ActorId}");
    }

    /// <param name="Position">The payer's index in <see cref="Players"/>.</param>
    internal readonly record struct BlindState(int Amount, byte Position)
    {
        public static BlindState Read(StateReader reader, int seats) => new(reader.Chips(), reader.Byte(0, seats - 1));

        public void Write(BinaryWriter writer)
        {
            writer.Write(Amount);
            writer.Write(Position);
        }
    }
}
