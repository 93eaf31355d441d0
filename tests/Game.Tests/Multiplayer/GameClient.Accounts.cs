namespace Faceoff.GameCore.Tests.Multiplayer;

/// <content>The chips at the table after each hand, as this client sees them.</content>
public sealed partial class GameClient
{
    /// <summary>In the records of <see cref="KeepBook"/>, stands in place of an actor id for all chips at the table.</summary>
    public const int All = -1;
    public const int House = -2;

    /// <summary>In the records of <see cref="KeepBook"/>, marks a hand in which this client has sent or answered a roll call.</summary>
    public const int RollCall = -3;

    private Action? onRollCall;
    private Takings? takings;

    /// <summary>Gives the player chips, but no service for payments: each payment from now on fails.</summary>
    public void ClosePurse() => PlayerData.SyncCurrenciesFromServer(newChips: 10_000, newGold: 0);

    /// <summary>Records all chips at the table after the last bet, and each player's stack after the payout.</summary>
    /// <param name="book">The records: chips by hand and actor id.</param>
    /// <param name="neverFolds">Whether the player stays in each hand to its end.</param>
    public void KeepBook(Dictionary<(int Hand, int Seat), long> book, bool neverFolds)
    {
        player.NeverFolds = neverFolds;
        NotificationCenter.AddListener(_ => NoteLastRound(), NotificationType.BettingRoundOver);
        NotificationCenter.AddListener(_ => NoteLastFold(), NotificationType.PlayerFolded);
        NotificationCenter.AddListener(note => book[(game.NumMatches, House)] = (int)note.data!, NotificationType.RakedChips);
        NotificationCenter.AddListener(_ => NotePayout(), NotificationType.PlayerWon);
        onRollCall = () =>
        {
            // Record nothing for a late joiner, who has no table yet.
            if (game.pokerTable is not { } table) return;
            book.TryAdd((game.NumMatches, All), Chips(table));
            book.TryAdd((game.NumMatches, RollCall), 0);
        };

        void NoteLastRound()
        {
            if (game.PokerStage == GameController.PokerStageType.River) book[(game.NumMatches, All)] = Chips(game.Table);
        }

        void NoteLastFold()
        {
            if (game.Table.IsUncontested) book[(game.NumMatches, All)] = Chips(game.Table);
        }

        void NotePayout()
        {
            foreach (var seat in game.Table) book[(game.NumMatches, seat.ActorId)] = seat.ChipStack;
        }
    }

    /// <summary>Tells the chips that the player has taken home from the last table.</summary>
    /// <param name="passedOn">The number of this client's messages that the service has passed on.</param>
    public void TellTakings(int passedOn, int[] answer) => answer[0] = takings!.After(passedOn);
}
