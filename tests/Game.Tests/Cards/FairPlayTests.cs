namespace Faceoff.GameCore.Tests.Cards;

public sealed class FairPlayTests : CardRun
{
    [Theory]
    [InlineData(1000, 100)]
    [InlineData(150, 50)]
    public void Takes_a_big_blind_from_the_chosen_stack_if_there_are_so_many(int stack, int taken)
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, stack, 1000);
        Play(CardType.FairPlay);
        Assert.Equal([900 + taken, stack - 100 - taken, 900], Stacks);
    }

    /// <summary>The pot's label must leave out the chips that are just being carried across the table, even if it is updated meanwhile.</summary>
    [Fact]
    public void Chips_that_are_carried_to_another_player_are_never_seen_in_the_pot()
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000, 1000);
        var card = Give(CardType.FairPlay);
        card.overriddenDiceValueToActivate = 1;
        Begin(card);
        var sums = new HashSet<string>();
        PlayUntil(
            () =>
            {
                Game.UpdatePot();
                sums.Add(Game.lblPot.Text);
                return IsOver();
            },
            within: 60);
        Assert.Equal([Pot.Amount.InMoney()], sums);
    }

    /// <summary>A player who has put nothing into the pot must not win the pot.</summary>
    [Fact]
    public void Who_loses_the_last_chip_before_putting_one_in_is_out_of_the_hand()
    {
        Deal(PokerStageType.PreFlop, turnOf: 3, 1000, 1000, 1000, 1000, 80);
        var card = Give(CardType.FairPlay, seat: 3);
        card.overriddenDiceValueToActivate = 1;
        Begin(card);
        PlayUntil(() => card.IsAsking, within: 60);
        NotificationCenter.Post(NotificationType.SelectedPlayer, 4);
        PlayUntil(() => !IsAtWork, within: 60);
        Assert.Equal((1080, 0, true), (Table[3].ChipStack, Table[4].ChipStack, Table[4].IsFolded));
        MoveUntil(() => Game.PokerStage == PokerStageType.Flop);
        Assert.Equal(400, Pot.Amount);
    }
}
