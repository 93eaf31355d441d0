/*
 * Follows one new player through a whole evening: choosing a mission, winning pots at its table,
 * collecting the reward and opening a sack. PlayUntilDone plays the hands and counts the pots won
 * from notifications, while the service counts them for the mission. Between the stages,
 * AssertBooksAgree compares the balances on the screen and in the cache with those of the service,
 * so that a disagreement shows up near its cause. The stages build on one another and can't be
 * reordered.
 */
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Tests.Road;

/// <summary>The first evening of a new player: from the first hand to a sack and a mission that pays.</summary>
public class EveningTests(House house) : LocalRoadRun(house)
{
    private static AchievementsAndMissionsManager Goals => AchievementsAndMissionsManager.Instance;

    [Fact]
    public void An_evening_earns_levels_sacks_and_a_mission_and_the_books_agree_at_every_step()
    {
        Start(0.1);
        EnterMenu("Jo");
        Tap("collection");
        Tap(nameof(CardsViewerDialog.Viewing.Missions));
        Tap("mission.start");
        Wait(1);
        Look("evening-mission");
        Tap(nameof(CardsViewerDialog.Viewing.ActionCards));
        Drag("BullsEye", Interface.Get<CardsViewerDialog>().deckStrip.freePlaceSprite.Object);
        Wait(1);
        Tap("closeButton");
        Until(() => CanTap("Play"), "The main menu");
        Until(static () => Goals.missions.CurrentMission is not null, "The mission beginning");
        var mission = Goals.missions.CurrentMission!;
        AssertBooksAgree();

        // Enough for a run of bad luck.
        PlayerData.currency.chips!.TryModifyVisualAndServer(100_000);
        AssertBooksAgree();
        GoToTable("Min");
        // The pots count towards the mission only if it is played at its own table, so the first
        // table must be the right one.
        Assert.Equal(mission.tableNumber, MenuManager.Instance.currentTableData!.tableNumber);
        PlayUntilDone(mission);
        GameController.Instance.LeaveTable();
        Until(static () => MenuManager.IsInMainMenu, "The way back");
        // The service counts the pots itself, so the mission may be earned only some time after
        // the last hand.
        Until(() => mission.isEarned, "The server counting the pots");
        Look("evening-earned");
        // Levels and sacks may bring any number of messages. They are confirmed one after another
        // until the menu can be reached.
        for (Wait(3); !CanTap("Play"); Wait(1))
        {
            Look("evening-news");
            TapIfThere("button.ok");
        }

        AssertBooksAgree();
        Assert.True(PlayerData.LevelGet() > 1);
        var sacks = IAPShop.Instance.sackManager.TotalSacksOwnedCount();
        Assert.True(sacks > 0);

        Look("evening-menu");
        Tap("collection");
        Tap(nameof(CardsViewerDialog.Viewing.Missions));
        Tap("achievement.claim");
        Until(() => mission.isClaimed, "The pay");
        Wait(5);
        Look("evening-paid");
        Tap("closeButton");
        for (Wait(1); !CanTap("Play"); Wait(0.5)) TapIfThere("button.ok");
        AssertBooksAgree();

        Tap("shop");
        Tap("openCommon");
        Tap("shop.done");
        Until(static () => !SackPanel.IsOpeningSack, "The end of the sack");
        Wait(2);
        AssertBooksAgree();
    }

    /// <summary>Goes all in with every hand, and buys in again when that was no good idea.</summary>
    private void PlayUntilDone(MissionData mission)
    {
        var (game, won) = (GameController.Instance, 0);
        using var wins = NotificationCenter.Hear(NotificationType.PlayerWon, note =>
        {
            // Seat 0 is the local player. A pot may have several winners, and a shared one counts
            // as well.
            if (((Player.CollectedFromPotInfo)note.data!).players.Exists(static player => player.localSeatIndex == 0)) won++;
        });
        // Steps the world until as many pots are won as the mission asks for.
        for (var hands = 0; won < mission.max; Step())
        {
            // Ends the test with a message if luck stays away for 80 matches, or if the table is
            // lost, instead of looping on.
            Assert.True(game.pokerTable is not null && game.NumMatches < 80, $"Only {won} pots won in {hands} hands");
            if (game.IsLocalPlayerPlaying) game.LocalPlayer.AllIn(logAction: true);
            else if (game.cashGameBustedBuyInDialog.IsOffering) TapIfThere("button.ok");
        }
    }

    private void AssertBooksAgree()
    {
        // Gives answers that are still on their way time to arrive. Without the wait, a balance
        // changed on the screen might not yet be confirmed.
        Wait(3);
        var (chips, gold) = (PlayerData.currency.chips!, PlayerData.currency.gold!);
        var details = default(AccountReply);
        Accounts.Send(new AccountDetails(), reply => details = reply);
        Until(() => details is not null, "The service telling the balances");
        var (chipsThere, goldThere) = (details!.Currencies["chips"]!.GetValue<int>(), details.Currencies["gold"]!.GetValue<int>());
        // Both the shown and the cached amount must equal what the service has just reported, so
        // each of its two numbers appears twice.
        Assert.Equal((chipsThere, chipsThere, goldThere, goldThere), (chips.visualVal, chips.serverCachedVal, gold.visualVal, gold.serverCachedVal));
    }
}
