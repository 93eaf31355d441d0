using System.Text.RegularExpressions;

namespace Holdem.Tests;

/// <summary>Who gets which chips at the end of a hand, and that none appear or vanish.</summary>
public sealed class PayoutTests : TableRun
{
    private Player.CollectedFromPotInfo? paid;

    public PayoutTests() => NotificationCenter.AddListener(NotePayout, NotificationType.PlayerWon);

    /// <param name="what">What this case shows.</param>
    /// <param name="hands">Two cards for each seat.</param>
    /// <param name="stakes">The bet of each seat.</param>
    /// <param name="folded">The players who have folded.</param>
    /// <param name="rake">The house's share.</param>
    /// <param name="returned">The uncalled chips that each seat gets back.</param>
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
        Seat(CashTable, 1000, 1000, 1000);
        Deal(hands, stakes);
        foreach (var player in Table.Where(player => folded.Contains(player.Name))) player.Fold(logAction: false);
        Table.ReturnUncalledChips();
        Assert.Equal(returned, string.Join(' ', Table.Select(static player => player.ChipStack)));
        Assert.Equal(returned, string.Join(' ', TakeLoggedPayments()));
        foreach (var player in Table) player.ChipStack = 0;
        Table.CalculateWinners(out _);
        Assert.Equal(expected, string.Join(' ', Table.Select(player => Table.GetWinningsOf(player, rakeToCome: rake))));
        Pot.Amount -= rake;
        Table.FaceOff();
        Assert.True(expected == string.Join(' ', Table.Select(static player => player.ChipStack)), what);
        Assert.All(paid!.amounts, static amount => Assert.NotEqual(0, amount));
        Assert.Equal(expected, string.Join(' ', TakeLoggedPayments()));
    }

    /// <summary>
    /// D and E leave after the last bet. D has announced the chips that D wins against E's hand. Folding E's hand makes D win more, but these additional
    /// chips must go to other players.
    /// </summary>
    /// <param name="what">What this case shows.</param>
    /// <param name="hands">Two cards for each seat.</param>
    /// <param name="stakes">The bet of each seat.</param>
    /// <param name="stacks">The stack of each seat after the bet.</param>
    /// <param name="expected">The final stacks of A, B and C, and what D takes home.</param>
    [Theory]
    [InlineData("the best hand that has paid for it, too, has the side pot", "AA 99 KK JJ QQ", "100 400 200 400 400", "0 500 0 0 0", "475 1070 380 0")]
    [InlineData("what only the two have paid for is for whoever has put in most", "AA 99 KK JJ QQ", "100 100 200 400 400", "0 0 0 0 0", "475 0 665 0")]
    [InlineData("a side pot goes home, and the main pot to the next best hand", "99 JJ QQ KK AA", "300 100 300 300 100", "50 0 50 0 0", "50 0 525 570")]
    public void What_a_leaver_has_not_counted_on_is_for_whoever_would_have_won_it(string what, string hands, string stakes, string stacks, string expected)
    {
        Seat(CashTable, 1000, 1000, 1000, 1000, 1000);
        Deal(hands, stakes, stacks);
        Table.isAutoShowingDown = true;
        Table.CalculateWinners(out _);
        var (leaver, unheard) = (Table[3], Table[4]);
        var takenHome = leaver.ChipStack + Game.Payout.WinningsOf(leaver, Table.ToDictionary(static player => player, Table.GetUncalledChips));
        Room.LastWords.Hear([Table.roundCounter, takenHome], leaver.ActorId);
        Room.LastWords.Hear([Table.roundCounter, unheard.ChipStack + Table.ChipsOnlyFor(unheard)], unheard.ActorId);
        leaver.hasLeft = unheard.hasLeft = true;

        Game.Payout.LeaveOut(unheard);
        Game.Payout.FindWinners();
        Game.Payout.RakePot();
        Game.Payout.PayWinners();
        new BustedPlayers(Table).HasAPlayerJustBustedOut();
        Game.Payout.SeeOff(leaver);
        var had = string.Join(' ', Table.Where(player => player != unheard).Select(static player => player.ChipStack));
        Assert.True(expected == had, $"{what}: {had}");
        var logged = stacks.Split(' ').Zip(TakeLoggedPayments(), static (stack, payment) => int.Parse(stack, GameCulture.Numbers) + payment);
        Assert.Equal(Table.Take(3).Select(static player => player.ChipStack), logged.Take(3));
    }

    /// <summary>A folded bet stays in the pot even if it is higher than the winner's: the winner had the chips to call it.</summary>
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
                // The remainder of a split pot goes to the house.
                var lost = before - Pot.Raked - Table.Sum(static player => player.ChipStack);
                Assert.InRange(lost, 0, Table.GetPlayers().Count * (Table.getSidePots().Count + 1));
                foreach (var player in Table.Where(static player => player.ChipStack < 2)) player.ChipStack = random.Next(1, 6000);
            }
        }
    }

    /// <summary>Returns the chips that each player was paid since the last call, according to the log.</summary>
    private int[] TakeLoggedPayments()
    {
        var log = string.Join('\n', TakeLines(LogLevel.Log));
        return [.. Table.Select(player => Regex.Matches(log, $@"\.{player.Name}: (?:is paid|takes back) (\d+)")
            .Sum(static line => int.Parse(line.Groups[1].Value, GameCulture.Numbers)))];
    }

    /// <summary>Deals a hand to its end, with all bets made.</summary>
    private void Deal(string hands, string stakes, string? stacks = null)
    {
        Table.StartNextMatch(shouldIncreaseBlinds: false);
        foreach (var (index, player) in Table.Index())
        {
            var ranks = hands.Split(' ')[index];
            // All but the first seat have their cards in the other two suits.
            player.SetHoleCards(Card.Create(ranks[0] + (index == 0 ? "S" : "H")), Card.Create(ranks[1] + (index == 0 ? "D" : "C")));
            player.ChipStack = stacks is null ? 0 : int.Parse(stacks.Split(' ')[index], GameCulture.Numbers);
            player.AmountInPot = int.Parse(stakes.Split(' ')[index], GameCulture.Numbers);
        }

        foreach (var card in (string[])["2S", "3D", "7H", "8C", "TD"]) Table.getCommunityCards().Add(Card.Create(card));
        for (var i = 0; i < 5; i++) Table.ShowNextCard();
    }

    private void NotePayout(Notification note) => paid = (Player.CollectedFromPotInfo)note.data!;
}
