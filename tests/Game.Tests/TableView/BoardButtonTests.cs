/*
 * Opens the choice that a played card offers, then sends the board away and back with the
 * view-board button or calls the choice off halfway. Each test deals a flop, gives the player a
 * card, begins it and plays on until the state it needs is reached. Then it acts and plays 40
 * frames, so that moves have ended before places and flags are compared. The board's fan and the
 * button's choosers outlive a single choice, so an interrupted move must leave nothing displaced
 * in them.
 */
using System.Numerics;
using Faceoff.GameCore.Tests.Cards;

namespace Faceoff.GameCore.Tests.TableView;

/// <summary>In the middle of a choice the player can have a look at the table.</summary>
public sealed class BoardButtonTests : CardRun
{
    private CardsFan Board => Game.dealer.communityCardsGrid;

    private static ViewBoardButtonManager Button => ViewBoardButtonManager.Instance;

    [Fact]
    public void A_choice_waits_while_the_player_looks_at_the_table()
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000);
        var card = Give(CardType.DirtyTrick);
        Begin(card);
        PlayUntil(() => card.IsAsking, within: 10);
        Play(frames: 40, Frame);
        // The board's fan holds five cards already on the flop, but only its first three can be
        // chosen.
        Assert.Equal((true, true, "True True True False False"), (Button.viewBoardButton.Object.IsActive, Board.IsExpanded, Clickable()));

        Button.viewBoardButton.OnClick();
        Play(frames: 40, Frame);
        // Looking at the table closes the fan and blocks clicks on its cards, but the choice
        // itself stays open.
        Assert.Equal((false, "False False False False False", true), (Board.IsExpanded, Clickable(), card.IsAsking));

        Button.viewBoardButton.OnClick();
        Play(frames: 40, Frame);
        Assert.Equal((true, "True True True False False"), (Board.IsExpanded, Clickable()));
        // No card is clicked here, so the choice has to end without the player, and still destroys
        // one card.
        PlayUntil(IsOver, within: 60);
        Assert.Equal((false, 1), (Button.viewBoardButton.Object.IsActive, Table.NumDestroyedCards()));
    }

    /// <summary>The player may hide the offered cards while they still move into place.</summary>
    [Theory]
    [InlineData(CardType.DreamCatcher)]
    [InlineData(CardType.RopingIn)]
    public void A_choice_that_is_put_aside_as_soon_as_it_can_be_comes_back(CardType kind)
    {
        World.Stage.MainCamera.Object.Add<GameBlur>();
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000);
        var card = Give(kind);
        card.overriddenDiceValueToActivate = 1;
        Begin(card);
        // Waits for the button, not for IsAsking, so that the press comes at the first possible
        // moment.
        PlayUntil(() => Button.viewBoardButton.Object.IsActive, within: 20);
        Button.viewBoardButton.OnClick();
        Play(frames: 40, Frame);
        Button.viewBoardButton.OnClick();
        Play(frames: 40, Frame);
        Click(World.FindAll<CardViewBase>().Find(static view => view.GetCanBeClicked)!.Object);
        // A card that came back to a place off the screen would have drawn the pointer out of this
        // range.
        Assert.InRange(World.Machine.Pointer.Position.Y, 0f, World.Machine.Screen.Height);
        Assert.False(card.IsAsking);
    }

    [Fact]
    public void Whoever_calls_the_choice_off_on_the_way_to_the_table_finds_the_next_one_in_its_place()
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000);
        var card = Give(CardType.SleightOfHand);
        card.overriddenDiceValueToActivate = 1;
        Begin(card);
        PlayUntil(() => Button.viewBoardButton.Object.IsActive, within: 20);
        Button.viewBoardButton.OnClick();
        // Two frames leave the move to the table unfinished when the cancellation arrives.
        Play(frames: 2, Frame);
        NotificationCenter.Post(NotificationType.CancelledAction);
        Play(frames: 40, Frame);
        Assert.All(Button.choosers, static chooser => Assert.Equal(0f, chooser.LocalPosition.Y));
    }

    /// <summary>The player may cancel the card while the next community cards still turn over or move back to the table.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_calls_a_dream_off_finds_the_board_in_its_place_and_sees_it_opened(bool isPutAside)
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000);
        var card = Give(CardType.DreamCatcher);
        card.overriddenDiceValueToActivate = 1;
        Begin(card);
        PlayUntil(() => isPutAside ? Button.viewBoardButton.Object.IsActive : Board.IsExpanded, within: 20);
        if (isPutAside) Button.viewBoardButton.OnClick();
        Play(frames: 2, Frame);
        NotificationCenter.Post(NotificationType.CancelledAction);
        Play(frames: 40, Frame);
        // The comparison is exact: a board stopped halfway would differ in place or scale.
        Assert.All(Board.cards, card => Assert.Equal((Board.GetCardContractedLocalFanPosition(card), Vector3.One), (card.Object.LocalPosition, card.Object.LocalScale)));
        // By the river all five cards are dealt, so a card that the cancelled dream left covered
        // would show up here.
        MoveUntil(() => Game.PokerStage == PokerStageType.River);
        Play(frames: 40, Frame);
        Assert.All(Board.cards, static card => Assert.True(card.cardBase!.IsFaceUp));
    }

    private string Clickable() => string.Join(' ', Board.cards.Select(static card => card.GetCanBeClicked));
}
