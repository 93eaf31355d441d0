using Faceoff.GameCore.Scenes.Gallery;

namespace Faceoff.GameCore.Tests.MetaMenus;

public class CardPackTests() : ExhibitRun(new CardPacks())
{
    [Fact]
    public void Of_cards_that_are_turned_over_at_once_all_that_were_known_are_told_of()
    {
        World.Localisation.Select("English");
        Finger.Wait(420);
        Assert.Equal("2 of them are in your book already. That makes 70 gold.", Interface.Get<NewCardDialog>().categoryLabel.Text);
    }
}
