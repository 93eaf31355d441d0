namespace Faceoff.GameCore.Tests.Road;

/// <summary>The way to a table and back, with the real service.</summary>
public class NetworkTests(House house) : RoadRun(house)
{
    [Theory]
    [InlineData(0)]
    [InlineData(0.2)]
    [InlineData(5)]
    public void A_new_player_gets_from_the_splash_screen_to_a_seat_and_back_with_the_chips(double delay)
    {
        Start(delay);
        Wait(0.3);
        Look("splash");
        EnterMenu("Jo");
        Look("menu");
        GoToTable("Min");
        // Wait until the player has paid ante and blind.
        Until(() => Chips == 9000 && GameController.Instance.Table.moveCount > 2, "The first decision");
        Wait(0.5);
        Look("table");
        Assert.NotNull(GameController.Instance.avatars[0].playerIcon.Sprite);
        Assert.True(World.Machine.KeepsScreenOn);

        Until(AskToLeave, "The question whether to leave");
        Wait(0.5);
        Look("leave");
        Tap("leaveTable.buttonLeave");
        var stack = 0;
        Until(() => GameController.Instance.pokerTable is null || (stack = GameController.Instance.LocalPlayer.ChipStack) < 0, "Leaving the table");
        Until(() => Chips == 9000 + stack, "The stack coming back");
        Until(() => CanTap("Play"), "The main menu");
        AssertInMenu();
        Look("back");

        // The question doesn't open while an action card acts. So tap the button until the question opens.
        bool AskToLeave()
        {
            TapIfThere("leaveTableButton");
            return Says("leaveTable.title");
        }
    }
}
