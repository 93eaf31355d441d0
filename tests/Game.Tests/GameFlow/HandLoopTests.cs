namespace Faceoff.GameCore.Tests.GameFlow;

/// <summary>Hands from the first card to the last chip.</summary>
public sealed class HandLoopTests : HandRun
{
    /// <summary>Bots and a player who does anything that is allowed: no hand gets stuck, and every chip is accounted for.</summary>
    [Theory]
    [InlineData(CashTable, 2, 100)]
    [InlineData(CashTable, 5, 100)]
    [InlineData(SitAndGoTable, 4, 100)]
    public void Many_random_hands_go_through(string table, int seats, int hands)
    {
        var random = new Random(seats);
        LocalMove = player => MoveAtRandom(player, random);
        var (chips, raked, checkedHands) = (0, 0, 0);
        NotificationCenter.AddListener(_ => (chips, raked) = (Chips(), 0), NotificationType.MatchStart);
        NotificationCenter.AddListener(note => raked += (int)note.data!, NotificationType.RakedChips);
        NotificationCenter.AddListener(_ => Check(), NotificationType.FaceoffReady);
        while (checkedHands < hands)
        {
            Open(table, [.. Enumerable.Range(0, seats).Select(_ => random.Next(500, 5000))]);
            while (checkedHands < hands && !IsDecided)
            {
                var hand = checkedHands;
                PlayUntil(() => checkedHands > hand || IsDecided || IsAskedToBuyIn);
                if (IsAskedToBuyIn) BuyIn(2000);
            }
        }

        int Chips() => Table.Sum(static player => player.ChipStack);

        void Check()
        {
            checkedHands++;
            Assert.InRange(chips - raked - Chips(), 0, seats * (Table.getSidePots().Count + 1));
        }
    }

    private bool IsAskedToBuyIn => Game.cashGameBustedBuyInDialog.Object.IsActive;

    private bool IsDecided => Table.Count(static player => !player.isBusted) < 2;

    private void MoveAtRandom(Player player, Random random)
    {
        switch (random.Next(8))
        {
            case 0 when player.AmountOwed > 0:
                player.Fold(Pot, isForced: false, logAction: true);
                break;
            case 1:
                player.AllIn(Pot, logAction: true);
                break;
            case 2 or 3:
                var options = player.AmountOwed > 0 || Table.IsInPreflop ? player.GetRaiseOptions() : player.GetBetOptions();
                Game.BetOrRaiseTo(Math.Max(options[random.Next(3)], options[0]));
                Game.LocalPlayerHasDonePokerAction();
                break;
            default:
                CheckOrCall(player);
                break;
        }
    }
}
