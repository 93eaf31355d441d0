namespace Faceoff.GameCore.Tests.Cards;

/// <summary>Action cards that move chips and shots, or change the price and the dice of other cards.</summary>
public sealed class SupplyTests : CardRun
{
    /// <summary>A player can hold only ten shots: more are lost. The text beside the seat shows how many shots the player has really gained.</summary>
    [Theory]
    [InlineData(5, 1, 4, 0, "+1")]
    [InlineData(10, 4, 10, 1, "+2")]
    public void Bandana_takes_no_more_shots_than_there_are(byte own, byte others, byte ownThen, byte othersThen, string sign)
    {
        World.Localisation.Select("English");
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000, 1000);
        (Table[0].ShotsLeft, Table[1].ShotsLeft) = (own, others);
        Play(CardType.Bandana);
        Assert.Equal((ownThen, othersThen), (Table[0].ShotsLeft, Table[1].ShotsLeft));
        Assert.Equal(sign, World.Find<TitledChip>()!.amountLabel.Text);
    }

    [Fact]
    public void Once_a_card_is_called_off_all_shine_that_can_be_paid_for_again()
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000);
        var cards = new[] { Give(CardType.FairPlay), Give(CardType.FairPlay) };
        (cards[0].overriddenDiceValueToActivate, Table[0].ShotsLeft) = (1, cards[0].GetShots());
        Play(frames: 40, Frame);
        Begin(cards[0]);
        PlayUntil(() => cards[0].IsAsking, within: 60);
        Assert.False(cards[1].IsHighlighted);
        NotificationCenter.Post(NotificationType.CancelledAction);
        Assert.All(cards, static card => Assert.True(card.IsHighlighted));
    }

    /// <summary>SpecialDelivery needs room in the hand, and Informant a used card to copy. A card with failed dice also counts as used.</summary>
    [Theory]
    [InlineData(CardType.SpecialDelivery, 5, 1)]
    [InlineData(CardType.Informant, 2, 1)]
    [InlineData(CardType.Informant, 2, 7)]
    public void What_a_card_has_made_playable_shines_as_soon_as_it_is_gone(CardType next, int cards, int needed)
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000);
        Table[0].ShotsLeft = 10;
        var (card, waiting) = (Give(CardType.BeanStew), Give(next));
        while (Table[0].actionCards.Count < cards) Give(CardType.FairPlay);
        card.overriddenDiceValueToActivate = needed;
        Assert.False(waiting.CanUseNow);
        Begin(card);
        PlayUntil(IsOver, within: 60);
        Assert.True(waiting.IsHighlighted);
    }

    [Fact]
    public void Tarantula_juice_and_a_ride_home_take_chips_out_of_the_pot_and_make_none()
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000, 1000);
        var all = Stacks.Sum() + Table.getPot().Amount;
        var before = Stacks[0];
        Play(CardType.TarantulaJuice);
        Assert.True(Stacks[0] > before);
        before = Stacks[0];
        Play(CardType.GiddyUp);
        Assert.True(Table[0].IsFolded && Stacks[0] > before);
        Assert.Equal(all, Stacks.Sum() + Table.getPot().Amount);
    }

    /// <summary>If the service ends during the animation, each player gets back the chips that he or she has then. So none may be missing.</summary>
    [Fact]
    public void All_chips_are_somebodys_while_tarantula_juice_works()
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000, 1000);
        var (card, sums) = (Give(CardType.TarantulaJuice), new HashSet<int>());
        card.overriddenDiceValueToActivate = 1;
        Begin(card);
        PlayUntil(
            () =>
            {
                sums.Add(Stacks.Sum() + Pot.Amount);
                return IsOver();
            },
            within: 60);
        Assert.Equal([3000], sums);
    }

    [Fact]
    public void Prices_and_dice_change_as_the_cards_say_until_the_next_hand()
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000, 1000);
        // OldTrick costs shots and has dice, so the other cards can change both.
        var (own, others) = (Give(CardType.OldTrick), Give(CardType.OldTrick, seat: 1));
        var belt = Play(CardType.AmmoBelt);
        Assert.Equal(Math.Min(belt.Data.y, own.Data.shots), own.GetShots());
        var stew = Play(CardType.BeanStew);
        Assert.Equal(Math.Max(own.Data.minDiceValue - stew.Data.y, 1), own.MinDiceValueToActivate);
        var juice = Play(CardType.HopJuice);
        Assert.Equal(Math.Max(others.Data.minDiceValue, juice.Data.y), others.MinDiceValueToActivate);
        Assert.Equal(own.GetShots().ToString(GameCulture.Numbers), ((ActionCardView)own.view!).shotsLabel.Text);

        Table.StartNextMatch(shouldIncreaseBlinds: false);
        Assert.Equal((own.Data.shots, others.Data.minDiceValue), (own.GetShots(), others.MinDiceValueToActivate));
    }
}
