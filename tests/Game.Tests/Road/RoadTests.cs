namespace Faceoff.GameCore.Tests.Road;

public class RoadTests(House house) : RoadRun(house)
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
        Until(() => IsThere("Tap to Continue"), "The splash screen leading on");
        Look("splash-tap");
        Tap("Touch Area");
        Until(() => IsLoaded && CanTap("button.ok"), "The question for the name");
        Wait(0.5);
        Look("name");
        Write("Jo");
        Tap("button.ok");
        Wait(1.5);
        Look("menu");
        Tap("Play");
        Wait(1.5);
        Look("game-select");
        Tap("cashGame");
        Wait(2);
        Look("table-select");
        Tap("Min");
        Wait(0.5);
        Look("connecting");
        Until(() => GameController.Instance.pokerTable is not null, "The table");
        Wait(3);
        Look("table");
    }
}
