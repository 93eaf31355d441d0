using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Tests.Road;

/// <summary>A player who taps whatever there is, again and again, while the service comes and goes.</summary>
public class StormTests(House house) : RoadRun(house)
{
    [Theory]
    [InlineData(1, 0)]
    [InlineData(2, 0.2)]
    [InlineData(3, 1.5)]
    [InlineData(26, 0)]
    public void However_wildly_somebody_taps_there_is_always_a_way_back_to_the_menu(int seed, double delay)
    {
        var dice = new Random(seed);
        Start(delay);
        for (var i = 0; i < 150; i++)
        {
            if (dice.Next(12) == 0) Accounts.IsGone = !Accounts.IsGone;
            if (dice.Next(12) == 0) Rooms.IsGone = !Rooms.IsGone;
            TapAnything(dice);
            Wait(dice.NextDouble() * dice.NextDouble() * 3);
        }

        (Accounts.IsGone, Rooms.IsGone) = (false, false);
        for (var i = 0; !CanTap("Play"); i++)
        {
            Assert.True(i < 200, "Nobody finds the way home. " + Describe());
            TapAnything(dice);
            Wait(1);
        }

        AssertInMenu();
        Tap("Play");
        Until(() => CanTap("cashGame"), "The choice of games");
        TakeLines(LogLevel.Error);
    }

    private void TapAnything(Random dice)
    {
        if (MenuManager.InstanceIfAny?.connectDialog.Object.IsActive == true) Write("Jo");
        var buttons = new List<UiButton>();
        foreach (var root in World.Roots) root.CollectAll(buttons, below: true);
        var names = buttons.Where(static button => button.Object.Get<BoxCollider>() is not null).Select(static button => button.Object.Name)
            .Where(CanTap).Distinct().ToArray();
        if (names.Length > 0) TapIfThere(names[dice.Next(names.Length)]);
    }
}
