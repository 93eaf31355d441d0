/*
 * Lets the card pack exhibit run and checks at chosen frames what its dialogs say and show. The
 * exhibit goes on by itself, laying out cards, clicking OK and burning two of them, so the frame
 * counts decide at which moment a test looks or steps in. They have to follow any change to the
 * timing of these animations.
 */
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Gallery;

namespace Faceoff.GameCore.Tests.MetaMenus;

public class CardPackTests() : ExhibitRun(new CardPacks())
{
    [Fact]
    public void Of_cards_that_are_turned_over_at_once_all_that_were_known_are_told_of()
    {
        World.Localisation.Select("English");
        Finger.Wait(420);
        // The sum of both known cards: 10 gold for Hotel and 60 for Tell, as the next test shows
        // one by one.
        Assert.Equal("2 of them are in your book already. That makes 70 gold.", Interface.Get<NewCardDialog>().categoryLabel.Text);
    }

    [Fact]
    public void A_known_card_that_is_turned_by_itself_has_its_own_name_and_price()
    {
        World.Localisation.Select("English");
        // Early enough to enlarge Hotel before the scene's own click turns over the rest.
        Finger.Wait(175);
        var words = Interface.Get<NewCardDialog>().categoryLabel;
        World.Find("UnpackedActionCard_Hotel")!.Require<ActionCardInShopHelper>().Zoom();
        Finger.Wait(55);
        Assert.Equal("Hotel is in your book already. Here's 10 gold.", words.Text);
        // Meanwhile, the sample scene clicks OK, which turns over the other cards.
        Finger.Wait(90);
        Assert.Equal("Tell is in your book already. Here's 60 gold.", words.Text);
    }

    /// <summary>The player opens the dialog to buy gold while the cards are laid out, or before two of them burn.</summary>
    [Theory]
    [InlineData(120)]
    [InlineData(285)]
    public void A_pack_goes_on_under_whatever_opens_over_it(int frames)
    {
        Finger.Wait(frames);
        var purse = Interface.Get<BuyGoldDialog>();
        purse.ScreenBase.Show();
        Finger.Wait(60);
        purse.ClosedByPlayerMsg();
        // Both cases end after 540 frames in all, for example 120 + 60 + 360 or 285 + 60 + 195.
        Finger.Wait(480 - frames);
        var pack = Interface.Get<NewCardDialog>();
        var row = pack.unpackingCardAnimationHandler.scatteredCardsGrp.Children.Select(static card => MathF.Round(card.LocalPosition.X)).ToArray();
        // Two cards are left after the burning. Their rounded places add up to 0 only if the row
        // is centred again.
        Assert.Equal((true, 2, 0f), (pack.okButton.IsShowing, row.Length, row.Sum()));
    }

    [Fact]
    public void A_card_that_is_seen_large_lies_over_the_bar_and_under_whatever_opens_over_the_pack()
    {
        Finger.Wait(175);
        var card = World.Find("UnpackedActionCard_Hotel")!.Require<ActionCardInShopHelper>();
        card.Zoom();
        Assert.InRange(card.actionCardView.GetDepth(), MenuParts.InfoBar, Interface.Get<BuyGoldDialog>().Object.Require<UiPanel>().Depth);
    }
}
