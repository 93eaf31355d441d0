/*
 * Tests how goals advance, are earned and are claimed, through requests to a TestAccounts service.
 * A goal's code holds what it counts and how much is needed, so progress events with chosen
 * amounts bring it just below or past its target. The results are read from messages, balances and
 * the playerData report, which appears only after a profile has been saved. Tests with a public
 * players address and a movable clock check how much progress is believed in a given time.
 */
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Tests.Economy;

public sealed class GoalTests : IDisposable
{
    private const string Games = "achievement_winGames_5";
    private const string Mission = "mission_winGames_10_onTable1";

    private readonly TestAccounts accounts = new();
    private readonly string player;

    public GoalTests() => player = accounts.NewPlayer();

    public void Dispose() => accounts.Dispose();

    [Fact]
    public void A_goal_is_earned_once_and_claimed_once()
    {
        accounts.Do(player, Events.Progress(Games, 3));
        Assert.Equal(AccountErrors.State, accounts.Ask(player, Events.Claim(Games)).ErrorCode);
        Assert.Empty(accounts.Messages(player));

        accounts.Do(player, Events.Progress(Games, 2));
        // The goal was reached with 3 + 2 = 5. This sixth game must not announce it again.
        accounts.Do(player, Events.Progress(Games, 1));
        Assert.Equal(new EarnedAchievement("achievement winGames", Games), Assert.Single(accounts.Messages(player)).Achievement);

        var chips = accounts.Chips(player);
        accounts.Do(player, Events.Claim(Games));
        Assert.Equal(chips + 1000, accounts.Chips(player));
        Assert.Equal(AccountErrors.State, accounts.Ask(player, Events.Claim(Games)).ErrorCode);
        Assert.Equal(chips + 1000, accounts.Chips(player));
    }

    [Fact]
    public void A_goal_that_is_new_begins_where_others_are_that_count_the_same()
    {
        accounts.Do(player, Events.Progress(Games, 3));
        // The goal for 50 takes over the 3 games counted above and comes to 52. Had it begun at 0,
        // it would stand at 49 and send no message.
        accounts.Do(player, Events.Progress("achievement_winGames_50", 49));
        Assert.Contains(accounts.Messages(player), message => message.Achievement?.ShortCode == "achievement_winGames_50");

        accounts.Do(player, Events.Progress("achievement_winHand_25_pair", 24));
        // A mission doesn't take over the games won elsewhere: it stays at 10 of 11. The hand goal
        // above stays at 24 of 25, as nothing else counts pairs, so there is still just one
        // message.
        accounts.Do(player, Events.Progress("mission_winGames_11_onTable3", 10));
        Assert.Single(accounts.Messages(player));
    }

    [Fact]
    public void All_kinds_of_rewards_are_paid_with_the_claim()
    {
        const string logins = "achievement_login_7";
        const string heroes = "achievement_ownHeroes_8";
        var gold = accounts.Gold(player);
        accounts.Do(player, Events.Progress(logins, 7));
        accounts.Do(player, Events.Claim(logins));
        accounts.Do(player, Events.Progress(heroes, 8));
        var granted = accounts.Do(player, Events.Claim(heroes))["grantedGoods"]!.AsArray();
        Assert.Equal("actionCard_tell", Assert.Single(granted)!.GetValue<string>());
        // The sack must come from the log-in goal, since the second claim granted only the card.
        Assert.Equal("""{"actionCard_tell":1,"sack_common":1}""", accounts.Ask(player, new AccountDetails()).VirtualGoods.ToJsonString());
        Assert.Equal(gold + 10, accounts.Gold(player));
    }

    [Fact]
    public void Whoever_has_the_only_card_that_a_goal_could_bring_is_paid_in_gold()
    {
        const string heroes = "achievement_ownHeroes_8";
        accounts.Do(player, Events.Gold(400));
        accounts.Do(player, new BuyVirtualGoods("actionCard_tell", "gold", 1));
        accounts.Do(player, Events.Progress(heroes, 8));
        // Read after the purchase, so that the price of the card doesn't enter the comparison.
        var gold = accounts.Gold(player);
        Assert.Equal(60, accounts.Do(player, Events.Claim(heroes))["grantedGold"]!.GetValue<int>());
        Assert.Equal(gold + 60, accounts.Gold(player));
    }

    [Fact]
    public void The_report_lists_progress_claims_and_the_mission_once_a_profile_is_saved()
    {
        accounts.Do(player, Events.Progress(Games, 7));
        accounts.Do(player, Events.Progress("achievement_ownChips_50000", -20, adds: false));
        accounts.Do(player, Events.Progress("achievement_ownChips_50000", 900, adds: false));
        // With adds: false a report replaces the value, even with a lower one, so 700 remains and
        // not 900. The unknown achievement reported next is left out of the list.
        accounts.Do(player, Events.Progress("achievement_ownChips_50000", 700, adds: false));
        accounts.Do(player, Events.Progress("achievement_that_left_the_game", 1));
        accounts.Do(player, Events.Claim(Games));
        accounts.Do(player, new NamedEvent("missions_startMission").Set("missionId", Mission));
        Assert.False(accounts.Ask(player, new AccountDetails()).ScriptData!.ContainsKey("playerData"));

        accounts.Do(player, Events.Save(level: 1));

        var data = accounts.Ask(player, new AccountDetails()).ScriptData!["playerData"]!;
        Assert.Equal("""{"achievement_ownChips_50000":700,"achievement_winGames_5":7}""", data["achievementsProgression"]!.ToJsonString());
        Assert.Equal($"""["{Games}"]""", data["achievementsClaimed"]!.ToJsonString());
        Assert.Equal(Mission, data["currentMission"]!.GetValue<string>());
    }

    [Fact]
    public void However_long_a_sitting_was_all_of_it_counts_on_a_public_service()
    {
        using var house = new TestAccounts(players: "https://poker.example.org");
        var ann = house.NewPlayer();
        house.Do(ann, Events.Save(level: 1));
        // A brand-new account can't have won 5000 games, so only 100 of them count.
        house.Do(ann, Events.Progress("achievement_winGames_400", 5000));
        Assert.Equal(100, Games());
        house.Clock.Now += TimeSpan.FromHours(3);
        // The accounts were out of reach for most of the time: two reports come at once.
        house.Do(ann, Events.Progress("achievement_winGames_400", 20));
        // Both reports must count in full: 100 + 20 + 230 = 350. The small one must not use up the
        // three hours that have to cover the large one.
        house.Do(ann, Events.Progress("achievement_winGames_400", 230));
        Assert.Equal(350, Games());

        // Within this method, the name means this function and not the constant of the class.
        int Games() => house.Ask(ann, new AccountDetails()).ScriptData!["playerData"]!["achievementsProgression"]!["achievement_winGames_400"]!.GetValue<int>();
    }

    /// <summary>A modified game could report a new day at each start. In an account's first 24 hours, an honest game reports two at most.</summary>
    [Fact]
    public void Nobody_has_been_here_on_many_more_days_than_the_account_is_old()
    {
        using var house = new TestAccounts(players: "https://poker.example.org");
        var ann = house.NewPlayer();
        house.Do(ann, Events.Save(level: 1));
        // Each pair holds the hours that pass before a report of one more day, and the total
        // expected after it. The total may reach the account's age in whole days plus two: 2 after
        // 23 hours, 3 after 24, and 6 after 96. The step of 72 hours gives only 4, because a
        // report adds a single day; the next two bring it to 6, and the last one is ignored.
        foreach (var (hours, days) in new[] { (0, 1), (23, 2), (0, 2), (1, 3), (0, 3), (72, 4), (0, 5), (0, 6), (0, 6) })
        {
            house.Clock.Now += TimeSpan.FromHours(hours);
            house.Do(ann, Events.Progress("achievement_login_7", 1));
            Assert.Equal(days, house.Ask(ann, new AccountDetails()).ScriptData!["playerData"]!["achievementsProgression"]!["achievement_login_7"]!.GetValue<int>());
        }
    }

    [Fact]
    public void Only_missions_can_be_started() =>
        Assert.Equal(AccountErrors.Unknown, accounts.Ask(player, new NamedEvent("missions_startMission").Set("missionId", Games)).ErrorCode);
}
