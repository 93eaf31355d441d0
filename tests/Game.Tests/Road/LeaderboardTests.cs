using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Tests.Road;

/// <summary>The weekly boards from the main menu.</summary>
public class LeaderboardTests(House house) : LocalRoadRun(house)
{
    private static readonly string[] Names = ["Silver Joan", "Mateo", "Colette", "Big Anton", "Kenji", "Niamh", "Calamity Jane of the Plains", "Ole"];

    [Fact]
    public void The_boards_list_the_best_of_each_area_and_the_player_among_them()
    {
        Start(0.2);
        EnterMenu("Jo");
        foreach (var (index, name) in Names.Index()) Elsewhere(name, Win(0, 1284000 / (index * index + 1)), Win(1, 500 + index * 700));
        OnlineServices.Instance.Accounts.Send(Win(0, 200000));
        Until(() => CanTap("leaderboards"), "The main menu");
        Tap("leaderboards");
        Wait(3);
        Look("leaderboard");
        Assert.Equal(["1. Silver Joan 1,284K", "4. Jo 200K", "9. Ole 25K", "10. "], new[] { 0, 3, 8, 9 }.Select(Row));

        // The prizes slide away after a while, and come back for another area.
        var prizes = Interface.Get<LeaderboardMenu>().rewardPanel;
        Until(() => prizes.CurrentState == TransitionStatus.Hidden, "The prizes leaving");
        Tap("Arrow Right");
        Wait(1);
        Look("leaderboard-saloon");
        Assert.Equal(["1. Ole 5K", "8. Silver Joan "], new[] { 0, 7 }.Select(Row));
        Assert.True(prizes.CurrentState == TransitionStatus.Showing);
        Tap("backButton");
        Until(() => CanTap("Play"), "The main menu");
        Wait(2);
        AssertInMenu();
    }

    private static string Row(int index)
    {
        var row = Interface.Get<LeaderboardMenu>().grid.Object.Children[index].Require<LeaderboardEntry>();
        return $"{row.rank.Text} {row.title.Text} {row.amountChips.Text}".Replace("  ", " ", StringComparison.Ordinal);
    }

    private static NamedEvent Win(int area, int chips) => new NamedEvent($"leaderboards_wonChips_{area}_0").Set("amount", chips);
}
