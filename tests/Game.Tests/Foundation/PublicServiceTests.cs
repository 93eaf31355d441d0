/*
 * Starts the whole game on a fresh Machine with developer arguments that lead straight to a table,
 * then checks what the player gets there. GoTo does the start, and Until plays on until a table or
 * a refusal appears. Each start uses the same data folder, so a second one acts like the same
 * player opening the game again.
 */
using Faceoff.Engine.Device;
using Faceoff.Engine.Drawing;
using Faceoff.GameCore.Tests.Road;

namespace Faceoff.GameCore.Tests.Foundation;

/// <summary>What developers can do on the game's own service, and on one for others.</summary>
public sealed class PublicServiceTests(House house) : LocalRoadRun(house)
{
    private static readonly Color32 SeedColor = Color32.Parse("FF4040");

    public override void Dispose()
    {
        // The flag is static and would otherwise stay set for the tests that follow.
        MultiplayerManager.showMultiplayerDebugInfo = false;
        base.Dispose();
    }

    /// <summary>A new player has 10,000 chips.</summary>
    [Theory]
    [InlineData(true, 19, true)]
    [InlineData(false, 1, true)]
    [InlineData(false, 19, false)]
    [InlineData(false, 20, false)]
    public void A_service_for_others_has_no_pages_no_seed_and_no_seat_without_the_chips(bool isOwnService, int table, bool hasSeat)
    {
        GoTo(table);
        Rooms.EndsWithGame = isOwnService;
        string[] refusals = [];
        // TakeLines removes the lines it returns, so the condition keeps them in refusals for the
        // check below. Once there is a table, the log is not read and refusals stays empty.
        Until(() => GameController.InstanceIfAny?.pokerTable is not null || (refusals = TakeLines(LogLevel.Error)).Length > 0, "The table or the refusal");
        Assert.Equal(hasSeat, refusals.Length == 0);

        Strike(Key.F1);
        Assert.Equal(isOwnService, DebugViewManager.isShowingDebug);
        World.Machine.Screen.PixelScale = 1f;
        Step();
        // Looks for the seed's text by its colour among the vertices of the frame just drawn.
        Assert.Equal(isOwnService, World.Picture.Vertices.ToArray().Any(static corner => corner.Tint == SeedColor));
    }

    /// <summary>Returning to the tournament must not cost a second buy-in.</summary>
    [Fact]
    public void A_tournament_that_was_left_by_closing_the_game_takes_the_player_back()
    {
        for (var starts = 0; starts < 2; starts++)
        {
            GoTo(table: 10);
            Until(static () => GameController.InstanceIfAny?.pokerTable is not null, "The table");
            Wait(1);
            // Both starts must find the same 2000 chips. A second buy-in would change the number.
            Assert.Equal(2000, ChipsAtServer);
        }
    }

    private void GoTo(int table)
    {
        StartAgain(new Machine { DataFolder = DataFolder, Language = "English", Arguments = ["game", "--dev", "--table", $"{table}", "otherParams:debugParam;MP_LOG"] });
        Start(0);
    }
}
