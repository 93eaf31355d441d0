using System.Numerics;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Assets;
using Faceoff.GameCore.Scenes.Gallery;

namespace Faceoff.GameCore.Tests.TableView;

/// <summary>Where things lie at a table of five, on a screen of the design's shape, a narrow one and a wide one.</summary>
public sealed class TableLayoutTests : GameRun
{
    /// <summary>No hero's speech bubble may cover a name, a stack, the name of a poker hand or a community card.</summary>
    [Theory]
    [InlineData(1365, 768)]
    [InlineData(1024, 768)]
    [InlineData(2560, 1080)]
    public void Nobody_talks_over_what_has_to_be_read(int width, int height)
    {
        var game = OpenTable(width, height);
        foreach (var seat in game.avatars)
        {
            seat.handRankLabel.Text = "Pair of Aces, King kicker";
            seat.speech.ShowSpeechBubble("Somebody fetch the sheriff!");
        }

        Play(frames: 20);
        var toRead = game.avatars.SelectMany(static IEnumerable<UiWidget> (seat) => [seat.playerNameLabel, seat.chipstackAmount, seat.handRankLabel])
            .Concat(game.dealer.communityCardsGrid.cards.Select(static card => card.faceSprite)).ToArray();
        foreach (var seat in game.avatars)
        {
            var bubble = seat.speech.bubbleGround.WorldBounds;
            Assert.All(toRead, read => Assert.False(Overlap(bubble, Printed(read)), $"{seat.Object.Name} talks over {read.Object.Parent}"));
        }
    }

    /// <summary>Action cards in the hand must lie fully on the screen, and the game must recognise which card is under the pointer.</summary>
    [Theory]
    [InlineData(1365, 768)]
    [InlineData(1024, 768)]
    [InlineData(2560, 1080)]
    public void Own_cards_lie_whole_on_the_screen_and_under_the_pointer(int width, int height)
    {
        var game = OpenTable(width, height);
        foreach (var card in game.actionCardsMenu.cards)
        {
            var bounds = card.faceSprite.WorldBounds;
            Assert.InRange(World.Stage.MainCamera.WorldToViewport(new(bounds.Min, 0f)).Y, 0f, 0.05f);
            Assert.Same(card, game.actionCardsMenu.CardAt(World.Stage.MainCamera.WorldToScreen(card.faceSprite.WorldPoint(AnchorSide.Center)).X));

            var top = World.Stage.MainCamera.WorldToScreen(card.faceSprite.WorldPoint(AnchorSide.Top));
            Assert.Same(card, game.actionCardsMenu.CardUnder(new(top.X, top.Y - 2f)));
            Assert.Null(game.actionCardsMenu.CardUnder(new(top.X, top.Y + 2f)));
        }

        Assert.Null(game.actionCardsMenu.CardAt(World.Stage.MainCamera.WorldToScreen(game.avatars[0].holeCardsFan[0].Object.Position).X));
    }

    /// <summary>Of a level 18 that is half covered, an 8 would be left.</summary>
    [Fact]
    public void A_word_across_the_ring_covers_no_half_numbers()
    {
        var seat = OpenTable(1365, 768).avatars[2];
        foreach (var isBusted in new[] { true, false })
        {
            seat.ShowAsBusted(isBusted);
            Play(frames: 2);
            Assert.Equal((!isBusted, !isBusted), (seat.levelLabel.Object.IsActiveInHierarchy, seat.shotsLeftLabel.Object.IsActiveInHierarchy));
        }
    }

    [Fact]
    public void The_highest_level_can_be_read()
    {
        var seat = OpenTable(1365, 768).avatars[2];
        seat.levelLabel.Text = "100";
        Assert.Equal("100", seat.levelLabel.ProcessedText);
    }

    /// <summary>The mark of a charged ability lies where the clock runs.</summary>
    [Fact]
    public void A_charged_ability_leaves_the_clock_in_sight()
    {
        var seat = OpenTable(1365, 768).avatars[0];
        foreach (var clock in new[] { seat.turnClock.ring, seat.turnClock.Object.GetInChildren<UiSprite>()! })
            Assert.True(clock.Depth > seat.choice.playerSelectableHighlight.Require<UiSprite>().Depth);
    }

    private GameController OpenTable(int width, int height)
    {
        World.Machine.Screen.Resize(width, height);
        World.Machine.Screen.PixelScale = 0f;
        GameAssets.AddTo(World.Resources);
        Exhibit.All.First(static page => page.Name == "TableFive").Open(World);
        Play(frames: 90);
        return GameController.Instance;
    }

    private static bool Overlap(UiBounds one, UiBounds other) =>
        one.Min.X < other.Max.X && other.Min.X < one.Max.X && one.Min.Y < other.Max.Y && other.Min.Y < one.Max.Y;

    /// <summary>The letters of a text, or the whole of a picture.</summary>
    private static UiBounds Printed(UiWidget widget)
    {
        if (widget is not UiLabel label) return widget.WorldBounds;
        var all = widget.WorldBounds;
        var margin = all.Size * (Vector2.One - label.PrintedSize / label.Size) / 2f;
        return new(all.Min + margin, all.Max - margin);
    }
}
