namespace Faceoff.GameCore.Tests.Multiplayer;

/// <content>Lets the player cheat, or check his or her own chips for thefts.</content>
public sealed partial class GameClient
{
    /// <summary>The words in a complaint about missing chips.</summary>
    public const string Robbed = "is robbed";

    private const string Wish = "Sending ValidatePlayerAction ";
    private const string Deed = "MC has done action ";
    private const int MostHandsMissed = 4;

    private readonly CheatingLine mouth;
    private OwnHand? own;
    private PotWatch? potWatch;

    /// <summary>From now on, this client sends false messages.</summary>
    /// <param name="wordsPerLie">The average number of messages for each false one. With 0, only the messages about the chips to take home are false.</param>
    public void Cheat(int seed, int wordsPerLie) => (mouth.Chance, mouth.WordsPerLie) = (new SeededRandom(seed), wordsPerLie);

    /// <summary>Sends the others a false event.</summary>
    public void Say(byte code, object? content) => room.Client!.RaiseEvent(code, content);

    /// <summary>From now on, this client as master client sends the others the highest blinds at the start of each hand.</summary>
    public void HurryBlinds() => mouth.HurriesBlinds = true;

    /// <summary>
    /// From now on, the client complains if chips are missing without a reason. Reasons are the player's own bets, ante and blind, and other players' action
    /// cards that this client has seen in use.
    /// </summary>
    public void CountChips()
    {
        potWatch = new();
        NotificationCenter.AddListener(_ => CountHand(handsSince: game.NumMatches - 1), NotificationType.MatchStart);
        NotificationCenter.AddListener(_ =>
        {
            // The master client's table may have put the player into the middle of another hand.
            if (own is not null && own.Number != game.NumMatches) CountHand(handsSince: game.NumMatches);
        }, NotificationType.APlayerTurnStarted);
        NotificationCenter.AddListener(_ =>
        {
            if (own is null) return;
            Judge(own, handsSince: game.NumMatches);
            own.Result = game.LocalPlayer.ChipStack;
        }, NotificationType.PlayerWon);
        NotificationCenter.AddListener(note =>
        {
            if (note.data is not int leaver || leaver != game.LocalPlayer.ActorId) return;
            // Count the current hand, too: a player who leaves during the deal loses the ante.
            CountHand(handsSince: game.NumMatches);
            own = null;
        }, NotificationType.PlayerLeavingTable);
    }

    /// <summary>
    /// Returns the player's own move from a log line; null if there is none. The master client logs its moves in other words than other clients.
    /// </summary>
    private string? OwnMoveIn(string message)
    {
        if (message.IndexOf(Wish, StringComparison.Ordinal) is >= 0 and var start) return message[(start + Wish.Length)..];
        var end = $" for {room.LocalActorId}";
        return message.StartsWith(Deed, StringComparison.Ordinal) && message.EndsWith(end, StringComparison.Ordinal) ? message[Deed.Length..^end.Length] : null;
    }

    private void CountHand(int handsSince)
    {
        if (own is not null) Judge(own, handsSince);
        var (last, bet) = (own, game.LocalPlayer.AmountInPot);
        own = new OwnHand { Number = game.NumMatches, Chips = game.LocalPlayer.ChipStack + bet };
        // Chips in the pot can mean that the last hand has started again. So take over the bet recorded for that hand.
        if (bet > 0) own.Put(last?.Bet ?? 0);
    }

    /// <param name="hand">The last hand whose beginning this client has seen.</param>
    /// <param name="handsSince">The number of the last hand that may have cost ante and blind.</param>
    private void Judge(OwnHand hand, int handsSince)
    {
        var chips = game.LocalPlayer.ChipStack;
        // Missed hands also cost ante and blind. Count only a few: there is no time to miss many.
        var missed = Math.Clamp(handsSince - hand.Number, 0, MostHandsMissed) * game.Table.EntryFee;
        if (chips < hand.Least(game.Table) - missed) complaints.Add($"{Name} {Robbed}: {hand} have become {chips} by hand {game.NumMatches}");
    }

    /// <summary>The player's chips in a hand, as far as this client knows.</summary>
    private sealed record OwnHand
    {
        /// <summary>Other players' cards that this client has seen in use.</summary>
        private readonly HashSet<ActionCard> cards = [];

        public required int Number { get; init; }

        public required int Chips { get; init; }

        /// <summary>The most chips that the player's own moves have put into the pot.</summary>
        public int Bet { get; private set; }

        /// <summary>The player's stack after the payout; null before.</summary>
        public int? Result { get; set; }

        public long Least(Table table)
        {
            if (Result is { } result) return result;
            var bet = Math.Max(Bet, table.EntryFee);
            return (long)Chips - bet - cards.Sum(card => (long)card.MostToTake(bet));
        }

        /// <summary>Notes a card in use, and the player's bet if the card may have raised it.</summary>
        public void See(ActionCard? card)
        {
            if (card is { LocalSeatIndex: > 0 }) cards.Add(card);
            if (cards.Any(static card => card is BearTrap or Taunt && card.opponent?.localSeatIndex == 0)) Put(GameController.Instance.LocalPlayer.AmountInPot);
        }

        public void Put(int chips) => Bet = Math.Max(Bet, chips);

        /// <summary>
        /// Notes what a move can cost the player. Bets and all-ins are already in the pot. Secret cards can turn a fold into a call, and a call into a raise.
        /// </summary>
        public void Pay(PlayerActionCommand move, Player player)
        {
            Put(player.AmountInPot + (move.Code switch
            {
                CommandCode.CallCheck or CommandCode.Fold when player.AmountOwed > 0 && cards.Any(static card => card is Taunt) => player.AmountOwed + player.Table.getPot().amountToCall,
                CommandCode.Fold when !cards.Any(static card => card is BearTrap) => 0,
                CommandCode.CallCheck or CommandCode.Fold => player.AmountOwed,
                CommandCode.Raise when move.ExtractOptions() is [int total, ..] => total - player.amountAddedToPotThisBettingRound,
                _ => 0,
            }));
        }
    }
}
