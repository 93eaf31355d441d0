namespace Holdem.Tests;

/// <summary>Who gets which chips at the end of a hand, and that none appear or vanish.</summary>
public sealed class PayoutTests : TableRun
{
    private Player.CollectedFromPotInfo? paid;

    public PayoutTests() => NotificationCenter.AddListener(NotePayout, NotificationType.PlayerWon);

    /// <param name="what">What it shows.</param>
    /// <param name="hands">Two cards for each seat.</param>
    /// <param name="stakes">What each seat has put in.</param>
    /// <param name="folded">Who is out.</param>
    /// <param name="rake">The house's share.</param>
    /// <param name="returned">What goes back before anything is won.</param>
    /// <param name="expected">What each seat wins.</param>
    [Theory]
    [InlineData("the short stack wins its layer only", "AA KK QQ", "100 300 300", "", 0, "0 0 0", "300 400 0")]
    [InlineData("nobody has called the highest stake", "AA KK QQ", "100 200 300", "", 0, "0 0 100", "300 200 0")]
    [InlineData("the best hand takes all that was called", "QQ KK AA", "100 300 300", "", 0, "0 0 0", "0 0 700")]
    [InlineData("a folded player pays into the others' layers", "AA KK QQ", "100 500 500", "B", 0, "0 0 0", "300 0 800")]
    [InlineData("what only a folded player put in goes back", "AA KK QQ", "100 100 250", "C", 0, "0 0 150", "300 0 0")]
    [InlineData("nobody who is left can win what two have put in who folded", "AA KK QQ", "100 300 300", "BC", 0, "0 200 200", "300 0 0")]
    [InlineData("a split leaves its remainder", "AA AA QQ", "40 40 21", "C", 0, "0 0 0", "50 50 0")]
    [InlineData("the house takes its share of each layer", "AA KK QQ", "10 400 400", "", 40, "0 0 0", "28 742 0")]
    [InlineData("a tie with somebody who has no right to the layer", "AA AA QQ", "100 300 300", "", 0, "0 0 0", "150 550 0")]
    [InlineData("who has put in nothing wins nothing", "AA KK QQ", "0 300 300", "", 0, "0 0 0", "0 600 0")]
    [InlineData("stakes lie a few chips apart", "QQ KK AA", "27 27 24", "", 0, "0 0 0", "0 6 72")]
    public void Each_layer_goes_to_the_best_hand_that_paid_into_it(
        string what, string hands, string stakes, string folded, int rake, string returned, string expected)
    {
        var amounts = Array.ConvertAll(stakes.Split(' '), int.Parse);
        Seat(CashTable, 1000, 1000, 1000);
        Table.StartNextMatch(shouldIncreaseBlinds: false);
        foreach (var (index, player) in Table.Index())
        {
            var ranks = hands.Split(' ')[index];
            // The third seat has its aces, kings or queens in the other two suits.
            player.SetHoleCards(Card.Create(ranks[0] + (index == 0 ? "S" : "H")), Card.Create(ranks[1] + (index == 0 ? "D" : "C")));
            player.ChipStack = 0;
            player.AmountInPot = amounts[index];
            if (folded.Contains(player.Name)) player.Fold(logAction: false);
        }

        foreach (var card in (string[])["2S", "3D", "7H", "8C", "TD"]) Table.getCommunityCards().Add(Card.Create(card));
        for (var i = 0; i < 5; i++) Table.ShowNextCard();
        Table.ReturnUncalledChips();
        Assert.Equal(returned, string.Join(' ', Table.Select(static player => player.ChipStack)));
        foreach (var player in Table) player.ChipStack = 0;
        Table.CalculateWinners(out _);
        Assert.Equal(expected, string.Join(' ', Table.Select(player => Table.GetWinningsOf(player, rakeToCome: rake))));
        Pot.Amount -= rake;
        Table.FaceOff();
        Assert.True(expected == string.Join(' ', Table.Select(static player => player.ChipStack)), what);
        Assert.All(paid!.amounts, static amount => Assert.NotEqual(0, amount));
    }

    /// <summary>Also those that a card has made fold: the last one there could have called them.</summary>
    [Fact]
    public void Who_folds_leaves_the_bet_in_the_pot()
    {
        Seat(CashTable, 1000, 1000, 1000);
        (Table[0].AmountInPot, Table[1].AmountInPot, Table[2].AmountInPot) = (50, 500, 100);
        foreach (var player in Table.Skip(1)) player.Fold(logAction: false);
        Table.ReturnUncalledChips();
        Assert.Equal((Table[0], 650), (Table.PayOut(Table.GetShares()).players.Single(), Table[0].ChipStack - 1000));
    }

    /// <summary>Hands of random moves with all-ins on every street, ante and rake.</summary>
    [Theory]
    [InlineData(100)]
    [InlineData(2000, Explicit = true)]
    public void No_chip_appears_or_vanishes_over_many_random_hands(int handsATable)
    {
        var random = new SeededRandom(11);
        for (var table = 0; table < 50; table++)
        {
            Seat(table % 5 == 0 ? SitAndGoTable : CashTable, [.. Enumerable.Range(0, 2 + (table % 4)).Select(_ => random.Next(1, 6000))]);
            for (var hand = 0; hand < handsATable; hand++)
            {
                var before = Table.Sum(static player => player.ChipStack);
                // The last hand's cards and chips fly off.
                Play(2, 0.5);
                PlainHand.Play(Game, mover =>
                {
                    AnyMove.Make(mover, Table, random, logAction: false);
                    Assert.False(mover.isWaitingForTurn);
                });
                // What splits leave over stays with the house.
                var lost = before - Pot.Raked - Table.Sum(static player => player.ChipStack);
                Assert.InRange(lost, 0, Table.GetPlayers().Count * (Table.getSidePots().Count + 1));
                foreach (var player in Table.Where(static player => player.ChipStack < 2)) player.ChipStack = random.Next(1, 6000);
            }
        }
    }

    private void NotePayout(Notification note) => paid = (Player.CollectedFromPotInfo)note.data!;
}
