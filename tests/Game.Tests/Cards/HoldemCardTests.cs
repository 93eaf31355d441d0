using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Tests.Cards;

/// <summary>Action cards that exchange playing cards, or show them to their owner. Each choice takes the first option.</summary>
public sealed class HoldemCardTests : CardRun
{
    private Card[] Cards => [.. Enumerable.Range(0, 2).Select(Table[0].GetHoleCards().getCard), Table.getCommunityCards().getCard(3)];

    /// <summary>Plays an action card, and then checks the local player's hole cards and the turn card.</summary>
    /// <param name="kind">The action card.</param>
    /// <param name="outcome">0 and 1 are the old hole cards, 2 the old turn card, a and b the opponent's, and x, y, z the next cards of the deck.</param>
    [Theory]
    [InlineData(CardType.OldTrick, "ab2")]
    [InlineData(CardType.AceInTheHole, "1x2")]
    [InlineData(CardType.BullsEye, "01x")]
    [InlineData(CardType.SleightOfHand, "xy2")]
    public void A_card_changes_what_it_says(CardType kind, string outcome)
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000);
        var deck = new Deck(Table.GetDeck());
        var names = new Dictionary<string, char>();
        foreach (var (card, name) in Cards.Concat(Hole(1)).Zip("012ab")) names.Add(card.ToShortString(), name);
        foreach (var name in "xyz") names.Add(deck.Deal(faceUp: false).ToShortString(), name);
        Play(kind);
        Assert.Equal(outcome, string.Concat(Cards.Select(card => names[card.ToShortString()])));
        for (var seat = 0; seat < 2; seat++)
        {
            var hand = Hole(seat);
            Assert.Equal(2, Table[seat].GetHoleCards().CountInUse);
            Assert.Equal(hand.Select(static card => card.view!), Game.avatars[seat].holeCardsFan.cards);
            Assert.All(hand, card => Assert.Equal((seat, seat == 0 || kind == CardType.OldTrick), (card.LocalSeatIndex, card.IsFaceUp)));
        }
    }

    /// <summary>A player who knows one of an opponent's hole cards isn't shown the other.</summary>
    [Theory]
    [InlineData(CardType.Tell, "1 0")]
    [InlineData(CardType.FortuneTeller, "1 1")]
    public void A_card_shows_its_owner_one_card_of_a_hand(CardType kind, string seen)
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000, 1000);
        var before = Table.Select(static player => player.GetHoleCards().getCard(0)).ToArray();
        Play(kind);
        Assert.Equal(seen, string.Join(' ', Enumerable.Range(1, 2).Select(seat => Hole(seat).Count(static card => card.IsFaceUp))));
        Assert.Equal(before, Table.Select(static player => player.GetHoleCards().getCard(0)));
        Assert.All(Game.avatars.Take(3), static seat => Assert.Equal(2, seat.holeCardsFan.Count));
        Assert.Equal(seen != "1 1", Give(CardType.Tell).CanUseNow);
    }

    /// <summary>The other players see that cards move, but never their faces.</summary>
    [Theory]
    [InlineData(CardType.AceInTheHole)]
    [InlineData(CardType.BullsEye)]
    [InlineData(CardType.DreamCatcher)]
    [InlineData(CardType.FortuneTeller)]
    [InlineData(CardType.RopingIn)]
    [InlineData(CardType.SleightOfHand)]
    [InlineData(CardType.SureAsGun)]
    [InlineData(CardType.Tell)]
    public void Only_its_owner_sees_what_a_card_shows(CardType kind)
    {
        Deal(PokerStageType.Flop, turnOf: 1, 1000, 1000, 1000);
        var faces = new Deck().Cards.Select(static card => card.FaceSpriteName).ToHashSet();
        var known = FacesOnTable();
        Assert.Equal(5, known.Length);
        // Make seat 1 a bot, so that it makes the card's choices itself.
        Table[1].SetAsBot(Player.BOT_OFFSET_INDEX + 1);
        var card = Give(kind, seat: 1);
        Begin(card);
        PlayUntil(
            () =>
            {
                Assert.Empty(FacesOnTable().Except(known));
                return IsOver();
            },
            within: 60);
        Assert.False(card.isAvailable);

        string[] FacesOnTable() => [.. World.FindAll<UiSprite>().Select(static sprite => sprite.SpriteName).Where(faces.Contains)];
    }

    /// <summary>Usually, a choice hides the banner. FortuneTeller needs no choice, so its banner stays while the orb shows the cards.</summary>
    [Fact]
    public void The_board_says_what_the_orb_shows_for_as_long_as_it_does()
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000, 1000);
        Begin(Give(CardType.FortuneTeller));
        PlayUntil(() => Hole(2).Any(static card => card.IsFaceUp), within: 60);
        Assert.Equal((true, "FortuneTeller.instruction"), (Game.instructionBanner.IsUp, Game.instructionBanner.label.Text));
    }

    /// <summary>If a seat that can't be chosen becomes selectable, even for a moment, the player loses the cancel button.</summary>
    [Fact]
    public void Whoever_is_asked_whose_card_to_see_can_call_it_off()
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000, 1000);
        Hole(1)[0].IsFaceUp = true;
        Begin(Give(CardType.Tell));
        PlayUntil(() => Game.avatars[2].choice.IsSelectable);
        Assert.Equal((false, true), (Game.avatars[1].choice.IsSelectable, World.Find<InstructionBanner>()!.IsCloseButtonVisible));
    }

    /// <summary>An all-in player's cards stay protected on the next street, and on a client that has just restored the table.</summary>
    [Theory]
    [InlineData(CardType.DirtyTrick)]
    [InlineData(CardType.Winchester)]
    [InlineData(CardType.ExplosiveBarrel)]
    [InlineData(CardType.OldTrick)]
    [InlineData(CardType.RopingIn)]
    public void Nobody_changes_the_cards_of_who_is_all_in(CardType kind)
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000, 1000);
        Assert.True(Give(kind).CanUseNow);
        Table[2].ChipStack = 50;
        MoveUntil(() => Table.CurrentSeatIndex == 2);
        Table[2].AllIn(logAction: true);
        MoveUntil(() => Game.PokerStage == PokerStageType.Turn && Table.CurrentSeatIndex == 0);
        Assert.False(Table[0].actionCards[0].CanUseNow);
        Game.HoldMoves();
        Table.DeserializeFromNetwork(Table.SerializeForNetwork());
        Game.NextMove(isRestoringState: true);
        PlayUntil(IsSomebodyToMove);
        Assert.False(Table[0].actionCards[0].CanUseNow);
    }

    /// <summary>The local player peeks at the next community card. If an opponent exchanges it, the player sees the new card, or none.</summary>
    [Theory]
    [InlineData(CardType.SureAsGun, CardType.DreamCatcher, CommandCode.ChooseCommunityCard + "-3", true)]
    [InlineData(CardType.SureAsGun, CardType.BullsEye, CommandCode.ChooseNewCard + "-0", true)]
    [InlineData(CardType.BullsEye, CardType.DreamCatcher, CommandCode.ChooseCommunityCard + "-3", false)]
    public void Nobody_is_shown_a_card_that_is_gone(CardType look, CardType exchange, string choice, bool isShown)
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000, 1000);
        Play(look);
        var next = Game.dealer.communityCardsGrid[3];
        var old = ((Card)next.cardBase!).FaceSpriteName;
        Assert.Equal(old, ShownCorner(next));
        Table[0].Bet(200, logAction: true);
        PlayUntil(() => IsSomebodyToMove() && Table.CurrentSeatIndex == 1);
        var card = Give(exchange, seat: 1);
        card.overriddenDiceValueToActivate = 1;
        Begin(card);
        PlayUntil(() => card.IsAsking, within: 60);
        new CommandReplay(Table[1]).ProcessScriptedCommand($"{choice}-{Table.moveCount}");
        PlayUntil(() => !IsAtWork, within: 60);
        var face = ((Card)next.cardBase!).FaceSpriteName;
        Assert.NotEqual(old, face);
        Assert.Equal(isShown ? face : null, ShownCorner(next));
    }

    /// <summary>The player leaves the table while an action card waits for a choice, as can happen when the connection breaks.</summary>
    [Fact]
    public void Nothing_lies_over_the_next_table_when_one_is_left_in_the_middle_of_a_choice()
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000);
        var card = Give(CardType.Winchester);
        card.overriddenDiceValueToActivate = 1;
        Begin(card);
        PlayUntil(() => card.IsAsking, within: 60);
        Play(frames: 10, Frame);
        Assert.Equal((true, true), WhatLiesOverTable());
        Deal(PokerStageType.PreFlop, turnOf: 0, 1000, 1000);
        Assert.Equal((false, false), WhatLiesOverTable());

        (bool Shade, bool Crosshair) WhatLiesOverTable() =>
            (Game.gameView.Child("Shade")!.IsActive, ActionCardsAnimationManager.Instance.Object.Child("Crosshair") is not null);
    }

    private static string? ShownCorner(CardViewBase card) => card.isBeingPeeked ? card.pageTurning!.back.Picture.Require<UiSprite>().SpriteName : null;

    private Card[] Hole(int seat) => [.. Enumerable.Range(0, 2).Select(Table[seat].GetHoleCards().getCard)];
}
