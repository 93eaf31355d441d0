/*
 * Tests the weekly leaderboards: their order, the country shown, the change of week, the rewards
 * and the warning on Sunday. Players report winnings for an area with Events.Won, and the tests
 * move the shared clock and call TurnWeek to close a week. Prizes and warnings then arrive as
 * messages, while Events.Boards shows the current standings. A moved clock alone changes the week
 * number, but the prizes here are expected only after TurnWeek.
 */
using System.Text.Json.Nodes;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Tests.Economy;

public sealed class LeaderboardTests : IDisposable
{
    private readonly TestAccounts accounts = new();

    public void Dispose() => accounts.Dispose();

    [Fact]
    public void The_best_of_the_week_come_first_and_the_player_sees_the_ranks_around()
    {
        // The list is needed: without ToList, each pass over the query would create 60 new
        // players.
        var players = Enumerable.Range(1, 60).Select(number => accounts.NewPlayer($"P{number}")).ToList();
        for (var index = 0; index < players.Count; index++)
        {
            accounts.Clock.Now += TimeSpan.FromSeconds(1);
            // From 6000 for P1 down to 100 for P60, so that a player's number is also the rank.
            accounts.Do(players[index], Events.Won(0, 6000 - (index * 100)));
        }

        var reply = accounts.Do(players[44], Events.Boards());

        var board = reply["allData_0_0"]!;
        Assert.Equal(Enumerable.Range(1, 10), Ranks(board["first"]!));
        // P45 asks and sees 20 ranks before the own one, and those after it down to the last, 60.
        // Somebody without a rank sees 11 to 50 instead, as checked at the end.
        Assert.Equal(Enumerable.Range(25, 36), Ranks(board["data"]!));
        Assert.Equal(
            $$"""{"country":"","rank":1,"userId":"{{players[0]}}","userName":"P1","amount":6000}""", board["first"]![0]!.ToJsonString());
        Assert.All(Enumerable.Range(0, 4), area => Assert.NotEqual("", reply[$"description_{area}_0"]!.GetValue<string>()));
        Assert.Empty(reply["allData_3_0"]!["first"]!.AsArray());
        Assert.Equal(Enumerable.Range(11, 40), Ranks(accounts.Do(accounts.NewPlayer(), Events.Boards())["allData_0_0"]!["data"]!));
    }

    /// <summary>Other players' games look for a flag by the country code, so the service stores only two capital letters.</summary>
    [Fact]
    public void A_board_names_the_country_of_the_last_log_in()
    {
        var player = accounts.SignIn(new DeviceAuthentication { DeviceId = "at home, where the account is known", Country = "SE" }).UserId;
        accounts.Do(player, Events.Won(0, 100));
        Assert.Equal("SE", Shown());
        accounts.SignIn(new Registration("ann", "password", "Ann") { Country = "DK" }, player);
        Assert.Equal("DK", Shown());
        foreach (var nonsense in (string[])["", "it", "I", "ITA", "I1", "ÎT", "419", "../IT", "'; DROP TABLE accounts; --"])
        {
            // Puts a valid country back in each round, so that an empty one afterwards can only
            // come from the nonsense.
            accounts.SignIn(new Authentication("ann", "password") { Country = "IT" });
            Assert.Equal("IT", Shown());
            accounts.SignIn(new Authentication("ann", "password") { Country = nonsense });
            Assert.Equal("", Shown());
        }

        string Shown() => accounts.Do(player, Events.Boards())["allData_0_0"]!["first"]![0]!["country"]!.GetValue<string>();
    }

    [Fact]
    public void On_Monday_the_winners_get_their_reward_even_when_nobody_was_there()
    {
        var (first, second, idle) = (accounts.NewPlayer("First"), accounts.NewPlayer("Second"), accounts.NewPlayer("Idle"));
        accounts.Do(second, Events.Won(2, 3000));
        accounts.Do(first, Events.Won(2, 2000));
        // Winnings of a week add up: 4000 in all puts First ahead of the 3000 of Second, who was
        // there earlier.
        accounts.Do(first, Events.Won(2, 2000));
        accounts.Do(idle, Events.Won(2, 900));
        var week = Week(first);

        accounts.Clock.Now = new DateTimeOffset(2026, 3, 8, 23, 59, 59, TimeSpan.Zero);
        Assert.Equal(week, Week(first));
        // From the last second of Sunday to a Monday two weeks on, with no turn in between. The
        // second TurnWeek must not pay again.
        accounts.Clock.Now += TimeSpan.FromDays(15);
        accounts.TurnWeek();
        accounts.TurnWeek();

        var message = Assert.Single(accounts.Messages(first));
        Assert.Equal("wonLeaderboardReward", message.Script!.Code);
        Assert.Equal((2, 0, 1), (Number(message, "areaIndex"), Number(message, "tableType"), Number(message, "rank")));
        Assert.StartsWith("1-", message.Script.Data["description"]!.GetValue<string>(), StringComparison.Ordinal);
        Assert.Equal(2, Number(Assert.Single(accounts.Messages(second)), "rank"));
        Assert.Empty(accounts.Messages(idle));
        Assert.Empty(accounts.Do(first, Events.Boards())["allData_2_0"]!["first"]!.AsArray());

        // A repeated request gets the same answer, but pays the reward only once.
        var gold = accounts.Gold(first);
        var taking = new MessageReceived(message.Id) { TakesReward = true };
        accounts.Do(first, taking);
        accounts.Do(first, taking);
        // This is a new request for the same message and not a repeat of the one above, so it is
        // refused.
        Assert.Equal(AccountErrors.State, accounts.Ask(first, new MessageReceived(message.Id) { TakesReward = true }).ErrorCode);
        Assert.Equal(gold + 70, accounts.Gold(first));
        Assert.Empty(accounts.Messages(first));
    }

    [Fact]
    public void What_was_won_before_midnight_counts_for_its_week_until_the_boards_are_closed()
    {
        var player = accounts.NewPlayer("Late");
        var week = Week(player);
        accounts.Clock.Now = new DateTimeOffset(2026, 3, 9, 0, 0, 30, TimeSpan.Zero);
        accounts.TurnWeek();
        // Half a minute after midnight, last week's board is still open and takes the 1900. The 50
        // name a week before that and count for the new week instead, as do the 70 below, which
        // come after the old board was closed. Hence the 120 at the end.
        accounts.Do(player, Events.Won(0, 1900).Set("week", week));
        accounts.Do(player, Events.Won(0, 50).Set("week", week - 1));
        accounts.Clock.Now += TimeSpan.FromMinutes(1);
        accounts.TurnWeek();
        accounts.Do(player, Events.Won(0, 70).Set("week", week));

        Assert.Equal(1, Number(Assert.Single(accounts.Messages(player)), "rank"));
        Assert.Equal(120, accounts.Do(player, Events.Boards())["allData_0_0"]!["first"]![0]!["amount"]!.GetValue<int>());
    }

    [Fact]
    public void A_clock_that_was_wrong_for_a_while_costs_nobody_the_prize()
    {
        var (early, late) = (accounts.NewPlayer("Early"), accounts.NewPlayer("Late"));
        accounts.Do(early, Events.Won(0, 1900));
        var now = accounts.Clock.Now;
        accounts.Clock.Now += TimeSpan.FromDays(8);
        accounts.TurnWeek();
        accounts.Clock.Now = now;
        // Early's 1900 were settled by the turn at the wrong time. Late's 1500 come afterwards for
        // the same week, and must still be settled at the next turn, with rank 1.
        accounts.Do(late, Events.Won(0, 1500));
        accounts.Clock.Now += TimeSpan.FromDays(8);
        accounts.TurnWeek();
        Assert.Equal(1, Number(Assert.Single(accounts.Messages(late)), "rank"));
    }

    [Fact]
    public void The_week_turns_on_Monday_at_midnight_for_everybody()
    {
        var player = accounts.NewPlayer();
        accounts.Clock.Now = new DateTimeOffset(2026, 3, 8, 23, 59, 59, TimeSpan.Zero);
        var week = Week(player);
        accounts.Clock.Now += TimeSpan.FromSeconds(1);
        Assert.Equal(week + 1, Week(player));
        // About 14 minutes short of the next Monday.
        accounts.Clock.Now += TimeSpan.FromDays(6.99);
        Assert.Equal(week + 1, Week(player));
    }

    [Fact]
    public void On_Sunday_each_player_is_warned_once_and_only_while_it_is_Sunday()
    {
        var player = accounts.NewPlayer("Late");
        accounts.Do(accounts.NewPlayer("Better"), Events.Won(0, 900));
        accounts.Do(player, Events.Won(0, 500));
        accounts.Do(player, Events.Won(1, 500));
        Assert.Empty(accounts.Messages(player));
        accounts.Clock.Now = new DateTimeOffset(2026, 3, 8, 9, 0, 0, TimeSpan.Zero);
        // Asking again must return the same message with the same Id, and not a new warning.
        Assert.Equal(accounts.Messages(player).ConvertAll(message => message.Id), accounts.Messages(player).ConvertAll(message => message.Id));

        var message = Assert.Single(accounts.Messages(player));
        Assert.Equal("leaderboardResetsTomorrow", message.Script!.Code);
        // Late is second in area 0 and first in area 1, but gets a single warning, which names the
        // first place.
        Assert.Equal((1, 1), (Number(message, "areaIndex"), Number(message, "rank")));
        Assert.False(message.Script.Data.ContainsKey("description"));

        accounts.Clock.Now = new DateTimeOffset(2026, 3, 9, 0, 0, 1, TimeSpan.Zero);
        Assert.Empty(accounts.Messages(player));
    }

    [Theory]
    [InlineData(9, 20)]
    [InlineData(10, 100)]
    public void Hardly_anybody_on_a_board_play_for_less_and_read_so_before(int players, int gold)
    {
        var best = accounts.NewPlayer("Best");
        accounts.Do(best, Events.Won(0, 2000));
        for (var number = 1; number < players; number++) accounts.Do(accounts.NewPlayer($"P{number}"), Events.Won(0, 1000));
        // With 999 this player doesn't count. Otherwise, the row with 9 players would have a tenth
        // and promise 100 gold instead of 20.
        accounts.Do(accounts.NewPlayer("Idle"), Events.Won(0, 999));
        Assert.StartsWith($"1-{gold}Gold,", accounts.Do(best, Events.Boards())["description_0_0"]!.GetValue<string>(), StringComparison.Ordinal);

        // Eight days lead into the next week from whatever day the clock stands at.
        accounts.Clock.Now += TimeSpan.FromDays(8);
        accounts.TurnWeek();
        Assert.StartsWith($"1-{gold}Gold,", Assert.Single(accounts.Messages(best)).Script!.Data["description"]!.GetValue<string>(), StringComparison.Ordinal);
    }

    private static IEnumerable<int> Ranks(JsonNode entries) => entries.AsArray().Select(entry => entry!["rank"]!.GetValue<int>());

    private static int Number(PushedMessage message, string name) => message.Script!.Data[name]!.GetValue<int>();

    /// <summary>
    /// The number depends on the clock at the time of asking, so a test that needs the old week
    /// must read it before moving the clock.
    /// </summary>
    private int Week(string player) => accounts.Ask(player, new AccountDetails()).ScriptData!["w"]!.GetValue<int>();
}
