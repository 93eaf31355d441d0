namespace Faceoff.GameCore.Tests.Road;

/// <summary>The first evening of somebody who has just installed the game, and can only touch what the dealer shows.</summary>
public sealed class NewPlayerTests(House house) : LocalRoadRun(house)
{
    protected override bool IsNewPlayer => true;

    [Fact]
    public void A_new_player_is_led_to_the_first_table_and_through_the_deck()
    {
        Start(0);
        TapSplash();
        Until(() => CanTap("ftue.firstLaunch.yes"), "The offer of lessons");
        Wait(2);
        Look("guide-01-offer");
        Tap("ftue.firstLaunch.no");
        ChooseHero();
        GiveName();
        GoToTable();
        LeaveTable();
        TakeDeckTour();
    }

    private void ChooseHero()
    {
        Until(() => Dealer.Object.IsActive, "The question for the hero");
        Wait(3);
        Look("guide-02-hero");
        AssertNothingElse("heroSelectionButton");
        Tap("heroSelectionButton");
        Wait(3);
        Look("guide-03-heroes");
        Tap("selectAndBuyButton");
    }

    private void GiveName()
    {
        Until(() => CanTap("button.ok"), "The question for the name");
        Wait(0.5);
        Write("Jo");
        Tap("button.ok");
    }

    private void GoToTable()
    {
        foreach (var button in (string[])["Play", "cashGame", "Min"])
        {
            Until(() => CanTap(button), button);
            Wait(3);
            Look("guide-04-" + button);
            AssertNothingElse(button);
            Tap(button);
        }

        Until(() => GameController.Instance.pokerTable is not null, "The table");
    }

    private void LeaveTable()
    {
        Wait(3);
        Look("guide-05-table");
        Tap("leaveTableButton");
        Tap("leaveTable.buttonLeave");
        Until(() => Says("lostChips.title"), "The message that the chips are back");
        Tap("button.ok");
    }

    private void TakeDeckTour()
    {
        Until(() => CanTap("ftue.deckTutorial.okButton"), "The offer of the deck tour");
        Wait(1);
        Look("guide-06-offer");
        var before = PlayerData.customCardsDeck.ToArray();
        Tap("ftue.deckTutorial.okButton");
        Until(() => CanTap("collection"), "The way to the book");
        Wait(3);
        Look("guide-07-book");
        AssertNothingElse("collection");
        Tap("collection");
        Until(() => CanTap("BullsEye"), "The card");
        Wait(3);
        Look("guide-08-card");
        AssertNothingElse("BullsEye");
        Drag("BullsEye", Interface.Get<CardsViewerDialog>().deckStrip.Object);
        Until(() => CanTap("button"), "The dealer's word on decks");
        Wait(3);
        Look("guide-09-deck");
        Tap("button");
        Until(() => CanTap("Achievements"), "The way to the goals");
        Wait(3);
        Look("guide-10-goals");
        AssertNothingElse("Achievements");
        Tap("Achievements");
        Wait(1);
        Look("guide-11-end");
        Assert.Equal([.. before, (byte)CardType.BullsEye], PlayerData.customCardsDeck);
        Assert.True(PlayerData.FTUE_HasCompletedDeckTutorial);
        Tap("closeButton");
        Until(() => CanTap("Play"), "The main menu");
        Wait(2);
        AssertInMenu();
    }

    private static CallOutData Dealer => FTUEManager.Instance.callOutData;

    private void AssertNothingElse(string name)
    {
        string[] others = ["Play", "collection", "heroes", "shop", "leaderboards", "settingsButton", "heroSelectionButton", "cashGame", "tournament", "backButton", "Min", "Mid", "Max", "closeButton"];
        Assert.DoesNotContain(others, other => other != name && CanTap(other));
    }
}
