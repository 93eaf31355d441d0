/*
 * Posts BlurGame at a cash table, first during another seat's turn and then during the local
 * player's, and checks that only the second post stops the main camera from taking input.
 */
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Tests.GameFlow;

namespace Faceoff.GameCore.Tests.Shell;

public class GameBlurTests : HandRun
{
    [Fact]
    public void What_opens_over_the_table_blurs_it_only_while_the_player_is_to_move()
    {
        UiRoot.Create();
        var camera = World.Stage.MainCamera;
        camera.Object.Add<GameBlur>();
        LocalMove = null;
        Open(CashTable, 2000, 2000, 2000);
        PlayUntil(() => Table.CurrentSeatIndex != 0);
        NotificationCenter.Post(NotificationType.BlurGame);
        Assert.True(camera.TakesInput);

        PlayUntil(() => Game.IsLocalPlayerPlaying);
        NotificationCenter.Post(NotificationType.BlurGame);
        Assert.False(camera.TakesInput);
    }
}
