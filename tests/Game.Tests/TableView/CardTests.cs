using System.Numerics;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Table;
using Faceoff.GameCore.Tests.GameFlow;

namespace Faceoff.GameCore.Tests.TableView;

/// <summary>How cards lie in fans, move and burn.</summary>
public sealed class CardTests : HandRun
{
    private readonly CardsFan fan;

    public CardTests()
    {
        Open(CashTable, 2000, 2000);
        fan = new SceneObject("Fan", Game.gameView).Add<CardsFan>();
    }

    /// <summary>The arc is centred. More than six cards lie closer together.</summary>
    [Theory]
    [InlineData(1, "0")]
    [InlineData(2, "2.5 -2.5")]
    [InlineData(3, "5 0 -5")]
    [InlineData(8, "13.1 9.4 5.6 1.9 -1.9 -5.6 -9.4 -13.1")]
    public void Cards_lie_in_an_arc(int count, string angles)
    {
        for (var i = 0; i < count; i++) Add(i);
        Play(frames: 40, Frame);
        Assert.Equal(angles, string.Join(' ', fan.cards.Select(static card =>
        {
            var angle = card.Object.Parent!.Angles.Z;
            return MathF.Round(angle > 180f ? angle - 360f : angle, 1) + 0f;
        }).Select(static angle => angle.ToString(GameCulture.Numbers))));
    }

    /// <summary>Spread cards are all on the screen, none over another, in rows of five.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Spread_cards_do_not_cover_each_other(bool isFitted)
    {
        fan.dynamicDistribution = isFitted;
        fan.moveToAnchorWhenExpanded = Game.dealer.chooseCardsGrid.moveToAnchorWhenExpanded;
        for (var i = 0; i < 7; i++) Add(i);
        fan.Expand();
        Play(frames: 40, Frame);
        var places = fan.cards.Select(static card => card.Object.Position / UiRoot.Scale).ToArray();
        foreach (var (i, place) in places.Index())
        {
            Assert.InRange(MathF.Abs(place.X), 0f, GameConstants.GAME_DESIGN_WIDTH / 2f);
            Assert.All(places[(i + 1)..], other => Assert.True(Vector3.Distance(place, other) > 60f));
        }

        // A seat can move while its cards are spread. Then the cards must return to its new place.
        fan.Object.LocalPosition += new Vector3(30f, 0f, 0f);
        fan.Contract();
        Play(frames: 40, Frame);
        Assert.False(fan.IsExpanded);
        Assert.All(fan.cards, card => Assert.True(Vector3.Distance(fan.Object.Position, card.Object.Position) < 0.001f));
    }

    /// <summary>If the fan is full, each new card burns and is removed from the fan.</summary>
    [Fact]
    public void A_card_too_many_is_burnt()
    {
        fan.maxCardsBeforeBurning = 3;
        for (var i = 0; i < 5; i++)
        {
            Add(i);
            Play(frames: 60, Frame);
        }

        Assert.Equal(3, fan.Count);
    }

    /// <summary>Cards can be added to a hidden fan, and removed before they were ever visible.</summary>
    [Fact]
    public void Cards_that_were_never_seen_can_be_given_back()
    {
        fan.Object.IsActive = false;
        for (var i = 0; i < 3; i++) Add(i).SetDimmed(true);
        fan.Reset(showAnimation: false);
        Assert.Equal(0, fan.Count);
    }

    /// <summary>The next table uses the same fans, and its cards must count as moving again.</summary>
    [Fact]
    public void When_the_table_goes_no_card_stays_in_a_fan()
    {
        var cards = Enumerable.Range(0, 3).Select(Add).ToList();
        Play(frames: 3, Frame);
        TakeLines(LogLevel.Warning);
        NotificationCenter.Post(NotificationType.KillTable);
        Assert.Equal(0, fan.Count);
        Assert.Empty(fan.Object.Children);
        Assert.DoesNotContain(cards, static card => card.IsSpawned);
        Assert.False(CardViewBase.AreCardsMoving);
        Assert.Empty(TakeLines(LogLevel.Warning));
        Add(0);
        Play(frames: 2, Frame);
        Assert.Equal(1, CardViewBase.NumMovingCards);
    }

    /// <summary>While a card is split, a copy of its view is shown. The card must keep its first view.</summary>
    [Fact]
    public void A_copy_leaves_the_card_its_view()
    {
        var view = Add(0);
        var copy = CardTemplates.Playing.Clone(Game.gameView).Require<CardView>();
        copy.SetCard(new Card(Card.Create("3H")));
        Play(frames: 3, Frame);
        copy.ShowCopyOf(view);
        NotificationCenter.Post(NotificationType.UpdateCards);
        Play(frames: 3, Frame);
        Assert.Equal((view.faceSprite.SpriteName, false), (copy.faceSprite.SpriteName, copy.ColliderEnabled));
        copy.Despawn();
        Assert.Same(view, view.card.view);
    }

    /// <summary>Another card is removed while the new card still flies to the fan.</summary>
    [Fact]
    public void A_card_that_is_shown_first_still_finds_its_place()
    {
        fan.contractedSpaceX = 100;
        for (var i = 0; i < 2; i++) Add(i);
        Play(frames: 40, Frame);
        Game.dealer.SpawnCardToFan(new Card(Card.Create("AS")) { LocalSeatIndex = 0 }, fan);
        Play(frames: 4, Frame);
        fan.RemoveCard(fan[0], fan.Object);
        Play(frames: 40, Frame);
        Assert.Equal([-50f, 50f], fan.cards.Select(static card => MathF.Round(card.Object.LocalPosition.X)));
    }

    /// <summary>The next card that uses this card's view must not show the lifted corner.</summary>
    [Fact]
    public void A_lifted_corner_ends_with_its_card()
    {
        var card = Add(0);
        Play(frames: 3, Frame);
        card.StartPeeking(null);
        Play(frames: 20, Frame);
        Assert.True(card.pageTurning!.Object.IsActiveInHierarchy);
        Assert.False(card.nail.Enabled);
        fan.Reset(showAnimation: false);
        Assert.False(card.isBeingPeeked);
        Assert.False(card.pageTurning.Object.IsActive);
        Assert.True(card.nail.Enabled);
    }

    /// <summary>A card's frame blinks after a successful dice roll, and may be switched off meanwhile.</summary>
    [Fact]
    public void A_frame_that_went_out_half_faded_shines_fully_the_next_time()
    {
        var card = Add(0);
        card.SetHighlighted(true);
        card.glow.FadeTo(0f);
        Play(frames: 10, Frame);
        card.SetHighlighted(false);
        card.SetHighlighted(true);
        Assert.Equal(1f, card.glow.Alpha);
    }

    /// <summary>The game may remove a card while the player drags it. The next card must be draggable again.</summary>
    [Fact]
    public void A_card_that_is_taken_from_the_players_hand_is_let_go()
    {
        for (var i = 0; i < 3; i++) Add(i).CanBeDragged = true;
        Play(frames: 40, Frame);
        foreach (var card in fan.cards.ToArray()[..2])
        {
            card.OnDragStart();
            Play(frames: 10, Frame);
            Assert.True(card.draggableCardView.IsBeingDragged);
            Assert.Equal(fan.scaleDragging, card.Object.LocalScale.X, 0.5f);
            fan.RemoveCard(card, fan.Object);
            Assert.False(card.draggableCardView.IsBeingDragged);
        }
    }

    /// <summary>The rules wait for card animations. So each animation must end, even if the card is hidden.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whatever_a_card_does_comes_to_an_end(bool isVisible)
    {
        var cards = Enumerable.Range(0, 7).Select(Add).ToList();
        Play(frames: 40, Frame);
        fan.Object.IsActive = isVisible;
        var done = 0;
        cards[0].TurnCardOver(0.5f, delay: 0.1f, onComplete: Count);
        cards[1].SpinCardOnItself(3, 0.5f, Count);
        cards[2].Wiggle(0.1f, Count);
        cards[3].Burn(Count);
        cards[4].MoveCardTo(Vector3.UnitX, 1f, onComplete: Count);
        cards[5].SpinCardOnItselfAndChnage(Card.Create("AS"), Count);
        cards[6].ScanCard(1f, Count);
        Play(frames: 80, Frame);
        Assert.Equal(7, done);
        Assert.Equal("AS", cards[5].card.ToShortString());
        Assert.True(cards[0].cardBase!.IsFaceUp);
        Assert.All(cards, static card => Assert.True(card.Object.LocalRotation.W > 0.999f));
        Assert.Equal(1f, cards[4].Object.Position.X, 0.001f);

        void Count() => done++;
    }

    /// <summary>An open card shows its back and then the new face. A covered card shows only its back.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_card_changes_once(bool isOpen)
    {
        var view = Add(0);
        var (oldCard, newCard) = (view.card, Card.Create("AS"));
        oldCard.IsFaceUp = newCard.IsFaceUp = isOpen;
        Play(frames: 40, Frame);
        var isOver = false;
        var seen = new List<string> { view.faceSprite.SpriteName };
        view.SpinCardOnItselfAndChnage(newCard, () => isOver = true);
        PlayUntil(() =>
        {
            if (seen[^1] != view.faceSprite.SpriteName) seen.Add(view.faceSprite.SpriteName);
            return isOver;
        });
        Assert.Equal(isOpen ? [oldCard.FaceSpriteName, Card.BackSpriteName, newCard.FaceSpriteName] : [Card.BackSpriteName], seen);
    }

    /// <summary>An opponent's cards grow when they are turned over. Their size must not jump.</summary>
    [Fact]
    public void An_opened_hand_grows_evenly()
    {
        var hand = Game.avatars[1].holeCardsFan;
        var closed = hand.scale;
        // The table is cleared for the first hand.
        Play(frames: 20, Frame);
        for (var i = 0; i < 2; i++) Game.dealer.SpawnCardToFan(Card.Create("2345"[i] + "S"), hand, skipAnimation: true);
        Play(frames: 3);
        for (var i = 0; i < 2; i++) hand[i].TurnCardOver(0.5f, withScaleAnimation: true, 0.2f * i);
        for (var (frame, last) = (0, closed); frame < 120; frame++)
        {
            Play(frames: 1);
            Assert.InRange(hand[0].Object.LocalScale.X - last, -0.06f, 0.06f);
            last = hand[0].Object.LocalScale.X;
        }

        Assert.True(hand.scale > closed);
        Assert.Equal(hand.scale, hand[0].Object.LocalScale.X, 0.001f);
        Assert.Equal(hand.scale, hand[1].Object.LocalScale.X, 0.001f);
    }

    /// <summary>A covered card's face is drawn into a file in advance. The file's name would reveal the card, so all other faces are drawn, too.</summary>
    [Fact]
    public void No_file_tells_what_a_covered_card_is()
    {
        (World.Machine.Screen.PixelScale, World.Resources.Studio.CacheFolder) = (1f, DataFolder);
        Add(0);
        Give(CardType.BearTrap, seat: 1);
        Play(frames: 40, Frame);
        var all = (52, (int)CardType.MAX);
        // Check the result of this wait. A further count afterwards could miss a file that is just being renamed.
        Assert.True(SpinWait.SpinUntil(() => Drawn() == all, TimeSpan.FromSeconds(30)), $"{Drawn()} are drawn");

        (int, int) Drawn() => (Files("main", "?-*"), Files("actionCards", "*"));
        int Files(string atlas, string faces) => Directory.CreateDirectory(Path.Combine(DataFolder, "Art", atlas)).GetFiles(faces).Length;
    }

    private CardView Add(int index) =>
        Game.dealer.SpawnCardToFan(Card.Create("23456789"[index] + "H"), fan, forceSkipShowToPlayer: true);
}
