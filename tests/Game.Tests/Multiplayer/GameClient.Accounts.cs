namespace Faceoff.GameCore.Tests.Multiplayer;

/// <content>Who has what after a hand, as this client sees it.</content>
public sealed partial class GameClient
{
    /// <summary>What stands in the book for the seat of nobody.</summary>
    public const int All = -1;
    public const int House = -2;

    /// <summary>Stands there once the client has said, or asked, who is there when the hand is paid.</summary>
    public const int RollCall = -3;

    private Action? onRollCall;
    private Takings? takings;

    /// <summary>The player has a purse, but nobody to ask for what is in it: whoever wants to be paid from now on fails.</summary>
    public void ClosePurse() => PlayerData.SyncCurrenciesFromServer(newChips: 10_000, newGold: 0);

    /// <summary>Writes down what there is when the last round is over, and who has it when the pot is paid.</summary>
    /// <param name="book">Chips by hand and actor id.</param>
    /// <param name="neverFolds">The player stays in every hand to its end.</param>
    public void KeepBook(Dictionary<(int Hand, int Seat), long> book, bool neverFolds)
    {
        player.NeverFolds = neverFolds;
        NotificationCenter.AddListener(_ => NoteLastRound(), NotificationType.BettingRoundOver);
        NotificationCenter.AddListener(_ => NoteLastFold(), NotificationType.PlayerFolded);
        NotificationCenter.AddListener(note => book[(game.NumMatches, House)] = (int)note.data!, NotificationType.RakedChips);
        NotificationCenter.AddListener(_ => NotePayout(), NotificationType.PlayerWon);
        onRollCall = () =>
        {
            // Who waits for a seat answers as well.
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

    /// <summary>Tells what this client has taken home from its last table.</summary>
    /// <param name="passedOn">So many of its words have been.</param>
    public void TellTakings(int passedOn, int[] answer) => answer[0] = takings!.After(passedOn);
}
