namespace Faceoff.GameCore.Tests.Multiplayer;

/// <content>A player who cheats, and one who counts the own chips.</content>
public sealed partial class GameClient
{
    /// <summary>What the complaint says of chips that are gone without a reason.</summary>
    public const string Robbed = "is robbed";

    private const string Wish = "Sending ValidatePlayerAction ";
    private const string Deed = "MC has done action ";
    private const int MostHandsMissed = 4;

    private readonly CheatingLine mouth;
    private OwnHand? own;
    private PotWatch? potWatch;

    /// <summary>From now on no word of this game can be trusted, or none about what its player takes home.</summary>
    /// <param name="wordsPerLie">0 for that.</param>
    public void Cheat(int seed, int wordsPerLie) => (mouth.Chance, mouth.WordsPerLie) = (new SeededRandom(seed), wordsPerLie);

    /// <summary>Tells the others something that is not so.</summary>
    public void Say(byte code, object? content) => room.Client!.RaiseEvent(code, content);

    /// <summary>Whoever sits down at this player's table has little more than the big blind.</summary>
    public void HurryBlinds() => mouth.HurriesBlinds = true;

    /// <summary>
    /// From now on the player complains of chips that are gone without a reason. Each hand can cost what own moves have put in, or ante and blind, and what
    /// others' cards take that this game has shown at work. Nor does anybody take chips along that lie in the pot.
    /// </summary>
    public void CountChips()
    {
        potWatch = new();
        NotificationCenter.AddListener(_ => CountHand(handsSince: game.NumMatches - 1), NotificationType.MatchStart);
        NotificationCenter.AddListener(_ =>
        {
            // A new table has brought the player into the middle of another hand.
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
            // Whoever goes while a hand is dealt leaves the ante there.
            CountHand(handsSince: game.NumMatches);
            own = null;
        }, NotificationType.PlayerLeavingTable);
    }

    /// <summary>What the player has just decided, as the log has it. Whoever leads asks nobody.</summary>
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
        // The same hand may have begun anew with the same bet.
        if (bet > 0) own.Put(last?.Bet ?? 0);
    }

    /// <param name="hand">The last hand of which the player knows how it began.</param>
    /// <param name="handsSince">How many hands may have cost ante and blind, counted from the first.</param>
    private void Judge(OwnHand hand, int handsSince)
    {
        var chips = game.LocalPlayer.ChipStack;
        // A hand that has passed the player by costs ante and blind as well. There is no time for many.
        var missed = Math.Clamp(handsSince - hand.Number, 0, MostHandsMissed) * game.Table.EntryFee;
        if (chips < hand.Least(game.Table) - missed) complaints.Add($"{Name} {Robbed}: {hand} have become {chips} by hand {game.NumMatches}");
    }

    /// <summary>What the player knows of the own chips in a hand.</summary>
    private sealed record OwnHand
    {
        /// <summary>The cards of others that were played, or went off, before the player's eyes.</summary>
        private readonly HashSet<ActionCard> cards = [];

        public required int Number { get; init; }

        public required int Chips { get; init; }

        /// <summary>The most that own moves have put in.</summary>
        public int Bet { get; private set; }

        /// <summary>What the player has since the pot was paid.</summary>
        public int? Result { get; set; }

        public long Least(Table table)
        {
            if (Result is { } result) return result;
            var bet = Math.Max(Bet, table.EntryFee);
            return (long)Chips - bet - cards.Sum(card => (long)card.MostToTake(bet));
        }

        /// <summary>A card is at work. One that makes a call of a fold, or a raise of a call, puts in more than the player wanted to.</summary>
        public void See(ActionCard? card)
        {
            if (card is { LocalSeatIndex: > 0 }) cards.Add(card);
            if (cards.Any(static card => card is BearTrap or Taunt && card.opponent?.localSeatIndex == 0)) Put(GameController.Instance.LocalPlayer.AmountInPot);
        }

        public void Put(int chips) => Bet = Math.Max(Bet, chips);

        /// <summary>The player wants to move. Bets, and the last chips, lie in the pot before anybody is asked. Secret cards make a call of a fold, and a raise of a call.</summary>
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
