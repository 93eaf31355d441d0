/*
 * Tests the choice of a target by posting requests to the notification center. The constructor
 * plays a table of five until community cards have been dealt, then stops the game's routines and
 * puts seat 0 on turn. Each test posts its own notification and checks either which avatars have
 * become selectable or which seats SelectedPlayer has reported.
 */
using Faceoff.GameCore.Tests.GameFlow;

namespace Faceoff.GameCore.Tests.TableView;

/// <summary>How the local player picks whom a card is aimed at.</summary>
public sealed class SeatChoiceTests : HandRun
{
    /// <summary>
    /// Seats reported through SelectedPlayer, in order of arrival. xUnit builds a new instance for
    /// each case, so the list starts empty.
    /// </summary>
    private readonly List<int> chosen = [];

    public SeatChoiceTests()
    {
        var isDealt = false;
        On(NotificationType.FinishedDealingCommunityCards, _ => isDealt = true);
        Open(CashTable, 2000, 2000, 2000, 2000, 2000);
        PlayUntil(() => isDealt);
        Game.StopRoutines();
        Table.CurrentSeatIndex = 0;
        On(NotificationType.SelectedPlayer, note => chosen.Add((int)note.data!));
    }

    /// <summary>Only those are offered who can be hit by what the card does; never its owner, nor anybody who is out of the hand.</summary>
    [Theory]
    [InlineData(NotificationType.AllowPlayerToChooseAnotherPlayer, "2 3 4")]
    [InlineData(NotificationType.AllowPlayerToChooseAnotherPlayerWithChips, "3 4")]
    [InlineData(NotificationType.AllowPlayerToChooseAnotherPlayerWithActionCards, "2 4")]
    [InlineData(NotificationType.AllowPlayerToChooseAnotherPlayerWithDeployedSecretCards, "3")]
    [InlineData(NotificationType.AllowPlayerToChooseAnotherPlayerWithActionCardsAndDeployedSecretCards, "2 3 4")]
    [InlineData(NotificationType.AllowPlayerToChooseAnotherPlayerNotInJail, "2 3")]
    public void Whoever_will_do_can_be_chosen(NotificationType request, string expected)
    {
        // Each opponent differs in one way: 1 has folded, 2 has no chips, 3 has a deployed secret
        // card but no action cards, and 4 is barred from action cards. So the request for chips
        // drops 2 and leaves "3 4", and the one for deployed cards leaves just 3.
        Table[1].Fold(logAction: false);
        Table[2].ChipStack = 0;
        Table[3].actionCards.Clear();
        Table[3].deployedSecretCards.Add(new Taunt());
        Table[4].CannotUseActionCardsForBettingRound = true;
        NotificationCenter.Post(request, 0);
        Assert.Equal(expected, Selectable());
        Table[3].deployedSecretCards.Clear();
    }

    /// <summary>Nobody can be shown a second card of the same hand.</summary>
    [Fact]
    public void Whose_cards_are_known_already_is_not_offered_for_a_peek()
    {
        // Seat 2 starts out selectable, so the request must clear the mark itself and can't pass
        // by leaving it unset.
        Game.avatars[2].choice.IsSelectable = true;
        Table[2].GetHoleCards().getCard(0).IsFaceUp = true;
        NotificationCenter.Post(NotificationType.AllowPlayerToChooseAnotherPlayer, new[] { 0, (int)CardType.Tell });
        Assert.Equal("1 3 4", Selectable());
    }

    [Fact]
    public void A_tapped_seat_is_announced_once_all_are_back()
    {
        var home = Game.avatars[2].hero.Object.Position;
        NotificationCenter.Post(NotificationType.AllowPlayerToChooseAnotherPlayer, 0);
        Play(frames: 30, Frame);
        Assert.Equal(Layer.UI, Game.avatars[2].hero.Object.Layer);
        Game.avatars[2].choice.OnClick();
        // The click alone reports nothing. The seat follows during the next 30 frames, when its
        // hero is back in the game layer.
        Assert.Empty(chosen);
        Play(frames: 30, Frame);
        Assert.Equal([2], chosen);
        Assert.Equal("", Selectable());
        Assert.Equal((Layer.Game, 0f), (Game.avatars[2].hero.Object.Layer, MathF.Round((home - Game.avatars[2].hero.Object.Position).Length(), 3)));

        // A cancelled request must report nobody, so the list still holds just the 2 from the
        // click.
        NotificationCenter.Post(NotificationType.AllowPlayerToChooseAnotherPlayer, 0);
        Play(frames: 30, Frame);
        NotificationCenter.Post(NotificationType.CancelledAction);
        Play(frames: 30, Frame);
        Assert.Equal([2], chosen);
    }

    [Fact]
    public void A_choice_from_another_client_names_the_player_and_not_the_seat()
    {
        NotificationCenter.Post(NotificationType.ReplayChosenPlayer, Table[3].ActorId);
        // No player has this actor id, so it must add nothing to the list.
        NotificationCenter.Post(NotificationType.ReplayChosenPlayer, 12345);
        Assert.Equal([3], chosen);
    }

    private string Selectable() => string.Join(' ', Game.avatars.Where(static seat => seat.choice.IsSelectable).Select(static seat => seat.localSeatIndex));
}
