namespace Faceoff.GameCore.Tests.Road;

/// <summary>The collection book as the player opens it from the menu.</summary>
public class CollectionTests(House house) : LocalRoadRun(house)
{
    [Fact]
    public void The_deck_in_the_book_is_dealt_at_the_next_table_also_on_another_machine()
    {
        Start(0);
        EnterMenu("Jo");
        Tap("collection");
        Wait(1.5);
        Look("book");
        Tap("closeButton");
        Until(() => CanTap("button.ok"), "The message that a card is missing");
        Wait(0.5);
        Look("book-incomplete");
        Tap("button.ok");
        Drag("BullsEye", Interface.Get<CardsViewerDialog>().deckStrip.freePlaceSprite.Object);
        Wait(2);
        Look("book-complete");
        Tap("closeButton");
        Until(() => CanTap("Play"), "The main menu");
        Wait(1);
        AssertInMenu();
        byte[] deck = [.. PlayerData.customCardsDeck];
        Assert.Equal((GameConstants.MAXIMUM_ACTION_CARDS_IN_CUSTOM_DECK, (byte)CardType.BullsEye), (deck.Length, deck[^1]));

        StartAgain();
        // The account is the same, but nothing else is left of the first machine.
        foreach (var file in Directory.GetFiles(DataFolder)) File.Delete(file);
        Start(0);
        TapSplash();
        GoToTable("Min");
        Assert.Equal(deck.Order(), GameController.Instance.LocalPlayer.GetState().ActionCardsToCome.Distinct().Order());
    }
}
