/*
 * Drives the local player's hand of action cards with a simulated pointer and checks dragging,
 * zooming, sorting, tapping and the texts on cards and banners. Most tests start with
 * TakeOnMyTurn, which stops the game at the player's decision with a chosen card and number of
 * shots. TakeHold, MoveTo and LetGo then make up one drag, in this order. Frames are played
 * between the steps because the views react to the pointer only as the game runs.
 */
using System.Numerics;
using Faceoff.GameCore.Tests.GameFlow;

namespace Faceoff.GameCore.Tests.TableView;

/// <summary>The local player drags an action card out of the hand.</summary>
public sealed class CardPlayTests : HandRun
{
    /// <summary>
    /// Holds the latest banner's text, written by the handler that TakeOnMyTurn registers. It stays
    /// empty as long as no banner is shown.
    /// </summary>
    private string told = "";

    /// <summary>
    /// The height at the release decides, not the way covered: from 0.1 to 0.22 is a longer way
    /// than from 0.27 to 0.34, yet only the latter plays the card. The limit lies between 0.31 and
    /// 0.34 of the screen's height.
    /// </summary>
    [Theory]
    [InlineData(0.1f, 0.22f, 5, false)]
    [InlineData(0.1f, 0.5f, 5, true)]
    [InlineData(0.1f, 0.5f, 0, false)]
    [InlineData(0.27f, 0.31f, 5, false)]
    [InlineData(0.27f, 0.34f, 5, true)]
    public void A_card_is_played_where_it_is_let_go_high_enough_and_can_be_paid_for(float from, float height, byte shots, bool isPlayed)
    {
        var card = TakeOnMyTurn(shots);
        var view = (ActionCardView)card.view!;
        TakeHold(view, from);
        // Taking hold isn't a drag yet; the pointer has to move first.
        Assert.False(view.isDragging);
        MoveTo(height);
        Assert.True(view.isDragging);
        LetGo(view);

        Assert.Equal(isPlayed, ActionCardsMenu.ActiveActionCard == view);
        // A banner appears only for lack of shots. A card that is let go too low goes back
        // silently.
        Assert.Equal(shots == 0 ? card.InstructionBannerHelper.cannotUseNowMsg : "", told);
    }

    [Theory]
    [InlineData(5, 1)]
    [InlineData(0, 0)]
    public void The_dice_of_a_card_run_while_the_player_drags_it_and_can_use_it(byte shots, int strips)
    {
        var view = (ActionCardView)TakeOnMyTurn(shots, CardType.Tomahawk).view!;
        TakeHold(view, 0.1f);
        Assert.Empty(World.FindAll<DiceStrip>());
        // At 0.22 the card is being dragged but is still too low to be played, so letting go
        // returns it and must remove the dice.
        MoveTo(0.22f);
        Assert.Equal(strips, World.FindAll<DiceStrip>().Count);
        LetGo(view);
        Assert.Empty(World.FindAll<DiceStrip>());
    }

    /// <summary>On a slow machine, the pointer may be over the table before the game notices the drag.</summary>
    [Fact]
    public void A_card_that_is_thrown_quickly_is_played()
    {
        var card = TakeOnMyTurn(shots: 5);
        Throw(card.view!);
        Assert.Equal(card.view, ActionCardsMenu.ActiveActionCard);
    }

    /// <summary>An enlarged card follows the pointer down, but not up again. Otherwise, the player could keep the card moving and delay the game.</summary>
    [Fact]
    public void A_card_that_comes_closer_stays_under_the_pointer()
    {
        TakeOnMyTurn(shots: 5);
        var places = Array.ConvertAll([0.15f, 0.1f, 0.02f, 0.05f, 0.01f], height =>
        {
            MoveTo(height);
            Play(20);
            var card = Game.actionCardsMenu.CardUnder(World.Machine.Pointer.Position)!;
            Assert.True(card.GetIsZooming);
            Assert.Same(card.Object, World.Router.Hovered);
            return card.Object.Position;
        });
        // The card stays where it is from 0.15 to 0.1, moves for 0.02, and isn't pulled up again
        // by 0.05. The last place is not compared: at 0.01 it only matters that the card is still
        // enlarged and hovered.
        Assert.Equal((places[0], places[2]), (places[1], places[3]));
    }

    /// <summary>Until the hand is dealt, the dealer is the current player: here the local player.</summary>
    [Fact]
    public void No_card_is_played_before_the_new_hand_is_dealt()
    {
        Open(CashTable, 2000, 2000);
        // Seat 0 is the local player. Waiting for a later match in which this seat deals catches
        // the moment before the cards are out.
        PlayUntil(() => Game.NumMatches > 1 && Table.DealerPosition == 0);
        var view = (ActionCardView)Give(CardType.PokerFace).view!;
        TakeHold(view, 0.1f);
        MoveTo(0.5f);
        LetGo(view);
        Assert.False(ActionCardsMenu.IsActionCardInProgress);
        // The refused card must not block the game: a whole hand can still be played.
        PlayHands(1);
    }

    [Theory]
    [InlineData(5)]
    [InlineData(0)]
    public void A_tap_tells_how_a_card_is_played_or_why_it_cannot_be(byte shots)
    {
        var card = TakeOnMyTurn(shots);
        card.view!.OnClick();
        Assert.Equal(World.Localisation.Get(shots == 0 ? card.InstructionBannerHelper.cannotUseNowMsg : "actionCards.drag"), told);
        Assert.False(ActionCardsMenu.IsActionCardInProgress);
    }

    [Fact]
    public void A_card_says_what_it_does_also_where_another_one_was_played_before()
    {
        var isMyTurn = false;
        LocalMove = _ => isMyTurn = true;
        Open(CashTable, 2000, 2000);
        PlayUntil(() => isMyTurn);
        var played = Give(CardType.LiquidCourage);
        var view = (ActionCardView)played.view!;
        Play(40);
        Game.LocalPlayer.ShotsLeft = 5;
        Begin(played);
        // The view has to be given back before another card can get it.
        PlayUntil(() => !view.IsSpawned);

        // Views are reused, so this gives out cards until one gets the played card's view, which
        // could still carry the old description.
        var card = Give(CardType.Tell);
        while (card.view != view) card = Give(CardType.Tell);
        Play(40);
        view.ToggleZoom(true);
        Assert.Equal(card.InstructionBannerHelper.GetDescription(), view.description.Text);
    }

    [Fact]
    public void A_card_in_the_hand_says_why_it_has_to_wait()
    {
        var isMyTurn = false;
        LocalMove = _ => isMyTurn = true;
        // The first turn of a new table comes before the flop, where this card cannot be used.
        Open(CashTable, 2000, 2000);
        PlayUntil(() => isMyTurn);
        var view = (ActionCardView)Give(CardType.DirtyTrick).view!;
        Play(40);
        view.ToggleZoom(true);
        Assert.Contains(World.Localisation.Get("actionCard.cannotUseNowBecauseCannotBeUsedPreflop"), view.description.Text, StringComparison.Ordinal);
    }

    [Theory]
    [InlineData("English")]
    [InlineData("Italian")]
    public void A_card_with_dice_has_room_for_all_it_says(string language)
    {
        World.Localisation.Select(language);
        var view = (ActionCardView)TakeOnMyTurn(shots: 0, CardType.Tomahawk).view!;
        view.ToggleZoom(true);
        // An ellipsis in the processed text would mean that the label had to cut it.
        Assert.DoesNotContain('…', view.description.ProcessedText);
    }

    /// <summary>After a swap, tweens run on all cards of the hand for a second, even if a card keeps its place. The next swap may begin meanwhile.</summary>
    [Fact]
    public void Whoever_sorts_the_hand_quickly_finds_every_card_in_its_place()
    {
        TakeOnMyTurn(shots: 5);
        var hand = Game.actionCardsMenu;
        // Both expectations are taken before the first swap: the cards change in pairs, while the
        // four places stay the same.
        var (places, sorted) = (Places(), new[] { hand[1], hand[0], hand[3], hand[2] });
        Swap(hand[0], hand[1]);
        // Only two frames have passed since the first release, so this swap begins while the
        // tweens of the first still run.
        Swap(hand[2], hand[3]);
        // Takes the pointer off the hand, as an enlarged card would not lie in its usual place.
        World.Machine.Pointer.MoveTo(default);
        Play(90);
        Assert.Equal(sorted, hand.cards);
        Assert.Equal(places, Places());

        Vector3[] Places() => [.. hand.cards.Select(static card => card.Object.Position)];

        void Swap(CardViewBase card, CardViewBase other)
        {
            PointAt(card.Object);
            Play(10);
            // The press must hit a card that has already come closer, as it does when a player
            // reaches for it.
            Assert.True(card.Object.LocalScale.X > 2f);
            World.Machine.Pointer.Press();
            Play(2);
            PointAt(other.Object);
            Play(2);
            World.Machine.Pointer.Release();
            Play(2);
        }
    }

    /// <summary>The player takes a card that is still shrinking, as the pointer has just left it.</summary>
    [Fact]
    public void No_other_card_comes_closer_while_one_is_dragged()
    {
        TakeOnMyTurn(shots: 5);
        var (taken, other, pointer) = (Game.actionCardsMenu[0], Game.actionCardsMenu[1], World.Machine.Pointer);
        PointAt(taken.Object);
        Play(2);
        // Kept because the card shrinks once the pointer leaves, and aiming at it anew could give
        // a different point.
        var place = pointer.Position;
        PointAt(other.Object);
        Play(2);
        pointer.MoveTo(place);
        pointer.Press();
        Play(2);
        // A small step starts the drag while the pointer is still near the card.
        pointer.MoveTo(place + new Vector2(0f, 20f));
        Play(2);
        MoveTo(0.5f);
        Assert.True(taken.isDragging);
        Play(20);
        PointAt(other.Object);
        Play(2);
        Assert.False(other.GetIsZooming);
    }

    [Fact]
    public void A_card_that_is_dealt_under_the_resting_pointer_says_what_it_does_and_is_dark_without_shots()
    {
        var isMyTurn = false;
        LocalMove = _ => isMyTurn = true;
        Open(CashTable, 2000, 2000);
        // The pointer rests where the hand will lie before the cards arrive, so no pointer
        // movement can trigger the zoom.
        MoveTo(0.1f);
        PlayUntil(() => isMyTurn);
        Play(40);
        var view = Game.actionCardsMenu.CardUnder(World.Machine.Pointer.Position)!;
        // Only the beginning is compared, since a reason why the card has to wait may follow the
        // description.
        Assert.StartsWith(view.actionCard!.InstructionBannerHelper.GetDescription(), view.description.Text, StringComparison.Ordinal);
        Game.LocalPlayer.ShotsLeft = 0;
        NotificationCenter.Post(NotificationType.UpdateCards);
        Assert.True(view.IsDimmed);
    }

    /// <summary>A busted player isn't told, as he or she plays no more cards.</summary>
    [Theory]
    [InlineData(1_000_000, 1)]
    [InlineData(0, 0)]
    public void In_a_tournament_the_player_is_told_once_that_the_deck_is_used_up(int stack, int times)
    {
        var told = 0;
        // Counts only the banner about the used-up deck; other banners add 0. This local counter
        // hides the field of the same name.
        On(NotificationType.ShowNotificationBanner, note => told += (string)note.data! == World.Localisation.Get("actionCard.lastOfDeck") ? 1 : 0);
        Open(SitAndGoTable, stack, 1_000_000, 1_000_000);
        Game.LocalPlayer.isBusted = stack == 0;
        PlayHands(11);
        Assert.Equal(times, told);
    }

    /// <summary>After a card, the player has at least five seconds to move, even if the clock has run out meanwhile.</summary>
    [Theory]
    [InlineData(CardType.LiquidCourage, 4)]
    [InlineData(CardType.LiquidCourage, 1)]
    [InlineData(CardType.Snatch, 1)]
    public void Whoever_has_played_a_card_has_time_to_decide(CardType kind, int secondsLeft)
    {
        // Nobody moves for the local player, so the panel stays open and the turn ends only by the
        // clock.
        LocalMove = null;
        Open(CashTable, 2000, 2000);
        PlayUntil(() => Game.pokerActionsPanel.IsShowing);
        var (clock, card) = (Game.avatars[0].turnClock, Give(kind));
        Game.LocalPlayer.ShotsLeft = 5;
        card.overriddenDiceValueToActivate = 1;
        Begin(card);
        // Negative extra time shortens the turn. The cast drops the fraction, which therefore
        // remains: with 17.6 seconds left and 4 wanted, 4 - 17 = -13 is added, and 4.6 remain.
        clock.AddExtraTime(secondsLeft - (int)clock.TurnTimeLeft);
        PlayUntil(() => Game.pokerActionsPanel.IsShowing);
        // The lower bound leaves room for the frames that pass until the panel is seen.
        Assert.InRange(clock.TurnTimeLeft, 4.8f, 5f);
        // Without a move the player is folded when the five seconds are over, which proves that
        // the clock runs again.
        PlayUntil(() => Game.LocalPlayer.IsFolded, within: 6);
    }

    [Fact]
    public void Somebodys_cards_can_be_looked_at_again_once_they_have_been_seen()
    {
        var isMyTurn = false;
        LocalMove = _ => isMyTurn = true;
        Open(CashTable, 2000, 2000);
        PlayUntil(() => isMyTurn);
        var card = Give(CardType.LiquidCourage, seat: 1);
        Play(40);
        var (view, pile) = ((ActionCardView)card.view!, Game.avatars[1].tableCustomDeck.GetFan());

        view.OnClick();
        // A covered card of an opponent doesn't open the pile; the same click does once the card
        // is face up.
        Assert.False(pile.IsExpanded);
        card.IsFaceUp = true;
        view.OnClick();
        Assert.True(pile.IsExpanded);
        Assert.False(Game.pokerActionsPanel.IsShowing);
        Play(40);
        PointAt(view.Object);
        Play(2);
        Assert.Equal(card.InstructionBannerHelper.GetDescription(), view.description.Text);
        // Cancelling closes the pile and brings back the panel, which was hidden while the pile
        // was open.
        NotificationCenter.Post(NotificationType.CancelledAction);
        Play(40);
        Assert.False(pile.IsExpanded);
        Assert.True(Game.pokerActionsPanel.IsShowing);

        // Leave the cards open: the end of the test closes the game, which must write no error.
        view.OnClick();
        Assert.True(pile.IsExpanded);
    }

    /// <summary>
    /// Calls the view's handlers directly, so the card needn't lie under the pointer. The pointer
    /// is moved first, because the drag starts from its place at that moment.
    /// </summary>
    private void TakeHold(ActionCardView view, float height)
    {
        MoveTo(height);
        view.OnPress(true);
        view.OnDragStart();
        Play(2);
    }

    /// <param name="height">The pointer's height, as a part of the screen's.</param>
    private void MoveTo(float height)
    {
        var screen = World.Machine.Screen;
        // Y grows upwards from the lower edge, so 0.1 is at the hand and 0.5 in the middle of the
        // table.
        World.Machine.Pointer.MoveTo(new(screen.Width / 2f, height * screen.Height));
        Play(2);
    }

    /// <summary>
    /// Plays no frame afterwards, so callers see what the release itself has decided.
    /// </summary>
    private static void LetGo(ActionCardView view)
    {
        view.OnDragEnd();
        view.OnPress(false);
    }

    /// <summary>Plays until the local player's turn, with this card and these shots.</summary>
    private ActionCard TakeOnMyTurn(byte shots, CardType kind = CardType.LiquidCourage)
    {
        var isMyTurn = false;
        // Only notes the turn and makes no move, so the game stays at the player's decision while
        // the test goes on.
        LocalMove = _ => isMyTurn = true;
        On(NotificationType.ShowNotificationBanner, note => told = (string)note.data!);
        Open(CashTable, 2000, 2000);
        PlayUntil(() => isMyTurn);
        Game.LocalPlayer.ShotsLeft = shots;
        var card = Give(kind);
        // Gives the new card time to reach its place in the hand before a test points at it.
        Play(40);
        return card;
    }
}
