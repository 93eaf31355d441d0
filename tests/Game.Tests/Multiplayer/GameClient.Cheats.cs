using EventCode = Faceoff.GameCore.Multiplayer.MultiplayerManager.EventCode;

namespace Faceoff.GameCore.Tests.Multiplayer;

/// <content>A player who cheats, and one who counts the own chips.</content>
public sealed partial class GameClient
{
    /// <summary>What the complaint says of chips that are gone without a reason.</summary>
    public const string Robbed = "is robbed";

    private const string Wish = "Sending ValidatePlayerAction ";
    private const int MostHandsMissed = 4;

    private readonly CheatingLine mouth;
    private OwnHand? own;

    /// <summary>From now on no word of this game can be trusted.</summary>
    public void Cheat(int seed, int wordsPerLie) => (mouth.Chance, mouth.WordsPerLie) = (new SeededRandom(seed), wordsPerLie);

    /// <summary>Tells the others something that is not so.</summary>
    public void Say(byte code, object? content) => room.Client!.RaiseEvent(code, content);

    /// <summary>
    /// From now on the player complains of chips that are gone without a reason. Each hand can cost what own moves have put in, or ante and blind, and what
    /// cards take that others have played.
    /// </summary>
    public void CountChips()
    {
        room.Client!.EventReceived += (code, content, _) =>
        {
            if (own is null || code != (byte)EventCode.ApprovedPlayerAction || PlayerActionMessage.TryRead(content) is not { } move) return;
            if (move.ActorId != room.LocalActorId && move.Action.Code is CommandCode.PlayActionCard or CommandCode.PlayAbility) own.Cards++;
        };
        NotificationCenter.AddListener(_ => CountHand(handsSince: game.NumMatches - 1), NotificationType.MatchStart);
        NotificationCenter.AddListener(_ => own?.See(game.Table), NotificationType.APlayerTurnStarted);
        NotificationCenter.AddListener(_ => own?.End(game.LocalPlayer.ChipStack), NotificationType.PlayerWon);
        NotificationCenter.AddListener(note =>
        {
            if (note.data is not int leaver || leaver != game.LocalPlayer.ActorId) return;
            // Whoever goes while a hand is dealt leaves the ante there.
            CountHand(handsSince: game.NumMatches);
            own = null;
        }, NotificationType.PlayerLeavingTable);
    }

    /// <param name="handsSince">How many hands may have cost ante and blind, counted from the first.</param>
    private void CountHand(int handsSince)
    {
        var chips = game.LocalPlayer.ChipStack;
        // A hand that has passed the player by costs ante and blind as well. There is no time for many.
        var missed = Math.Clamp(handsSince - (own?.Number ?? 0), 0, MostHandsMissed) * game.Table.EntryFee;
        if (own is not null && chips < own.Least(game.Table.EntryFee) - missed) complaints.Add($"{Name} {Robbed}: {own} have become {chips} by hand {game.NumMatches}");
        own = new OwnHand { Number = game.NumMatches, Chips = chips };
    }

    /// <summary>What the player knows of the own chips in a hand.</summary>
    private sealed record OwnHand
    {
        public required int Number { get; init; }

        public required int Chips { get; init; }

        public int Bet { get; set; }

        public int Cards { get; set; }

        /// <summary>More than others can have played.</summary>
        private const int MostCards = 20;

        private int BetOfOthers { get; set; }

        /// <summary>What the player has since the pot was paid.</summary>
        private int? Result { get; set; }

        /// <summary>Some cards make a call, or a raise, of what the player wanted to do.</summary>
        public long Least(int entryFee) => Result ?? (Cards == 0
            ? Chips - Math.Max(Bet, entryFee)
            : Chips - Math.Max(Math.Max(Bet, entryFee), 2 * BetOfOthers) - ((long)Math.Min(Cards, MostCards) * Ledger.DearestCard(Bet)));

        public void End(int chips) => Result = chips;

        public void See(Table table) => BetOfOthers = Math.Max(BetOfOthers, table.Skip(1).Max(static player => player.AmountInPot));

        /// <summary>The player wants to move. Bets, and the last chips, lie in the pot before anybody is asked.</summary>
        public void Pay(PlayerActionCommand move, Player player) => Bet = Math.Max(Bet, player.AmountInPot + (move.Code switch
        {
            CommandCode.CallCheck => player.AmountOwed,
            CommandCode.Raise when move.ExtractOptions() is [int total, ..] => total - player.amountAddedToPotThisBettingRound,
            _ => 0,
        }));
    }
}
