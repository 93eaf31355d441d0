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
        accounts.Do(player, Events.Progress(Games, 1));
        Assert.Equal(new EarnedAchievement("achievement winGames", Games), Assert.Single(accounts.Messages(player)).Achievement);

        accounts.Do(player, Events.Claim(Games));
        Assert.Equal(AccountErrors.State, accounts.Ask(player, Events.Claim(Games)).ErrorCode);
    }

    [Fact]
    public void The_report_lists_progress_claims_and_the_mission_once_a_profile_is_saved()
    {
        accounts.Do(player, Events.Progress(Games, 7));
        accounts.Do(player, Events.Progress("achievement_ownChips_50000", -20, adds: false));
        accounts.Do(player, Events.Progress("achievement_ownChips_50000", 900, adds: false));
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
    public void A_card_among_the_rewards_is_handed_over_with_the_claim()
    {
        const string goal = "achievement_ownHeroes_8";
        accounts.Do(player, Events.Progress(goal, 8));
        var granted = accounts.Do(player, Events.Claim(goal))["grantedGoods"]!.AsArray();
        Assert.Equal("actionCard_tell", Assert.Single(granted)!.GetValue<string>());
        Assert.Equal("""{"actionCard_tell":1}""", accounts.Ask(player, new AccountDetails()).VirtualGoods.ToJsonString());
    }

    [Fact]
    public void Only_missions_can_be_started() =>
        Assert.Equal(AccountErrors.Unknown, accounts.Ask(player, new NamedEvent("missions_startMission").Set("missionId", Games)).ErrorCode);
}
