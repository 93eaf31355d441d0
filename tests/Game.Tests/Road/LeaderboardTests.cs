/*
 * Fills the weekly boards of three areas with other players' winnings and checks what the
 * leaderboard menu makes of them: order, flags, layout, prizes and the player's own place. The
 * winnings go to the service first, then the boards are opened, once with the service refusing and
 * once normally, and the arrow leads from area to area. Row turns a line of the grid into text for
 * comparison, and Win builds the event that reports winnings without sending it. The expected
 * ranks follow from the amounts sent at the start, so the two must be changed together.
 */
using Faceoff.Engine.Device;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Tests.Road;

/// <summary>The weekly boards from the main menu.</summary>
public class LeaderboardTests(House house) : LocalRoadRun(house)
{
    /// <summary>One player has no country, and there is no flag for ZZ.</summary>
    private static readonly (string Name, string Country)[] Players =
        [("Calamity Jane of the Plains", "US"), ("Mateo", "ES"), ("Colette", "FR"), ("Big Anton", ""), ("Kenji", "JP"), ("Niamh", "IE"), ("Silver Joan", "ZZ"), ("Ole", "NO")];

    [Fact]
    public void The_boards_list_the_best_of_each_area_and_the_player_among_them()
    {
        // Restarts on a machine in another country, so that the player's own row has a flag to
        // check, IT.
        StartAgain(new Machine { DataFolder = DataFolder, Language = World.Machine.Language, Arguments = World.Machine.Arguments, Country = "IT" });
        Start(0.2);
        EnterMenu("Jo");
        foreach (var (index, (name, country)) in Players.Index())
            Elsewhere(name, new DeviceAuthentication { Country = country }, Win(0, 1284000 / (index * index + 1)), Win(1, 500 + index * 700));
        // At the riverboat the player is the last of many.
        for (var rank = 1; rank < 60; rank++) Elsewhere($"Guest {rank}", Win(2, 100000 - rank));
        // Jo's 200,000 come fourth in area 0, after 1,284,000, 642,000 and 256,800. In area 2 the
        // 59 guests have 99,999 down to 99,941, so 1,000 make him 60th.
        foreach (var (area, chips) in new[] { (0, 200000), (2, 1000) }) OnlineServices.Instance.Accounts.Send(Win(area, chips));
        Until(() => CanTap("leaderboards"), "The main menu");
        // Refused only now, after the winnings have been sent. The board must then say that it
        // knows nothing, and offer no prizes.
        Accounts.Refused.Add(typeof(NamedEvent));
        Tap("leaderboards");
        Wait(3);
        Look("leaderboard-unknown");
        Assert.Equal($"1. {WordsOf("weeklyLeaderboards.unknown")} ", Row(0));
        Assert.False(Interface.Get<LeaderboardMenu>().rewardPanel.IsUp);
        Accounts.Refused.Clear();
        TakeLines(LogLevel.Error);
        Tap("backButton");
        Until(() => CanTap("Play"), "The main menu");
        Wait(1);
        Tap("leaderboards");
        Wait(3);
        Look("leaderboard");
        // Eight others and Jo fill nine rows, so the tenth is a free place. Ole, at index 7, has
        // 1,284,000 / 50 = 25,680, shown as 25K.
        Assert.Equal(["1. Calamity Jane of the Plains 1,284K", "4. Jo 200K", "9. Ole 25K", $"10. {WordsOf("weeklyLeaderboards.freePlace")} "], new[] { 0, 3, 8, 9 }.Select(Row));
        var entries = Interface.Get<LeaderboardMenu>().grid.Object.Children.Select(static row => row.Require<LeaderboardEntry>()).ToList();
        // A dash stands for a hidden flag: Big Anton without a country, Silver Joan with ZZ, and
        // the free place.
        Assert.Equal("US ES FR IT - JP IE - NO -", string.Join(' ', entries.Take(10).Select(static row => row.flag.Object.IsActive ? row.flag.SpriteName["flag_".Length..] : "-")));
        // The names must line up whether or not a row has a flag.
        Assert.Single(entries.Select(static row => row.title.Object.LocalPosition.X).Distinct());
        var (title, sum) = (entries[0].title, entries[0].amountChips);
        // The longest name beside the largest sum: the right end of the printed name must stay
        // left of where the printed digits begin. The sum is set against the right edge of its
        // box, hence half the width minus the printed size.
        Assert.True(title.Object.LocalPosition.X + title.PrintedSize.X < sum.Object.LocalPosition.X + (sum.Width / 2f) - sum.PrintedSize.X);

        // The prizes slide away after a while, and come back for another area.
        var prizes = Interface.Get<LeaderboardMenu>().rewardPanel;
        Until(() => prizes.CurrentState == TransitionStatus.Hidden, "The prizes leaving");
        Tap("Arrow Right");
        Wait(1);
        Look("leaderboard-saloon");
        // Here the order is reversed, as winnings grow with the index: Ole has 500 + 7 * 700 =
        // 5,400, and Calamity Jane only 500, for which no sum is shown.
        Assert.Equal(["1. Ole 5K", "8. Calamity Jane of the Plains "], new[] { 0, 7 }.Select(Row));
        Assert.True(prizes.CurrentState == TransitionStatus.Showing);
        Tap("Arrow Right");
        Wait(1);
        Look("leaderboard-boat");
        // The grid may hold inactive rows, so the last row is found by counting the active ones.
        Assert.Equal("60. Jo 1K", Row(Interface.Get<LeaderboardMenu>().grid.Object.Children.Count(static row => row.IsActive) - 1));
        Tap("backButton");
        Until(() => CanTap("Play"), "The main menu");
        Wait(2);
        AssertInMenu();

        // Quitting the game with the leaderboards open must log no warning.
        Tap("leaderboards");
        Wait(3);
        // Clears away earlier lines, so that the last assertion sees only what quitting logs.
        TakeLines(LogLevel.Warning);
        World.Quit();
        Assert.Empty(TakeLines(LogLevel.Warning));
    }

    private static string Row(int index)
    {
        var row = Interface.Get<LeaderboardMenu>().grid.Object.Children[index].Require<LeaderboardEntry>();
        // An empty title would leave two spaces, which become one. An empty sum leaves a space at
        // the end, which the expected texts include.
        return $"{row.rank.Text} {row.title.Text} {row.amountChips.Text}".Replace("  ", " ", StringComparison.Ordinal);
    }

    private static NamedEvent Win(int area, int chips) => new NamedEvent($"leaderboards_wonChips_{area}_0").Set("amount", chips);
}
